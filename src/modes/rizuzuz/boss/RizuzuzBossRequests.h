// The server begins a battle against a boss of a story event, and hears what the boss has lost. Short cuts end such
// battles at once.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CurrencyRecords.h"
#include "data/LevelInfo.h"
#include "data/QuestRecords.h"
#include "data/RizuzuzRecords.h"
#include "modes/clan_battle/ClanBattleRequests.h"

namespace Master {
struct RizuzuzBoss;
}

using RizuzuzBossBattleFinishUnit = ClanBattleFinishUnit;

struct RizuzuzBossBattleStartPostParam {
    void Fields(FieldList& list);

    int eventId, bossId;
    int currentTicketNum;   // that the player was shown, as all such numbers
};
struct RizuzuzBossBattleStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // sets the stage for the battle

    Shared<UnitData> BossUnitData;
    int LimitTime = 0;
    List<int> HitTreasureNums;   // which of the boss's boxes open after a victory, from 1
    int BattleLogId = 0;
    int Seed = 0;
};

struct RizuzuzBossBattleFinishPostParam {
    void Fields(FieldList& list);

    int eventId, bossId;
    RizuzuzBossBattleFinishUnit userUnit;
    int remainTime;   // in milliseconds
    int totalDamage;
};

// What both kinds of battles bring
struct RizuzuzBossResult : BaseReceiveParam {
    Shared<::LevelInfo> LevelInfo;
    int ResultType = 0;   // above 0: the boss was defeated
    int UnlockStoryId = -1;
    List<InventoryInfo> QuestRewards, FirstClearRewards;   // of any victory, of the first one
    int AcquiredGold = 0;
    Shared<::UserGold> UserGold;
    int DamageResult = 0;
    int AddPresentCount = 0;
    List<InventoryInfo> TreasureRewards;   // one for each box that was hit
    List<InventoryInfo> ItemList;          // what is left of tickets
    Shared<::UnitData> UnlockUnit;

protected:
    void Credit() const;
};
struct RizuzuzBossBattleFinishReceiveParam : RizuzuzBossResult {
    void Fields(FieldList& list);
    void Apply();

    List<int> UnlockQuestList;
    List<RizuzuzEventBossStatus> UnlockBosses;
    bool UpperLimitFlag = false;
    Shared<RizuzuzEventBossStatus> NextBoss;   // after a victory: as it comes again
    List<int> EventPresentList;
};

struct RizuzuzBossBattleSkipPostParam {
    void Fields(FieldList& list);

    int eventId, bossId;
    int execSkipNum;
    int currentSkipTicketNum, currentBossTicketNum;
};
struct RizuzuzBossBattleSkipReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<QuestResult> QuestResultList, CrushRewardList;   // of each battle; for each victory
    Shared<::UserGold> UserGold;
    int AddPresentCount = 0;
    bool UpperLimitFlag = false;
    List<InventoryInfo> ItemList;
};

// The special boss: one start brings all its rounds, and one finish tells of those that were fought.
struct RizuzuzSpecialBattleStartPostParam {
    void Fields(FieldList& list);

    int bossId, eventId;
    int currentTicketNum;
    int mode;
};
struct RizuzuzSpecialBattleStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<int> HitTreasureNums;
    int LimitTime = 0;
    int BattleLogId = 0;
    List<Shared<EventEnemyInfo>> EnemyInfo;   // of each round
};

struct RizuzuzSpecialBattleFinishPostParam {
    void Fields(FieldList& list);

    int eventId, bossId;
    RizuzuzBossBattleFinishUnit userUnit;
    int totalDamage;
    int remainTime;   // in milliseconds
    int mode;         // in which it has ended
    List<Shared<EventEnemyInfo>> enemyInfo;
};
struct RizuzuzSpecialBattleFinishReceiveParam : RizuzuzBossResult {
    void Fields(FieldList& list);
    void Apply();
};

struct RizuzuzSpecialBattleRetirePostParam {
    void Fields(FieldList& list);

    int eventId, bossId;
};
struct RizuzuzSpecialBattleRetireReceiveParam : BaseReceiveParam {};

namespace RizuzuzUtility {

// Whether a victory now would be the one that opens the short cuts past this boss
bool IsSkipReleaseDue(const Master::RizuzuzBoss& boss);

Shared<EventEnemyInfo> EnemyInfoOf(int mode);   // of the special battle that has begun; empty: it has no such round

}
