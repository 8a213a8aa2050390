/*
 * Runs union bursts made of a mode change and its release in a small battle, and looks at the form
 * through MotionPrefix: 1 for the changed one, -1 for the unit's own. Begin sets up a fresh battle
 * and starts the burst, and each test then steps on from there. Besides the form, the tests check
 * that no flags or open executions remain and that the battle can still end.
 */
#include "battle/action/ModeChangeAction.h"

#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/TestSkill.h"

#include <gtest/gtest.h>

// Somebody who has two figures, and changes from one into the other with a union burst.
struct ModeChanges : testing::Test, PlayingGame {
    enum eMode { TIME = 1, ENERGY, RELEASE };

    void Begin(eMode mode, float value)
    {
        // Replaces the battle of an earlier round, so unit has to be fetched anew right after it.
        battle.emplace("unit 101201\nwave 2001003\n");
        unit = &battle->Unit();
        battle->Enemy().IdleOnly = true;
        unit->IsTough = true;
        TestSkill burst(*unit, unit->UnionBurstSkillId);
        burst.skill->SkillNum = 0;
        burst.Add(eActionType::MODE_CHANGE, {mode, 10120101}, {value}, {0.1f});
        burst.Add(eActionType::MODE_CHANGE, {RELEASE, 10120101}).DepenedActionId = 1;
        // The links are set by hand: index 1, the release, is the child of index 0, the change.
        burst.skill->ActionParameters[0]->ActionChildrenIndexes = {1};
        burst.skill->HasParentIndexes = {1};
        burst.Prepare();
        battle->Step(200);
        unit->SetState(ActionState::SKILL_1);
    }

    // Gives back most if the form isn't reached, which the callers' upper limits turn into a
    // failure.
    int StepsUntilForm(int prefix, int most = 2000) const
    {
        int steps = 0;
        for (; unit->MotionPrefix() != prefix && steps < most; steps++)
            battle->Step();
        return steps;
    }

    std::optional<TestBattle> battle;
    Ref<UnitCtrl> unit;
};

TEST_F(ModeChanges, LastTheirTimeOrAsLongAsTheUnitsTP)
{
    for (eMode mode : {TIME, ENERGY}) {
        // Both last about as long: 5 seconds are 300 steps at 60 a second, and 999 TP at 200 a
        // second are gone after 4.995 seconds, also in the 300th step.
        Begin(mode, mode == TIME ? 5 : 200);
        if (mode == ENERGY)
            unit->SetEnergy(999, eSetEnergyType::INITIALIZE);
        EXPECT_LT(StepsUntilForm(1), 200);
        EXPECT_TRUE(unit->GetCurrentSkeletonCtrl()->sceneObject->IsActive());
        EXPECT_EQ(mode == ENERGY, unit->unitActionController->Skill1IsChargeTime);
        int steps = StepsUntilForm(-1);
        EXPECT_GE(steps, 300);
        EXPECT_LT(steps, 700);   // whatever it does then comes to its end first, and it is seen to change back
        battle->Step(2);
        EXPECT_FALSE(unit->ModeChangeEnd);
        EXPECT_FALSE(unit->GetIsReduceEnergy());
        EXPECT_FALSE(unit->UnitSkeletonCtrlModeChange->sceneObject->IsActive());
        // Would still hold an entry if the coroutine hadn't released its id.
        EXPECT_TRUE(unit->ActionsTargetOnMe.IsEmpty());
    }
}

TEST_F(ModeChanges, NeverKeepABattleOpen)
{
    struct Case {
        const char* name;
        void (*happens)(TestBattle&);
        eBattleResult result;
    };
    for (const Case& it : {
             Case{"the last enemy falls in the midst of it", [](TestBattle& battle) { battle.Enemy().SetCurrentHp(0); },
                  eBattleResult::WIN},
             Case{"the unit falls", [](TestBattle& battle) { battle.Unit().SetCurrentHp(0); }, eBattleResult::LOSE},
         })
        for (int after : {0, 60, 300}) {   // before it, while it changes, and later
            // A hundred seconds are 6000 steps, far beyond the 2000 frames allowed below, so the
            // battle must end without waiting for the mode to run out.
            Begin(TIME, 100);
            battle->Step(after);
            it.happens(*battle);
            EXPECT_TRUE(battle->Play()) << it.name << " after " << after;
            EXPECT_EQ(it.result, battle->result) << it.name << " after " << after;
            EXPECT_LT(battle->Battle().FrameCount, 2000) << it.name << " after " << after;
        }
}

TEST_F(ModeChanges, DontHappenToWhoIsStunnedBeforeThem)
{
    Begin(TIME, 5);
    // The burst has begun by now but the form hasn't changed, so the stun meets the first loop of
    // updateModeChange, which gives up.
    battle->Step(20);
    unit->SetAbnormalState(eAbnormalState::STUN, {.Source = unit, .Duration = 1});
    battle->Step(200);
    EXPECT_EQ(-1, unit->MotionPrefix());
    EXPECT_FALSE(unit->unitActionController->Skill1ModeChanging);
    EXPECT_TRUE(unit->ActionsTargetOnMe.IsEmpty());
}
