/*
 * Plays through shop, gold and quest requests and checks what their answers leave in the player's
 * data. Each step queues a request through apiMgr and gives Exchange the path, the JSON that is to
 * be sent and the JSON that comes back. The expectations then read the stored state from `user`.
 * Steps within a test build on the state that the earlier ones left, so their order matters.
 */
#include "outgame/shop/ShopRequests.h"

#include "TestExchange.h"
#include "data/CurrencyRecords.h"
#include "data/ShopRecords.h"
#include "data/eSystemId.h"
#include "modes/quest/QuestRequests.h"
#include "outgame/store/GoldRequests.h"
#include "rules/PresentInfo.h"

TEST_F(Exchanges, BuyBackStaminaAndTries)
{
    // The 1500 is just what the request states. The total afterwards comes from the answer, as 400
    // + 1060 = 1460.
    apiMgr->AddShopRecoverStaminaPostParam({.currentCurrencyNum = 1500});
    Exchange<ShopRecoverStaminaReceiveParam>(
        "shop/recover_stamina", R"({"current_currency_num": 1500})",
        R"({"recover_stamina": {"count": 40, "exec_count": 3, "recovery": 120, "cost": 60},
            "user_jewel": {"jewel": 400, "free_jewel": 1060},
            "user_info": {"user_stamina": 190, "stamina_full_recovery_time": 0}})");
    // These are the values of the offer in the answer, which has taken the place of the former
    // one.
    EXPECT_EQ(3, user->Shop->RecoverStamina->ExecCount);
    EXPECT_EQ(60, user->Shop->RecoverStamina->Cost);
    EXPECT_EQ(1460, user->TotalJewelNum());
    EXPECT_EQ(190, user->UserInfo->UserStamina);

    // The quest gets an entry first, whose DailyRecoveryCount the answer then brings to 2.
    user->QuestMapParameterDictionary.Add(12001001, {.QuestId = 12001001});
    apiMgr->AddQuestRecoverChallengePostParam({.questId = 12001001, .currentCurrencyNum = 1460});
    Exchange<QuestRecoverChallengeReceiveParam>(
        "quest/recover_challenge", R"({"quest_id": 12001001, "current_currency_num": 1460})",
        R"({"user_jewel": {"jewel": 400, "free_jewel": 1040},
            "user_quest": {"quest_id": 12001001, "daily_recovery_count": 2}})");
    // Again the sum of both kinds of jewel in the answer, 400 + 1040, which is 20 less than after
    // the stamina.
    EXPECT_EQ(1440, user->TotalJewelNum());
    EXPECT_EQ(2, user->QuestMapParameterDictionary[12001001].DailyRecoveryCount);
}

TEST_F(Exchanges, BuyGoldWithWhatComesAlong)
{
    // Noted beforehand, because the answer carries no number of presents and the test can just
    // check by how much it grows.
    int presents = user->PresentInfo->PresentCount;
    apiMgr->AddShopAlchemyPostParam({.multipleCount = 2, .payOrFree = 2, .currentCurrencyNum = 1500});
    Exchange<ShopAlchemyReceiveParam>(
        "shop/alchemy", R"({"multiple_count": 2, "pay_or_free": 2, "current_currency_num": 1500})",
        R"({"team_level": 20, "gold": [12000, 24000], "paid_jewel": 0, "free_jewel": 40, "paid_gold": 0, "free_gold": 36000,
            "alchemy_reward_list": [{"reward_info_list": []}, {"reward_info_list": [
                {"id": 20001, "type": 2, "count": 1, "received": 3, "stock": 99}]}],
            "alchemy": {"max_count": 60, "exec_count": 5}, "user_jewel": {"jewel": 400, "free_jewel": 1060},
            "user_gold": {"gold_id_pay": 0, "gold_id_free": 50000}, "alchemy_reward_time": 1600000000})");
    // Taken from exec_count of the answer, and not counted up by the two that were asked for.
    EXPECT_EQ(5, user->DailyGoldShopBuyCount);
    EXPECT_EQ(1460, user->TotalJewelNum());
    // The total is that of user_gold, 0 + 50000. The 36000 from this purchase (12000 + 24000) are
    // part of the answer too, but aren't added on top.
    EXPECT_EQ(50000, user->TotalGold());
    EXPECT_EQ(presents + 1, user->PresentInfo->PresentCount) << "what he can't carry";
}

TEST_F(Exchanges, BuyInTheShops)
{
    // Gives him 900 of the item that the shop takes as its currency, the same number that the
    // purchase below states.
    user->updateUserInventory(eInventoryType::Item, 90003, 900);
    apiMgr->AddShopItemListPostParam({});
    Exchange<ShopItemListReceiveParam>("shop/item_list", "{}",
                                       R"({"shop_list": [{"system_id": 202, "reset_count": 0, "next_renewal_time": 1500,
                                           "reset_cost": 50, "reset_cost_id": 90003, "close_time": 0,
                                           "remaining_appear_count": 0, "max_appear_num": 0, "item_list": [
            {"type": 2, "slot_id": 3, "item_id": 20002, "num": 5, "sold": 0,
             "price": {"currency_id": 90003, "currency_num": 100}}]}]})");
    // The good is found by its shop and its slot, 3, and not by its item id, 20002.
    EXPECT_EQ(100, user->findShopItem(eSystemId::ARENA_SHOP, 3)->Price->CurrencyNum);

    // Of pieces there is equipment afterwards; units and gold come in records of their own.
    apiMgr->AddShopBuyMultiplePostParam({.systemId = 202, .slotIds = {3, 4}, .currentCurrencyNum = 900});
    // Slot 4 isn't in the list received above, which shows that the slots are sent as they are
    // given. The stock of each good is the new total: the coins end at 700, as after two goods for
    // 100 each.
    Exchange<ShopBuyMultipleReceiveParam>(
        "shop/buy_multiple", R"({"system_id": 202, "slot_ids": [3, 4], "current_currency_num": 900})",
        R"({"purchase_list": [{"id": 20002, "type": 2, "stock": 26}, {"id": 100011, "type": 4, "stock": 7},
                              {"id": 100013, "type": 11, "stock": 3}, {"id": 94002, "type": 12, "stock": 5}],
            "item_data": [{"id": 90003, "type": 2, "stock": 700}], "user_gold": {"gold_id_pay": 1, "gold_id_free": 60},
            "user_jewel": null})");
    EXPECT_EQ(26, user->SearchPossession(eInventoryType::Item, 20002));
    EXPECT_EQ(7, user->SearchPossession(eInventoryType::Equip, 100011));
    // The answer calls this one type 11, yet it is found as equipment, which covers the change of
    // type in Store.
    EXPECT_EQ(3, user->SearchPossession(eInventoryType::Equip, 100013));
    EXPECT_EQ(700, user->ArenaCoin());
    // Paid and free gold count together, 1 + 60.
    EXPECT_EQ(61, user->TotalGold());

    apiMgr->AddShopBuyPostParam(
        {.systemId = 207, .slotId = 31001, .currentCurrencyNum = 90, .number = 3, .totalPrice = 6});
    // The reverse of the case before: the gold is null, the jewels are there and both lists are
    // empty. Number and total price are sent just as they were passed in.
    Exchange<ShopBuyReceiveParam>(
        "shop/buy",
        R"({"system_id": 207, "slot_id": 31001, "current_currency_num": 90, "number": 3, "total_price": 6})",
        R"({"purchase_list": [], "item_data": [], "user_gold": null, "user_jewel": {"jewel": 20, "free_jewel": 5}})");
    EXPECT_EQ(25, user->TotalJewelNum());

    apiMgr->AddShopResetPostParam({.systemId = 202, .currentCurrencyNum = 700});
    // The renewal costs 50, so the coins go from 700 to 650. The new shop comes without goods, so
    // an empty list proves that the old goods are gone.
    Exchange<ShopResetReceiveParam>("shop/reset", R"({"system_id": 202, "current_currency_num": 700})",
                                    R"({"shop": {"system_id": 202, "reset_count": 1, "next_renewal_time": 1500,
                                        "reset_cost": 50, "close_time": 0, "remaining_appear_count": 0,
                                        "max_appear_num": 0, "item_list": []},
                                        "item_data": [{"id": 90003, "type": 2, "stock": 650}],
                                        "user_gold": null, "user_jewel": null})");
    EXPECT_TRUE(user->findShopInfo(eSystemId::ARENA_SHOP)->ItemList.IsEmpty());
    EXPECT_EQ(650, user->ArenaCoin());

    apiMgr->AddShopCloseLimitedShopPostParam({.systemId = 206, .appearCount = 2, .closeTime = 1514764800});
    // The answer has no fields, so this step covers the request alone.
    Exchange<ShopCloseLimitedShopReceiveParam>(
        "shop/close_limited_shop", R"({"system_id": 206, "appear_count": 2, "close_time": 1514764800})", "{}");
}
