// Other title screens and background movies, each for a time.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct VisualCustomize {
    COLUMNS(
        int id = 0;
        int title_prefab = 0, title_movie = 0, title_voice = 0;   // 0: the usual one
        int story_top_movie = 0, quest_top_movie = 0;
        std::string start_time, end_time;
    )
    PRIMARY_KEY(id)
};

}

class MasterVisualCustomize final : public MasterTable<Master::VisualCustomize> {};
