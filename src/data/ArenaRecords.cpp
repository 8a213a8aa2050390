/*
 * Names the fields by which the arenas' records are read and written, so a member left out here
 * takes no part in either. Optional marks those that an answer may lack.
 */
#include "data/ArenaRecords.h"

#include "data/UnitData.h"
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"

// MaxBattleNumber is listed for each arena and not in the base, as it is a float in one and an int
// in the other. GrandArenaCountInfo and GrandArenaSetting add no members and use the Fields they
// inherit.
FIELDS(ArenaStanding, BattleNumber, IntervalEndTime, YesterdayDefendNumber, HighestRank, Optional(SeasonHighestRank),
       Rank, Group, GroupMovingReleaseTime)
FIELDS_ON(ArenaStanding, ArenaInfo, MaxBattleNumber)
FIELDS_ON(ArenaStanding, GrandArenaInfo, MaxBattleNumber, WinningNumber)
FIELDS(RankingGroupInfo, GroupId, IsDestination)
FIELDS(RankingReward, Optional(RankFrom), Optional(RankTo), Optional(RewardList))
FIELDS(ArenaCountInfo, BattleNumber)
FIELDS(ArenaSetting, TimeResetCost, CountResetCost)
FIELDS(ArenaOpponent, ViewerId, Rank, UserName, TeamLevel, FavoriteUnit, Optional(Emblem))
FIELDS_ON(ArenaOpponent, SearchOpponent, ArenaDeck)
FIELDS_ON(ArenaOpponent, RankingSearchOpponent, ArenaDeck)
FIELDS(GrandArenaDeck, First, Second, Third)
FIELDS_ON(ArenaOpponent, GrandArenaSearchOpponent, WinningNumber, GrandArenaDeck)
FIELDS(ArenaWaveInfo, UserArenaDeck, VsUserArenaDeck, Seed, BattleLogId, WaveNum)
FIELDS(OpponentUser, ViewerId, UserName, TeamLevel, FavoriteUnit, TotalPower, Optional(Emblem))
FIELDS(VersusResult, LogId, VersusTime, WinOrLose, Optional(IsChallenge), OpponentUser)
