// What the lists of a ranking show, made of the server's answers.
#pragma once

#include "modes/clan_battle/ranking/ClanRankingRequests.h"

// A clan among all of them
struct ClanRankingRow : ClanStanding {
    ClanRankingRow(const PeriodRanking& clan) : ClanStanding(clan), Damage(clan.Damage) {}
    ClanRankingRow(const TotalRanking& clan) : ClanStanding(clan), PeriodRank(clan.PeriodRank) {}

    int64_t Damage = 0;
    List<int> PeriodRank;   // in the ranking of the whole battle
};

// A member of the player's clan
struct MemberRankingRow : RankedMember {
    int Rank = 0;
    int64_t Score = 0, TotalPower = 0;
    bool IsMine = false;
    List<BossRank> Bosses;   // his rank against each, when they are shown together
};

namespace ClanRankingRows {

int PageOf(int rank);   // without a rank the first

// Whoever has done nothing is left out. With a boss or a phase that the answer doesn't have there are no rows.
List<MemberRankingRow> InPeriod(const ClanBattleRankingInClanReceiveParam& answer, const std::string& ownName);
List<MemberRankingRow> AgainstBoss(const ClanBattleBossRankingInClanReceiveParam& answer, int boss, int phase);
List<MemberRankingRow> AgainstAll(const ClanBattleBossRankingInClanReceiveParam& answer, int phase, int ownViewerId);

}

// The pages of clans that have come, side by side
class ClanRankingPages {
public:
    void Clear() { *this = {}; }
    void Add(int page, const List<ClanRankingRow>& rows);   // next to those that are there
    int Before() const { return first - 1; }                // -1: there is none
    int After() const { return isEnd ? -1 : last + 1; }
    int IndexOf(int rank) const;                            // or -1. Among equals the own clan is the first.

    // Rows near an edge have neighbours on another page: that one, or -1.
    int NeighbourOf(int index) const;

    List<ClanRankingRow> Rows;

private:
    int first = 0, last = -1;
    bool isEnd = false;
};
