// How the clan's battle stands, as the server told last.
#pragma once

#include "data/InventoryInfo.h"
#include "modes/clan_battle/DamageHistory.h"

struct BossInfo {
    void Fields(FieldList& list);

    int OrderNum = 0;   // its place on the map, from 1
    int EnemyId = 0;
    int MaxHp = 0, CurrentHp = 0;   // 0: it has fallen in this lap
};

// What the player gets for a boss that his clan has defeated
struct BossReward {
    void Fields(FieldList& list);

    int ClanBattleId = 0, Period = 0, LapNum = 0;
    int Id = 0;
    int64_t KillTime = 0;
    List<InventoryInfo> RewardInfo;
};

// How a period has ended for the clan, and for the player in it
struct RankResult {
    void Fields(FieldList& list);

    int ClanBattleId = 0;
    int Period = 0;   // 0: the whole season
    int ClanRank = 0, RankInClan = 0;
};

struct ClanBattleTopInfo {
    void Fields(FieldList& list);
    Shared<::BossInfo> SearchBossInfo(int orderNum) const;   // may be empty

    int ClanBattleId = 0, Period = 0, LapNum = 0;
    List<Shared<::BossInfo>> BossInfo;   // of this lap, in their order
    List<::DamageHistory> DamageHistory;
    int PeriodRank = 0;       // the clan's
    int RemainingCount = 0;   // of the player's challenges
    int Point = 0;            // that he has earned
    List<::BossReward> BossReward;   // that he hasn't been shown yet
    List<RankResult> LastRankResult;
    int ChangePeriod = 0, ChangeSeason = 0;   // above 0: since he looked last, another has begun
    int AddPresentCount = 0;
    int CarryOverTime = 0;   // in seconds, for his next battle
};
