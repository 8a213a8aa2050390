#include "data/ArenaRecords.h"

#include "data/UnitData.h"
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"

FIELDS(ArenaInfo, MaxBattleNumber, BattleNumber, IntervalEndTime, YesterdayDefendNumber, HighestRank,
       Optional(SeasonHighestRank), Rank, Group, GroupMovingReleaseTime)
FIELDS(GrandArenaInfo, MaxBattleNumber, BattleNumber, IntervalEndTime, WinningNumber, YesterdayDefendNumber,
       HighestRank, Optional(SeasonHighestRank), Rank, Group, GroupMovingReleaseTime)
FIELDS(ArenaCountInfo, BattleNumber)
FIELDS(ArenaSetting, TimeResetCost, CountResetCost)
FIELDS(SearchOpponent, ViewerId, Rank, UserName, TeamLevel, FavoriteUnit, ArenaDeck, Optional(Emblem))
FIELDS(RankingSearchOpponent, ViewerId, Rank, UserName, TeamLevel, FavoriteUnit, ArenaDeck, Optional(Emblem))
FIELDS(GrandArenaDeck, First, Second, Third)
FIELDS(GrandArenaSearchOpponent, ViewerId, Rank, WinningNumber, UserName, TeamLevel, FavoriteUnit, Optional(Emblem),
       GrandArenaDeck)
FIELDS(ArenaWaveInfo, UserArenaDeck, VsUserArenaDeck, Seed, BattleLogId, WaveNum)
