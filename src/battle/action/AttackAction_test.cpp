/*
 * Runs attacks in a small real battle and checks the HP they take from the target. The fixture
 * fixes the values of both units so that each expected number can be worked out by hand, and the
 * tests then change single values. One test also compares the state of the random generator,
 * because a miss must use up its draw like a hit.
 */
#include "battle/action/AttackAction.h"

#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/AccumulativeDamageAction.h"
#include "battle/action/RatioDamageAction.h"
#include "battle/action/TestSkill.h"

#include <gtest/gtest.h>

using enum eValueNumber;

// Somebody without a critical hit strikes somebody without defence.
struct Attacks : testing::Test, PlayingGame {
    Attacks()
    {
        attacker.Atk = 1000;
        attacker.Accuracy = attacker.PhysicalCritical = attacker.MagicCritical = attacker.LifeSteal = 0;
        target.Def = target.MagicDef = target.Dodge = 0;
        // Enough HP to outlive the hits of a test, and a round number for damage that is a share
        // of it.
        target.MaxHp = target.Hp = 1'000'000;
        Prepare(attack, {1});
    }

    // Weights are added to those already there, so this is called once for each action.
    static void Prepare(ActionParameter& action, const List<float>& weights)
    {
        constexpr int PHYSICAL = 1;
        action.ActionDetail1 = PHYSICAL;
        for (float weight : weights) {
            action.ActionExecTimeList.Add({.Weight = weight});
            action.ActionWeightSum += weight;
        }
    }

    int Exec(ActionParameter& action, int num = 0)
    {
        // Measured anew at each call, since the target isn't healed between them.
        int64_t before = target.Hp;
        ExecOnce(action, skill, attacker, target, num);
        return static_cast<int>(before - target.Hp);
    }

    TestBattle battle{"unit 100201\nwave 2001003\n"};
    UnitCtrl &attacker = battle.Unit(), &target = battle.Enemy();
    Shared<Skill> skill = MakeShared<Skill>();
    AttackAction attack;
};

TEST_F(Attacks, AreAsStrongAsTheAttackerAndSpreadOverTheirHits)
{
    AttackAction split;
    Prepare(split, {1, 3});
    split.Value[VALUE_1] = 100;
    split.Value[VALUE_3] = 2.5f;
    split.Value[VALUE_5] = 2;   // this hit is always critical
    // 100 + 2.5 * 1000 = 2600, of which the first hit has a weight of 1 in 4.
    EXPECT_EQ(650, Exec(split, 0));
    EXPECT_EQ(2 * 1950, Exec(split, 1));

    attack.Value[VALUE_3] = 1.3f;
    attacker.Atk = 1500;
    EXPECT_EQ(1950, Exec(attack));   // in single precision a hair less
    attack.MultipleValue[VALUE_3] = 2;
    attack.AdditionalValue[VALUE_1] = 50;
    // The factor doubles VALUE_3 to 2.6, and the addition goes on top: 1500 * 2.6 + 50.
    EXPECT_EQ(3950, Exec(attack));
    // Drops the factor and the addition, while the basic values stay.
    attack.BeginUse();
    EXPECT_EQ(1950, Exec(attack));
}

TEST_F(Attacks, MissWhoIsQuickerButDrawAllTheSame)
{
    attack.Value[VALUE_3] = 1;
    // So high that the physical attack can't get through, whatever is drawn.
    target.Dodge = 1'000'000'000;
    enum { PHYSICAL = 1, MAGIC, INEVITABLE_PHYSICAL };
    for (int type : {PHYSICAL, MAGIC, INEVITABLE_PHYSICAL}) {
        attack.ActionDetail1 = type;
        // A landed hit is never unset by a later miss, so each type needs a fresh start.
        attack.HitOnceDic.Clear();
        BattleRandom& random = battle.Battle().random;
        // A copy of the generator, which then makes the expected draws by itself.
        BattleRandom expected = random;
        bool hasHit = Exec(attack) > 0;
        EXPECT_EQ(type != PHYSICAL, hasHit);
        EXPECT_EQ(hasHit, attack.HitOnceDic[target.UnitInstanceId]);
        for (int draws = hasHit ? 2 : 1; draws > 0; draws--)   // a hit may be critical
            expected.Float(0, 1);
        // The next number is the same only if both have drawn equally often.
        EXPECT_EQ(expected.Held(0, 1 << 30), random.Held(0, 1 << 30));
    }
}

TEST_F(Attacks, HurtMarkedTargetsMoreEachTime)
{
    attack.Value[VALUE_3] = 1;
    struct Case {
        eAccumulativeDamageType type;
        float amount, limit;
        std::vector<int> expected;
    };
    // The first attack gets no bonus yet. After that 10 percent is added up to three times, or 50
    // points up to twice.
    for (const Case& it : {Case{eAccumulativeDamageType::PERCENTAGE, 10, 3, {1000, 1100, 1200, 1300, 1300}},
                           Case{eAccumulativeDamageType::FIXED, 50, 2, {1000, 1050, 1100, 1100, 1100}}}) {
        // The counts of the first case would otherwise go on in the second.
        target.AccumulativeDamageDataDictionary.Clear();
        AccumulativeDamageAction mark;
        mark.Value[VALUE_1] = static_cast<float>(it.type);
        mark.Value[VALUE_2] = it.amount;
        mark.Value[VALUE_4] = it.limit;
        std::vector<int> damages;
        for (int i = 0; i < 5; i++) {
            Exec(mark);   // a second mark changes nothing
            damages.push_back(Exec(attack));
        }
        EXPECT_EQ(it.expected, damages);
    }
}

TEST_F(Attacks, MayHaveALimitOrGoByTheTargetsHP)
{
    UpperLimitAttackAction limited;
    limited.ActionDetail2 = 10'000;
    limited.ActionDetail3 = 20'000;
    ActionValues values;
    values[VALUE_5] = 2;
    values[VALUE_6] = 4;
    values[VALUE_7] = 30'000;
    struct Case {
        int damage;
        float criticalFactor, share;
        int expected;
    };
    // 16000 is 6000 above the first threshold, half of which counts: 13000. A critical 32000 is
    // halved to the same 16000 and doubled afterwards. The 400000 reaches the limit of 30000
    // before doubling. At half a share, 8000 stands for 16000, so half of 13000 remains.
    for (auto [damage, criticalFactor, share, expected] :
         {Case{8000, 1, 1, 8000}, Case{16'000, 1, 1, 13'000}, Case{30'000, 1, 1, 17'500}, Case{32'000, 2, 1, 26'000},
          Case{400'000, 2, 1, 60'000}, Case{8000, 1, 0.5f, 6500}})
        EXPECT_EQ(expected, limited.Limit(damage, criticalFactor, share, values)) << damage;

    RatioDamageAction ratio;
    Prepare(ratio, {1, 1});
    ratio.ActionDetail2 = static_cast<int>(DamageData::eDamageType::ATK);
    ratio.Value[VALUE_1] = 5;
    target.Def = 10'000;   // doesn't help
    // 5 percent of 1000000 HP is 50000, and the first of two equal hits deals half of it.
    EXPECT_EQ(25'000, Exec(ratio));
}
