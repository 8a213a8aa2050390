/*
 * Both tests add a request's parameters to apiMgr, let Exchange carry the expected path and body
 * and a ready reply, and then check what the reply changed in the player's data.
 */
#include "outgame/item/ItemRequests.h"

#include "TestExchange.h"
#include "rules/PresentInfo.h"

using enum eInventoryType;

TEST_F(Exchanges, SellItemsAndEquipment)
{
    // Read before the exchange, because the reply gives the presents as an amount to add, not as a
    // total.
    int presents = user->PresentInfo->PresentCount;
    apiMgr->AddSellItemPostParam({.itemType = static_cast<int>(Equip), .itemId = 100011, .itemNum = 2, .currentItemNum = 6});
    Exchange<SellItemReceiveParam>(
        "item/sell", R"({"item_type": 4, "item_id": 100011, "item_num": 2, "current_item_num": 6})",
        R"({"user_equip": [{"id": 100011, "type": 4, "stock": 4}], "item_list": [{"id": 20001, "type": 2, "stock": 1}],
            "material_list": [], "item_data": [{"id": 20002, "type": 2, "stock": 9}],
            "user_gold": {"gold_id_pay": 0, "gold_id_free": 700}, "add_present_count": 2})");
    EXPECT_EQ(4, user->SearchPossession(Equip, 100011));
    // The reply says 1 for 20001 in item_list, yet 48 stays. 20002 comes in item_data and does
    // become 9.
    EXPECT_EQ(48, user->SearchPossession(Item, 20001)) << "a sale is of one kind";
    EXPECT_EQ(9, user->SearchPossession(Item, 20002));
    EXPECT_EQ(700, user->TotalGold());
    EXPECT_EQ(presents + 2, user->PresentInfo->PresentCount);
}

TEST_F(Exchanges, LearnWhatThePlayerEverHad)
{
    apiMgr->AddPictureBookPostParam({.mode = PictureBookPostParam::MODE_ALL});
    Exchange<PictureBookReceiveParam>(
        "picture_book/index", R"({"mode": 1})",
        R"({"item_list": [{"id": 24001, "stock": 0, "create_time": 1522540800}],
            "user_equip": [{"id": 100077, "stock": 3, "create_time": 1522540801}]})");
    // A stock of 0 still counts as had. It is an ASSERT since the next line dereferences the
    // entry.
    ASSERT_TRUE(user->HasBefore(Item, 24001));
    EXPECT_EQ(1522540800, user->SearchInventory(Item, 24001)->CreateTime);
    EXPECT_EQ(3, user->SearchPossession(Equip, 100077));
}
