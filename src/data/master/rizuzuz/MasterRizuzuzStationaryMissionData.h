// The missions that stand for the whole of a story event.
#pragma once

#include "data/master/mission/MasterStationaryMissionData.h"

namespace Master {

struct RizuzuzStationaryMissionData final : StationaryMissionData {
    COLUMNS_ON(StationaryMissionData,
        int event_id = 0;
    )
    PRIMARY_KEY(stationary_mission_id)

    int EventId() const override { return event_id; }
};

}

class MasterRizuzuzStationaryMissionData final : public MasterTable<Master::RizuzuzStationaryMissionData> {};
