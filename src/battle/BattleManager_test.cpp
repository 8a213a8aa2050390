/*
 * Runs whole battles without a screen and checks their clock, the change of waves and the line-up
 * at the end. Each test describes its battle in a few lines of text, steps it or plays it out, and
 * compares frame counts, times and positions with exact numbers. Where fighting would disturb
 * these, Hold keeps the units idle.
 */
#include "battle/BattleManager.h"

#include "TestPlayingGame.h"
#include "battle/TestBattle.h"
#include "rules/UnitDamageInfo.h"

#include <gtest/gtest.h>

struct Battles : testing::Test, PlayingGame {
    static const List<Ref<UnitCtrl>>& Hold(const List<Ref<UnitCtrl>>& side)   // so that nobody acts
    {
        for (const Ref<UnitCtrl>& unit : side)
            unit->IdleOnly = true;
        return side;
    }
};

TEST_F(Battles, TakeAsManyStepsAsTheTimeHoldsAndOweOneAtMost)
{
    struct Frames {
        std::vector<float> seconds;
        std::vector<int> steps;
    };
    // A step lasts 1/60 s, about 0.0167, and may be taken on credit. In the first row 0.011 pays
    // for a step and leaves -0.006, the next frame brings 0.005 and a second step leaves -0.011,
    // so the third frame has nothing to spend. In the second row 0.09 s would hold more than five
    // steps; the rest is made up for in the following frame, although that one brings no time.
    for (const Frames& frames : {Frames{{0.011f, 0.011f, 0.011f, 0.011f, 0.011f, 0.011f}, {1, 1, 0, 1, 1, 0}},
                                 Frames{{0.09f, 0, 0.02f, 0}, {5, 1, 1, 0}}}) {
        TestBattle battle("unit 100201\nwave 2001003\n");
        std::vector<int> steps;
        for (float seconds : frames.seconds) {
            int before = battle.Battle().FrameCount;
            World::Current().Frame(seconds);
            steps.push_back(battle.Battle().FrameCount - before);
        }
        EXPECT_EQ(frames.steps, steps);
    }
}

TEST_F(Battles, StandStillOnceTheTimeIsUp)
{
    TestBattle battle("limit 10\nunit 100201\nwave 2001003\n");
    const BattleManager& manager = battle.Battle();
    Hold(manager.UnitList);
    Hold(manager.EnemyList);
    // 300 steps are five of the ten seconds.
    for (int i = 0; i < 300; i++)
        battle.Step();
    EXPECT_EQ(300, manager.FrameCount);
    // The conversion to whole milliseconds cuts off, so a hair less than 5 s reads as 4999.
    EXPECT_EQ(4999, manager.GetMiliLimitTime());   // the steps add up to a hair more
    EXPECT_TRUE(battle.Play());
    EXPECT_EQ(eBattleResult::TIME_OVER, battle.result);
    EXPECT_EQ(599, manager.FrameCount);   // the last step isn't one any more
    EXPECT_EQ(0, manager.GetMiliLimitTime());
}

TEST_F(Battles, BeginEachWaveWithAFullClock)
{
    TestBattle battle("limit 90\nunit 100201 level=5\nwave 2001003\nwave 2001003 2001003\n");
    BattleManager& manager = battle.Battle();
    for (int i = 0; i < 60; i++)
        battle.Step();
    UnitCtrl& fallen = battle.Enemy();
    fallen.SetDamage({&fallen, &battle.Unit(), 5000, DamageData::eDamageType::NONE}, {});
    EXPECT_EQ(5000, battle.Unit().UnitDamageInfo->damage);   // what was too much counts, too
    // The loop stops in the very step that changes the wave, so the count and the clock below are
    // still untouched.
    for (int i = 0; i < 600 && manager.CurrentWave == 0; i++)
        battle.Step();
    EXPECT_EQ(1, manager.CurrentWave);
    // Each wave counts from its own multiple of 100000, here 1 times that.
    EXPECT_EQ(100'000, manager.FrameCount);
    EXPECT_EQ(90, manager.TimeLimit);
    EXPECT_EQ(eBattleGameState::PLAY, manager.GameState);
    ASSERT_EQ(2, manager.EnemyList.Count());
    // The second enemy with the same unit id is shifted by 1 times 100.
    EXPECT_EQ(100, battle.Enemy(1).FootX() - battle.Enemy(1).X());   // beside the other one of its kind
    EXPECT_FALSE(fallen.sceneObject->IsActive());
}

TEST_F(Battles, EndWithTheWinnersInARowAndTheFallenAtItsEnd)
{
    TestBattle battle("unit 100201\nunit 100401\nunit 100601\nunit 101701\nunit 102001\nwave 2001003\n");
    Hold(battle.Battle().UnitList);
    battle.Unit(2).SetCurrentHp(0);
    battle.Enemy().SetCurrentHp(0);
    EXPECT_TRUE(battle.Play());
    EXPECT_EQ(eBattleResult::WIN, battle.result);
    std::vector<float> places;
    for (const Ref<UnitCtrl>& unit : battle.Battle().UnitList) {
        places.push_back(unit->X());
        EXPECT_EQ(-100, unit->transform().LocalPosition().y);
        EXPECT_TRUE(unit->sceneObject->IsActive());
        EXPECT_EQ(1, unit->GetCurrentSkeletonCtrl()->CurColor().a);
    }
    // The four who stand take 560, 280, 0 and -280 in the order of the party, and the fallen third
    // one gets the last place, -560.
    EXPECT_EQ((std::vector<float>{560, 280, -560, 0, -280}), places);
}

TEST_F(Battles, EndWithoutTheFallenWhenTheyAreReplays)
{
    BattleOpening opening = ReadBattle("unit 100201\nunit 100401\nunit 100601\nwave 2001003\n");
    opening.stage->CurrentBattleCategory = eBattleCategory::QUEST_REPLAY;
    TestBattle battle(std::move(opening));
    Hold(battle.Battle().UnitList);
    battle.Unit(1).SetCurrentHp(0);
    battle.Enemy().SetCurrentHp(0);
    EXPECT_TRUE(battle.Play());
    // Two are left, so the row is centred on them with the same gap of 280: 140 and -140. The
    // fallen one takes no place and stays transparent.
    EXPECT_EQ(140, battle.Unit(0).X());
    EXPECT_EQ(-140, battle.Unit(2).X());
    EXPECT_EQ(0, battle.Unit(1).GetCurrentSkeletonCtrl()->CurColor().a);
}
