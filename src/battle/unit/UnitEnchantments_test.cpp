/*
 * Checks strike-backs, which wait on one unit and answer the hits it takes, and life steal that is
 * lent for a number of uses. The fixture gives the bearer and the attacker the same plain values,
 * so that what a hit did can be read from Hp alone. Hit sends one blow from the attacker to the
 * bearer, battle.Step lets time pass, and Waiting tells how many strike-backs are left.
 */
#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/TestSkill.h"

#include <gtest/gtest.h>

using DamageType = DamageData::eDamageType;
using Kind = StrikeBackData::eStrikeBackType;

struct Enchantments : testing::Test, PlayingGame {
    Enchantments()
    {
        for (UnitCtrl* unit : {&bearer, &attacker}) {
            unit->MaxHp = 10'000;
            unit->Hp = 5000;
            unit->Def = unit->MagicDef = 100;
            unit->LifeSteal = 0;
        }
    }

    int64_t Hit(DamageType type, int damage = 1234)
    {
        return bearer.SetDamage({&bearer, &attacker, damage, type, -1}, {});
    }
    int Waiting() const { return bearer.StrikeBackCount(eStrikeBackEffectType::TOY); }

    TestBattle battle{"unit 100201\nwave 2001003\n"};
    UnitCtrl &bearer = battle.Unit(), &attacker = battle.Enemy();
};

TEST_F(Enchantments, StrikeBackInPlaceOfTheHitThatTheyAnswer)
{
    struct Case {
        Kind kind;
        DamageType hit;
        bool answers;
        int healed;
    };
    // An answered hit lands as 0 and costs the attacker 70, so its 5000 becomes 4930. A drain also
    // heals the bearer by 617, half of the 1234 that Hit deals by default.
    for (auto [kind, hit, answers, healed] : {
             Case{Kind::PHYSICAL_GUARD, DamageType::ATK, true, 0}, Case{Kind::PHYSICAL_GUARD, DamageType::MGC, false, 0},
             Case{Kind::MAGIC_DRAIN, DamageType::MGC, true, 617}, Case{Kind::MAGIC_DRAIN, DamageType::NONE, false, 0},
             Case{Kind::BOTH_GUARD, DamageType::NONE, true, 0}, Case{Kind::BOTH_DRAIN, DamageType::ATK, true, 617}}) {
        bearer.Hp = attacker.Hp = 5000;
        bearer.AddStrikeBacks({.StrikeBackType = kind, .EffectType = eStrikeBackEffectType::TOY, .Damage = 70}, 1);
        int64_t landed = Hit(hit);
        EXPECT_EQ(answers, landed == 0);
        EXPECT_EQ(5000 - landed + healed, bearer.Hp);
        EXPECT_EQ(answers ? 4930 : 5000, attacker.Hp);
        EXPECT_EQ(answers ? 0 : 1, Waiting());
        // A kind that doesn't match the hit is still waiting here and would spoil the counts of
        // the next case.
        bearer.CureAllAbnormalState();
        EXPECT_EQ(0, Waiting());
    }
}

TEST_F(Enchantments, WaitForTheEndOfABurstAndKeepTheirPlaceForAWhile)
{
    StrikeBackData data{.StrikeBackType = Kind::BOTH_GUARD, .EffectType = eStrikeBackEffectType::TOY, .EndTime = 0.5f};
    for (int damage : {10, 20, 30}) {
        data.Damage = damage;
        bearer.AddStrikeBacks(data, 1);
    }
    // While the attacker is in a skill, its hits are taken but the answers are held back.
    attacker.CurrentState = ActionState::SKILL_1;
    Hit(DamageType::ATK);
    Hit(DamageType::ATK);
    battle.Step();
    EXPECT_EQ(5000, attacker.Hp);
    // Now both answers land in one step: 5000 - 30 - 20 = 4950. The used ones still count as
    // waiting.
    attacker.CurrentState = ActionState::IDLE;
    battle.Step();
    EXPECT_EQ(4950, attacker.Hp);   // the newest two
    EXPECT_EQ(3, Waiting());
    // 32 steps outlast the EndTime of 0.5, so the two used ones go and the unused one of 10 stays.
    for (int i = 0; i < 32; i++)
        battle.Step();
    EXPECT_EQ(1, Waiting());

    attacker.Hp = 1;   // the wave's last one, whose fall ends all that waits
    Hit(DamageType::ATK);
    EXPECT_TRUE(attacker.IsDead);
    for (int i = 0; i < 300; i++)
        battle.Step();
    EXPECT_EQ(0, Waiting());
}

TEST_F(Enchantments, AreNoMoreThanTheCircleAroundAUnitHolds)
{
    auto action = SkillDefine::CreateAction(eActionType::ENCHANT_STRIKE_BACK);
    UnitActionController& controller = *attacker.unitActionController;
    Shared<Skill> skill = controller.skillDictionary[ATTACK_ID];
    action->ActionDetail1 = static_cast<int>(Kind::BOTH_GUARD);
    action->ActionDetail2 = static_cast<int>(eStrikeBackEffectType::TOY);
    action->Value[eValueNumber::VALUE_3] = 3;
    action->ExecActionOnStart(*skill, attacker, controller);
    // A run brings VALUE_3 = 3 more: first 3, then 6 cut down to 4, then no change.
    for (int expected : {3, 4, 4}) {
        ExecOnce(*action, skill, attacker, bearer);
        EXPECT_EQ(expected, Waiting());
    }
}

TEST_F(Enchantments, GiveLifeStealToSomeSkillsAndLoseAUseWhenAllIsCured)
{
    bearer.AddLifeSteal({30, 2});
    bearer.AddLifeSteal({5, 3});
    bearer.AddLifeSteal({100, 0});
    // 30 + 5, as the entry of 100 has no uses. One use of the 30 and two of the 5 remain.
    EXPECT_EQ(35, bearer.TakeLifeSteal());
    // Takes one use from each entry: the 30 is gone, and the 5 is good for one more.
    bearer.CureAllAbnormalState();
    EXPECT_EQ(5, bearer.TakeLifeSteal());
    EXPECT_EQ(0, bearer.TakeLifeSteal());
}
