/*
 * Draws from the boxes of an event through the client's requests and compares the client's count
 * with what the server allows. The fixture opens the event and looks at the box once, so that Left
 * has something to count. Draw keeps the last answer and the tickets that should remain, and the
 * tests go on from there to repeated requests, double taps, exchanges and the boss in the second
 * box.
 */
#include "modes/rizuzuz/box/BoxGachaRequests.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "server/TestClans.h"

// Somebody at the fair with 200 lanterns. The first boxes hold 60 and 80 prizes.
struct BoxesOfServer : ClansOfServer {
    static constexpr int FAIR = 10023, GACHA = 1, SPECIAL_BOSS = 1002304;

    EventGachaExecReceiveParam drawn;
    // The number the player should have by the test's own reckoning. Draw lowers it by one for
    // each prize, but only if the server agreed.
    int tickets = 200;

    BoxesOfServer()
        : ClansOfServer(0, {R"(piece item_list [{"id": 25002, "type": 2, "count": 0, "received": 0, "stock": 200}])"})
    {
        server.Obey("time 2019/04/06 12:00:00");
        user()->TimeData.InitNextDayTime();
        Load();
        Fair().InitializeRizuzuzData(FAIR);
        Look();
    }
    static RizuzuzTempData& Fair() { return TempData::Instance()->RizuzuzTemp; }

    std::string Look(int eventId = FAIR)
    {
        return Ask<EventGachaIndexPostParam>({eventId, GACHA}, &ApiManager::AddEventGachaIndexPostParam);
    }
    // Without shown the right number of tickets is sent; another one plays a client whose number
    // is out of date.
    std::string Draw(int times, int shown = -1)
    {
        // Emptied first, so that a refused draw doesn't leave the answer of the one before.
        drawn = {};
        auto api = ApiManager::Instance();
        auto keep = Bind(api, [this](const EventGachaExecReceiveParam& answer) { drawn = answer; });
        api->AddEventGachaExecPostParam({FAIR, GACHA, times, shown < 0 ? tickets : shown}, keep);
        std::string refused = Exec();
        tickets -= refused.empty() ? times : 0;
        return refused;
    }
    std::string Exchange()
    {
        return Ask<EventGachaResetPostParam>({FAIR, GACHA}, &ApiManager::AddEventGachaResetPostParam);
    }
    static int Left() { return RizuzuzUtility::CalcBoxGachaRemainCount(Fair().NowGachaStepCount); }
    int Held() { return user()->SearchPossession(eInventoryType::Item, 25002); }
};

TEST_F(BoxesOfServer, GiveNothingForTicketsThatHeHasnt)
{
    EXPECT_EQ(60, Left());
    EXPECT_THAT(Draw(10, 999), HasSubstr("changed"));
    EXPECT_THAT(Draw(0), HasSubstr("so many"));
    EXPECT_THAT(Draw(61), HasSubstr("so many"));
    EXPECT_EQ("", Draw(50));
    // 200 was true until the 50 were paid, and 150 are left now. A single prize would otherwise be
    // allowed, since 10 remain.
    EXPECT_THAT(Draw(1, 200), HasSubstr("changed"));   // the same request once more
    EXPECT_THAT(Exchange(), HasSubstr("miss"));
    EXPECT_THAT(Look(99999), HasSubstr("closed"));

    Load();   // as after a lost connection
    EXPECT_EQ(150, Held());
    EXPECT_EQ("", Look());
    EXPECT_EQ(10, Left());
}

TEST_F(BoxesOfServer, TakeTwoTapsForOne)
{
    RizuzuzUtility::ExecBoxGacha(GACHA, 10, tickets);
    RizuzuzUtility::ExecBoxGacha(GACHA, 10, tickets);
    // The second tap adds no request while the first is waiting; 190 tickets and 50 prizes confirm
    // that only one was carried out.
    EXPECT_EQ(1, ApiManager::Instance()->TaskCount());
    EXPECT_TRUE(game.FramesUntil([] { return ApiManager::Instance()->TaskCount() == 0; }));
    EXPECT_EQ(190, Held());
    EXPECT_EQ(50, Left());
}

TEST_F(BoxesOfServer, HoldWhatTheirLineupSays)
{
    int hits = 0, presents = user()->PresentInfo->PresentCount;
    EXPECT_EQ("", Draw(10));
    EXPECT_EQ("", Draw(50));
    EXPECT_EQ(0, Left());
    // The first box is empty now, and nobody came out of it.
    EXPECT_TRUE(drawn.UnlockBosses.IsEmpty());
    for (const EventBoxGachaHitRewardInfo& hit : drawn.DrawResult)
        hits += hit.HitRewardCount;
    // drawn holds the second answer alone, hence 50 and not 60.
    EXPECT_EQ(50, hits);
    EXPECT_LT(presents, user()->PresentInfo->PresentCount);
    EXPECT_EQ("", Ask<EventGachaLineupPostParam>({FAIR, GACHA}, &ApiManager::AddEventGachaLineupPostParam));
    EXPECT_EQ(5, Fair().BoxGachaLineupData.BoxDatas.Count());
}

TEST_F(BoxesOfServer, LetTheSpecialBossOutOfTheSecondOne)
{
    EXPECT_EQ("", Draw(60));
    EXPECT_EQ("", Exchange());
    EXPECT_EQ(80, Left());
    int bosses = 0;
    // 80 prizes take 8 draws of 10. Together with the first box that is 140 of the 200 tickets.
    while (Left() > 0) {
        EXPECT_EQ("", Draw(10));
        bosses += drawn.UnlockBosses.Count();
        if (drawn.UnlockBosses.Count() == 1)
            EXPECT_EQ(SPECIAL_BOSS, drawn.UnlockBosses[0].BossId);
    }
    // Several draws may follow the one that lets him out, but he is told once.
    EXPECT_EQ(1, bosses);
    EXPECT_TRUE(Fair().IsSpecialBossTutorialReserve);
}
