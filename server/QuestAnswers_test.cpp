/*
 * Plays quests against the server, mostly by Start and Finish alone and once in a real battle, and
 * checks stamina, stars, rewards and the quests that open. Possessions gives a text of what the
 * client holds; comparing it before and after Load shows whether client and server agree. Start,
 * Finish, Retire and Exec return an empty text on success and the refusal otherwise.
 */
#include "battle/unit/UnitCtrl.h"
#include "data/CurrencyRecords.h"
#include "modes/battle/PlainBattle.h"
#include "modes/quest/QuestBattleProcessor.h"
#include "modes/quest/skip/SkipRequests.h"
#include "rules/PresentInfo.h"
#include "rules/QuestUtility.h"
#include "server/TestQuests.h"

static constexpr int SIXTH_QUEST = 11001006, STAMINA = 3;   // a campaign halves it

TEST_F(QuestsOfServer, GiveTheSameToThePlayerAndToTheBooksAndOnlyOnce)
{
    std::string before = Possessions();
    int stamina = user()->UserInfo->UserStamina;
    EXPECT_EQ("", Start(FIFTH_QUEST));
    const BattleStage& stage = *TempData::Instance()->BattleStageData;
    EXPECT_EQ(3, stage.CurrentBattleWaves.Count());
    EXPECT_NE(0, stage.Seed);
    EXPECT_GT(stage.CurrentBattleGold, 0);
    EXPECT_EQ("", Finish(FIFTH_QUEST));
    EXPECT_EQ(3, Stars(FIFTH_QUEST));
    EXPECT_EQ(stamina - STAMINA, user()->UserInfo->UserStamina);
    // The next quest must arrive with the answer to Finish, before any Load.
    EXPECT_TRUE(user()->QuestMapParameterDictionary.ContainsKey(SIXTH_QUEST));
    std::string after = Possessions();
    EXPECT_NE(before, after);

    // The repeated Finish is accepted but must not pay again: after Load the possessions are still
    // those of the first one.
    EXPECT_EQ("", Finish(FIFTH_QUEST)) << "as if the first answer had been lost";
    Load();
    EXPECT_EQ(after, Possessions());
    EXPECT_EQ("", Start(SIXTH_QUEST));
}

// Holds the gold alone, so the test can fill the purse without spelling out the rest of the
// player's record.
struct FullPurse {
    void Fields(FieldList& list);

    ::UserGold userGold;
};
FIELDS(FullPurse, userGold)

TEST_F(QuestsOfServer, KeepWhatThePlayerCannotCarryAsAPresent)
{
    constexpr int MOST_GOLD = 999'999'999;
    server.Write(user()->UserInfo->ViewerId, FullPurse{{.GoldIdPay = 0, .GoldIdFree = MOST_GOLD}});
    // The purse was changed on the server only; Load brings it to the client.
    Load();
    int presents = user()->PresentInfo->PresentCount;
    EXPECT_EQ("", Start(FIFTH_QUEST));
    EXPECT_EQ("", Finish(FIFTH_QUEST));
    EXPECT_TRUE(TempData::Instance()->IsSendPresent);
    EXPECT_EQ(presents + 1, user()->PresentInfo->PresentCount);
    EXPECT_EQ(MOST_GOLD, user()->TotalGold());

    // Two runs are skipped at once, yet the count of presents rises by one, from +1 to +2.
    ApiManager::Instance()->AddQuestSkipPostParam({.questId = 11001001, .randomCount = 2, .currentTicketNum = 40});
    EXPECT_EQ("", Exec());
    EXPECT_EQ(presents + 2, user()->PresentInfo->PresentCount) << "the gold of both runs together";
    EXPECT_EQ(MOST_GOLD, user()->TotalGold());
    std::string after = Possessions();
    // Counts and possessions must be the same when they come from the server's own record.
    Load();
    EXPECT_EQ(presents + 2, user()->PresentInfo->PresentCount);
    EXPECT_EQ(after, Possessions());
}

TEST_F(QuestsOfServer, AreWonInTheBattleThatTheyBegan)
{
    EXPECT_EQ("", Start(FIFTH_QUEST));
    auto temp = TempData::Instance();
    temp->SelectedPartyType = static_cast<int>(ePartyType::QUEST);
    PlainBattle battle(OpenQuestBattle());
    game.FramesUntil([&] { return battle.Battle().BattleReady(); });
    EXPECT_EQ(5, battle.Battle().UnitList.Count());
    // Adds up what the first wave was announced to drop, then takes away what its units really
    // carry. Both sums end at 0 only if nothing was lost or doubled on the way.
    int gold = 0, rewards = 0;
    for (const WaveEnemyInfo& enemy : *user()->QuestStageParameter->GetWaveEnemyInfo(0)) {
        gold += enemy.DropGold;
        rewards += enemy.DropReward.Count();
    }
    for (const Ref<UnitCtrl>& enemy : battle.Battle().EnemyList) {
        gold -= enemy->Rupee;
        rewards -= enemy->RewardCount;
    }
    EXPECT_EQ(0, gold) << "of several alike each carries its own";
    EXPECT_EQ(0, rewards);

    EXPECT_TRUE(game.FramesUntil([&] { return battle.result != eBattleResult::INVALID_VALUE; }, 30000));
    EXPECT_EQ(eBattleResult::WIN, battle.result);
    EXPECT_GT(Stars(FIFTH_QUEST), 0);
    EXPECT_TRUE(user()->QuestMapParameterDictionary.ContainsKey(SIXTH_QUEST));
    // One entry for each of the five units that began the battle.
    EXPECT_EQ(5, temp->UnitDamageInfoList.Count());
    EXPECT_EQ(4, temp->EnemyDamageInfoList.Count()) << "those of the last wave";
}

TEST_F(QuestsOfServer, TakeOnlyALittleForABattleThatWasNotWon)
{
    int stamina = user()->UserInfo->UserStamina;
    EXPECT_EQ("", Start(FIFTH_QUEST));
    EXPECT_EQ("", Finish(FIFTH_QUEST, 5, 300));
    EXPECT_EQ(0, Stars(FIFTH_QUEST));
    EXPECT_EQ("", Start(FIFTH_QUEST));
    EXPECT_EQ("", Retire(FIFTH_QUEST));
    // Retiring ended the run, so there is nothing left to finish.
    EXPECT_THAT(Finish(FIFTH_QUEST), HasSubstr("hasn't begun"));
    Load();
    // One lost and one abandoned run cost 2 together, where two victories would have cost 6.
    EXPECT_EQ(stamina - 2, user()->UserInfo->UserStamina);

    EXPECT_EQ("", Start(FIFTH_QUEST));
    EXPECT_EQ("", Finish(FIFTH_QUEST, 1));
    EXPECT_EQ(2, Stars(FIFTH_QUEST));
}

TEST_F(QuestsOfServer, BeginOnceForEachTokenAndNotForEverybody)
{
    EXPECT_EQ("", Start(FIFTH_QUEST, "abc"));
    // Both are noted after the first start, so the second one with the same token must change
    // neither: same battle, no further cost.
    int seed = TempData::Instance()->BattleStageData->Seed, stamina = user()->UserInfo->UserStamina;
    EXPECT_EQ("", Start(FIFTH_QUEST, "abc"));
    EXPECT_EQ(seed, TempData::Instance()->BattleStageData->Seed);
    EXPECT_EQ(stamina, user()->UserInfo->UserStamina);

    // The fifth quest hasn't been won yet, so the sixth is locked. An id that no quest has gets
    // the same refusal.
    EXPECT_THAT(Start(SIXTH_QUEST), HasSubstr("isn't open"));
    EXPECT_THAT(Start(99), HasSubstr("isn't open"));

    ApiManager::Instance()->AddQuestSkipPostParam({.questId = 11001001, .randomCount = 10, .currentTicketNum = 40});
    EXPECT_EQ("", Exec());
    // Queues one start for each point from the present stamina down to 3: with 5 points left, that
    // makes three. One Exec covers them all, and the next start must then fail for want of
    // stamina.
    for (int i = user()->UserInfo->UserStamina; i >= STAMINA; i--)
        ApiManager::Instance()->AddQuestStartPostParam({.questId = FIFTH_QUEST, .token = "", .disableSkin = false});
    EXPECT_EQ("", Exec());
    EXPECT_THAT(Start(FIFTH_QUEST), HasSubstr("stamina"));
}
