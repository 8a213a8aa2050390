// The missions that begin anew each day.
#pragma once

#include "data/master/mission/MissionData.h"

namespace Master {

struct DailyMissionData : MissionData {
    // Only the id is added to the shared columns. It is the primary key and also what MissionId
    // returns.
    COLUMNS_ON(MissionData,
        int daily_mission_id = 0;
    )
    PRIMARY_KEY(daily_mission_id)

    int MissionId() const override { return daily_mission_id; }
};

}

class MasterDailyMissionData final : public MasterTable<Master::DailyMissionData> {};
