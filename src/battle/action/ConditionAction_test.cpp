/*
 * Checks which actions of a skill run after its conditions have answered. Some tests put a single
 * action through Exec and look at the marks and flags it leaves; others let Run play the whole
 * skill and read from the counters which branch came through. Actions are named by their place in
 * the skill, counted from 1, so the order in which a test adds them matters. The last test checks
 * values that one action hands to another.
 */
#include "battle/action/ConditionAction.h"

#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/TestSkill.h"

#include <gtest/gtest.h>

using enum eValueNumber;

// Nobody acts by himself. What ran shows in the unit's counters.
struct Conditions : testing::Test, PlayingGame {
    Conditions()
    {
        unit.IdleOnly = true;
        // Out of 1000 HP, a tenth of the number is the percentage: 300 is 30 percent.
        unit.MaxHp = 1000;
        battle.Enemy().IdleOnly = true;
    }

    // The unit is source and target at once, so conditions ask about the very unit whose HP,
    // states and counters the tests set.
    Dictionary<int, bool> Exec(ActionParameter& action) { return ExecOnce(action, test.skill, unit, unit); }

    // Tells each counter as its digit, as often as it was counted up: counter 3 used once gives 3,
    // used twice 33. Old counts are cleared first, so just this use shows.
    std::string Run(int steps = 60)
    {
        unit.SkillExecCountDictionary.Clear();
        test.Use();
        battle.Step(steps);
        std::string ran;
        for (const auto& [counter, count] : unit.SkillExecCountDictionary)
            ran += std::string(count, static_cast<char>('0' + counter));
        return ran;
    }

    TestBattle battle{"unit 100201\nwave 2001003 2001003\n"};
    UnitCtrl& unit = battle.Unit();
    TestSkill test{unit};
};

TEST_F(Conditions, AskWhatTheirCodeSays)
{
    using enum eAbnormalState;
    struct Case {
        int code;
        int64_t hp;
        eAbnormalState state;
        bool forAll, forChildren;
    };
    unit.SkillExecCountDictionary.Set(1, 3);
    unit.SealDictionary.Set(eStateIconType::HEROIC_SPIRIT_SEAL, {{{1, {.Max = 5, .Count = 1}}}});
    // For all, 1213 asks whether counter 1 stands at 3, 1210 whether at 0, and 1220 the same of
    // counter 2, which was not used and reads as 0. For children these are HP limits of 13, 10 and
    // 20 percent, so 1213 holds at 1 HP but not at 500.
    for (auto [code, hp, state, forAll, forChildren] : {
             Case{0, 1000, NONE, false, false},
             {100, 1000, STUN, false, true}, {100, 1000, NONE, false, false},
             {200, 1000, DARK, false, true}, {300, 1000, CONVERT, false, true}, {400, 1000, DECOY, true, false},
             {500, 1000, BURN, true, true}, {501, 1000, CURSE, true, true}, {502, 1000, POISON, true, true},
             {503, 1000, VENOM, true, true}, {502, 1000, VENOM, false, false}, {504, 1000, VENOM, false, false},
             {650, 1000, NONE, false, true}, {649, 1000, NONE, false, false},
             {930, 300, NONE, false, false}, {930, 299, NONE, true, true}, {1100, 1, NONE, false, false},
             {1213, 1, NONE, true, true}, {1213, 500, NONE, true, false}, {1210, 500, NONE, false, false},
             {1220, 500, NONE, true, false},
         }) {
        unit.Hp = hp;
        unit.CureAllAbnormalState();
        if (state != NONE)
            unit.SetAbnormalState(state, {.Source = &unit, .Duration = 9, .MainValue = 1});
        TestSkill both(unit);
        ActionParameter& all = both.Add(eActionType::IF_FOR_ALL, {code, 3, 4});
        ActionParameter& children = both.Add(eActionType::IF_FOR_CHILDREN, {code, 3, 4}, {1, 2});
        both.Add(eActionType::SKILL_EXEC_COUNT, {});
        both.Add(eActionType::SKILL_EXEC_COUNT, {});
        test.skill = both.skill;
        Exec(all);
        // Action 4, at index 3, is the branch for no, so it is dropped when the condition holds.
        EXPECT_EQ(forAll, both.skill->ActionParameters[3]->CancelByIfForAll) << code << " " << hp;
        EXPECT_EQ(!forAll, both.skill->ActionParameters[2]->CancelByIfForAll) << code << " " << hp;
        Dictionary<int, bool> enabled = Exec(children);
        EXPECT_EQ(forChildren, enabled[3]) << code << " " << hp;
        EXPECT_EQ(!forChildren, enabled[4]) << code << " " << hp;
        EXPECT_EQ(forChildren ? 1 : 2, both.skill->EffectBranchId);
    }
}

TEST_F(Conditions, DropTheOtherBranchWithAllThatHangsOnIt)
{
    constexpr int NEVER = 0;
    // A chance of 0 fails and drops action 2. That is a condition itself, so action 4 goes with
    // it, and action 3 is left.
    test.Add(eActionType::IF_FOR_ALL, {NEVER, 2, 3});
    test.Add(eActionType::IF_FOR_ALL, {NEVER, 4, 2}, {}, {0.1f});   // names itself, too
    test.Add(eActionType::SKILL_EXEC_COUNT, {3}, {9}, {0.2f});
    test.Add(eActionType::SKILL_EXEC_COUNT, {4}, {9}, {0.2f});
    EXPECT_EQ("3", Run());
    EXPECT_EQ("3", Run());
}

TEST_F(Conditions, KnowWhetherTheSkillHasFelledSomebody)
{
    constexpr int DEFEAT = 1000;
    test.Add(eActionType::IF_FOR_ALL, {DEFEAT, 3, 4});
    // The hits at 0.1 and 0.2 seconds come before both branches at 0.5, so the answer is there in
    // time to drop one of them.
    test.Add(eActionType::ATTACK, {3}, {1}, {0.1f, 0.2f}, eTargetAssignment::OTHER_SIDE);
    test.Add(eActionType::SKILL_EXEC_COUNT, {1}, {9}, {0.5f});
    test.Add(eActionType::SKILL_EXEC_COUNT, {2}, {9}, {0.5f});
    test.Prepare();
    battle.Enemy(0).IdleOnly = battle.Enemy(1).IdleOnly = false;
    // The hits fell an enemy with 2 HP but none with 1000. The third use must forget the defeat of
    // the second.
    for (auto [hp, expected] : {std::pair(1000, "2"), {2, "1"}, {1000, "2"}}) {
        for (int i = 0; i < 2; i++) {
            battle.Enemy(i).MaxHp = 1000;
            if (!battle.Enemy(i).IsDead)
                battle.Enemy(i).Hp = hp;
        }
        EXPECT_EQ(expected, Run()) << hp;
    }
}

// The skill that a burst cuts off stands still while the burst lasts.
TEST_F(Conditions, TakeTheirBranchAlsoInABurstThatCutsOffAnotherSkill)
{
    constexpr int ALWAYS = 99, BRANCH = 2;
    TestSkill burst(unit, unit.UnionBurstSkillId);
    for (TestSkill* it : {&test, &burst}) {
        // Both answers lead to branch 2, so the motion does not hang on the draw.
        it->Add(eActionType::IF_FOR_ALL, {ALWAYS}, {BRANCH, BRANCH});
        it->skill->SkillNum = 1;
    }
    burst.skill->BlackOutTime = 9;
    unit.SetState(ActionState::SKILL, 0, test.id);
    battle.Step(2);
    unit.SetState(ActionState::SKILL_1);
    BattleSkeletonController& figure = *unit.GetCurrentSkeletonCtrl();
    std::string branch = figure.ConvertAnimeIdToAnimeName(UnitCtrl::Motion::SKILL, 1, BRANCH);
    int steps = 0;
    while (figure.AnimationName() != branch && steps < 300) {
        battle.Step();
        steps++;
    }
    EXPECT_LT(steps, 300) << branch;
}

TEST_F(Conditions, CountNoFartherThanTheirLimitAndAnewInEachWave)
{
    ActionParameter& count = test.Add(eActionType::SKILL_EXEC_COUNT, {1}, {3});
    for (int i = 0; i < 5; i++)
        Exec(count);
    EXPECT_EQ(3, unit.SkillExecCountDictionary[1]);
    count.ExecActionOnWaveStart(*test.skill, unit, *unit.unitActionController);
    EXPECT_EQ(0, unit.SkillExecCountDictionary[1]);
}

TEST_F(Conditions, DropWhatHasNothingToFollow)
{
    test.Add(eActionType::IF_HAS_TARGET, {3, 2}, {5, 6});
    // Its time, 9 seconds, lies beyond the 10 steps played, so the probe lends its targets but
    // does not strike. The counter's 0.1 seconds are only about 6 steps.
    ActionParameter& probe = test.Add(eActionType::ATTACK, {1}, {1}, {9}, eTargetAssignment::OTHER_SIDE);
    test.Add(eActionType::SKILL_EXEC_COUNT, {1}, {9}, {0.1f});
    EXPECT_EQ("1", Run(10));
    EXPECT_EQ(5, test.skill->EffectBranchId);
    probe.TargetSort = PriorityPattern::SUMMON;   // there is none
    EXPECT_EQ("", Run(10));
    EXPECT_EQ(6, test.skill->EffectBranchId);
}

// Given to the first value of another action, which counts up to it.
TEST_F(Conditions, GiveOtherActionsWhatTheyHaveWorkedOut)
{
    enum { HP, DAMAGE, DEFEAT_NUMBER, SEAL, TARGET, NOTHING };
    struct Case {
        eActionType type;
        float kind, scale;
        float expected;
    };
    unit.MaxHp = 8000;
    unit.Hp = 3000;
    // The receiver starts at 10: adding half of 3000 HP gives 1510, and multiplying by 2 * 3000 /
    // 8000 gives 7.5. DAMAGE counts the 5000 HP that are lost, for 2510 and 12.5. Two defeats at 7
    // each add 14, and without a seal adding leaves 10 while multiplying gives 0.
    for (auto [type, kind, scale, expected] : {
             Case{eActionType::GIVE_VALUE_AS_ADDITIVE, HP, 0.5f, 1510}, {eActionType::GIVE_VALUE_AS_ADDITIVE, DAMAGE, 0.5f, 2510},
             {eActionType::GIVE_VALUE_AS_MULTIPLE, HP, 2, 7.5f}, {eActionType::GIVE_VALUE_AS_MULTIPLE, DAMAGE, 2, 12.5f},
             {eActionType::GIVE_VALUE_AS_ADDITIVE, DEFEAT_NUMBER, 7, 24}, {eActionType::GIVE_VALUE_AS_MULTIPLE, TARGET, 3, 30},
             {eActionType::GIVE_VALUE_AS_ADDITIVE, SEAL, 3, 10}, {eActionType::GIVE_VALUE_AS_MULTIPLE, SEAL, 3, 0},
             {eActionType::GIVE_VALUE_AS_ADDITIVE, NOTHING, 3, 10},
         }) {
        TestSkill giving(unit);
        ActionParameter& give = giving.Add(type, {2, 1}, {kind, scale});
        ActionParameter& receiver = giving.Add(eActionType::SKILL_EXEC_COUNT, {}, {10});
        give.TargetList = {&unit};
        giving.skill->DefeatEnemyCount = 2;
        test.skill = giving.skill;
        Exec(give);
        EXPECT_FLOAT_EQ(expected, receiver.EffectiveValues()[VALUE_1]) << NameOf(type) << " " << kind;
    }
}
