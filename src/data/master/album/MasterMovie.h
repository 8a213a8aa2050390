// The movies of stories, which the album keeps.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct Movie {
    COLUMNS(
        int movie_id = 0, story_group_id = 0, story_id = 0;
        std::string bgm_id, se_id;
    )
    PRIMARY_KEY(movie_id)
};

}

class MasterMovie final : public MasterTable<Master::Movie> {};
