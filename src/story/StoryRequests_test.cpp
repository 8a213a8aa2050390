/*
 * Plays three exchanges about stories against prepared answers: the check, the reading and the
 * start of a battle. Each compares the JSON that is sent, then the expectations look at what the
 * answer left in the player's data and in TempData.
 */
#include "story/StoryRequests.h"

#include "TestExchange.h"
#include "data/BattleStage.h"
#include "rules/PresentInfo.h"
#include "story/ReadingRequests.h"

TEST_F(Exchanges, ReadStories)
{
    apiMgr->AddStoryMaintenanceCheckPostParam({.storyId = 2002001});
    Exchange<StoryMaintenanceCheckReceiveParam>("story/check", R"({"story_id": 2002001})", "{}");

    int presents = user->PresentInfo->PresentCount;
    // Set by hand because the request is added directly here, without
    // StoryUtility::RequestStoryViewing, which would do it.
    TempData::Instance()->ViewingStoryID = 2002001;
    apiMgr->AddStoryViewingPostParam({.storyId = 2002001});
    Exchange<StoryViewingReceiveParam>(
        "story/start", R"({"story_id": 2002001})",
        R"({"reward_info": [{"id": 20001, "type": 2, "count": 2, "received": 3, "stock": 50}], "add_present_count": 1,
            "release_contents": [{"system_id": 101, "deck_list": []}]})");
    EXPECT_TRUE(user->ViewingStoryIdList.Contains(2002001));
    EXPECT_EQ(50, user->SearchPossession(eInventoryType::Item, 20001));   // the third is a present
    EXPECT_EQ(presents + 1, user->PresentInfo->PresentCount);

    apiMgr->AddStoryQuestStartPostParam({.questId = 2002002});
    Exchange<StoryQuestStartReceiveParam>(
        "story/quest_start", R"({"quest_id": 2002002})",
        R"({"quest_wave_info": [{"enemy_info_list": [{"enemy_id": 100101, "drop_gold": 50, "drop_reward":
                [{"id": 20001, "type": 2, "count": 1}]}]}], "limit_time": 90, "quest_id": 2002002,
            "user_info": {"user_stamina": 77, "stamina_full_recovery_time": 9}, "enemy_list": [)" +
            UNIT + R"(], "guest_data": [)" + UNIT + "]}");
    // The only enemy of the only wave drops 50 gold, so the sum is 50 and the first wave counts 1.
    EXPECT_EQ(50, user->QuestStageParameter->CountGoldReward());
    EXPECT_EQ(1, TempData::Instance()->BattleStageData->CurrentBattleWaves[0].Count());
    EXPECT_EQ(100101, TempData::Instance()->GuestUnitParameter[0]->Id);
    // The stamina comes along in user_info of the same answer.
    EXPECT_EQ(77, user->UserInfo->UserStamina);
}
