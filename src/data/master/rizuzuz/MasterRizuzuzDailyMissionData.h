// The daily missions of story events.
#pragma once

#include "data/master/mission/MasterDailyMissionData.h"

namespace Master {

// Adds the event to a daily mission; code that knows only the base type gets it through the
// virtual EventId.
struct RizuzuzDailyMissionData final : DailyMissionData {
    COLUMNS_ON(DailyMissionData,
        int event_id = 0;
    )
    PRIMARY_KEY(daily_mission_id)

    int EventId() const override { return event_id; }
};

}

class MasterRizuzuzDailyMissionData final : public MasterTable<Master::RizuzuzDailyMissionData> {};
