// What the server tells of the two arenas. In the grand arena three battles make a fight.
#pragma once

#include "data/InventoryInfo.h"

struct EmblemData;
struct UnitData;
struct UnitDataForView;

// The player's standing
struct ArenaStanding {
    void Fields(FieldList& list);

    int BattleNumber = 0;          // challenges left
    int64_t IntervalEndTime = 0;   // when he may fight again
    int YesterdayDefendNumber = 0;
    int HighestRank = 0;
    int SeasonHighestRank = 0;
    int Rank = 0;
    int Group = 0;
    int GroupMovingReleaseTime = 0;   // when he may change his group again
};
struct ArenaInfo : ArenaStanding {
    void Fields(FieldList& list);

    float MaxBattleNumber = 0;   // shown without its fraction
};
struct GrandArenaInfo : ArenaStanding {
    void Fields(FieldList& list);

    int MaxBattleNumber = 0;
    int WinningNumber = 0;
};

// Among whom the player is ranked
struct RankingGroupInfo {
    void Fields(FieldList& list);

    int GroupId = 0;
    int IsDestination = 0;   // 1: he may move there
};

// What some ranks earn
struct RankingReward {
    void Fields(FieldList& list);

    int RankFrom = 0, RankTo = 0;
    List<InventoryInfo> RewardList;
};

// Challenges that a present has brought
struct ArenaCountInfo {
    void Fields(FieldList& list);

    int BattleNumber = 0;
};
struct GrandArenaCountInfo : ArenaCountInfo {};

// What it costs, in jewels
struct ArenaSetting {
    void Fields(FieldList& list);

    int TimeResetCost = 0;    // to fight again at once
    int CountResetCost = 0;   // to have all challenges again
};
struct GrandArenaSetting : ArenaSetting {};

struct ArenaOpponent {
    void Fields(FieldList& list);

    int ViewerId = 0;
    int Rank = 0;
    std::string UserName;
    int TeamLevel = 0;
    Shared<UnitDataForView> FavoriteUnit;
    Shared<EmblemData> Emblem;
};

// To fight
struct SearchOpponent : ArenaOpponent {
    void Fields(FieldList& list);

    List<Shared<UnitData>> ArenaDeck;
};

// In the ranking, to look at
struct RankingSearchOpponent : ArenaOpponent {
    void Fields(FieldList& list);

    List<Shared<UnitDataForView>> ArenaDeck;
};

struct GrandArenaDeck {
    void Fields(FieldList& list);

    List<Shared<UnitDataForView>> First, Second, Third;
};

// To fight, or in the ranking
struct GrandArenaSearchOpponent : ArenaOpponent {
    void Fields(FieldList& list);

    int WinningNumber = 0;
    Shared<::GrandArenaDeck> GrandArenaDeck;
};

// One battle of a fight, as its start tells it
struct ArenaWaveInfo {
    void Fields(FieldList& list);

    List<Shared<UnitData>> UserArenaDeck, VsUserArenaDeck;
    int Seed = 0;
    int BattleLogId = 0;
    int WaveNum = 0;   // from 1
};

// A fight of the history, and against whom it was
struct OpponentUser {
    void Fields(FieldList& list);

    int ViewerId = 0;
    std::string UserName;
    int TeamLevel = 0;
    Shared<UnitDataForView> FavoriteUnit;
    int TotalPower = 0;
    Shared<EmblemData> Emblem;
};

struct VersusResult {
    void Fields(FieldList& list);

    int LogId = 0;   // by which the server knows its details
    int64_t VersusTime = 0;
    int WinOrLose = 0;
    int IsChallenge = -1;   // 0: the player was attacked; not every server tells
    Shared<::OpponentUser> OpponentUser;
};
