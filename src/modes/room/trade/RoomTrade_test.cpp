/*
 * Checks how many pieces the confirm parameter lets the player buy or sell, and which alert it
 * gives for a chosen number. The fixture adds one chair to the master data, and Have sets coins,
 * stored pieces and free space. Each test then builds a Confirm and asks it directly, without
 * opening a dialog or calling the server. Player and room data are singletons, so the state must
 * be set before the Confirm is built.
 */
#include "TestPlayingGame.h"
#include "engine/app/TestClock.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/trade/PartsDialogRoomShopDealConfirm.h"
#include "player/UserData.h"

#include <gtest/gtest.h>

using Confirm = ParamDialogRoomShopConfirm;
using eAlert = Confirm::eAlert;

struct Trade : testing::Test, PlayingGame {
    static constexpr int CHAIR = 60001;   // he may have five, for 100 coins each; it sells for 30

    Trade()
        : PlayingGame("INSERT INTO room_item (id, item_type, category, max_level, max_possession_num, cost_item_num,"
                      " sold_price) VALUES (60001, 1, 102, 3, 5, 100, 30)")
    {
        // The old instance is dropped first, so that pieces stored by an earlier test do not count
        // in this one.
        RoomAllDataManager::DeleteInstance();
        all = RoomAllDataManager::CreateInstance();
        all->Init();
    }
    void Have(int coins, int stored, int space)
    {
        auto user = UserData::Instance();
        user->UpdateRoomCoin({.Id = 90007, .Type = eInventoryType::Item, .Stock = coins});
        for (int serialId = 1; serialId <= stored; serialId++)
            all->AddWarehouseData(serialId, CHAIR, 1);
        // Set last, from the total after the pieces are added, so that exactly `space` places stay
        // free whatever Init has put in.
        user->MaxStorageNum = all->CountWarehouseAllItemTotal() + space;
    }

    TestClock clock;
    Shared<RoomAllDataManager> all;
};

TEST_F(Trade, OffersWhatHeCanPayAndHoldAndSaysWhyNot)
{
    // The smallest limit wins: with two of five owned, 3 may be bought although 900 coins would
    // pay for 9, and 299 coins pay for 2. Too little money still leaves a maximum of 1, with the
    // alert as the reason, while a full store or the possession limit brings it down to 0.
    const struct {
        const char* what;
        int coins, stored, space;
        int most;
        eAlert one;   // at the least that can be chosen
    } CASES[] = {
        {"all that he may have", 900, 2, 50, 3, eAlert::NONE},
        {"all that he can pay", 299, 0, 50, 2, eAlert::NONE},
        {"all that fits in", 900, 0, 1, 1, eAlert::NONE},
        {"with his last coins", 100, 0, 50, 1, eAlert::NONE},
        {"too poor", 99, 0, 50, 1, eAlert::CURRENCY_SHORTAGE},
        {"a full store", 900, 0, 0, 0, eAlert::WAREHOUSE_TOTAL_EXCEED},
        {"no more of these", 900, 5, 50, 0, eAlert::TARGET_ITEM_EXCEED},
    };
    for (const auto& [what, coins, stored, space, most, one] : CASES) {
        // Have only adds pieces, so without new data the two chairs of the first case would still
        // be there in the next.
        RoomAllDataManager::DeleteInstance();
        all = RoomAllDataManager::CreateInstance();
        all->Init();
        Have(coins, stored, space);
        Confirm buy(Confirm::eConfirmType::Buy, CHAIR, true);
        EXPECT_EQ(most, buy.calcMaxTransaction()) << what;
        EXPECT_EQ(one, buy.FindAlert(1)) << what;
    }
}

TEST_F(Trade, WhatIsPutUpAtOnceNeedsNoStoreAndComesAlone)
{
    Have(900, 0, 0);
    Confirm buy(Confirm::eConfirmType::Buy, CHAIR, false);
    EXPECT_EQ(1, buy.calcMaxTransaction());
    EXPECT_EQ(eAlert::NONE, buy.FindAlert(1));
}

TEST_F(Trade, SellsOnlyPiecesOfTheFirstLevel)
{
    // One chair sold makes 9980 coins and two make 10010, so the upper limit has to lie between
    // them for the alerts below. The piece of level 2 is the fourth in store and must not be
    // counted.
    Have(9950, 3, 50);
    all->AddWarehouseData(9, CHAIR, 2);
    Confirm sell(Confirm::eConfirmType::Sell, CHAIR, false);
    EXPECT_EQ(3, sell.calcMaxTransaction());
    EXPECT_EQ(eAlert::NONE, sell.FindAlert(1));
    EXPECT_EQ(eAlert::SELL_CURRENCY_UPPER_LIMIT, sell.FindAlert(2));   // the rest waits in the present box
}
