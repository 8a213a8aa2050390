/*
 * Tests the row building and the page run without a server or a screen. Clans and Told make small
 * answers from a range of ranks or a table of scores, and the tests compare the rows that come
 * out, with ties, zero scores and indices out of range among them.
 */
#include "modes/clan_battle/ranking/ClanRankingRows.h"

#include "data/UnitDataForView.h"

#include <gtest/gtest.h>

static List<ClanRankingRow> Clans(int from, int to)
{
    List<ClanRankingRow> clans;
    for (int rank = from; rank <= to; rank++) {
        PeriodRanking clan;
        clan.Rank = rank;
        clans.Add(clan);
    }
    return clans;
}

TEST(ClanRankings, KnowTheirPages)
{
    // 10 and 11, the two sides of a page's edge, are what an error by one would get wrong.
    for (auto [rank, page] : {std::pair{0, 0}, {1, 0}, {10, 0}, {11, 1}, {20, 1}})
        EXPECT_EQ(page, ClanRankingRows::PageOf(rank)) << rank;

    ClanRankingPages pages;
    pages.Add(2, Clans(21, 30));
    // On page 2 alone, rank 22 has index 1 and looks to page 1, 25 has index 4 and needs none, 29
    // has index 8 and looks to page 3. Rank 99 isn't there, so index -1 goes in.
    for (auto [rank, neighbour] : {std::pair{22, 1}, {25, -1}, {29, 3}, {99, -1}})
        EXPECT_EQ(neighbour, pages.NeighbourOf(pages.IndexOf(rank))) << rank;
    pages.Add(1, Clans(11, 20));
    // Ten rows now stand in front, which moves rank 22 from index 1 to 11.
    EXPECT_EQ(11, pages.IndexOf(22));
    EXPECT_EQ(0, pages.Before());
    pages.Add(3, Clans(31, 34));
    EXPECT_EQ(-1, pages.After()) << "the last page isn't full";
    EXPECT_EQ(24, pages.Rows.Count());
    pages.Add(0, Clans(1, 10));
    EXPECT_EQ(-1, pages.Before());
}

// Four members against two bosses, in one phase
static ClanBattleBossRankingInClanReceiveParam Told(const List<List<int64_t>>& scores)
{
    ClanBattleBossRankingInClanReceiveParam answer;
    answer.Summary = MakeShared<BossRankingInClanSummary>();
    answer.Summary->Phases.Add({1, 1, {}});
    for (int boss = 0; boss < scores.Count(); boss++) {
        // The 2 is MyRankPos: the second member is the own one.
        BossRankingInClanPhase phase{1, boss, 2, {}};
        for (int i = 0; i < scores[boss].Count(); i++)
            phase.Ranking.Add({{}, scores[boss][i] > 0 ? i + 1 : 0, scores[boss][i], 7, i + 1});
        answer.Bosses.Add({boss + 1, 1, {phase}});
    }
    for (int i = 0; i < scores[0].Count(); i++)
        answer.Summary->Phases[0].Members.Add({{}, {{1, 1}}, i + 1});
    return answer;
}

TEST(ClanRankings, AddUpWhatMembersDoToAllBosses)
{
    constexpr int64_t BIG = 3'000'000'000;
    // The second index is the member: the second gets 100 + 200 and ties with the third's 300 + 0,
    // while the fourth has nothing and drops out. BIG twice checks that the sum doesn't overflow
    // 32 bits.
    List<MemberRankingRow> rows = ClanRankingRows::AgainstAll(Told({{BIG, 100, 300, 0, 100}, {BIG, 200, 0, 0, 0}}), 0, 2);
    std::string text;
    for (const MemberRankingRow& row : rows)
        text += std::to_string(row.Rank) + ": " + std::to_string(row.Score) + (row.IsMine ? " mine; " : "; ");
    EXPECT_EQ("1: 6000000000; 2: 300 mine; 2: 300; 4: 100; ", text);
}

TEST(ClanRankings, MarkOnlyTheOwnRowAmongEqualOnes)
{
    ClanBattleRankingInClanReceiveParam answer;
    answer.RankingInClan = {{{"Bo", nullptr, nullptr}, 1, 500, 7}, {{"Ann", nullptr, nullptr}, 1, 500, 7}};
    answer.MyRank = 1;
    List<MemberRankingRow> rows = ClanRankingRows::InPeriod(answer, "Ann");
    ASSERT_EQ(2, rows.Count());
    EXPECT_FALSE(rows[0].IsMine);
    EXPECT_TRUE(rows[1].IsMine);
}

TEST(ClanRankings, LeaveOutWhoHasDoneNothingAndWhatIsNotThere)
{
    ClanBattleBossRankingInClanReceiveParam answer = Told({{500, 300, 0}});
    EXPECT_EQ(2, ClanRankingRows::AgainstBoss(answer, 0, 0).Count());
    EXPECT_TRUE(ClanRankingRows::AgainstBoss(answer, 0, 0)[1].IsMine);
    // Position 3 is the member with score and rank 0, who gets no row, so no row is marked.
    answer.Bosses[0].Phases[0].MyRankPos = 3;
    EXPECT_FALSE(ClanRankingRows::AgainstBoss(answer, 0, 0)[1].IsMine) << "he came after the battle";
    EXPECT_TRUE(ClanRankingRows::AgainstBoss(answer, 4, 0).IsEmpty());
    EXPECT_TRUE(ClanRankingRows::AgainstBoss(answer, 0, 9).IsEmpty());
    EXPECT_TRUE(ClanRankingRows::AgainstAll(answer, -1, 1).IsEmpty());
    // An answer without a Summary gives no rows either.
    EXPECT_TRUE(ClanRankingRows::AgainstAll({}, 0, 1).IsEmpty());
}
