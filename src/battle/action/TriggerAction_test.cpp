/*
 * Checks that triggers start their skill at the right moment, as often as they may, and that units
 * come back from death or from 0 HP. Each test builds a Duel, adds a trigger and sometimes a
 * second action to its TestSkill, and calls Prepare, which binds the handlers; only after that may
 * the event happen. Hits act at once, while waits, motions and delayed effects need battle steps.
 * The results are read from the unit's state, HP and counters.
 */
#include "battle/action/TriggerAction.h"

#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/TestSkill.h"

#include <gtest/gtest.h>

struct Triggers : testing::Test, PlayingGame {
    // The same numbers as the private enum in TriggerAction, since Add passes them on as
    // ActionDetail1. Both have to change together.
    enum eTrigger {
        DODGE = 1, DAMAGED, HP, DEAD, CRITICAL_DAMAGED, CRITICAL_DAMAGED_WITH_SUMMON, LIMIT_TIME, STEALTH_FREE
    };
    enum eRevival { NORMAL = 1, PHOENIX };
};

// A unit stands before its enemy, and neither does anything by itself.
struct Duel {
    Duel()
    {
        // With 1000 HP, a threshold of 30 % is 300 HP, and damage is easy to count.
        unit.MaxHp = unit.Hp = 1000;
        unit.transform().SetLocalPosX(0);
        enemy.transform().SetLocalPosX(100);
        enemy.IdleOnly = true;
        battle.Step(200);
        // A long wait before the test skill, so that within a test it is the trigger that starts
        // it and not the unit's own turn.
        unit.castTimeDictionary.Set(test.id, 1000);
        unit.SetState(ActionState::IDLE, test.id);
    }

    void Hit(int64_t damage, bool isCritical = false, bool byAttack = true) const
    {
        // A critical hit is handed over at half its damage, 2 as 1, with a rate of 1. A rate of -1
        // keeps the others from turning critical.
        unit.SetDamage({.Target = &unit,
                        .Source = &enemy,
                        .Damage = isCritical ? damage / 2 : damage,
                        .DamageType = DamageData::eDamageType::NONE,
                        .CriticalRate = isCritical ? 1.0f : -1},
                       {.byAttack = byAttack});
    }

    bool IsAtIt() const { return unit.CurrentState == ActionState::SKILL && unit.CurrentSkillId == test.id; }

    // The order matters: the references and the skill are made from the battle, so it has to be
    // built first.
    TestBattle battle{"unit 100201\nwave 2001003\n"};
    UnitCtrl &unit = battle.Unit(), &enemy = battle.Enemy();
    TestSkill test{unit};
};

TEST_F(Triggers, StartTheirSkillWhenTheirMomentComes)
{
    struct Case {
        eTrigger type;
        float chance, value;
        void (*happens)(Duel&);
        bool starts;
    };
    auto lightHit = [](Duel& duel) { duel.Hit(2); };
    auto critical = [](Duel& duel) { duel.Hit(2, true); };
    // A chance of -1 stands for never, because a draw of exactly 0 would still pass with a chance
    // of 0. The HP cases sit on both sides of the threshold: 699 damage leaves 301, 700 leaves
    // 300, and 1000 leaves a dead unit that can't begin.
    for (const Case& it : {
             Case{DODGE, 100, 0, [](Duel& duel) { duel.unit.OnDodge(); }, true},
             Case{DODGE, -1, 0, [](Duel& duel) { duel.unit.OnDodge(); }, false},
             Case{DAMAGED, 100, 0, lightHit, true},
             Case{DAMAGED, 100, 0, [](Duel& duel) { duel.Hit(2, false, false); }, false},   // poison, say
             Case{DAMAGED, 100, 0, [](Duel& duel) { duel.unit.IdleOnly = true; duel.unit.OnDamage(true, 1, false); }, false},
             Case{CRITICAL_DAMAGED, 100, 0, critical, true},
             Case{CRITICAL_DAMAGED, 100, 0, lightHit, false},
             Case{CRITICAL_DAMAGED_WITH_SUMMON, 100, 0, critical, false},   // it has none
             Case{HP, 100, 30, [](Duel& duel) { duel.Hit(699); }, false},
             Case{HP, 100, 30, [](Duel& duel) { duel.Hit(700); }, true},
             Case{HP, 100, 30, [](Duel& duel) { duel.Hit(1000); }, false},
             Case{LIMIT_TIME, 100, 30, [](Duel& duel) { duel.battle.Battle().TimeLimit = 31; }, false},
             Case{LIMIT_TIME, 100, 30, [](Duel& duel) { duel.battle.Battle().TimeLimit = 30; }, true},
             Case{STEALTH_FREE, 100, 0, [](Duel& duel) { duel.unit.IsStealth = true; }, true},
         }) {
        Duel duel;
        duel.test.Add(eActionType::TRIGER, {it.type}, {it.chance, 0, it.value}, {0.5f});
        duel.test.Prepare();
        it.happens(duel);
        // These two are looked at when the idle unit is updated, so they need a step. The others
        // answer within the call.
        if (it.type >= LIMIT_TIME)
            duel.battle.Step(1);
        EXPECT_EQ(it.starts, duel.IsAtIt()) << it.type << " " << it.chance << " " << it.value;
    }
}

TEST_F(Triggers, OfLowHPWorkOnceAndWaitForUnionBursts)
{
    Duel duel;
    duel.test.Add(eActionType::TRIGER, {HP}, {100, 0, 50}, {0.1f});
    duel.test.Prepare();
    // Written directly instead of through SetState: the unit only has to look as if its burst were
    // running.
    duel.unit.CurrentState = ActionState::SKILL_1;
    // Leaves 400 HP, below the threshold of 500, but the skill has to wait for the burst.
    duel.Hit(600);
    duel.battle.Step(3);
    EXPECT_FALSE(duel.IsAtIt());
    duel.unit.SetState(ActionState::IDLE, duel.test.id);
    duel.battle.Step(1);
    EXPECT_TRUE(duel.IsAtIt());
    EXPECT_EQ(1, duel.unit.SkillUseCount[duel.test.id]);
    duel.battle.Step(300);
    EXPECT_EQ(ActionState::IDLE, duel.unit.CurrentState);
    // Still below the threshold, but isUsed stays set because this unit has no undead time.
    duel.Hit(1);
    EXPECT_FALSE(duel.IsAtIt());
}

TEST_F(Triggers, KeepAUnitAtZeroHPUntilItRevivesOrIsHitTooOften)
{
    // How often the unit is hit while it waits at 0 HP. One hit is survived, the second kills.
    for (int hits : {0, 1, 2}) {
        Duel duel;
        duel.test.Add(eActionType::TRIGER, {HP}, {100, 0, 0}, {0.1f});
        duel.test.Add(eActionType::REVIVAL, {PHOENIX}, {2, 0.3f, 0, 2}, {0.2f});
        duel.test.Prepare();
        duel.Hit(5000);
        EXPECT_EQ(0, duel.unit.Hp);
        EXPECT_TRUE(duel.IsAtIt());
        duel.battle.Step(8);
        // While the count is below 2, this hit clears isUsed again, and only IsAtIt keeps the
        // skill from starting over.
        duel.Hit(5);   // before the skill takes effect: it doesn't begin anew
        duel.battle.Step(12);
        EXPECT_EQ(3, duel.unit.UnDeadTimeHitCount);
        duel.unit.SetAbnormalState(eAbnormalState::STUN, {.Source = &duel.enemy, .Duration = 0.5f});   // doesn't throw it
        // Two hits bring the count from 3 over 2 to 1, where OnHpChange lets the unit die.
        for (int i = 0; i < hits; i++)
            duel.Hit(5);
        duel.battle.Step(90);
        // Still waiting at 0 HP. The steps after this one bring the 300 HP, 0.3 of its 1000.
        EXPECT_EQ(0, duel.unit.Hp);
        duel.battle.Step(60);
        EXPECT_EQ(hits == 2, duel.unit.IsDead);
        EXPECT_EQ(hits == 2 ? 0 : 300, duel.unit.Hp);
        if (hits == 2)
            continue;
        duel.battle.Step(300);
        EXPECT_EQ(ActionState::IDLE, duel.unit.CurrentState);

        // Once more, and never again
        duel.Hit(5000);
        duel.battle.Step(20);
        // One less than the first time, so a single hit would now be enough.
        EXPECT_EQ(2, duel.unit.UnDeadTimeHitCount);
        duel.battle.Step(300);
        EXPECT_EQ(300, duel.unit.Hp);
        EXPECT_FALSE(duel.unit.HasUnDeadTime);
        // The undead time is over, so the same damage now kills at once.
        duel.Hit(5000);
        EXPECT_TRUE(duel.unit.IsDead);
    }
}

TEST_F(Triggers, BringTheFallenBackAsOftenAsTheyMay)
{
    struct Case {
        float chance;
        int usedBefore, revivals;
    };
    // The limit is 2 uses, counting those from before: with 1 used, one revival is left, with 2
    // none. The last case fails its draw.
    for (auto [chance, usedBefore, revivals] : {Case{100, 0, 2}, Case{100, 1, 1}, Case{100, 2, 0}, Case{-1, 0, 0}}) {
        Duel duel;
        duel.unit.SkillUseCount.Set(duel.test.id, usedBefore);
        duel.test.Add(eActionType::TRIGER, {DEAD, 0, 2}, {chance}, {0.5f});
        duel.test.Add(eActionType::REVIVAL, {NORMAL, 1}, {0, 0.5f}, {0.1f});
        duel.test.Prepare();
        int revived = 0;
        // The bound of 5 lets a trigger that never runs out fail the test instead of looping
        // forever.
        while (!duel.unit.IsDead && revived < 5) {
            duel.Hit(5000);
            duel.battle.Step(500);
            revived += !duel.unit.IsDead;
            EXPECT_EQ(duel.unit.IsDead ? 0 : 500, duel.unit.Hp);
        }
        EXPECT_EQ(revivals, revived);
        EXPECT_TRUE(duel.battle.Play());   // nobody is left: the wave ends
        EXPECT_EQ(eBattleResult::LOSE, duel.battle.result);
    }
}

TEST_F(Triggers, LetTheUnitWaitInAPoseForAHit)
{
    enum { LOOP_DAMAGED = 2 };
    for (bool isHit : {true, false}) {
        Duel duel;
        duel.test.skill->SkillNum = 2;   // has the motions for it
        duel.test.Add(eActionType::LOOP_TRIGGER, {LOOP_DAMAGED, 2}, {0, 0, 0, 3}, {0.1f});
        // Serves as a probe: its counter shows whether the action after the pose was carried out.
        duel.test.Add(eActionType::SKILL_EXEC_COUNT, {1}, {9}, {0.1f});
        duel.test.Prepare();
        duel.unit.SetState(ActionState::SKILL, duel.test.id, duel.test.id);
        // This hit must not count. Otherwise the case without a later one would raise the counter
        // too.
        duel.Hit(1);   // before it waits
        duel.battle.Step(130);
        EXPECT_TRUE(duel.IsAtIt());
        if (isHit)
            duel.Hit(1);
        duel.battle.Step(400);
        // Without an entry Get gives 0, so the unit that wasn't hit must have left the counter
        // alone.
        EXPECT_EQ(isHit, duel.unit.SkillExecCountDictionary.Get(1, 0) == 1);
        EXPECT_EQ(ActionState::IDLE, duel.unit.CurrentState);
    }
}
