// What opens the stories of an event. 0 where nothing of the kind is needed.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzUnlockStoryCondition {
    COLUMNS(
        int story_id = 0, event_id = 0, condition_entry = 0;
        int condition_quest_id = 0, condition_boss_id = 0;
        int condition_mission_id = 0;   // in rizuzuz_stationary_mission_data
        std::string condition_time;
    )
    PRIMARY_KEY(story_id)
};

}

class MasterRizuzuzUnlockStoryCondition final : public MasterTable<Master::RizuzuzUnlockStoryCondition> {};
