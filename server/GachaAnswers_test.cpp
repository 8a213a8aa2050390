/*
 * Tests what the server offers of its gachas by queueing requests in ApiManager and running them
 * with Exec, whose string is empty on success and otherwise holds the refusal. Each fixture sets
 * the server's time and what the player begins with.
 */
#include "data/GachaDefine.h"
#include "outgame/gacha/GachaRequests.h"
#include "server/TestQuests.h"

// In January there are legends to be drawn, for paid jewels.
struct GachasOfServer : QuestsOfServer {
    static constexpr int LEGENDS = 70002, PRICE = 1500;

    GachasOfServer()
        : QuestsOfServer(0, {"time 2019/01/05 12:00:00", R"(piece user_jewel {"jewel": 2000, "free_jewel": 9000})"})
    {
    }
    std::string Draw(eGachaDrawType type, int times)
    {
        GachaExecPostParam request{};
        request.gachaId = LEGENDS;
        request.gachaTimes = times;
        request.drawType = static_cast<int>(type);
        ApiManager::Instance()->AddGachaExecPostParam(request);
        return Exec();
    }
};

TEST_F(GachasOfServer, OfferLegendsOnlyOnce)
{
    int64_t paid = user()->PaidJewel();
    // The 9000 free jewels would cover the price of 1500, yet this draw is refused.
    EXPECT_THAT(Draw(eGachaDrawType::Payment, 10), HasSubstr("isn't offered")) << "not for free jewels";
    EXPECT_THAT(Draw(eGachaDrawType::Legend, 1), HasSubstr("isn't offered"));
    EXPECT_EQ("", Draw(eGachaDrawType::Legend, 10));
    EXPECT_THAT(Draw(eGachaDrawType::Legend, 10), HasSubstr("isn't offered"));
    Load();
    // Of 2000 paid jewels 500 are left, so the three refused draws cost nothing.
    EXPECT_EQ(paid - PRICE, user()->PaidJewel());
}

// Somebody new is introduced, whose gacha has an exchange of its own.
struct PointsOfServer : QuestsOfServer {
    PointsOfServer()
        : QuestsOfServer(0, {"time 2035/01/05 12:00:00",
                             R"(piece gacha_point_info {"exchange_id": 1, "current_point": 50, "max_point": 200})"})
    {
    }
};

TEST_F(PointsOfServer, GoToOneExchangeAtATime)
{
    // The same request goes twice: the first finds the player at exchange 1 and moves him to 2,
    // the second finds him there already.
    for (bool isFirst : {true, false}) {
        ApiManager::Instance()->AddGachaIndexPostParam({});
        ASSERT_EQ("", Exec());
        EXPECT_EQ(2, user()->CeilingPointInfo->ExchangeId);
        EXPECT_EQ(isFirst, TempData::Instance()->GachaTemp.IsResetGachaExchange()) << "he is told once of the old ones";
    }
}
