/*
 * Sells things through the game's own requests and checks both what the game then knows and what
 * the server has stored. Sell queues a request and gives back the reason of a refusal, or an empty
 * text when it went well. Load fetches the state anew, so a check after it sees the server's
 * records and not just what the game reckoned from the answer.
 */
#include "outgame/item/ItemRequests.h"
#include "server/TestQuests.h"

struct Sales : QuestsOfServer {
    static constexpr int BUTTON = 21001, BLADE = 100011, MEMORY = 31001;   // 500 gold, 100 gold, not for sale

    std::string Sell(eInventoryType type, int id, int count, int shown)
    {
        ApiManager::Instance()->AddSellItemPostParam(
            {.itemType = static_cast<int>(type), .itemId = id, .itemNum = count, .currentItemNum = shown});
        return Exec();
    }
};

// Holds the gold alone, so that writing it to the server sets the gold without naming other
// records.
struct Purse {
    void Fields(FieldList& list);
    UserGold userGold;
};
FIELDS(Purse, userGold)

TEST_F(Sales, BringGoldForWhatThePlayerHas)
{
    using enum eInventoryType;
    int64_t gold = user()->TotalGold();
    std::string before = Possessions();
    const struct {
        eInventoryType type;
        int id, count, shown;
        const char* reason;
    } refused[] = {{Item, BUTTON, 0, 3, "that many"},  {Item, BUTTON, -1, 3, "that many"}, {Item, BUTTON, 4, 3, "that many"},
                   {Item, BUTTON, 1, 2, "has changed"}, {Item, MEMORY, 1, 34, "buys this"}, {Equip, BUTTON, 1, 3, "buys this"},
                   {Jewel, BUTTON, 1, 3, "buys this"}, {Item, BUTTON, 2000000000, 3, "much gold"}};
    // Each row breaks one rule. The last asks for 2000000000 * 500 gold, more than 32 bits hold,
    // and must fail for the gold even though he has only 3.
    for (auto [type, id, count, shown, reason] : refused)
        EXPECT_THAT(Sell(type, id, count, shown), HasSubstr(reason)) << count << " of " << id;
    Load();
    EXPECT_EQ(before, Possessions());

    EXPECT_EQ("", Sell(Item, BUTTON, 2, 3));
    // One of the three is left, but the request still shows 3.
    EXPECT_THAT(Sell(Item, BUTTON, 1, 3), HasSubstr("has changed")) << "as if it had come twice";
    EXPECT_EQ("", Sell(Item, BUTTON, 1, 1));
    EXPECT_EQ("", Sell(Equip, BLADE, 1, 6));
    EXPECT_EQ(gold + 3 * 500 + 100, user()->TotalGold());
    Load();
    EXPECT_EQ(gold + 3 * 500 + 100, user()->TotalGold());
    // He had 6 and sold one.
    EXPECT_EQ(5, user()->SearchPossession(Equip, BLADE));

    // What is gone stays in the book.
    ApiManager::Instance()->AddPictureBookPostParam({.mode = PictureBookPostParam::MODE_ALL});
    EXPECT_EQ("", Exec());
    EXPECT_TRUE(user()->HasBefore(Item, BUTTON));
    EXPECT_EQ(0, user()->SearchPossession(Item, BUTTON));
}

TEST_F(Sales, StopWhereThePlayerCanCarryNoMoreGold)
{
    constexpr int MOST = 999999999;
    // Together this is MOST - 999. Two buttons bring 1000 and would end at MOST + 1; one brings
    // 500 and ends at MOST - 499.
    server.Write(user()->UserInfo->ViewerId, Purse{{.GoldIdPay = 1000, .GoldIdFree = MOST - 1000 - 999}});
    Load();
    EXPECT_THAT(Sell(eInventoryType::Item, BUTTON, 2, 3), HasSubstr("much gold"));
    EXPECT_EQ("", Sell(eInventoryType::Item, BUTTON, 1, 3));
    EXPECT_EQ(MOST - 499, user()->TotalGold());
}
