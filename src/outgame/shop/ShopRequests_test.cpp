#include "outgame/shop/ShopRequests.h"

#include "TestExchange.h"
#include "data/CurrencyRecords.h"
#include "data/ShopRecords.h"
#include "modes/quest/QuestRequests.h"

TEST_F(Exchanges, BuyBackStaminaAndTries)
{
    apiMgr->AddShopRecoverStaminaPostParam({.currentCurrencyNum = 1500});
    Exchange<ShopRecoverStaminaReceiveParam>(
        "shop/recover_stamina", R"({"current_currency_num": 1500})",
        R"({"recover_stamina": {"count": 40, "exec_count": 3, "recovery": 120, "cost": 60},
            "user_jewel": {"jewel": 400, "free_jewel": 1060},
            "user_info": {"user_stamina": 190, "stamina_full_recovery_time": 0}})");
    EXPECT_EQ(3, user->Shop->RecoverStamina->ExecCount);
    EXPECT_EQ(60, user->Shop->RecoverStamina->Cost);
    EXPECT_EQ(1460, user->TotalJewelNum());
    EXPECT_EQ(190, user->UserInfo->UserStamina);

    user->QuestMapParameterDictionary.Add(12001001, {.QuestId = 12001001});
    apiMgr->AddQuestRecoverChallengePostParam({.questId = 12001001, .currentCurrencyNum = 1460});
    Exchange<QuestRecoverChallengeReceiveParam>(
        "quest/recover_challenge", R"({"quest_id": 12001001, "current_currency_num": 1460})",
        R"({"user_jewel": {"jewel": 400, "free_jewel": 1040},
            "user_quest": {"quest_id": 12001001, "daily_recovery_count": 2}})");
    EXPECT_EQ(1440, user->TotalJewelNum());
    EXPECT_EQ(2, user->QuestMapParameterDictionary[12001001].DailyRecoveryCount);
}
