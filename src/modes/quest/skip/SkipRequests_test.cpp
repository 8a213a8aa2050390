/*
 * Sends a quest skip request through the mocked exchange and checks what its answer leaves in the
 * player's data. Exchange compares the call with the expected path and JSON, then feeds in a
 * canned answer. The expectations afterwards read the singletons and the user record, so the
 * set-up of quest and selection has to come before the request.
 */
#include "modes/quest/skip/SkipRequests.h"

#include "TestExchange.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "player/TempData.h"

TEST_F(Exchanges, SkipQuests)
{
    user->QuestMapParameterDictionary.Add(11001001, {.QuestId = 11001001, .ClearFlg = 3});
    // The answer names no quest beside its daily counts, so the test selects the one whose record
    // it reads afterwards.
    TempData::Instance()->SelectedQuestId = 11001001;
    apiMgr->AddQuestSkipPostParam({.questId = 11001001, .randomCount = 2, .currentTicketNum = 40});
    Exchange<QuestSkipReceiveParam>(
        "quest/quest_skip", R"({"quest_id": 11001001, "random_count": 2, "current_ticket_num": 40})",
        R"({"quest_result_list": [{"reward_list": [{"id": 100011, "type": 4, "count": 2, "received": 2, "stock": 8}],
                                   "acquired_gold": 100, "acquired_team_exp": 10, "acquired_gold_list": [{"count": 5}]}],
            "bonus_reward_list": [{"id": 20001, "type": 2, "count": 1, "received": 1, "stock": 49}],
            "level_info": {"team": {"start_level": 14, "total": 0, "unit_id": 0, "chara_id": 0},
                           "unit": [{"start_level": 12, "total": 2300, "unit_id": 100101}],
                           "love": [{"start_level": 1, "total": 20, "chara_id": 1001}]},
            "user_gold": {"gold_id_pay": 10, "gold_id_free": 2000},
            "item_data": [{"id": 20002, "type": 2, "stock": 9}], "item_list": [{"id": 23001, "type": 2, "stock": 38}],
            "user_info": {"user_stamina": 77, "stamina_full_recovery_time": 9}, "flag_exchange_team_exp": true,
            "daily_clear_count": 2, "daily_challenge_count": 2, "limited_shop_list": [], "add_present_count": 1,
            "clan_point": {"before_point": 1, "after_point": 4, "before_count": 0, "after_count": 0}})");
    EXPECT_EQ(2, user->QuestMapParameterDictionary[11001001].DailyClearCount);
    EXPECT_TRUE(TempData::Instance()->IsExchangeTeamExp);
    // The answer's add_present_count of 1 shows up as this flag.
    EXPECT_TRUE(TempData::Instance()->IsSendPresent);
    EXPECT_EQ(4, ClanBattleTempData::Instance()->ClanPoint->AfterPoint);
    // Dropped once its point has been read, so that the clan's data doesn't outlive this test.
    ClanBattleTempData::DeleteInstance();
    // The possession becomes the stock that the answer states, 8, and not the 2 received added to
    // something.
    EXPECT_EQ(8, user->SearchPossession(eInventoryType::Equip, 100011));
    EXPECT_EQ(49, user->SearchPossession(eInventoryType::Item, 20001));
    EXPECT_EQ(9, user->SearchPossession(eInventoryType::Item, 20002));
    EXPECT_EQ(38, user->SearchPossession(eInventoryType::Item, 23001));
    // Paid and free gold together: 10 + 2000. The acquired_gold of 100 is not added on top.
    EXPECT_EQ(2010, user->TotalGold());
    EXPECT_EQ(77, user->UserInfo->UserStamina);
    EXPECT_EQ(14, user->UserInfo->TeamLevel);
}
