// The dungeons: each is a course of floors.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct DungeonAreaData {
    COLUMNS(
        int DungeonAreaId = 0, DungeonType = 0;
        std::string DungeonName, Description;
        int open_quest_id = 0;                                         // that opens it
        int COLUMN(content_release_story) ContentReleaseStoryId = 0;   // told when it opens
        int COLUMN(initial_clear_story) InitialClearStoryId = 0;       // told after the first clear
        int wave_group_id = 0, reward_group_id = 0, RecommendLevel = 0;
        int quest_position_x = 0, quest_position_y = 0, icon_id = 0;   // on the quest map
        int recovery_hp_rate = 0, recovery_tp_rate = 0;                // after each wave and battle, in percent
        std::string start_time, end_time;
    )
    PRIMARY_KEY(DungeonAreaId)

    int FloorNum() const;   // how many floors it has
};

}

class MasterDungeonAreaData final : public MasterTable<Master::DungeonAreaData> {};
