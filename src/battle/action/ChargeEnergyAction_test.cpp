/*
 * Runs the action as a gain and as a drain and checks that the target's recovery rate raises only
 * the gain.
 */
#include "battle/action/ChargeEnergyAction.h"

#include "TestPlayingGame.h"
#include "battle/TestBattle.h"
#include "battle/action/TestSkill.h"

#include <gtest/gtest.h>

TEST(EnergyActions, GiveTPOrTakeThem)
{
    PlayingGame game;
    TestBattle battle("unit 100201\nwave 2001003\n");
    UnitCtrl &source = battle.Unit(), &target = battle.Enemy();
    ChargeEnergyAction action;
    action.MasterData.action_value = {100, 1.5, 0, 0, 0, 0, 0};
    action.SetLevel(3);   // 104.5, rounded up
    Shared<Skill> skill = MakeShared<Skill>();
    enum { CHARGE = 1, DRAIN };
    struct Case {
        int kind, recoveryRate;
        float expected;
    };
    // The amount is 105: 500 + 105 = 605, with a rate of 20 percent 500 + 126 = 626, and drained
    // 500 - 105 = 395.
    for (auto [kind, recoveryRate, expected] : {Case{CHARGE, 0, 605}, {CHARGE, 20, 626}, {DRAIN, 20, 395}}) {
        target.SetEnergy(500, eSetEnergyType::INITIALIZE);
        target.EnergyRecoveryRate = recoveryRate;
        action.ActionDetail1 = kind;
        ExecOnce(action, skill, source, target);
        EXPECT_EQ(expected, target.Energy()) << kind << ", " << recoveryRate;
    }
}
