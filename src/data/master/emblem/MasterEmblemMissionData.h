// The missions that earn emblems.
#pragma once

#include "data/master/mission/MissionData.h"

namespace Master {

struct EmblemMissionData : MissionData {
    COLUMNS_ON(MissionData,
        int mission_id = 0;
        int visible_flag = 0;   // whether it is listed
    )
    PRIMARY_KEY(mission_id)

    int MissionId() const override { return mission_id; }
};

}

class MasterEmblemMissionData final : public MasterTable<Master::EmblemMissionData> {
public:
    Row GetFromAllKind(int missionId);   // also those of story events
};
