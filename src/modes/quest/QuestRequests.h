// The server begins a quest of the main story, and is told how it has ended. In between it remembers what the enemies
// carry, so that each start gives its rewards once.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/ClanRecords.h"
#include "data/LevelInfo.h"
#include "data/QuestRecords.h"
#include "data/UnitRecords.h"
#include "data/UnitRequests.h"
#include "player/ReleaseContentData.h"

struct LimitedShop;
struct UserJewel;
struct UserStaminaInfo;

struct QuestStartPostParam {
    void Fields(FieldList& list);

    int questId;
    std::string token;   // the same one again gets the same answer again
    bool disableSkin;
};
struct QuestStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // sets the stage for the battle

    List<WaveEnemyInfoList> QuestWaveInfo;
    int LimitTime = 0;
    int QuestId = 0;
    List<Shared<UnitData>> EnemyList;   // who they are, each once
    Shared<UserStaminaInfo> UserInfo;
    int BattleLogId = 0;
    int Seed = 0;
    List<::SkinDataForRequest> SkinDataForRequest;
};

struct QuestFinishPostParam {
    void Fields(FieldList& list);

    int questId;
    int remainTime;   // in milliseconds
    List<UnitHpInfo> unitHpList;
    int autoClear;    // 1: the player never interfered
    int fps;
};
struct QuestFinishReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // credits what was won, and leaves in TempData what the result screens show

    Shared<::LevelInfo> LevelInfo;
    Shared<UserStaminaInfo> UserInfo;
    bool FlagExchangeTeamExp = false;   // he can't rise any further, and got something else for it
    List<int> UnlockQuestList;
    int UnlockDungeonAreaId = 0;
    List<Shared<LimitedShop>> LimitedShopList;
    List<UserStory> OpenStoryIds;
    int QuestId = 0;
    int ClearFlag = 0;    // the stars; 0 for a defeat
    int ResultType = 0;   // 0: nothing was won
    int DailyClearCount = 0;
    List<InventoryInfo> Rewards;   // besides what the enemies dropped
    int AddPresentCount = 0;
    List<ReleaseContentData> ReleaseContents;
    Shared<::ClanPoint> ClanPoint;
};

struct QuestRetirePostParam {
    void Fields(FieldList& list);

    int questId;
};
struct QuestRetireReceiveParam : BaseReceiveParam {};

// Jewels buy back the tries of a day.
struct QuestRecoverChallengePostParam {
    void Fields(FieldList& list);

    int questId;
    int currentCurrencyNum;   // the jewels that the player was shown
};
struct QuestRecoverChallengeReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UserJewel> UserJewel;
    QuestRecoverInfo UserQuest;
};
