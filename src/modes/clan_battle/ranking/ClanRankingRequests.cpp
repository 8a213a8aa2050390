/*
 * Maps the members of the ranking structs to the server's JSON and registers the four exchanges
 * that carry them. Member names turn into snake_case keys, so clanId in a request and ClanName in
 * an answer travel as clan_id and clan_name; renaming a member therefore changes what is sent or
 * read. FIELDS_ON lists just what a struct adds to the base it names.
 */
#include "modes/clan_battle/ranking/ClanRankingRequests.h"

#include "data/UnitDataForView.h"
#include "network/Api.h"

// Rank is the one member here that isn't Optional. Both kinds of clan ranking build on this list,
// so a change here reaches period and total answers alike.
FIELDS(ClanStanding, Optional(ClanName), Optional(MemberNum), Optional(LeaderViewerId), Optional(LeaderName),
       Optional(LeaderFavoriteUnit), Rank, Optional(GradeRank))
FIELDS_ON(ClanStanding, PeriodRanking, Optional(Emblem), Damage)
FIELDS_ON(ClanStanding, TotalRanking, Optional(PeriodRank))
FIELDS(RankedMember, Name, FavoriteUnit, Optional(Emblem))
FIELDS_ON(RankedMember, RankingInClan, Rank, Damage, TotalPower)
FIELDS_ON(RankedMember, MemberScoreRanking, Rank, Score, Optional(TotalPower), Optional(ViewerId))
FIELDS(BossRankingInClanPhase, PhaseNum, EnemyId, MyRankPos, Ranking)
FIELDS(BossRankingInClan, OrderNum, LatestPhaseNum, Phases)
FIELDS(BossRank, EnemyId, Rank)
FIELDS_ON(RankedMember, MemberBossRanks, Bosses, Optional(ViewerId))
FIELDS(BossRankingInClanSummaryPhase, PhaseNum, MyMemberPos, Members)
FIELDS(BossRankingInClanSummary, LatestPhaseNum, Phases)

FIELDS(ClanBattleTotalRankingPostParam, clanId, clanBattleId, month, page, isMyClan, isFirst)
FIELDS(ClanBattleTotalRankingReceiveParam, TotalRanking, Optional(MyClanData))
FIELDS(ClanBattlePeriodRankingPostParam, clanId, clanBattleId, period, month, page, isMyClan, isFirst)
FIELDS(ClanBattlePeriodRankingReceiveParam, PeriodRanking, Optional(MyClanData), ClanBattleId, Period)
FIELDS(ClanBattleRankingInClanPostParam, clanId, clanBattleId, period, month)
FIELDS(ClanBattleRankingInClanReceiveParam, RankingInClan, Optional(MyRank), Optional(MyDamage))
FIELDS(ClanBattleBossRankingInClanPostParam, clanId, clanBattleId, month)
FIELDS(ClanBattleBossRankingInClanReceiveParam, Bosses, Optional(Summary))

DEFINE_API(ClanBattleTotalRanking)
DEFINE_API(ClanBattlePeriodRanking)
DEFINE_API(ClanBattleRankingInClan)
DEFINE_API(ClanBattleBossRankingInClan)
