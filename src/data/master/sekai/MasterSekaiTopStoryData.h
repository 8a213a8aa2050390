// The stories that the screen of a world raid offers, and when.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct SekaiTopStoryData {
    COLUMNS(
        int sekai_id = 0, story_id = 0;
        std::string boss_time_from, boss_time_to;
    )
    PRIMARY_KEY(story_id)
};

}

class MasterSekaiTopStoryData final : public MasterTable<Master::SekaiTopStoryData> {};
