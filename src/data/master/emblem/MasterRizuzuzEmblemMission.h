// The missions of story events that earn emblems.
#pragma once

#include "data/master/emblem/MasterEmblemMissionData.h"

namespace Master {

struct RizuzuzEmblemMission final : EmblemMissionData {
    COLUMNS_ON(EmblemMissionData,
        int event_id = 0;
    )
    PRIMARY_KEY(mission_id)

    int EventId() const override { return event_id; }
};

}

class MasterRizuzuzEmblemMission final : public MasterTable<Master::RizuzuzEmblemMission> {};
