/*
 * Plays the exchanges of training against fixed answers and looks at what they leave behind in the
 * player's data. Each step queues a request through apiMgr, then names the path, the JSON that is
 * to be sent and the answer to it, and the expectations that follow read UserData and TempData.
 * The steps of a test build on each other: the finish counts on what the start's answer has put
 * there.
 */
#include "modes/quest/TrainingRequests.h"

#include "TestExchange.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/skip/SkipRequests.h"
#include "player/TempData.h"

static constexpr int PURSES = 21001001;

TEST_F(Exchanges, BeginAndEndTraining)
{
    // The quest needs its record beforehand, for the finish writes the clear flag into it, which
    // is read back as 3 below.
    user->QuestMapParameterDictionary.Add(PURSES, {.QuestId = PURSES});
    apiMgr->AddTrainingQuestStartPostParam({.questId = PURSES, .token = "0123456789abcdef"});
    Exchange<TrainingQuestStartReceiveParam>(
        "training_quest/start", R"({"quest_id": 21001001, "token": "0123456789abcdef"})",
        R"({"quest_wave_info": [{"enemy_info_list": [{"enemy_id": 2009020, "drop_gold": 3300, "drop_reward": []}]}],
            "limit_time": 30, "quest_id": 21001001, "enemy_list": [{"id": 2009020, "unit_level": 20,
                "unit_rarity": 1, "promotion_level": 1, "union_burst": [], "main_skill": [], "ex_skill": [], "free_skill": [],
                "equip_slot": []}],
            "user_info": {"user_stamina": 81, "stamina_full_recovery_time": 0}, "battle_log_id": 8, "seed": 77,
            "skin_data_for_request": []})");
    auto temp = TempData::Instance();
    const BattleStage& stage = *temp->BattleStageData;
    EXPECT_EQ(eBattleCategory::TRAINING, stage.CurrentBattleCategory);
    EXPECT_EQ("Lost Purses, Level 1", stage.BattleName);
    EXPECT_EQ(77, stage.Seed);
    EXPECT_EQ(81, user->UserInfo->UserStamina);

    // Taken between start and finish, since the expectations below are differences against the
    // state before the finish.
    int64_t gold = user->TotalGold();
    int jewels = user->FreeJewel(), items = user->SearchPossession(eInventoryType::Item, 20001);
    // An area chosen by the player, set just to see that the finish leaves it alone.
    temp->SelectedAreaId = 11002;
    apiMgr->AddTrainingQuestFinishPostParam(
        {.questId = PURSES, .remainTime = 60500, .unitHpList = {{5, 100101, 300}}});
    Exchange<TrainingQuestFinishReceiveParam>(
        "training_quest/finish",
        R"({"quest_id": 21001001, "remain_time": 60500,
            "unit_hp_list": [{"viewer_id": 5, "unit_id": 100101, "hp": 300}]})",
        R"({"level_info": {"team": {"start_level": 12, "total": 890, "unit_id": 0, "chara_id": 0}, "unit": [], "love": []},
            "quest_id": 21001001, "clear_flag": 3, "result_type": 1,
            "quest_challenge_count": {"gold_quest": 2, "exp_quest": 1},
            "rewards": [{"id": 20001, "type": 2, "count": 1}], "add_present_count": 1,
            "user_info": {"user_stamina": 50, "stamina_full_recovery_time": 0}})");
    // The finish's answer names no gold. The 3300 are the drop_gold of the one enemy in the
    // start's answer, so they arrive only if the start was applied before.
    EXPECT_EQ(gold + 3300, user->TotalGold());
    EXPECT_EQ(jewels + 20, user->FreeJewel()) << "for three stars, but not for the first clear";
    EXPECT_EQ(items, user->SearchPossession(eInventoryType::Item, 20001)) << "it comes as a present";
    // These are the counts of the answer as they stand, not added to what was there.
    EXPECT_EQ(2, user->TrainingQuestCountGold);
    EXPECT_EQ(1, user->TrainingQuestCountExp);
    EXPECT_EQ(3, user->QuestMapParameterDictionary[PURSES].ClearFlg);
    EXPECT_EQ(11002, temp->SelectedAreaId);
    EXPECT_TRUE(temp->IsSendPresent);

    // Both kinds of retreat send the same body for the same quest, and just the path tells them
    // apart.
    apiMgr->AddTrainingQuestRetirePostParam({.questId = PURSES});
    Exchange<TrainingQuestRetireReceiveParam>("training_quest/retire", R"({"quest_id": 21001001})", "{}");
    apiMgr->AddQuestRetirePostParam({.questId = PURSES});
    Exchange<QuestRetireReceiveParam>("quest/retire", R"({"quest_id": 21001001})", "{}");
}

TEST_F(Exchanges, SkipTraining)
{
    // Set to 1 first, so that the -1 in the answer can be told from a count: had it been taken
    // over, the last but two of the expectations would find -1.
    user->TrainingQuestCountExp = 1;
    apiMgr->AddTrainingQuestSkipPostParam({{.questId = PURSES, .randomCount = 1, .currentTicketNum = 40}});
    Exchange<TrainingQuestSkipReceiveParam>(
        "training_quest/quest_skip", R"({"quest_id": 21001001, "random_count": 1, "current_ticket_num": 40})",
        R"({"quest_result_list": [{"reward_list": [], "acquired_gold": 9000, "acquired_team_exp": 10,
                                   "acquired_gold_list": []}],
            "bonus_reward_list": [], "level_info": {"team": {"start_level": 12, "total": 900}, "unit": [], "love": []},
            "user_gold": {"gold_id_pay": 10, "gold_id_free": 20000}, "item_data": [],
            "item_list": [{"id": 23001, "type": 2, "stock": 39}],
            "user_info": {"user_stamina": 40, "stamina_full_recovery_time": 0}, "daily_clear_count": 1,
            "quest_challenge_count": {"gold_quest": 2, "exp_quest": -1}, "limited_shop_list": [],
            "add_present_count": 0})");
    EXPECT_EQ(2, user->TrainingQuestCountGold);
    EXPECT_EQ(1, user->TrainingQuestCountExp) << "it wasn't told";
    // The purse is replaced by the answer's two parts, 10 paid and 20000 free. The acquired_gold
    // of 9000 is for showing and isn't added again.
    EXPECT_EQ(20010, user->TotalGold());
    // The stock is what is left, 40 tickets less the one used, and not a change to be added.
    EXPECT_EQ(39, user->SearchPossession(eInventoryType::Item, 23001));
}
