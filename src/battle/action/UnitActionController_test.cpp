/*
 * Tests how a unit's skill finds its targets and runs its actions over the steps of a battle. The
 * fixture places one unit among five enemies with known values, and a recording action notes the
 * steps in which it is executed and how often it ends. The tests either search for targets
 * directly or start the skill, step the battle and read those records. Battle and skill are shared
 * by the cases of a loop, so each case sets new actions, and the frame count goes back to 0
 * wherever steps are compared.
 */
#include "battle/action/UnitActionController.h"

#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"

#include <gtest/gtest.h>

using enum eValueNumber;
using enum PriorityPattern;

constexpr int SKILL = 77;

// Tells in which steps it takes effect. With `hits` it is a damaging one: each of its executions lands (x) or misses (-).
struct TestAction final : ActionParameter {
    explicit TestAction(const BattleManager& battle, List<float> times = {0}, std::string hits = "") : battle(battle), hits(hits)
    {
        TargetAssignment = eTargetAssignment::OTHER_SIDE;
        TargetSort = NEAR;
        Direction = DirectionType::ALL;
        TargetNum = 1;
        for (float time : times)
            ActionExecTimeList.Add({time});
        OnActionEnd = Bind(this, [this] { ends++; });
    }
    // Hits are taken back before a new use, since ExecAction itself never turns a landed one into
    // a miss.
    void ReadyAction(UnitCtrl&, UnitActionController&, Skill&) override { SetAllHits(false); }
    void ExecAction(const ActionExecution& execution) override
    {
        steps.push_back(battle.FrameCount);
        // Without `hits` nothing is written to the dictionary. Otherwise the string needs a
        // character for each execution, as `num` is its index. A hit stays a hit: "-x-" gives
        // false, true, true.
        if (!hits.empty())
            HitOnceDic.Set(execution.target.UnitInstanceId,
                           HitOnceDic.Get(execution.target.UnitInstanceId, false) || hits[execution.num] == 'x');
    }

    const BattleManager& battle;
    std::string hits;
    std::vector<int> steps;
    int ends = 0;
};

struct Skills : testing::Test, PlayingGame {
    // Four enemies stand around the unit and one hides: A, B and C ahead of it, D behind. Nobody acts by himself.
    Skills()
    {
        struct Stand {
            float x, energy;
            int hp, atk;
        };
        int i = 0;
        for (auto [x, energy, hp, atk] :
             {Stand{100, 1000, 50, 10}, {200, 400, 20, 30}, {300, 900, 90, 20}, {-150, 0, 100, 40}, {50, 0, 1, 1}}) {
            UnitCtrl& enemy = battle.Enemy(i++);
            enemy.transform().SetLocalPosX(x);
            enemy.SetOverlapPos(0);
            enemy.SetEnergy(energy, eSetEnergyType::INITIALIZE);
            // The same maximum for everybody, so that sorting by Hp and by its share of the
            // maximum would give the same order.
            enemy.MaxHp = 100;
            enemy.Hp = hp;
            enemy.Atk = atk;
            enemy.BodyWidth = 100;
            enemy.IdleOnly = true;
        }
        owner.IdleOnly = true;
        // E stands nearest and has the lowest Hp and Atk, so it would lead under NEAR, HP_ASC and
        // ATK_ASC if hiding didn't keep it out.
        battle.Enemy(4).IsStealth = true;
        owner.transform().SetLocalPosX(0);
        owner.BodyWidth = 100;
        skill->SkillId = SKILL;
        owner.unitActionController->skillDictionary.Set(SKILL, skill);
    }

    // Turns units into letters by their place in EnemyList, so that index 3 reads as D. It works
    // for enemies alone.
    std::string Names(const List<Ref<UnitCtrl>>& units) const
    {
        std::string names;
        for (const Ref<UnitCtrl>& unit : units)
            names += static_cast<char>('A' + battle.Battle().EnemyList.IndexOf(unit));
        return names;
    }

    // Steps the battle first, then returns everything recorded since the action was made, not just
    // what these steps added.
    std::vector<int> StepsOf(const TestAction& action, int steps = 60) const
    {
        battle.Step(steps);
        return action.steps;
    }

    // Has to be declared before `owner`, which is a reference into it.
    TestBattle battle{"unit 100201\nwave 2001003 2001003 2001003 2001003 2001003\n"};
    UnitCtrl& owner = battle.Unit();
    Shared<Skill> skill = MakeShared<Skill>();
};

TEST_F(Skills, FindTheirTargetsInOrder)
{
    using enum DirectionType;
    TestAction action(battle.Battle());
    // Calls the search without starting the skill, so no step passes between the cases.
    auto find = [&] {
        owner.unitActionController->searchAndSortTarget(*skill, action, owner.X());
        return Names(action.TargetList);
    };
    struct Case {
        PriorityPattern order;
        const char* expected;
        DirectionType direction = ALL;
        float width = 10;
        int skipped = 0;
    };
    // The width is measured between bodies, each 100 wide: 200 + 50 + 50 just reaches C at 300,
    // and 199 leaves it out. To both sides, 100 + 100 reaches D at -150 and B at 200. With ALL the
    // width of 10 keeps nobody out.
    for (auto [order, expected, direction, width, skipped] : {
             Case{NEAR, "ADBC"}, {FAR, "CBDA"}, {FORWARD, "DABC"}, {BACK, "CBAD"},
             {HP_ASC, "BACD"}, {HP_DEC, "DCAB"}, {ATK_ASC, "ACBD"}, {ATK_DEC, "DBCA"},
             {ENERGY_ASC, "DBCA"}, {ENERGY_DEC, "CBDA"},   // whose gauge is full needs nothing more
             {NEAR, "ABC", FRONT, 200}, {NEAR, "AB", FRONT, 199}, {NEAR, "ADB", FRONT_AND_BACK, 100},   // half of both bodies
             {NEAR, "BC", ALL, 10, 2}, {NEAR, "C", ALL, 10, 9},
         }) {
        action.TargetSort = order;
        action.Direction = direction;
        action.TargetWidth = width;
        // Skips that many of the sorted targets: 2 drops A and D from ADBC. With 9, more than
        // there are, the last one remains.
        action.TargetNth = skipped;
        EXPECT_EQ(expected, find()) << NameOf(order) << " " << NameOf(direction) << " " << width << " " << skipped;
    }

    // D is the decoy at -150. 49 and the two half bodies make 149, so it is out of reach and
    // changes nothing; with 50 it is reached and becomes the sole target.
    action.TargetNth = 0;
    battle.Battle().DecoyOther = &battle.Enemy(3);
    action.TargetWidth = 49;
    EXPECT_EQ("ADBC", find());
    action.TargetWidth = 50;
    EXPECT_EQ("D", find());   // also from behind

    battle.Battle().DecoyOther = nullptr;
    // E keeps its 1 Hp but hides, so it must not be chosen in place of the fallen either.
    for (int i = 0; i < 4; i++)
        battle.Enemy(i).Hp = 0;
    EXPECT_EQ("D", find());   // better to hit the air than to stand there
    action.TargetSort = HP_ASC;
    EXPECT_EQ("", find());
}

TEST_F(Skills, TakeEffectAtTheirTimes)
{
    struct Case {
        List<float> times;
        float skipped;   // of the motion
        std::vector<int> expected;
    };
    // At 60 steps a second, 0.49 s is reached in step 30. Three executions there put the clock
    // three steps ahead, so 0.59 s, otherwise step 36, comes in step 33. With 1.2 s skipped, 1 s
    // is already past and takes effect in step 1, while 1.5 s is 0.3 s away, which is step 18.
    for (const Case& it : {
             Case{{0.5f}, 0, {30}},
             Case{{0.49f, 0.49f, 0.49f, 0.59f}, 0, {30, 30, 30, 33}},   // each puts the clock forward by a step
             Case{{1, 1.5f}, 1.2f, {1, 18}},
         }) {
        auto action = MakeShared<TestAction>(battle.Battle(), it.times);
        skill->ActionParameters = {action};
        skill->CutInSkipTime = it.skipped;
        battle.Battle().FrameCount = 0;
        EXPECT_TRUE(owner.unitActionController->StartAction(SKILL));
        EXPECT_EQ(it.expected, StepsOf(*action));
        EXPECT_EQ(1, action->ends);
        // A finished action must leave nothing behind in the battle.
        EXPECT_TRUE(battle.Battle().ExecutedActionList.IsEmpty());
    }
}

TEST_F(Skills, EndWithWhatTheyHadBegunWhenTheyAreCancelled)
{
    auto action = MakeShared<TestAction>(battle.Battle(), List<float>{0.1f, 0.5f});
    skill->ActionParameters = {action};
    owner.unitActionController->StartAction(SKILL);
    // 20 steps lie between the two times: 0.1 s has passed, 0.5 s has not.
    EXPECT_EQ(1u, StepsOf(*action, 20).size());
    EXPECT_EQ(1, battle.Enemy().ActionsTargetOnMe.Count());
    owner.unitActionController->CancelAction(SKILL);
    // 60 steps more would take in 0.5 s, so a count that is still 1 shows that the second
    // execution was dropped.
    EXPECT_EQ(1u, StepsOf(*action).size());
    EXPECT_EQ(1, action->ends);
    EXPECT_EQ(0, battle.Enemy().ActionsTargetOnMe.Count());
    EXPECT_TRUE(battle.Battle().ExecutedActionList.IsEmpty());
}

TEST_F(Skills, GoOnWithDependentActionsWhereAnAttackHasLanded)
{
    struct Case {
        const char* hits;
        std::vector<int> expected;
    };
    // The steps are 5 apart, not 6, because each execution of the parent puts the clock forward.
    // In "-x-" the hit is kept, so the miss that follows doesn't stop the child in step 17.
    for (const Case& it : {Case{"", {7, 12, 17}}, Case{"-x-", {17}}, Case{"---", {}}}) {
        auto action = MakeShared<TestAction>(battle.Battle(), List<float>{0.1f, 0.2f, 0.3f}, it.hits);
        auto child = MakeShared<TestAction>(battle.Battle());
        // Indexes into ActionParameters, where 1 is the child; both lists have to name it.
        action->ActionChildrenIndexes = {1};
        skill->ActionParameters = {action, child};
        skill->HasParentIndexes = {1};
        for (int use = 0; use < 2; use++) {   // the second knows nothing of the first
            child->steps.clear();
            child->ends = 0;
            battle.Battle().FrameCount = 0;
            owner.unitActionController->StartAction(SKILL);
            EXPECT_EQ(it.expected, StepsOf(*child)) << it.hits;
            // A child that was never executed still ends once; otherwise it ends once for each
            // execution.
            EXPECT_EQ(std::max<int>(1, it.expected.size()), child->ends) << it.hits;
        }
    }
}

TEST_F(Skills, ActFromWhereAReflexiveActionLeadsThem)
{
    struct Case {
        int kind;
        bool isLeft;
        const char* expected;
        float position;
    };
    // With a width of 1 and two half bodies, 101 is the reach. From A at 100 that takes in A and
    // B; without his own body it is 51 and leaves A. From 200 it takes in A, B and C, from -200
    // only D. From himself at 0 it reaches A at 100 but not D at -150.
    for (auto [kind, isLeft, expected, position] : {
             Case{1, false, "AB", 0},    // from the first target
             Case{4, false, "A", 0},     // the same, but his own body doesn't count
             Case{2, false, "ABC", 0},   // from ahead of him, but the nearest to himself comes first
             Case{2, true, "D", 0},
             Case{3, true, "A", -200},   // from himself; the action knows the place
         }) {
        auto parent = MakeShared<TestAction>(battle.Battle()), child = MakeShared<TestAction>(battle.Battle());
        parent->ActionType = eActionType::REFLEXIVE;
        parent->ActionDetail1 = kind;
        parent->Value[VALUE_1] = 200;
        parent->ActionChildrenIndexes = {1};
        child->ReferencedByReflection = true;
        child->Direction = DirectionType::FRONT_AND_BACK;
        child->TargetWidth = 1;
        skill->ActionParameters = {parent, child};
        // The side he faces gives the 200 of VALUE_1 its sign.
        owner.SetLeftDirection(isLeft);
        owner.unitActionController->StartAction(SKILL);
        // No step has passed since StartAction: the child's targets are already known when the
        // skill starts.
        EXPECT_EQ(expected, Names(child->TargetList)) << kind;
        EXPECT_EQ(position, child->Position) << kind;
    }
}
