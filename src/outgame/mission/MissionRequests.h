// Asks the server how the missions stand.
#pragma once

#include "data/player/UserRecords.h"
#include "network/BaseReceiveParam.h"
#include "outgame/mission/MissionData.h"

struct MissionIndexPostParam {
    void Fields(FieldList& list);

    MissionRequestFlag requestFlag;
};

struct MissionIndexReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<UserMissionInfo>> Missions;
    List<Shared<UserSeasonPackInfo>> SeasonPack;
    int64_t DailyResetTime = 0;
};
