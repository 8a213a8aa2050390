// What the server tells of quests, and what their screens and battles keep of it.
#pragma once

#include "data/InventoryInfo.h"
#include "data/UserRecords.h"

struct LevelParameter;
struct UnitData;
struct UnitDataForView;
struct UnitParameter;

struct QuestSetting {
    void Fields(FieldList& list);

    int RecoveryTime = 0;   // seconds for a point of stamina
    int ChallengeCountSpecialGold = 0, ChallengeCountSpecialExp = 0;   // training quests a day, where home tells none
};

// Quests that can only be fought so often a day, and again for jewels
struct RecoverChallengeCountSetting {
    void Fields(FieldList& list);

    int CostOf(int recovery) const;   // from 0; the last price stays

    int Recovery = 0;           // how many fights that gives; 0: all
    int RecoveryMaxCount = 0;   // how often a day
    List<int> Cost;             // of the first one of the day, the second ...
};

struct TrainingQuestCount {
    void Fields(FieldList& list);

    int GoldQuest = 0;
    int ExpQuest = 0;
};

struct QuestRecoverInfo {
    void Fields(FieldList& list);

    int QuestId = 0;
    int DailyRecoveryCount = 0;
};

// Gold that a campaign adds to a skipped run
struct SkipGoldRewardInfo {
    void Fields(FieldList& list);

    int Count = 0;
};

// What one skipped run brought
struct QuestResult {
    void Fields(FieldList& list);
    int TotalGold() const;   // with what campaigns added

    List<InventoryInfo> RewardList;
    int AcquiredGold = 0;
    int AcquiredTeamExp = 0;
    List<SkipGoldRewardInfo> AcquiredGoldList;
};

// One reward of the result screen
struct RewardData {
    int Id = 0;
    eInventoryType Type{};
    int Count = 0;
    bool IsRare = false;
};

// What the result screen shows of the last quest
struct QuestParameters {
    Shared<LevelParameter> QuestLevelInfo;
};

// How often a day the player may do what is limited; -1 where the server doesn't say
struct MaxExecNumList {
    void Fields(FieldList& list);

    int ArenaLimit = -1;
    int ConvertRupeeLimit = -1;
    int DungeonLimit = -1;
    int SpecialQuestLimit = -1;
    int StaminaLimit = -1;
};

// An enemy, and what it will drop
struct WaveEnemyInfo {
    void Fields(FieldList& list);

    int EnemyId = 0;
    int DropGold = 0;
    List<InventoryInfo> DropReward;
};
struct WaveEnemyInfoList {
    void Fields(FieldList& list);

    List<WaveEnemyInfo> EnemyInfoList;
};

// The quest that begins
struct QuestStageParameter {
    void Init(const List<WaveEnemyInfoList>& waves, int questId, const List<Shared<UnitData>>& enemies);

    const List<WaveEnemyInfo>* GetWaveEnemyInfo(int index) const;   // null when there is no such wave
    List<List<Shared<UnitParameter>>> Waves() const;             // the enemies as they come
    List<InventoryInfo> ListUpAllReward() const;
    int CountGoldReward() const;

    int QuestId = 0;
    List<WaveEnemyInfoList> WaveEnemy;
    List<Shared<UnitParameter>> EnemyParameter;
};

// A player in a ranking of damage
struct DamageRankingUserInfo {
    int ViewerId = 0;
    std::string Name;
    Shared<UnitDataForView> FavoriteUnit;
    int TeamLevel = 0;
    int Damage = 0;
};
