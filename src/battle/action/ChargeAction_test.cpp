/*
 * Plays one skill of a unit step by step and checks actions that last: strikes at an interval,
 * runs, a charge ended by a tap and one fed by damage. Begin builds the skill anew from the action
 * under test and a Blow, which that action names as its second detail. The Blow notes when it ran
 * and how strong it was; the tests of strikes and of the tap read these notes, counting sixty
 * steps a second.
 */
#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/TestSkill.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using enum eValueNumber;
using testing::ElementsAre;

// Tells in which steps it takes effect, and how strong it was then.
struct Blow final : ActionParameter {
    // One entry is needed in the time list: ContinuousAttackAction refuses to run a child that has
    // none.
    explicit Blow(const BattleManager& battle) : battle(battle) { ActionExecTimeList.Add({}); }
    void ExecAction(const ActionExecution& execution) override
    {
        steps.push_back(battle.FrameCount);
        strength = execution.values[VALUE_1];
    }

    const BattleManager& battle;
    std::vector<int> steps;
    float strength = 0;
};

// One skill of a unit: an action that lasts, and one that it leads to.
struct LastingSkills : testing::Test, PlayingGame {
    LastingSkills()
    {
        for (UnitCtrl* unit : {&owner, &target}) {
            unit->IdleOnly = true;
            unit->MaxHp = unit->Hp = 6000;
            unit->MagicDef = unit->Def = 0;
        }
        battle.Step(2);
        test.skill->SkillNum = 1;
        blow->ActionId = 2;
        blow->TargetAssignment = eTargetAssignment::OTHER_SIDE;
        blow->Direction = DirectionType::ALL;
    }

    // Leaves two actions in the skill, the one under test at index 0 and the blow at index 1 as
    // its child, so that a test can call this again for its next case.
    ActionParameter& Begin(eActionType type, int kind, const List<float>& values)
    {
        test.skill->ActionParameters.Clear();
        ActionParameter& action = test.Add(type, {kind, blow->ActionId}, values, {0}, eTargetAssignment::OTHER_SIDE);
        action.ActionChildrenIndexes = {1};
        test.skill->ActionParameters.Add(blow);
        test.skill->HasParentIndexes = {1};
        blow->steps.clear();
        owner.unitActionController->ExecActionOnStart();
        battle.Battle().FrameCount = 0;
        owner.CurrentState = ActionState::IDLE;
        owner.SetState(ActionState::SKILL, 0, test.id);
        return action;
    }

    TestBattle battle{"unit 100201\nwave 2001003\n"};
    UnitCtrl &owner = battle.Unit(), &target = battle.Enemy();
    TestSkill test{owner};
    Shared<Blow> blow = MakeShared<Blow>(battle.Battle());
};

TEST_F(LastingSkills, StrikeAgainAndAgainUntilTheirTimeIsOverOrNobodyIsLeft)
{
    enum { HP_RESUCE = 1, ENERGY_REDUCE, NONE };
    ActionParameter& attack = Begin(eActionType::CONTINUOUS_ATTACK, NONE, {0.51f, 0, 2.6f});
    int ends = 0;
    attack.OnActionEnd = Bind(&owner, [&] { ends++; });
    battle.Step(130);
    std::vector<int> since;
    for (int step : blow->steps)
        since.push_back(step - blow->steps[0] + 1);
    // 0.51 seconds are 30.6 steps, so a strike falls due every 31 steps. The clock starts at one
    // full interval, 0.51, and passes 2.6 at step 126, before a sixth strike at step 156.
    EXPECT_THAT(since, ElementsAre(1, 32, 63, 94, 125));
    EXPECT_EQ(1, ends);

    for (bool isBrokenOff : {false, true}) {
        target.Hp = 6000;
        // A limit of 100 seconds lies far beyond the steps played, so the strikes have to end by
        // the broken-off skill or the dead target.
        Begin(eActionType::CONTINUOUS_ATTACK, ENERGY_REDUCE, {0.1f, 0, 100});
        battle.Step(10);
        size_t before = blow->steps.size();
        EXPECT_LT(0u, before);
        if (isBrokenOff)
            owner.SetState(ActionState::DAMAGE);
        else
            target.Hp = 0;
        battle.Step(30);
        EXPECT_EQ(before, blow->steps.size());
        EXPECT_TRUE(battle.Battle().ExecutedActionList.IsEmpty());
    }
}

TEST_F(LastingSkills, EndAlsoWhereNobodyPlaysTheNextMotion)
{
    enum { NOWHERE, BY_DISTANCE = 6 };
    for (int way : {NOWHERE, BY_DISTANCE}) {
        // 600 at a speed of 300 take 120 steps: by distance the unit is still on its way after 100
        // and must be idle after 250.
        Begin(eActionType::MOVE, way, {600, 300});
        ASSERT_TRUE(owner.unitActionController->HasNextAnime(test.id));
        battle.Step(100);   // the run takes two seconds
        EXPECT_EQ(way == NOWHERE ? ActionState::IDLE : ActionState::SKILL, owner.CurrentState);
        battle.Step(150);
        EXPECT_EQ(ActionState::IDLE, owner.CurrentState);
    }
}

TEST_F(LastingSkills, GatherStrengthUntilTheNextTapOrAsLongAsTheyMay)
{
    constexpr int TAP = 1;
    owner.UnionBurstSkillId = test.id;
    test.skill->ShakeEffects = {{.Duration = 1, .TargetMotion = 2, .StartAmplitude = 9, .StartFrequency = 9}};
    auto isShaken = [&] { return battle.Battle().cameraShakes.ShakePosition() != Vector3{}; };
    struct Case {
        eBattleCategory category;
        int tapAfter;   // steps
        float added;
    };
    // The blow gains 100 for each second: 181 steps give 301.67, and a tap after 60 steps makes it
    // 61 steps, 101.67. A tap after 1000 steps does not come, as the loop below stops at 300.
    for (auto [category, tapAfter, added] :
         {Case{eBattleCategory::QUEST, 1000, 301.6667f}, Case{eBattleCategory::QUEST, 60, 101.6667f},
          Case{eBattleCategory::ARENA, 1000, 300}}) {
        battle.Battle().BattleCategory = category;
        Begin(eActionType::CHARGE, TAP, {100, 0, 3, -1});
        while (!owner.unitActionController->Skill1Charging)
            battle.Step();
        EXPECT_EQ(1000, owner.Energy());
        // The shake belongs to motion 2, so it must not show while the unit still charges.
        EXPECT_FALSE(isShaken());
        for (int steps = 0; blow->steps.empty() && steps < 300; steps++) {
            if (steps == tapAfter)
                owner.ConsumeEnergy();
            battle.Step();
        }
        battle.Step(5);
        EXPECT_TRUE(isShaken()) << "with the motion of its release";
        battle.Step(60);
        EXPECT_NEAR(added, blow->strength, 0.01f);
        EXPECT_EQ(0, owner.Energy());
        EXPECT_FALSE(owner.unitActionController->Skill1Charging);
    }
}

TEST_F(LastingSkills, GrowWithWhatTheirUnitTakesAndForgetItAfterwards)
{
    constexpr int PASSIVE_DAMAGE = 1;
    Begin(eActionType::DAMAGE_CHARGE, PASSIVE_DAMAGE, {0.5f, 0, 1});
    battle.Step(5);
    owner.IdleOnly = false;   // can be hit
    DamageData hit{&owner, nullptr, 300, DamageData::eDamageType::NONE};
    owner.SetDamage(hit, {});
    owner.SetDamage(hit, {.byAttack = false});   // poison, say
    hit.Damage = 200;
    owner.SetDamage(hit, {});
    // Half of each hit goes to the blow: 0.5 * 300 + 0.5 * 200 = 250. The 300 that come with
    // byAttack = false add nothing.
    EXPECT_EQ(250, blow->Value[VALUE_1]);
    // The end of the blow takes the gained strength back.
    blow->OnActionEnd();
    EXPECT_EQ(0, blow->Value[VALUE_1]);
    battle.Step(200);
    owner.SetDamage(hit, {});   // the charge is over
    EXPECT_EQ(0, blow->Value[VALUE_1]);
}
