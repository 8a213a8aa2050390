#include "modes/quest/QuestRequests.h"

#include "TestPlayingGame.h"
#include "core/text/TextId.h"
#include "data/ExpStatus.h"
#include "data/UnitParameter.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "network/AnsweringServer.h"
#include "network/ApiManager.h"
#include "network/NetworkScreen.h"
#include "ui/dialog/DialogSubmit.h"

#include <gtest/gtest.h>

static constexpr int QUEST = 11001005;
static constexpr const char* ENEMY =
    R"("unit_level":5,"unit_rarity":1,"promotion_level":1,"union_burst":[],"main_skill":[],"ex_skill":[],)"
    R"("free_skill":[],"equip_slot":[]})";

static std::string StartAnswer(const std::string& waves)
{
    return R"({"quest_wave_info":[)" + waves + R"(],"limit_time":30,"quest_id":11001005,"enemy_list":[{"id":2001005,)" +
           ENEMY + R"(,{"id":2003005,)" + ENEMY +
           R"(],"user_info":{"user_stamina":81,"stamina_full_recovery_time":0},"battle_log_id":8,"seed":77,
              "skin_data_for_request":[{"unit_id":100101,"icon_skin_id":100131,"sd_skin_id":0,"still_skin_id":0,
                                        "motion_id":0}]})";
}

static constexpr const char* TWO_WAVES =
    R"({"enemy_info_list":[{"enemy_id":2001005,"drop_gold":30,"drop_reward":[{"id":20001,"type":2,"count":2}]},
                           {"enemy_id":2001005,"drop_gold":5,"drop_reward":[]}]},
       {"enemy_info_list":[{"enemy_id":2003005,"drop_gold":20,"drop_reward":[{"id":20001,"type":2,"count":1}]}]})";

struct QuestAnswers : testing::Test, NetworkScreen {
    AnsweringServer server;
    PlayingGame game;
    std::string message;
    DialogSubmit::eButtonLabel button{};
    Shared<UserData> user = UserData::Instance();
    Shared<TempData> temp = TempData::Instance();

    QuestAnswers()
    {
        server.SignIn();
        user->InitQuestInfo({{.QuestId = 11001001, .ClearFlg = 3}, {.QuestId = QUEST}}, nullptr);
    }
    ~QuestAnswers() override { ClanBattleTempData::DeleteInstance(); }
    void OpenSubmit(const std::string&, const std::string& text, DialogSubmit::eButtonLabel label, Action<>) override
    {
        message = text;
        button = label;
    }

    bool Exec()
    {
        bool isDone = false;
        auto requests = ApiManager::Instance();
        requests->Exec(Bind(requests, [&] { isDone = true; }));
        game.FramesUntil([&] { return isDone || !message.empty(); });
        return isDone;
    }
    bool Start(const std::string& waves)
    {
        server.Answer("quest/start", StartAnswer(waves));
        ApiManager::Instance()->AddQuestStartPostParam({.questId = QUEST, .token = "abc", .disableSkin = true});
        return Exec();
    }
    bool Finish(const std::string& answer)
    {
        server.Answer("quest/finish", answer);
        ApiManager::Instance()->AddQuestFinishPostParam(
            {.questId = QUEST, .remainTime = 12345, .unitHpList = {{77, 100101, 9}}, .autoClear = 1, .fps = 30});
        return Exec();
    }
};

TEST_F(QuestAnswers, SetTheStageForTheBattle)
{
    temp->QuestStartToken = "abc";
    ASSERT_TRUE(Start(TWO_WAVES));
    EXPECT_EQ(R"({"disable_skin":true,"quest_id":11001005,"token":"abc"})", server.TakeRequests().back().params);

    const BattleStage& stage = *temp->BattleStageData;
    ASSERT_EQ(2, stage.CurrentBattleWaves.Count());
    ASSERT_EQ(2, stage.CurrentBattleWaves[0].Count());
    EXPECT_EQ(2003005, stage.CurrentBattleWaves[1][0]->UniqueData->Id);
    EXPECT_GT(stage.CurrentBattleWaves[1][0]->UniqueData->TotalHp(), 0);
    EXPECT_EQ(90, stage.BattleTimeLimit) << "as the quest's own row has it";
    EXPECT_EQ(77, stage.Seed);
    EXPECT_EQ(55, stage.CurrentBattleGold);
    ASSERT_EQ(1, stage.CurrentBattleReward.Count());
    EXPECT_EQ(3, stage.CurrentBattleReward[0].Count);
    EXPECT_EQ("A Light Without a Lamp", stage.BattleName);
    EXPECT_EQ(81, user->UserInfo->UserStamina);
    EXPECT_EQ(100131, user->UnitParameterDictionary[100101]->UniqueData->SkinData->IconSkinId);
    EXPECT_EQ("", temp->QuestStartToken) << "the next start is another one";
}

TEST_F(QuestAnswers, LeadToTheTitleWhenTheBattleHasNoWaves)
{
    for (const char* waves : {"", R"({"enemy_info_list":[]})",
                              R"({"enemy_info_list":[{"enemy_id":7,"drop_gold":0,"drop_reward":[]}]})"}) {
        message.clear();
        EXPECT_FALSE(Start(waves)) << waves;
        EXPECT_EQ(ConstText::Name(eTextId::OCCUR_ERROR_BY_FETCH_SERVER_DATA), message) << waves;
        EXPECT_EQ(DialogSubmit::eButtonLabel::GOTO_TITLE, button);
    }
}

TEST_F(QuestAnswers, CreditAVictoryAndTellWhatItOpened)
{
    ASSERT_TRUE(Start(TWO_WAVES));
    UnitData& unit = *user->UnitParameterDictionary[100101]->UniqueData;
    int unitExp = unit.UnitExp, items = user->SearchPossession(eInventoryType::Item, 20001), jewels = user->FreeJewel();
    int64_t gold = user->TotalGold();
    ASSERT_TRUE(Finish(R"({
        "quest_id":11001005,"clear_flag":3,"result_type":1,"daily_clear_count":2,
        "level_info":{"team":{"start_level":12,"total":890},
                      "unit":[{"start_level":12,"total":2600,"unit_id":100101},
                              {"start_level":12,"total":2500,"unit_id":100201}],
                      "love":[{"start_level":3,"total":525,"chara_id":1001}]},
        "user_info":{"user_stamina":80,"stamina_full_recovery_time":0},
        "unlock_quest_list":[11001006,11001001],"rewards":[{"id":20001,"type":2,"count":10}],"add_present_count":1,
        "clan_point":{"before_point":1,"after_point":4,"before_count":0,"after_count":0}})"));
    EXPECT_EQ(R"({"auto_clear":1,"fps":30,"quest_id":11001005,"remain_time":12345,)"
              R"("unit_hp_list":[{"hp":9,"unit_id":100101,"viewer_id":77}]})",
              server.TakeRequests().back().params);

    EXPECT_EQ(3, user->QuestMapParameterDictionary[QUEST].ClearFlg);
    EXPECT_EQ(2, user->QuestMapParameterDictionary[QUEST].DailyClearCount);
    EXPECT_EQ(gold + 55, user->TotalGold());
    EXPECT_EQ(jewels + 50, user->FreeJewel()) << "for the first clear and for three stars";
    EXPECT_EQ(items + 3 + 3 + 10, user->SearchPossession(eInventoryType::Item, 20001));
    EXPECT_EQ(13, user->UserInfo->TeamLevel);
    EXPECT_EQ(12, temp->BeforeTeamLevel);
    EXPECT_EQ(2600, unit.UnitExp);
    EXPECT_EQ(unitExp, temp->BeforeUnitParameters[100101].Exp);
    EXPECT_EQ(525, user->CharaParameterDictionary[1001]->CharaLove);
    EXPECT_EQ(300, user->CharaParameterDictionary[1002]->CharaLove) << "nothing was told of this bond";
    EXPECT_EQ(80, user->UserInfo->UserStamina);
    EXPECT_EQ(0, user->QuestMapParameterDictionary[11001006].ClearFlg);
    EXPECT_EQ(3, user->QuestMapParameterDictionary[11001001].ClearFlg);
    EXPECT_EQ(QUEST, temp->NewFirstClearQuestId);
    EXPECT_TRUE(temp->IsSendPresent);
    EXPECT_EQ(4, ClanBattleTempData::Instance()->ClanPoint->AfterPoint);

    // The same once more, with fewer stars, and then a defeat
    int64_t before = user->TotalGold();
    ASSERT_TRUE(Finish(R"({"quest_id":11001005,"clear_flag":1,"result_type":1})"));
    EXPECT_FALSE(user->QuestParameters->QuestLevelInfo->Team) << "the levels of the quest before aren't shown again";
    EXPECT_EQ(13, temp->BeforeTeamLevel);
    EXPECT_EQ(3, user->QuestMapParameterDictionary[QUEST].ClearFlg);
    EXPECT_EQ(jewels + 50, user->FreeJewel());
    EXPECT_EQ(before + 55, user->TotalGold());
    temp->ReleaseQuestAreaID = {11002};
    ASSERT_TRUE(Finish(R"({"quest_id":11001005,"clear_flag":0,"result_type":0})"));
    EXPECT_EQ(before + 55, user->TotalGold());
    EXPECT_TRUE(temp->ReleaseQuestAreaID.IsEmpty()) << "a defeat opens nothing";
    EXPECT_EQ(0, temp->LatestClearStarNum);
}

TEST_F(QuestAnswers, BringBackTheTriesThatWereBought)
{
    server.Answer("quest/recover_challenge", R"({"user_jewel":{"jewel":4,"free_jewel":60},
                                                 "user_quest":{"quest_id":11001005,"daily_recovery_count":1}})");
    ApiManager::Instance()->AddQuestRecoverChallengePostParam({.questId = QUEST, .currentCurrencyNum = 84});
    ASSERT_TRUE(Exec());
    EXPECT_EQ(64, user->TotalJewelNum());
    EXPECT_EQ(1, user->QuestMapParameterDictionary[QUEST].DailyRecoveryCount);
}
