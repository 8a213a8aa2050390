// The missions of the battles against special bosses.
#pragma once

#include "data/master/mission/MissionData.h"

namespace Master {

// Keys these missions by an id of their own, which MissionId passes to code that knows only
// MissionData, just as EventId passes the event.
struct RizuzuzSpecialMissionData final : MissionData {
    COLUMNS_ON(MissionData,
        int special_mission_id = 0, event_id = 0;
    )
    PRIMARY_KEY(special_mission_id)

    int MissionId() const override { return special_mission_id; }
    int EventId() const override { return event_id; }
};

}

class MasterRizuzuzSpecialMissionData final : public MasterTable<Master::RizuzuzSpecialMissionData> {};
