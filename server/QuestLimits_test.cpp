/*
 * Plays quests against a test server with the requests that the game itself sends, and checks what
 * limits them: the tries of a day, the stamina, and the last level, past which experience turns
 * into coins. The helpers of FarTravelled queue one request each and return the refusal, which is
 * empty when all went well; the fixtures built on it only choose the quests. Within a test the
 * player stays the same, so each expectation rests on the wins, jewels and stamina that the lines
 * before it have left.
 */
#include "data/QuestDefine.h"
#include "modes/quest/skip/SkipRequests.h"
#include "modes/quest/TrainingRequests.h"
#include "outgame/shop/ShopRequests.h"
#include "rules/PresentInfo.h"
#include "rules/QuestUtility.h"
#include "server/TestQuests.h"

struct FarTravelled : QuestsOfServer {
    explicit FarTravelled(int questId) : QuestsOfServer(questId) {}

    std::string Skip(int questId, int count)
    {
        TempData::Instance()->SelectedQuestId = questId;
        QuestSkipPostParam request{.questId = questId, .randomCount = count, .currentTicketNum = 40};
        // Training is skipped by a request of its own that takes a list, of which one entry is
        // enough here.
        if (QuestUtility::IsTrainingQuest(questId))
            ApiManager::Instance()->AddTrainingQuestSkipPostParam({request});
        else
            ApiManager::Instance()->AddQuestSkipPostParam(request);
        return Exec();
    }
    void WaitForTomorrow()
    {
        // The clock has to move before Load, so that the player is loaded on the new day.
        server.Obey("time 2018/04/03 13:00:01");
        user()->TimeData.InitNextDayTime();   // as at the title
        Load();
    }
    std::string BuyTries(int questId, int jewels)
    {
        // The count of jewels is what the player believes he has. An outdated one is refused,
        // which is how the tests send a purchase twice.
        ApiManager::Instance()->AddQuestRecoverChallengePostParam({.questId = questId, .currentCurrencyNum = jewels});
        return Exec();
    }
    std::string BuyStamina(int jewels)
    {
        ApiManager::Instance()->AddShopRecoverStaminaPostParam({.currentCurrencyNum = jewels});
        return Exec();
    }
    static int Jewels() { return static_cast<int>(user()->TotalJewelNum()); }
};

struct HardQuestsOfServer : FarTravelled {
    static constexpr int MASTERED = 12001001, NEXT = 12001002;
    HardQuestsOfServer() : FarTravelled(NEXT) {}
};

TEST_F(HardQuestsOfServer, AreWonThreeTimesADayAndOnceMoreForJewels)
{
    auto left = [] { return QuestUtility::CalcHardChallengableNum(MASTERED); };
    EXPECT_EQ(3, left());
    // Two tries go with the skip and one with the fight that is won, while the lost one takes
    // none: 3 - 2 - 1 = 0.
    EXPECT_EQ("", Skip(MASTERED, 2));
    EXPECT_EQ("", Start(MASTERED));
    EXPECT_EQ("", Finish(MASTERED, 5, 300)) << "a defeat doesn't count";
    EXPECT_EQ("", Start(MASTERED));
    EXPECT_EQ("", Finish(MASTERED));
    EXPECT_EQ(0, left());
    EXPECT_THAT(Start(MASTERED), HasSubstr("so often today"));
    EXPECT_THAT(Skip(MASTERED, 1), HasSubstr("so often today"));
    EXPECT_EQ("", Start(NEXT)) << "each has tries of its own";

    int jewels = Jewels();
    EXPECT_EQ("", BuyTries(MASTERED, jewels));
    EXPECT_EQ(3, left());
    EXPECT_EQ(jewels - 20, Jewels());
    // The outdated count is sent on purpose. MASTERED has already had its purchase of the day, and
    // that is told first; NEXT has had none, so there the count itself is the reason.
    EXPECT_THAT(BuyTries(MASTERED, jewels), HasSubstr("any more"));
    EXPECT_THAT(BuyTries(NEXT, jewels), HasSubstr("changed")) << "as if it had come twice";
    EXPECT_THAT(BuyTries(FIFTH_QUEST, Jewels()), HasSubstr("nothing"));
    EXPECT_EQ("", Skip(MASTERED, 1));
    // The skip has taken one of the three new tries, and loading again must not bring it back.
    Load();
    EXPECT_EQ(2, left());
    EXPECT_EQ(jewels - 20, Jewels());

    WaitForTomorrow();
    EXPECT_EQ(3, left()) << "on another day";
}

TEST_F(HardQuestsOfServer, LeaveStaminaThatCanBeBoughtAndIsPaidOnce)
{
    int stamina = user()->UserInfo->UserStamina, jewels = Jewels();
    EXPECT_EQ("", BuyStamina(jewels));
    EXPECT_EQ(stamina + 120, user()->UserInfo->UserStamina);
    EXPECT_EQ(jewels - 40, Jewels());
    EXPECT_THAT(BuyStamina(jewels), HasSubstr("changed"));
    std::string before = Possessions();
    Load();
    EXPECT_EQ(before, Possessions());
    // Each round names the jewels he has now, so only a real limit ends the loop. The last check
    // makes sure that it was the full stamina and not an empty purse.
    while (BuyStamina(Jewels()).empty())
        EXPECT_LT(user()->UserInfo->UserStamina, 1000);
    EXPECT_THAT(refusal, HasSubstr("hold any more"));
}

struct TrainingOfServer : FarTravelled {
    static constexpr int PURSES = 21001001, MORE_PURSES = 21001002, SNACKS = 21002001;
    TrainingOfServer() : FarTravelled(MORE_PURSES) {}

    std::string Train(int questId, const std::string& token = "")
    {
        ApiManager::Instance()->AddTrainingQuestStartPostParam({.questId = questId, .token = token});
        return Exec();
    }
    std::string EndTraining(int questId, int hp)
    {
        // The hp of the one unit decides for the enemy too: above 0 the enemy is reported at 0,
        // which is a victory, and with 0 it keeps 100, a defeat. The enemy's viewer id is 0, since
        // whatever isn't the player's own counts as an enemy.
        ApiManager::Instance()->AddTrainingQuestFinishPostParam(
            {.questId = questId,
             .remainTime = 60000,
             .unitHpList = {{user()->UserInfo->ViewerId, 100101, hp}, {0, 2009010, hp > 0 ? 0 : 100}}});
        return Exec();
    }
};

TEST_F(TrainingOfServer, IsCountedByItsKindAndBeginsAnewEachDay)
{
    EXPECT_EQ("", Train(MORE_PURSES, "abc"));
    // Noted after the first start, so that the second one, with the same token, shows whether it
    // drew a new seed or took stamina again.
    int seed = TempData::Instance()->BattleStageData->Seed, stamina = user()->UserInfo->UserStamina;
    EXPECT_EQ("", Train(MORE_PURSES, "abc")) << "as if the first answer had been lost";
    EXPECT_EQ(seed, TempData::Instance()->BattleStageData->Seed);
    EXPECT_EQ(stamina, user()->UserInfo->UserStamina);
    EXPECT_EQ("", EndTraining(MORE_PURSES, 0));
    EXPECT_EQ(0, user()->TrainingQuestCountGold) << "a defeat doesn't count";

    int64_t gold = user()->TotalGold();
    EXPECT_EQ("", Train(MORE_PURSES));
    EXPECT_EQ("", EndTraining(MORE_PURSES, 100));
    EXPECT_GT(user()->TotalGold(), gold + 10000);
    EXPECT_EQ("", Skip(PURSES, 1));
    // One fight won in MORE_PURSES and one skip of PURSES make 2. Both quests draw on the same
    // count, so now both are refused, while SNACKS can still begin.
    EXPECT_EQ(2, user()->TrainingQuestCountGold);
    EXPECT_FALSE(QuestUtility::CanChallengeAnyMore(PURSES));
    EXPECT_THAT(Skip(PURSES, 1), HasSubstr("so often today"));
    EXPECT_THAT(Train(MORE_PURSES), HasSubstr("so often today"));
    EXPECT_THAT(Start(SNACKS), HasSubstr("isn't open")) << "that isn't its way";
    EXPECT_EQ("", Train(SNACKS));
    std::string before = Possessions();
    Load();
    EXPECT_EQ(before, Possessions());
    EXPECT_EQ(2, user()->TrainingQuestCountGold);

    WaitForTomorrow();
    EXPECT_EQ(0, user()->TrainingQuestCountGold);
}

// The quest gives five points, the training ten.
TEST_F(TrainingOfServer, AndQuestsGiveCoinsForExperienceThatIsTooMuch)
{
    constexpr int QUEST = 11001001;
    BeAtLastLevel(3);
    int coins = user()->CounterStopCoin();

    EXPECT_EQ("", Skip(QUEST, 1));
    // The same five points bring three coins further down. Here it is only one, as some of them
    // still fit below the last level.
    EXPECT_EQ(coins + 1, user()->CounterStopCoin());
    EXPECT_TRUE(TempData::Instance()->IsExchangeTeamExp);
    EXPECT_EQ("", Skip(QUEST, 5));
    EXPECT_EQ("", Start(QUEST));
    EXPECT_EQ("", Finish(QUEST));
    // Two points make a coin, and an odd one is rounded up for the whole request: five skips are
    // 25 points and 13 coins, not five times 3. The fight after them adds 5 points, so 3 coins.
    EXPECT_EQ(coins + 1 + 13 + 3, user()->CounterStopCoin());
    EXPECT_TRUE(TempData::Instance()->IsExchangeTeamExp);
    EXPECT_EQ(100, user()->UserInfo->TeamLevel);

    int presents = user()->PresentInfo->PresentCount;
    EXPECT_EQ("", Train(MORE_PURSES));
    EXPECT_EQ("", EndTraining(MORE_PURSES, 100));
    EXPECT_EQ(presents + 1, user()->PresentInfo->PresentCount) << "there the coins of the training wait";
    std::string before = Possessions();
    Load();
    EXPECT_EQ(before, Possessions());
}
