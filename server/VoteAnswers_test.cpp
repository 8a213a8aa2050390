/*
 * Moves the server's clock through the times of a vote and checks what may be done in each:
 * nothing before it begins, voting while it runs, only looking while it is counted, and the
 * ranking once the results are out. Votes and questions go as requests, and an empty string means
 * success.
 */
#include "data/VoteRecords.h"
#include "outgame/vote/VoteRequests.h"
#include "server/TestClans.h"

// The vote of 2018 is the first one. Joss and Pico begin with one star, Marzi with two.
struct VotesOfServer : ClansOfServer {
    static constexpr int VOTE = 1, JOSS = 100201, PICO = 100301, MARZI = 100401;

    // The clock is set first, so that Load happens in the new time already.
    void GoTo(const std::string& time)
    {
        server.Obey("time " + time);
        user()->TimeData.InitNextDayTime();
        Load();
    }
    std::string Vote(int group, int unitId, int vote = VOTE)
    {
        return Ask<VoteExecPostParam>({vote, group, unitId}, &ApiManager::AddVoteExecPostParam);
    }
    std::string See(int vote = VOTE) { return Ask<VoteTopPostParam>({vote}, &ApiManager::AddVoteTopPostParam); }

    // A unit that isn't in the ranking gives -1, which can't be mistaken for a share of 0.
    static int Share(const List<VoteRank>& group, int unitId)
    {
        for (const VoteRank& entry : group)
            if (entry.UnitId == unitId)
                return entry.Ratio;
        return -1;
    }
};

TEST_F(VotesOfServer, AreGivenOnceInEachGroupAndOnlyInTime)
{
    GoTo("2018/11/16 11:59:00");
    EXPECT_THAT(See(), HasSubstr("isn't held"));
    EXPECT_THAT(Vote(1, JOSS), HasSubstr("isn't held"));
    GoTo("2018/11/20 14:00:00");
    EXPECT_THAT(Vote(1, JOSS, 2), HasSubstr("isn't held"));
    // Joss has one star, so group 2 doesn't know him; a group 0 or a unit 1 doesn't exist for the
    // vote at all.
    EXPECT_THAT(Vote(2, JOSS), HasSubstr("isn't a candidate"));
    EXPECT_THAT(Vote(0, JOSS), HasSubstr("isn't a candidate"));
    EXPECT_THAT(Vote(1, 1), HasSubstr("isn't a candidate"));
    EXPECT_EQ("", Vote(1, JOSS));
    EXPECT_THAT(Vote(1, PICO), HasSubstr("already"));
    EXPECT_EQ("", Vote(2, MARZI));
    EXPECT_EQ("", See());
    EXPECT_EQ(JOSS, user()->VotedUnit->Rarity1);
    EXPECT_EQ(MARZI, user()->VotedUnit->Rarity2);
    EXPECT_EQ(0, user()->VotedUnit->Rarity3);
    EXPECT_FALSE(user()->VoteRanking) << "before they are counted";

    GoTo("2018/12/01 14:00:00");
    EXPECT_THAT(Vote(3, 100101), HasSubstr("being counted"));
    EXPECT_EQ("", See());
    EXPECT_FALSE(user()->VoteRanking);
    GoTo("2018/12/20 14:00:00");
    EXPECT_THAT(See(), HasSubstr("isn't held"));
}

TEST_F(VotesOfServer, AreCountedWithThoseOfOthers)
{
    GoTo("2019/11/20 14:00:00");
    EXPECT_EQ("", Vote(1, PICO, 2));
    GoTo("2019/12/05 14:00:00");
    EXPECT_EQ("", See(2));
    ASSERT_TRUE(user()->VoteRanking);
    for (const List<VoteRank>* group :
         {&user()->VoteRanking->Rarity1, &user()->VoteRanking->Rarity2, &user()->VoteRanking->Rarity3}) {
        ASSERT_GT(group->Count(), 3);
        int all = 0;
        for (int i = 0; i < group->Count(); i++) {
            EXPECT_EQ(i + 1, (*group)[i].Rank);
            // The first one is compared with itself, as nobody stands before it.
            EXPECT_LE((*group)[i].Ratio, (*group)[std::max(0, i - 1)].Ratio);
            all += (*group)[i].Ratio;
        }
        // In thousandths, with nothing lost by rounding.
        EXPECT_EQ(1000, all);
    }
    int withMine = Share(user()->VoteRanking->Rarity1, PICO);
    // Takes away the player's own vote and leaves those of the others. They have voted already, so
    // the next request doesn't make up new ones, and Pico's share must fall.
    server.Change([](Players& players) {
        players.database.Exec("DELETE FROM vote WHERE vote_id = 2 AND viewer_id >= 100000001;");
    });
    GoTo("2019/12/05 14:00:00");
    EXPECT_EQ("", See(2));
    EXPECT_GT(withMine, Share(user()->VoteRanking->Rarity1, PICO));
}
