// The units that join in a story event, and the mission that it takes.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzUnlockUnitCondition {
    COLUMNS(
        int id = 0, unit_id = 0, event_id = 0, condition_mission_id = 0;
        std::string top_description;                // shown on the event's first screen
        std::string description_1, description_2;   // and where the unit is unlocked
    )
    PRIMARY_KEY(id)
};

}

class MasterRizuzuzUnlockUnitCondition final : public MasterTable<Master::RizuzuzUnlockUnitCondition> {};
