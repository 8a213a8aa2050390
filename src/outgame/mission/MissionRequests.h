// Asks the server how the missions stand, and for their rewards.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CurrencyRecords.h"
#include "data/UserRecords.h"
#include "outgame/mission/MissionAnswers.h"
#include "player/ReleaseContentData.h"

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

struct MissionAcceptPostParam {
    void Fields(FieldList& list);

    int type;    // an eMissionType
    int id;      // 0: all of the type
    int buyId;   // the purchase of a season pack, or -1
};

struct MissionAcceptReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();
    TaskImplUtility::ParamCommonMissionAccept Common() const;   // as events and the tutorial bring it, too

    int TeamLevel = -1, TeamExp = -1;   // -1: not told
    Shared<UserStaminaInfo> StaminaInfo;
    List<InventoryInfo> Rewards;
    bool FlagExchangeTeamExp = false;   // coins came for experience that the player can't use any more
    int AddPresentCount = 0;            // rewards that went to the box of presents
    List<ReleaseContentData> ReleaseContents;
    List<int> RoomItemLevelMission;     // missions that raised the level of something in the room
};
