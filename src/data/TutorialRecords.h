// What the first tutorial brings ahead of its screens: each answer to a new step holds what they would ask the server
// for by themselves. The player's state keeps it until the next step. The server's usual answers about battles begin
// with the same records.
#pragma once

#include "data/CurrencyRecords.h"
#include "data/InventoryInfo.h"
#include "data/LevelInfo.h"
#include "data/QuestRecords.h"
#include "data/UserRecords.h"

struct GachaParameter;
struct LimitedShop;

struct TutorialHomeIndex {
    void Fields(FieldList& list);

    int MissionCount = 0;   // with a reward to receive
    int UnreadMessageCount = 0;
    List<Shared<::LimitedShop>> LimitedShop;
    Shared<::UserClan> UserClan;
};

struct TutorialBattleStart {
    void Fields(FieldList& list);

    List<WaveEnemyInfoList> QuestWaveInfo;
    int LimitTime = 0;
    int QuestId = 0;
    List<Shared<UnitData>> EnemyList;   // who they are, each once
    Shared<UserStaminaInfo> UserInfo;
};

// A battle of the story
struct TutorialStoryQuestStart : TutorialBattleStart {
    void Fields(FieldList& list);

    List<Shared<UnitData>> GuestData;   // who fight in the player's place
};

struct TutorialQuestStart : TutorialBattleStart {
    void Fields(FieldList& list);

    int BattleLogId = 0;
};

struct TutorialQuestFinish {
    void Fields(FieldList& list);

    Shared<::LevelInfo> LevelInfo;
    Shared<UserStaminaInfo> UserInfo;
    bool FlagExchangeTeamExp = false;   // he can't rise any further, and got something else for it
    List<int> UnlockQuestList;
    List<Shared<LimitedShop>> LimitedShopList;
    List<UserStory> OpenStoryIds;
    int QuestId = 0;
    int ClearFlag = 0;    // the stars; 0 for a defeat
    int ResultType = 0;   // 0: nothing was won
    int DailyClearCount = 0;
    List<InventoryInfo> Rewards;   // besides what the enemies dropped
    int AddPresentCount = 0;
};

// A unit after it was given a piece, and what is left of that
struct TutorialUnitEquip {
    void Fields(FieldList& list);

    Shared<::UnitData> UnitData;
    Shared<InventoryInfo> EquipData;
};

struct TutorialGachaIndex {
    void Fields(FieldList& list);

    List<Shared<GachaParameter>> GachaInfo;
};

struct TutorialGachaExec {
    void Fields(FieldList& list);

    List<InventoryInfo> RewardInfoList;
    int AddPresentCount = 0;
};

struct TutorialMissionIndex {
    void Fields(FieldList& list);

    List<Shared<UserMissionInfo>> Missions;
    int64_t DailyResetTime = 0;
};

struct TutorialMissionAccept {
    void Fields(FieldList& list);

    int TeamLevel = -1, TeamExp = -1;   // -1: as before
    Shared<UserStaminaInfo> StaminaInfo;
    List<InventoryInfo> Rewards;
    bool FlagExchangeTeamExp = false;
    int AddPresentCount = 0;
};
