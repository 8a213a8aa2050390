/*
 * Plays rounds of the baking game through the client's requests against a server and checks what
 * is refused, counted and given. The fixture sets the clock to a day of the event, opens the game
 * by reading two stories and keeps the latest answers for the tests to look at. A round needs
 * Start before Finish, and the id from the former goes into the latter. A helper returns an empty
 * text if the server accepted, otherwise the text of the refusal.
 */
#include "modes/pct/PctRequests.h"

#include "data/eInventoryType.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "player/RizuzuzTempData.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "server/TestClans.h"
#include "story/ReadingRequests.h"

// Somebody at the fair, with one golden whisk
struct CakesOfServer : ClansOfServer {
    // SPOON can be used without having any, WHISK is one that the player lacks, and of
    // GOLDEN_WHISK the constructor gives exactly one.
    static constexpr int MARZI = 100401, MIMBLE = 100901, LISSEL = 100101, SPOON = 26003, WHISK = 26001,
                         GOLDEN_WHISK = 26002;

    PctTopReceiveParam points;
    PctStartReceiveParam begun;
    PctFinishReceiveParam baked;

    CakesOfServer()
        : ClansOfServer(0, {R"(piece item_list [{"id": 26002, "type": 2, "count": 1, "received": 1, "stock": 1}])"})
    {
        GoTo("2019/04/06 12:00:00");
        TempData::Instance()->RizuzuzTemp.InitializeRizuzuzData(10023);
        Ask<RizuzuzTopPostParam>({10023}, &ApiManager::AddRizuzuzTopPostParam);
    }
    // Without these stories Start is refused, though the event is running.
    void ReadChapter()
    {
        for (int story : {5001000, 5001001})
            EXPECT_EQ("", Ask<StoryViewingPostParam>({.storyId = story}, &ApiManager::AddStoryViewingPostParam));
    }
    void GoTo(const std::string& time)
    {
        server.Obey("time " + time);
        user()->TimeData.InitNextDayTime();
        Load();
    }
    std::string Top()
    {
        auto api = ApiManager::Instance();
        api->AddPctTopPostParam({}, Bind(api, [this](const PctTopReceiveParam& answer) { points = answer; }));
        return Exec();
    }
    std::string Start(int unitId, int itemId = 0, int itemCount = 0)
    {
        auto api = ApiManager::Instance();
        api->AddPctStartPostParam({unitId, itemId, itemCount},
                                  Bind(api, [this](const PctStartReceiveParam& answer) { begun = answer; }));
        return Exec();
    }
    // The grades go from the best hits to the misses, the order that the server insists on.
    std::string Finish(int playId, int base, int combo, const List<int>& grades, int fruits = 0, int fevers = 0)
    {
        auto api = ApiManager::Instance();
        api->AddPctFinishPostParam({playId,
                                    base,
                                    combo,
                                    {{4, grades[0]}, {3, grades[1]}, {2, grades[2]}, {1, grades[3]}},
                                    0,
                                    fruits,
                                    0,
                                    fevers},
                                   Bind(api, [this](const PctFinishReceiveParam& answer) { baked = answer; }));
        return Exec();
    }
};

TEST_F(CakesOfServer, CountEachRoundOnce)
{
    // Refused because the chapter hasn't been read yet, whoever bakes.
    EXPECT_THAT(Start(MARZI), HasSubstr("Nobody bakes"));
    ReadChapter();
    EXPECT_EQ("", Top());
    EXPECT_EQ(0, points.PctPoint);
    EXPECT_EQ(MIMBLE, points.UnitPctPointList[1].UnitId);

    // No round was ever begun, so even the id 0 of an empty record must not pass.
    EXPECT_THAT(Finish(0, 100, 1, {1, 0, 0, 0}), HasSubstr("oven"));
    EXPECT_THAT(Start(LISSEL), HasSubstr("Somebody else"));
    EXPECT_THAT(Start(MARZI, 20001, 1), HasSubstr("with that"));
    EXPECT_THAT(Start(MARZI, WHISK, 1), HasSubstr("none of these"));
    EXPECT_EQ("", Start(MARZI, SPOON, 1));
    int first = begun.PctPlayId;
    EXPECT_EQ("", Start(MARZI, SPOON, 1)) << "who has left a round begins another one";
    EXPECT_THAT(Finish(first, 100, 1, {1, 0, 0, 0}), HasSubstr("oven"));

    // 10 perfect in a row: 7 at 100, 3 at 120
    EXPECT_EQ("", Finish(begun.PctPlayId, 1060, 10, {10, 0, 0, 0}));
    // 7 * 100 + 3 * 120 = 1060. A combo of 10 is below the first star at 20, and the spoon adds
    // nothing.
    EXPECT_EQ(1060, baked.FinalPctPoint);
    EXPECT_EQ(1060, baked.AfterPctUnitPoint->PctPoint);
    EXPECT_EQ(2, baked.AddPresentCount) << "whisks and jewels for 1,000 points";
    EXPECT_THAT(Finish(begun.PctPlayId, 1060, 10, {10, 0, 0, 0}), HasSubstr("oven"));
    EXPECT_EQ("", Start(MIMBLE));
    EXPECT_EQ("", Finish(begun.PctPlayId, 200, 2, {2, 0, 0, 0}));
    // The total goes from 1060 to 1260 and her own points from 0 to 200. Neither passes a
    // threshold, and the one at 1,000 isn't paid again.
    EXPECT_EQ(0, baked.AddPresentCount);
    EXPECT_EQ("", Top());
    EXPECT_EQ(1260, points.PctPoint);
    EXPECT_EQ(200, points.UnitPctPointList[1].PctPoint);
}

TEST_F(CakesOfServer, UseUpAWhiskForMorePoints)
{
    ReadChapter();
    EXPECT_EQ("", Start(MARZI, GOLDEN_WHISK, 1));
    EXPECT_EQ("", Finish(begun.PctPlayId, 1000, 5, {10, 0, 0, 1}, 2));
    // The whisk's rate of 1500 adds half of the 1000, and two fruits make one star of 300. The
    // combo of 5 brings no star.
    EXPECT_EQ(1000 + 500 + 300, baked.FinalPctPoint);
    EXPECT_EQ(0, user()->SearchPossession(eInventoryType::Item, GOLDEN_WHISK));
    EXPECT_THAT(Start(MARZI, GOLDEN_WHISK, 1), HasSubstr("none of these"));
}

TEST_F(CakesOfServer, RefuseWhatNoTapsCanGive)
{
    ReadChapter();
    EXPECT_EQ("", Start(MARZI));
    struct Case {
        const char* what;
        int base, combo;
        List<int> grades;
        int fevers, fruits = 0;
    };
    // One Start serves all cases, as a refused result leaves the round open. The first is over by
    // a single point: three hits at 100 can't bring 301.
    for (const Case& bad : {Case{"more points than taps", 301, 3, {3, 0, 0, 0}, 0},
                            Case{"a combo of more than all", 100, 9, {1, 0, 0, 0}, 0},
                            Case{"more hits than turns", 50000, 500, {500, 0, 0, 0}, 0},
                            Case{"less than nothing", -5, 1, {1, 0, 0, 0}, 0},
                            Case{"taps that were taken back", 100, 1, {3, -2, 0, 0}, 0},
                            Case{"fevers out of nothing", 0, 0, {0, 0, 0, 0}, 99},
                            Case{"one fever after the other", 500000, 5000, {5000, 0, 0, 0}, 40},
                            Case{"more fruit than grows", 0, 0, {0, 0, 0, 0}, 0, 2000000000}})
        EXPECT_THAT(Finish(begun.PctPlayId, bad.base, bad.combo, bad.grades, bad.fruits, bad.fevers),
                    HasSubstr("like that"))
            << bad.what;

    // The fair ends while the cake is in the oven.
    GoTo("2034/12/22 12:00:00");
    // Finish doesn't ask whether an event is running, but Top does and is refused below.
    EXPECT_EQ("", Finish(begun.PctPlayId, 300, 3, {3, 0, 0, 0}));
    EXPECT_EQ(300, baked.AfterPctPoint);
    EXPECT_THAT(Top(), HasSubstr("Nobody bakes"));
}
