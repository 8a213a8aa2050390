/*
 * Sends ranking requests through ApiManager and checks the answers against each other, since
 * damage depends on the clock and there is no fixed number to expect. The fixture puts the player
 * in clan 1. Its two helpers queue a request, run it with Exec and hand back a copy of the answer.
 * Between requests the tests move the time on, to see one battle grow and the next one begin.
 */
#include "data/UnitDataForView.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ranking/ClanRankingRows.h"
#include "server/TestClans.h"

static constexpr int CUR_MONTH = 0, LAST_MONTH = 1;

struct ClanRankingsOfServer : ClansOfServer {
    static constexpr int NIGHT_OWLS = 1;

    ClanRankingsOfServer() { EXPECT_EQ("", Join(NIGHT_OWLS)); }
    ~ClanRankingsOfServer() override { ClanBattleTempData::DeleteInstance(); }

    // Battle and period -1 leave the choice to the server, whose answer names both. The callback
    // writes into a local by reference, so Exec has to deliver the answer before the return.
    ClanBattlePeriodRankingReceiveParam Clans(int battle, int period, int page, bool isOwn = false, bool isLast = false)
    {
        ClanBattlePeriodRankingReceiveParam told;
        ApiManager::Instance()->AddClanBattlePeriodRankingPostParam(
            {NIGHT_OWLS, battle, period, isLast ? LAST_MONTH : CUR_MONTH, page, isOwn, page == 0},
            Bind(ApiManager::Instance(), [&](const ClanBattlePeriodRankingReceiveParam& answer) { told = answer; }));
        EXPECT_EQ("", Exec());
        return told;
    }
    ClanBattleBossRankingInClanReceiveParam Bosses(bool isLast = false)
    {
        ClanBattleBossRankingInClanReceiveParam told;
        ApiManager::Instance()->AddClanBattleBossRankingInClanPostParam(
            {NIGHT_OWLS, -1, isLast ? LAST_MONTH : CUR_MONTH},
            Bind(ApiManager::Instance(), [&](const ClanBattleBossRankingInClanReceiveParam& answer) { told = answer; }));
        EXPECT_EQ("", Exec());
        return told;
    }
};

TEST_F(ClanRankingsOfServer, TellPagesWithoutGapsAndTheOneOfTheOwnClan)
{
    Later(86400);
    ClanBattlePeriodRankingReceiveParam first = Clans(-1, -1, 0), own = Clans(-1, -1, 0, true);
    EXPECT_GT(first.ClanBattleId, 0);
    EXPECT_GT(first.PeriodRanking[0].Damage, int64_t{first.PeriodRanking[9].Damage});
    int rank = 0;
    // A page with fewer than 10 clans ends the walk. If the last clans fill their page, an empty
    // one follows and ends it.
    for (int page = 0;; page++) {
        auto clans = Clans(first.ClanBattleId, first.Period, page).PeriodRanking;
        // Clans with equal damage would share a rank, as in 1, 2, 2, 4, so this count holds while
        // all scores differ.
        for (const PeriodRanking& clan : clans)
            EXPECT_EQ(++rank, clan.Rank);
        if (clans.Count() < 10)
            break;
    }
    EXPECT_GT(rank, 200);
    // Rank 0 would give index -1 below, hence the ASSERT. Rank 47 stands at (47 - 1) % 10 = 6 on
    // its page.
    ASSERT_GT(own.MyClanData->Rank, 0);
    EXPECT_EQ("Night Owls", own.PeriodRanking[(own.MyClanData->Rank - 1) % 10].ClanName);
}

TEST_F(ClanRankingsOfServer, KeepLastMonthsWhileTheNewOneBegins)
{
    Later(86400);
    ClanBattlePeriodRankingReceiveParam seen = Clans(-1, -1, 0);
    int64_t damage = seen.MyClanData->Damage;
    EXPECT_EQ(5, Bosses().Bosses.Count());
    Later(45 * 86400);
    ClanBattlePeriodRankingReceiveParam now = Clans(-1, -1, 0), last = Clans(-1, seen.Period, 0, false, true);
    EXPECT_EQ(seen.ClanBattleId + 1, now.ClanBattleId);
    EXPECT_EQ(seen.ClanBattleId, last.ClanBattleId);
    EXPECT_GE(last.MyClanData->Damage, damage);
    // Asks by number with CUR_MONTH, where `last` asked with -1 and LAST_MONTH; both must reach
    // the same battle.
    EXPECT_EQ(last.MyClanData->Damage, Clans(seen.ClanBattleId, seen.Period, 0).MyClanData->Damage)
        << "a list that was open goes on with its own month";
}

// Ranked ones first; who joined later has no rank.
TEST_F(ClanRankingsOfServer, RankTheMembersAgainstEachBossAndInAll)
{
    Later(3 * 86400);
    ClanBattleBossRankingInClanReceiveParam told = Bosses();
    // The last entry of Phases is the total, so adding the other entries would count damage twice.
    int all = told.Bosses[0].Phases.Count() - 1;
    int64_t sum = 0;
    for (const BossRankingInClan& boss : told.Bosses) {
        ASSERT_EQ(all + 1, boss.Phases.Count());
        const BossRankingInClanPhase& total = boss.Phases[all];
        // MyRankPos is a place in the list, counted from 1, and not a rank.
        EXPECT_EQ(0, total.Ranking[total.MyRankPos - 1].Rank);
        for (const MemberScoreRanking& member : total.Ranking)
            sum += member.Score;
    }
    int64_t inAll = 0;
    for (const MemberRankingRow& row : ClanRankingRows::AgainstAll(told, all, 0)) {
        inAll += row.Score;
        EXPECT_EQ(5, row.Bosses.Count());
    }
    EXPECT_EQ(sum, inAll);
    EXPECT_EQ(sum, Clans(-1, -1, 0).MyClanData->Damage);
}
