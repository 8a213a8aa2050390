/*
 * Checks that a replay carries the enemies' state from one party to the next and stops at a win.
 * The fixture builds the replay data and one stage that both battles share. The test plays the
 * weak party, calls PrepareNextParty, and opens the second battle from what that left behind.
 */
#include "modes/battle/GeneralReplayBattleProcessor.h"

#include "TestPlayingGame.h"
#include "battle/ReplayTempData.h"
#include "battle/TestBattle.h"
#include "data/TowerRecords.h"
#include "engine/scene/Assets.h"
#include "player/TempData.h"

#include <gtest/gtest.h>

// Two who are too weak, and then five who aren't, against the same enemies.
struct ReplaysOfTower : testing::Test, PlayingGame {
    Shared<ReplayTempData> replay = MakeShared<ReplayTempData>();
    Shared<BattleStage> stage;

    ReplaysOfTower()
    {
        BattleOpening weak = ReadBattle("wave 2001010 2003010 2004010 2006010 2010010\nunit 100201 level=5\n"
                                        "unit 100101 level=5");
        BattleOpening strong = ReadBattle(Assets::ReadFile("content/battles/second-rank.battle"));
        stage = weak.stage;
        replay->replayPartyList = {weak.party, strong.party};
        replay->seedList = {5, 6};
        TowerReplayPartyStatusList statuses;
        // Values that a fresh unit wouldn't have, so the test can see that they were applied.
        for (int unitId : {100201, 100101}) {
            auto start = MakeShared<TowerUnit>();
            start->UnitId = unitId;
            start->Hp = 30;
            start->Energy = 900;
            statuses.PartyStatus1.Add(start);
        }
        // The second status stays empty while the third is filled, which shows that reading stops
        // at the first gap instead of skipping it.
        statuses.PartyStatus3 = statuses.PartyStatus1;
        replay->AppendHpTpDataSet(statuses);
        EXPECT_EQ(1, replay->unitHpTpDataSet.Count()) << "the others end with the second, which is empty";
    }
    BattleOpening Next() const
    {
        // Both battles get the same stage object, so what PrepareNextParty writes on it reaches
        // the second one. The party follows the replay's current index.
        return {.stage = stage,
                .party = replay->replayPartyList[replay->CurrentPartyIndex],
                .createProcessor = [replay = replay](BattleManager& battle) -> std::unique_ptr<BaseBattleProcessor> {
                    return std::make_unique<GeneralReplayBattleProcessor>(battle, replay);
                },
                .isAuto = true};
    }
    static bool PrepareNextParty(const TestBattle& battle)
    {
        // The cast is to a reference, so a battle with another kind of processor throws here
        // instead of going on.
        return dynamic_cast<GeneralReplayBattleProcessor&>(battle.Battle().Processor()).PrepareNextParty();
    }
};

TEST_F(ReplaysOfTower, GoOnWithTheEnemiesAsTheyAreUntilOnePartyWins)
{
    Dictionary<int, int64_t> hpLeft;
    {
        // The inner block ends the first battle before the second is made.
        TestBattle battle(Next());
        EXPECT_EQ(30, battle.Unit().Hp);
        EXPECT_EQ(900, battle.Unit().Energy());
        ASSERT_TRUE(battle.Play());
        EXPECT_EQ(eBattleResult::LOSE, battle.result);
        // Just the living are noted, so the count below also proves that the fallen stay away. The
        // five enemies have different ids, so the id will do as a key.
        for (const Ref<UnitCtrl>& enemy : battle.Battle().EnemyList)
            if (!enemy->IsDead)
                hpLeft.Add(enemy->UnitId, enemy->Hp);
        EXPECT_TRUE(PrepareNextParty(battle));
        for (const Shared<ContinuousUnit>& carried : stage->CurrentContinuousUnit[0])
            EXPECT_TRUE(carried->SkillLimitCounter.IsEmpty()) << "their skills begin anew, as they did in the tower";
    }
    TestBattle battle(Next());
    EXPECT_EQ(5, battle.Battle().UnitList.Count());
    ASSERT_EQ(hpLeft.Count(), battle.Battle().EnemyList.Count()) << "who fell doesn't come back";
    for (const Ref<UnitCtrl>& enemy : battle.Battle().EnemyList)
        EXPECT_EQ(hpLeft[enemy->UnitId], enemy->Hp);
    ASSERT_TRUE(battle.Play());
    EXPECT_EQ(eBattleResult::WIN, battle.result);
    EXPECT_FALSE(PrepareNextParty(battle));
    // From 0 to 1 after the defeat and to 2 after the win, because the index rises before the
    // result is looked at.
    EXPECT_EQ(2, replay->CurrentPartyIndex);
    // One entry for each finished battle; the second processor doesn't clear the first one's.
    EXPECT_EQ(2, TempData::Instance()->UnitDamageHistoryList.Count());
}
