/*
 * Lays fields through their actions and steps a small battle to see whom they hurt, heal or
 * change, and when. Lay runs an action and then clears the step count and the recorded hits, so
 * each hit is noted with its step since the laying. The expected numbers rest on the fixture's Atk
 * of 400 and MagicStr of 100 and on units without defence.
 */
#include "battle/action/FieldAction.h"

#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/TestSkill.h"

#include <gtest/gtest.h>

using enum eValueNumber;

// Two that don't act stand 100 apart from each other, and the first one lays fields around the second.
struct Fields : testing::Test, PlayingGame {
    Fields()
    {
        int x = 0;
        for (UnitCtrl* unit : {&ours, &theirs}) {
            unit->IdleOnly = true;
            unit->transform().SetLocalPosX(static_cast<float>(x++ * 100));
            unit->MaxHp = 1'000'000;
            unit->Hp = 500'000;
            unit->Def = unit->MagicDef = 0;
            unit->OnDamage =
                Bind(unit, [this](bool, float damage, bool) { hits.push_back({steps, static_cast<int>(damage)}); });
        }
        ours.Atk = 400;
        ours.MagicStr = 100;
        battle.Step();
    }

    void Lay(eActionType type, const List<int>& details, const List<float>& values)
    {
        Exec(test.Add(type, details, values));
        steps = 0;
        hits.clear();
    }

    void Exec(ActionParameter& action) { ExecOnce(action, test.skill, ours, theirs); }

    void Steps(int count)
    {
        for (int i = 0; i < count; i++) {
            // Counted before the battle moves, so a hit in the first step after Lay is noted as
            // step 1.
            steps++;
            battle.Step();
        }
    }

    int steps = 0;
    std::vector<std::pair<int, int>> hits;   // in which step, and how hard
    TestBattle battle{"unit 100201\nwave 2001003\n"};
    BattleManager& manager = battle.Battle();
    UnitCtrl &ours = battle.Unit(), &theirs = battle.Enemy();
    TestSkill test{ours};
};

TEST_F(Fields, HurtWhoStandsInThemOnceASecond)
{
    struct Case {
        int detail;
        float seconds;
        std::vector<std::pair<int, int>> hits;
    };
    theirs.IdleOnly = false;   // or nothing could hurt it
    // The hits come 61 steps apart. The 240 steps go beyond 183, where a third hit would fall if
    // the field of 3 seconds still lay there. By magic it is 50 + 2 x 100 = 250.
    for (const auto& [detail, seconds, expected] : {Case{3, 3, {{61, 850}, {122, 850}}},   // 50 + 2 x 400
                                                    Case{4, 1, {{61, 250}}},               // by magic
                                                    Case{1, 3, {}}}) {
        Lay(eActionType::ATTACK_FIELD, {detail, 0}, {50, 0, 2, 0, seconds, 0, 100});
        Steps(240);
        EXPECT_EQ(expected, hits) << detail;
    }
}

TEST_F(Fields, HealTheirOwnSideAndReachTheirEdges)
{
    // Our unit stands 100 from the middle of the field, so 99.99 just misses it and 100 just takes
    // it in. One heal is 9.99 + 1 x 100 = 109.99, cut to 109.
    for (auto [size, heals] : {std::pair{99.99f, 0}, std::pair{100.0f, 2}}) {
        ours.Hp = theirs.Hp = 1000;
        Lay(eActionType::HEAL_FIELD, {4, 0}, {9.99f, 0, 1, 0, 3, 0, size});
        Steps(200);
        EXPECT_EQ(1000 + 109 * heals, ours.Hp);
        EXPECT_EQ(1000, theirs.Hp);
    }
}

TEST_F(Fields, ChangeValuesAsLongAsSomebodyStandsInThem)
{
    struct Case {
        int detail, valueType;
        float value;
        int ourAtk, theirAtk;
    };
    // Start.Atk and Atk differ for the enemy, which shows what a percentage is taken of: 10% of
    // 1000 is 100, so 900 falls to 800 and not to 810.
    ours.Start.Atk = 400;
    theirs.Start.Atk = 1000;
    theirs.Atk = 900;
    for (auto [detail, valueType, value, ourAtk, theirAtk] :
         {Case{10, 1, 20.0000019f, 420, 900}, Case{12, 1, 20.3f, 421, 900}, Case{11, 1, 50, 400, 850},
          Case{11, 2, 10, 400, 800}, Case{10, 2, 25, 500, 900}}) {
        SCOPED_TRACE(detail * 1000 + static_cast<int>(value));
        Lay(eActionType::CHANGE_PARAMETER_FIELD, {detail, valueType}, {value, 0, 2, 0, 150});
        Steps(1);
        EXPECT_EQ(ourAtk, ours.Atk);
        EXPECT_EQ(theirAtk, theirs.Atk);
        for (UnitCtrl* unit : {&ours, &theirs}) {
            float x = unit->X();
            // The field reaches 150 around x = 100, so -300 is well outside; the change must be
            // gone after a single step.
            unit->transform().SetLocalPosX(-300);
            Steps(1);
            EXPECT_EQ(unit == &ours ? 400 : 900, unit->Atk);
            unit->transform().SetLocalPosX(x);
        }
        // Back inside, the unit gets the change again from the same field.
        Steps(1);
        EXPECT_EQ(theirAtk, theirs.Atk);
        // Runs past the field's 2 seconds, so the next case starts from unchanged values.
        Steps(120);
        EXPECT_EQ(400, ours.Atk);
        EXPECT_EQ(900, theirs.Atk);
    }
}

TEST_F(Fields, LoseWhoWasClearedOfTheirEffect)
{
    Lay(eActionType::CHANGE_PARAMETER_FIELD, {10, 1}, {20, 0, 5, 0, 150});
    Steps(1);
    // The field still lies there and the unit still stands in it, but it must not give the effect
    // a second time. The new field below does, and 430 rather than 450 shows that only the new one
    // counts.
    ours.DespeleBuffDebuff(true);
    Steps(2);
    EXPECT_EQ(400, ours.Atk);
    Lay(eActionType::CHANGE_PARAMETER_FIELD, {10, 1}, {30, 0, 5, 0, 150});
    Steps(2);
    EXPECT_EQ(430, ours.Atk);
}

TEST_F(Fields, LeadSkillsToAnotherBranchOnceTheyAreThere)
{
    // Ids follow the order of adding and begin with 1, hence the - 1 wherever the list is indexed.
    enum { FIELD = 1, CONDITION, IF_THERE, IF_NOT };
    test.Add(eActionType::HEAL_FIELD, {4}, {1, 0, 0, 0, 2, 0, 150});
    ActionParameter& condition = test.Add(eActionType::IF_EXISTS_FIELD_FOR_ALL, {FIELD, IF_THERE, IF_NOT}, {5, 6});
    test.Add(eActionType::REFLEXIVE, {});
    test.Add(eActionType::REFLEXIVE, {});
    auto expect = [&](bool isThere) {
        // Each try is a new use of the skill, so that a branch cancelled in the last one doesn't
        // stay cancelled.
        for (const Shared<ActionParameter>& action : test.skill->ActionParameters)
            action->BeginUse();
        Exec(condition);
        EXPECT_EQ(isThere, test.skill->ActionParameters[IF_NOT - 1]->CancelByIfForAll);
        EXPECT_EQ(!isThere, test.skill->ActionParameters[IF_THERE - 1]->CancelByIfForAll);
        EXPECT_EQ(isThere ? 5 : 6, test.skill->EffectBranchId);
    };
    Exec(*test.skill->ActionParameters[0]);
    expect(false);   // it will be, from the next step on
    Steps(1);
    expect(true);
    // The field belongs to our side and isn't found for the other.
    EXPECT_FALSE(manager.ExistsField(FIELD, true));
    Steps(120);
    expect(false);
}

TEST_F(Fields, EndWithTheWave)
{
    // With 60 seconds to go, only the end of the wave can take the change back so soon.
    Lay(eActionType::CHANGE_PARAMETER_FIELD, {10, 1}, {20, 0, 60, 0, 150});
    Steps(1);
    theirs.SetCurrentHp(0);
    Steps(1);
    EXPECT_EQ(400, ours.Atk);
}
