// The missions that stand until they are done.
#pragma once

#include "data/master/mission/MissionData.h"

namespace Master {

struct StationaryMissionData : MissionData {
    // EventId is not overridden and stays 0, so these missions belong to no story event. The id
    // serves as key and MissionId.
    COLUMNS_ON(MissionData,
        int stationary_mission_id = 0;
    )
    PRIMARY_KEY(stationary_mission_id)

    int MissionId() const override { return stationary_mission_id; }
};

}

class MasterStationaryMissionData final : public MasterTable<Master::StationaryMissionData> {};
