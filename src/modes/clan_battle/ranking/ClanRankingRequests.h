// How the clans stand in a clan battle, and how the members of the player's clan do in it: in all, and against each boss.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/UserRecords.h"
#include "modes/clan_battle/ranking/ClanRankingDefine.h"

struct UnitDataForView;

struct ClanStanding {
    void Fields(FieldList& list);

    std::string ClanName;   // empty for a clan that is gone
    int MemberNum = 0;
    int LeaderViewerId = 0;
    std::string LeaderName;
    Shared<UnitDataForView> LeaderFavoriteUnit;   // may be empty
    int Rank = 0;        // 0: hasn't fought
    int GradeRank = 0;   // that its grade follows from
};
struct PeriodRanking : ClanStanding {
    void Fields(FieldList& list);

    Shared<EmblemData> Emblem;   // the leader's
    int64_t Damage = 0;
};
struct TotalRanking : ClanStanding {
    void Fields(FieldList& list);

    List<int> PeriodRank;   // in each period
};

// A page of ten clans; or the page on which the player's own stands
struct ClanBattleTotalRankingPostParam {
    void Fields(FieldList& list);

    int clanId;
    int clanBattleId;   // -1: the one that is on
    int month;   // an eClanBattleRankingMonth
    int page;
    int isMyClan;
    int isFirst;
};
struct ClanBattleTotalRankingReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<::TotalRanking> TotalRanking;
    Shared<::TotalRanking> MyClanData;
};

struct ClanBattlePeriodRankingPostParam {
    void Fields(FieldList& list);

    int clanId;
    int clanBattleId;
    int period;   // -1: the one that is on
    int month;
    int page;
    int isMyClan;
    int isFirst;
};
struct ClanBattlePeriodRankingReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<::PeriodRanking> PeriodRanking;
    Shared<::PeriodRanking> MyClanData;
    int ClanBattleId = 0, Period = 0;
};

struct RankedMember {
    void Fields(FieldList& list);

    std::string Name;
    Shared<UnitDataForView> FavoriteUnit;   // may be empty, like the emblem
    Shared<EmblemData> Emblem;
};

// All members, by what they have done in one period
struct RankingInClan : RankedMember {
    void Fields(FieldList& list);

    int Rank = 0;
    int64_t Damage = 0;
    int TotalPower = 0;
};
struct ClanBattleRankingInClanPostParam {
    void Fields(FieldList& list);

    int clanId;
    int clanBattleId, period;
    int month;
};
struct ClanBattleRankingInClanReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<::RankingInClan> RankingInClan;
    int MyRank = 0;
    int64_t MyDamage = 0;
};

// What they have done to each boss. The last phase stands for all of them together.
struct MemberScoreRanking : RankedMember {
    void Fields(FieldList& list);

    int Rank = 0;   // 0: never met this boss
    int64_t Score = 0, TotalPower = 0;
    int ViewerId = 0;
};
struct BossRankingInClanPhase {
    void Fields(FieldList& list);

    int PhaseNum = 0;
    int EnemyId = 0;
    int MyRankPos = 0;   // in the ranking, from 1
    List<MemberScoreRanking> Ranking;
};
struct BossRankingInClan {
    void Fields(FieldList& list);

    int OrderNum = 0;
    int LatestPhaseNum = 0;
    List<BossRankingInClanPhase> Phases;
};
struct BossRank {
    void Fields(FieldList& list);

    int EnemyId = 0;
    int Rank = 0;
};
struct MemberBossRanks : RankedMember {
    void Fields(FieldList& list);

    List<BossRank> Bosses;
    int ViewerId = 0;
};
struct BossRankingInClanSummaryPhase {
    void Fields(FieldList& list);

    int PhaseNum = 0;
    int MyMemberPos = 0;
    List<MemberBossRanks> Members;
};
struct BossRankingInClanSummary {
    void Fields(FieldList& list);

    int LatestPhaseNum = 0;
    List<BossRankingInClanSummaryPhase> Phases;
};
struct ClanBattleBossRankingInClanPostParam {
    void Fields(FieldList& list);

    int clanId;
    int clanBattleId;
    int month;
};
struct ClanBattleBossRankingInClanReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<BossRankingInClan> Bosses;   // none before somebody has fought
    Shared<BossRankingInClanSummary> Summary;
};
