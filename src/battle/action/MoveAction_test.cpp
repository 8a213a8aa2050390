/*
 * Executes single MoveAction and KnockAction objects on hand-placed units and compares where these
 * end up and after how many steps. The fixture keeps everybody idle and equally wide, so that the
 * expected numbers follow from distance, speed and 60 steps a second. Make builds an action from
 * its type and values, Exec carries it out once, and StepsUntil drives the battle for whatever
 * takes time.
 */
#include "battle/action/MoveAction.h"

#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/KnockAction.h"
#include "battle/action/TestSkill.h"

#include <gtest/gtest.h>

using enum eValueNumber;

constexpr int MOVING_SKILL = 77, END_ACTION = 2;

// One unit and three enemies, who do nothing by themselves.
struct Moves : testing::Test, PlayingGame {
    Moves()
    {
        for (const List<Ref<UnitCtrl>>* side : {&battle.Battle().UnitList, &battle.Battle().EnemyList})
            for (const Ref<UnitCtrl>& unit : *side) {
                // Nobody may walk or attack, or the positions would change for other reasons than
                // the action under test.
                unit->IdleOnly = true;
                unit->BodyWidth = 100;
                unit->SetOverlapPos(0);
                unit->MaxHp = unit->Hp = 1'000'000;
            }
        owner.SetLeftDirection(false);
        skill->SkillId = MOVING_SKILL;
        // Registered under its id, so that the controller can find the skill while its coroutines
        // run.
        owner.unitActionController->skillDictionary.Set(MOVING_SKILL, skill);
        battle.Step(2);   // everybody stands idle
    }

    template <class Action>
    Shared<Action> Make(int type, std::initializer_list<float> values) const
    {
        auto action = MakeShared<Action>();
        action->ActionDetail1 = type;
        action->KnockAnimationCurve = action->KnockDownAnimationCurve = AnimationCurve::Linear(0, 0, 1, 1);
        // The list fills the values from VALUE_1 onwards; those not given stay unset.
        int number = 0;
        for (float value : values)
            action->Value[static_cast<eValueNumber>(number++)] = value;
        return action;
    }

    // An odd num asks a returning move for its way back.
    void Exec(ActionParameter& action, UnitCtrl& on, int num = 0) { ExecOnce(action, skill, owner, on, num); }

    int StepsUntil(const std::function<bool()>& isSo) const
    {
        for (int steps = 1; steps < 1000; steps++) {
            battle.Step();
            if (isSo())
                return steps;
        }
        // Nothing happened within 999 steps. No expected count is negative, so this fails a
        // comparison with one.
        return -1;
    }

    TestBattle battle{"unit 100201\nwave 2001003 2001003 2001003\n"};
    UnitCtrl &owner = battle.Unit(), &target = battle.Enemy();
    Shared<Skill> skill = MakeShared<Skill>();
};

TEST_F(Moves, PushTheirTargetAwayButNotOffTheField)
{
    constexpr int KNOCK_BACK = 3;
    struct Case {
        float from, sourceX, distance, speed, to;
        int steps;
        bool isBoss = false;
    };
    // At 450 a second a step is 7.5, so 200 takes 26.7 steps: 26 full ones lead from 300 to 495,
    // and the 27th ends it. At 900 a step is 15, and six of them lead from 300 to 210. From 900,
    // steps of 6.67 reach 1020 after 18, where the field stops the target long before the 200 are
    // covered. A boss isn't moved, but is briefly in the damage state all the same.
    for (auto [from, sourceX, distance, speed, to, steps, isBoss] : {
             Case{300, 0, 200, 450, 495, 27},    // the last step of the way isn't gone
             Case{300, 300, 100, 900, 210, 7},   // from the same place it goes to the left
             Case{900, 0, 200, 400, 1020, 19}, Case{300, 0, 200, 450, 300, 2, true}}) {
        target.transform().SetLocalPosX(from);
        owner.transform().SetLocalPosX(sourceX);
        target.IsBoss = isBoss;
        auto knock = Make<KnockAction>(KNOCK_BACK, {distance, 0, speed});
        Exec(*knock, target);
        EXPECT_EQ(ActionState::DAMAGE, target.CurrentState);
        EXPECT_EQ(steps, StepsUntil([&] { return target.KnockBackEnableCount == 0; }));
        EXPECT_NEAR(to, target.X(), 0.01f);
    }
}

TEST_F(Moves, ThrowTheirTargetUpAndItCantActUntilItIsDown)
{
    constexpr int KNOCK_UP_DOWN = 1;
    float ground = target.transform().LocalPosition().y, highest = ground;
    // The height is 100, the speeds are 390 up and 210 down. That is 6.5 and 3.5 a step, so about
    // 15.4 steps up and 28.6 down, some 44 in the air; the target can act again at the 46th.
    auto knock = Make<KnockAction>(KNOCK_UP_DOWN, {100, 0, 390, 210});
    Exec(*knock, target);
    EXPECT_EQ(46, StepsUntil([&] {
                  highest = std::max(highest, target.transform().LocalPosition().y);
                  return !target.IsUnableActionState();
              }));
    EXPECT_NEAR(ground + 100, highest, 0.02f);
    EXPECT_NEAR(ground, target.transform().LocalPosition().y, 0.02f);
    // The damage state may outlast the flight, so its end is awaited separately.
    EXPECT_NE(-1, StepsUntil([&] { return target.CurrentState != ActionState::DAMAGE; }));

    for (auto [up, down] : {std::pair(0.0f, 100.0f), std::pair(100.0f, 0.0f)}) {   // no speed: it would never end
        auto still = Make<KnockAction>(KNOCK_UP_DOWN, {100, 0, up, down});
        Exec(*still, target);
        battle.Step();
        EXPECT_EQ(0, target.KnockBackEnableCount);
    }
}

TEST_F(Moves, CarryTheirTargetToAnotherOpponent)
{
    enum { MOVE_TARGET = 4, MOVE_TARGET_PARABORIC };
    float lane = target.transform().LocalPosition().y;
    for (int type : {MOVE_TARGET, MOVE_TARGET_PARABORIC}) {
        // The enemies stand at 100, 300 and 500, set anew for each type since the first one moves
        // the target.
        for (int i = 0; i < 3; i++)
            battle.Enemy(i).transform().SetLocalPosX(static_cast<float>(100 + 200 * i));
        auto knock = Make<KnockAction>(type, {60, 10});   // there is no eleventh: the farthest
        Exec(*knock, target);
        // Only the parabolic kind needs time; the other must have arrived right after its
        // execution.
        for (int i = 0; i < 35 && type == MOVE_TARGET_PARABORIC; i++)
            battle.Step();
        // 60 short of the farthest, who stands at 500.
        EXPECT_EQ(440, target.X());
        EXPECT_EQ(lane, target.transform().LocalPosition().y);
        EXPECT_NE(ActionState::DAMAGE, target.CurrentState);
    }
}

TEST_F(Moves, JumpAndComeBack)
{
    enum { TARGET_POS_RETURN = 1, ABSOLUTE_POS_RETURN, TARGET_POS, ABSOLUTE_POS, BY_SIDE = 7 };
    // Half of 200 and half of the owner's 100 make 150, which JumpTo adds to a gap other than 0.
    target.BodyWidth = 200;
    struct Case {
        int type;
        float value;
        bool isLeft;
        float there;
    };
    // Looking right, a gap of 100 gives 500 - 250 = 250, and -30 gives 500 + 180 = 680; looking
    // left, 100 gives 500 + 250 = 750. The last case looks left and still moves right from -200 to
    // -100, because its kind goes by the unit's side.
    for (auto [type, value, isLeft, there] : {
             Case{TARGET_POS_RETURN, 100, false, 250}, Case{TARGET_POS_RETURN, 0, false, 500},
             Case{TARGET_POS_RETURN, -30, false, 680}, Case{TARGET_POS_RETURN, 100, true, 750},
             Case{ABSOLUTE_POS_RETURN, 100, true, -300}, Case{ABSOLUTE_POS, 100, false, -100},
             Case{BY_SIDE, 100, true, -100}}) {
        owner.transform().SetLocalPosX(-200);
        target.transform().SetLocalPosX(500);
        owner.SetLeftDirection(isLeft);
        // Has to come before the jump, as the way back leads to the position given here.
        skill->BeginUse(owner.transform().LocalPosition());
        auto move = Make<MoveAction>(type, {value});
        Exec(*move, target);
        EXPECT_EQ(there, owner.X()) << type << " " << value;
        // Only this kind sets OnActionEnd in ExecAction, so the others stay where they jumped to.
        bool comesHomeByItself = type == ABSOLUTE_POS_RETURN;
        move->OnActionEnd();   // broken off out there
        EXPECT_EQ(comesHomeByItself ? -200 : there, owner.X());
        // ABSOLUTE_POS knows no way back: a second execution would move it on by another 100.
        if (type != ABSOLUTE_POS) {
            Exec(*move, target, 1);
            EXPECT_EQ(-200, owner.X());
        }
    }
}

TEST_F(Moves, RunToTheirTargetAndThenGoOn)
{
    enum { TO_TARGET = 5, BY_DISTANCE };
    struct Case {
        int type;
        float distance;
        float to;
    };
    // To the target, 95 and half its width of 100 make 145, so the run should stop at 355; in
    // steps of ten it gets there at 360, after 36 steps. By distance, 95 is first exceeded at 100,
    // after ten steps.
    for (auto [type, distance, to] : {Case{TO_TARGET, 95, 360}, Case{BY_DISTANCE, 95, 100}}) {
        owner.transform().SetLocalPosX(0);
        target.transform().SetLocalPosX(500);
        auto run = Make<MoveAction>(type, {distance, 600});   // ten a step
        auto after = MakeShared<ActionParameter>();
        run->ActionDetail2 = after->ActionId = END_ACTION;
        skill->ActionParameters = {run, after};
        // Looks up the second action by its id, so the skill's list must be filled before.
        run->ExecActionOnStart(*skill, owner, *owner.unitActionController);
        Exec(*run, target);
        EXPECT_TRUE(after->CancelByIfForAll);
        EXPECT_EQ(static_cast<int>(to / 10), StepsUntil([&] { return owner.unitActionController->MoveEnd; }));
        EXPECT_NEAR(to, owner.X(), 0.01f);
        // Arrive only appends the coroutine that frees the second action, which therefore gets one
        // more step.
        battle.Step();
        EXPECT_FALSE(after->CancelByIfForAll);
    }
}
