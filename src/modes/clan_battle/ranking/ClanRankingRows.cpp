/*
 * Turns the server's answers into rows for the lists and keeps the clan pages that have come in
 * one run. Members are filtered by rank or, against all bosses, added up and ranked here.
 * ClanRankingPages grows at either end and tells which page should come next.
 */
#include "modes/clan_battle/ranking/ClanRankingRows.h"

#include "data/UnitDataForView.h"

using ClanBattleDefine::FIRST_PAGE_VALUE, ClanBattleDefine::RANKING_REQUEST_NUM_PER_ONCE;

int ClanRankingRows::PageOf(int rank)
{
    // Ranks count from 1 and pages from 0: rank 10 gives 9 / 10 = page 0, rank 11 gives page 1.
    return rank < 1 ? FIRST_PAGE_VALUE : (rank - 1) / RANKING_REQUEST_NUM_PER_ONCE;
}

List<MemberRankingRow> ClanRankingRows::InPeriod(const ClanBattleRankingInClanReceiveParam& answer,
                                                 const std::string& ownName)
{
    List<MemberRankingRow> rows;
    // This answer has no viewer ids, so the own row is found by rank and name together; the rank
    // alone would also mark members who tie.
    for (const RankingInClan& member : answer.RankingInClan)
        if (member.Rank > 0)
            rows.Add({member, member.Rank, member.Damage, member.TotalPower,
                      member.Rank == answer.MyRank && member.Name == ownName, {}});
    return rows;
}

static const BossRankingInClanPhase* PhaseOf(const BossRankingInClan& boss, int phase)
{
    return phase >= 0 && phase < boss.Phases.Count() ? &boss.Phases[phase] : nullptr;
}

List<MemberRankingRow> ClanRankingRows::AgainstBoss(const ClanBattleBossRankingInClanReceiveParam& answer, int boss,
                                                    int phase)
{
    List<MemberRankingRow> rows;
    const BossRankingInClanPhase* told =
        boss >= 0 && boss < answer.Bosses.Count() ? PhaseOf(answer.Bosses[boss], phase) : nullptr;
    // MyRankPos counts from 1 over the unfiltered ranking, so it is compared with i and not with
    // the number of rows added.
    for (int i = 0; told && i < told->Ranking.Count(); i++)
        if (const MemberScoreRanking& member = told->Ranking[i]; member.Rank > 0)
            rows.Add({member, member.Rank, member.Score, member.TotalPower, i + 1 == told->MyRankPos, {}});
    return rows;
}

// Against all bosses together
static void AddScores(const ClanBattleBossRankingInClanReceiveParam& answer, int phase, int viewerId, MemberRankingRow& row)
{
    for (const BossRankingInClan& boss : answer.Bosses)
        if (const BossRankingInClanPhase* told = PhaseOf(boss, phase))
            for (const MemberScoreRanking& member : told->Ranking)
                if (member.ViewerId == viewerId) {
                    row.Score += member.Score;
                    // Taken over, not added: the power belongs to the member, while the scores are
                    // per boss.
                    row.TotalPower = member.TotalPower;
                    break;
                }
}

List<MemberRankingRow> ClanRankingRows::AgainstAll(const ClanBattleBossRankingInClanReceiveParam& answer, int phase,
                                                   int ownViewerId)
{
    List<MemberRankingRow> rows;
    if (!answer.Summary || phase < 0 || phase >= answer.Summary->Phases.Count())
        return rows;
    for (const MemberBossRanks& member : answer.Summary->Phases[phase].Members) {
        MemberRankingRow row{member, 0, 0, 0, member.ViewerId == ownViewerId, member.Bosses};
        AddScores(answer, phase, member.ViewerId, row);
        if (row.Score > 0)
            rows.Add(row);
    }
    rows.Sort([](const auto& one, const auto& other) { return one.Score > other.Score; });
    // Equal scores share a rank and the next one skips: 600, 300, 300, 100 become 1, 2, 2, 4.
    for (int i = 0; i < rows.Count(); i++)
        rows[i].Rank = i > 0 && rows[i].Score == rows[i - 1].Score ? rows[i - 1].Rank : i + 1;
    return rows;
}

// A page that isn't full is the last one.
void ClanRankingPages::Add(int page, const List<ClanRankingRow>& rows)
{
    // last < first means that nothing has come yet; any page may then be the start.
    if (last < first)
        first = last = page;
    // A page in front leaves isEnd as it is, since that depends on the last page alone.
    if (page < first) {
        first = page;
        List<ClanRankingRow> all = rows;
        all.AddRange(Rows);
        Rows = std::move(all);
        return;
    }
    isEnd = rows.Count() < RANKING_REQUEST_NUM_PER_ONCE;
    last = page;
    Rows.AddRange(rows);
}

int ClanRankingPages::IndexOf(int rank) const
{
    for (int i = 0; i < Rows.Count(); i++)
        if (Rows[i].Rank == rank)
            return i;
    return -1;
}

int ClanRankingPages::NeighbourOf(int index) const
{
    // Made for a single page of ten: rows 0 to 2 want the page before, 7 to 9 the one after, 3 to
    // 6 neither.
    constexpr int FRONT_MAX_INDEX = 2, BOTTM_MIN_INDEX = 7;
    return index < 0                  ? -1
           : index <= FRONT_MAX_INDEX ? Before()
           : index >= BOTTM_MIN_INDEX ? After()
                                      : -1;
}
