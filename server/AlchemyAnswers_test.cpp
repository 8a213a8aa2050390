/*
 * Buys gold through the game's own requests and compares what the player has before and after. Buy
 * sends one request and keeps the answer; it returns the message of a refusal, or an empty text on
 * success. BuySet lets GoldPlan choose what to ask for, as the client would. Load fetches the
 * player from the server again, which shows what was really stored.
 */
#include "outgame/store/GoldRequests.h"

#include "data/CurrencyRecords.h"
#include "outgame/store/GoldPlan.h"
#include "player/SaveDataManager.h"
#include "server/TestQuests.h"

using enum AlchemyRewardData::JewelType;

struct GoldBuyers : QuestsOfServer {
    using QuestsOfServer::QuestsOfServer;
    ShopAlchemyReceiveParam answer;

    // The last argument is the number of jewels that the client claims to see; the server refuses
    // if it isn't the true one.
    std::string Buy(int count, AlchemyRewardData::JewelType type, int shown)
    {
        ApiManager::Instance()->AddShopAlchemyPostParam(
            {.multipleCount = count, .payOrFree = static_cast<int>(type), .currentCurrencyNum = shown},
            Bind(ApiManager::Instance(), [this](const ShopAlchemyReceiveParam& given) { answer = given; }));
        return Exec();
    }
    std::string BuySet()
    {
        GoldPlan plan;
        return Buy(plan.setCount, plan.jewelType, plan.jewels);
    }
};

TEST_F(GoldBuyers, PayMoreAndGetMoreWithEachPurchaseOfADay)
{
    GoldPlan first;
    EXPECT_EQ(3, first.setCount);
    EXPECT_EQ(10, first.next.UserJewelCount);
    int64_t gold = user()->TotalGold(), jewels = user()->FreeJewel();
    std::string before = Possessions();
    // Each request breaks one rule: a wrong number of jewels, none of the paid kind, one purchase
    // more than a day allows, and none at all. The second states its 0 jewels truthfully, so it
    // gets as far as the price.
    EXPECT_THAT(Buy(1, Free, 1), HasSubstr("have changed"));
    EXPECT_THAT(Buy(1, Paid, 0), HasSubstr("enough jewels"));
    EXPECT_THAT(Buy(21, Free, first.jewels), HasSubstr("so much gold"));
    EXPECT_THAT(Buy(0, Free, first.jewels), HasSubstr("so much gold"));
    Load();
    EXPECT_EQ(before, Possessions());

    EXPECT_EQ("", BuySet());
    EXPECT_EQ(3, answer.Gold.Count());
    EXPECT_EQ(jewels - 30, user()->FreeJewel());
    // Only a lower bound, as luck may add to it; the next line checks the exact sum from the
    // answer.
    EXPECT_LE(gold + GoldPlan::CalcLowerGetGold(first.next, 3), user()->TotalGold());
    EXPECT_EQ(gold + answer.FreeGold, user()->TotalGold());
    EXPECT_EQ(20, GoldPlan().next.UserJewelCount);

    // ASSERT, not EXPECT: a refused set wouldn't bring the limit nearer, and the loop would never
    // end.
    while (!GoldPlan::IsBuyCountLimit())
        ASSERT_EQ("", BuySet());
    EXPECT_EQ(20, user()->DailyGoldShopBuyCount);
    EXPECT_EQ(20, GoldPlan().next.BuyCount);
    EXPECT_THAT(Buy(1, Free, user()->FreeJewel()), HasSubstr("so much gold"));
}

// Its answer got lost: home brings the purchase again.
TEST_F(GoldBuyers, FindWhatTheyHaveBoughtInTheirList)
{
    auto save = SaveDataManager::Instance();
    EXPECT_EQ("", BuySet());
    EXPECT_TRUE(GoldShopHistory::Today().IsEmpty()) << "the dialog adds it";
    // With the time set back, the client doesn't know of its last purchase and takes it from the
    // next load. The second round shows that loading again doesn't add it twice.
    save->SetGoldShopLastBuyUnixTime(0);
    for (int visit = 0; visit < 2; visit++) {
        Load();
        List<AlchemyRewardData> today = GoldShopHistory::Today();
        ASSERT_EQ(3, today.Count());
        EXPECT_EQ(Free, today[0].UseJewelType);
        EXPECT_EQ(10, today[2].UseJewel);
        EXPECT_EQ(answer.Gold[1], today[1].LowerGold + today[1].BonusFreeGold);
    }

    save->SetGoldShopLastBuyUnixTime(0);   // told once more, but only tomorrow
    // One second past the daily reset: the purchase is told again but belongs to yesterday, so the
    // list stays empty.
    server.Obey("time " + DateTime(user()->DailyResetTime + 1).ToString("yyyy/MM/dd HH:mm:ss"));
    user()->TimeData.InitNextDayTime();   // as at the title
    Load();
    EXPECT_EQ(0, user()->DailyGoldShopBuyCount);
    EXPECT_TRUE(GoldShopHistory::Today().IsEmpty());
    save->SetGoldShopBuyHistory("nonsense");
    EXPECT_TRUE(GoldShopHistory::Today().IsEmpty());
}

// What he has paid for counts, too.
struct RichBuyers : GoldBuyers {
    RichBuyers() : GoldBuyers(0, {R"(piece user_gold {"gold_id_pay": 999980000, "gold_id_free": 0})"}) {}
};

// The plan already knows that the set is too much, and the server refuses it by itself. The jewels
// must be as before.
TEST_F(RichBuyers, GetNoMoreThanTheyCanCarry)
{
    GoldPlan plan;
    EXPECT_TRUE(plan.isReachMaxGoldBuySet);
    EXPECT_THAT(BuySet(), HasSubstr("carry"));
    EXPECT_EQ(plan.jewels, GoldPlan().jewels);
}
