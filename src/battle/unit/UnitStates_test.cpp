/*
 * Plays short battles to check abnormal states, barriers and buffs on one unit. The fixture holds
 * a battle against a wave, and its Set gives the unit a state with the enemy as the source. A test
 * then reads the result at once, or steps the battle and watches HP or Atk. The last test plays a
 * battle of its own, because it needs a screen that counts icons.
 */
#include "TestPlayingGame.h"
#include "battle/TestBattle.h"

#include <gtest/gtest.h>

using enum eAbnormalState;
using DamageType = DamageData::eDamageType;

// Nobody acts by himself, and nothing else takes HP.
struct States : testing::Test, PlayingGame {
    States()
    {
        battle.Unit().IdleOnly = battle.Enemy().IdleOnly = true;
        unit.MaxHp = unit.Hp = 10'000;
        unit.Def = unit.MagicDef = 0;
    }

    void Set(eAbnormalState state, float seconds, float value = 0)
    {
        unit.SetAbnormalState(state, {.Source = &battle.Enemy(), .Duration = seconds, .MainValue = value});
    }

    TestBattle battle{"unit 100201\nwave 2001003\n"};
    // Has to stand after battle, from which it is taken: members are built in the order of their
    // declaration.
    UnitCtrl& unit = battle.Unit();
};

TEST_F(States, HurtOrHealBySecondsUntilTheyEnd)
{
    unit.IdleOnly = false;
    struct Case {
        eAbnormalState state;
        float seconds;
        std::vector<int> ticks;
        int end;
        int64_t change;   // at each tick
    };
    // At 60 steps a second, poison for 1 second ends at step 60, one step before its first tick
    // would come, and so does no harm. In 3.5 seconds, or 210 steps, ticks come at 61, 121 and
    // 181; the next would be at 241.
    for (const Case& it : {Case{POISON, 1, {}, 60, -100}, Case{POISON, 3.5f, {61, 121, 181}, 210, -100},
                           Case{REGENERATION, 3.5f, {61, 121, 181}, 210, 100}}) {
        unit.Hp = 5000;
        Set(it.state, it.seconds, 100);
        std::vector<int> ticks;
        int step = 0;
        for (int64_t before = unit.Hp; unit.IsAbnormalState(it.state); before = unit.Hp) {
            battle.Step();
            step++;
            if (unit.Hp != before) {
                ticks.push_back(step);
                EXPECT_EQ(it.change, unit.Hp - before);
            }
        }
        EXPECT_EQ(it.ticks, ticks) << NameOf(it.state) << " for " << it.seconds;
        EXPECT_EQ(it.end, step) << NameOf(it.state) << " for " << it.seconds;
    }
}

TEST_F(States, ShareOnePlaceByCategory)
{
    auto timeOf = [this](eAbnormalStateCategory category) { return unit.DataOf(category).Time; };
    Set(SLOW, 9, 0.5f);
    Set(HASTE, 5, 2);
    EXPECT_FALSE(unit.IsAbnormalState(SLOW));
    EXPECT_TRUE(unit.IsAbnormalState(HASTE));
    // Still the full 5, as the second setting only replaces the values and no step has counted
    // them down since.
    EXPECT_EQ(5, timeOf(eAbnormalStateCategory::SPEED));

    Set(STUN, 8);
    Set(STUN, 5);   // the last one counts, shorter or not
    EXPECT_EQ(5, timeOf(eAbnormalStateCategory::STUN));
    EXPECT_TRUE(unit.IsUnableActionState());
    EXPECT_EQ(ActionState::DAMAGE, unit.CurrentState);

    unit.CureAllAbnormalState();
    EXPECT_FALSE(unit.IsUnableActionState());
    Set(NO_DAMAGE_MOTION, 8);
    Set(POISON, 5, 1);
    Set(HASTE, 5, 2);
    EXPECT_FALSE(unit.IsAbnormalState(POISON));
    EXPECT_TRUE(unit.IsAbnormalState(HASTE));   // does him good
}

TEST_F(States, AreBarriersThatTakeDamageOneAfterTheOther)
{
    unit.IdleOnly = false;
    struct Case {
        std::vector<std::pair<eAbnormalState, float>> barriers;
        DamageType type;
        eActionType action;
        std::vector<int> hits;
        int64_t hp, left;
    };
    // Two guards take 500 and 300 of 1000, so 5000 becomes 4800. DESTROY goes past the guard and
    // takes all 4000. Drains heal what they take, and do so first: 700 of 1000 lift 9500 to the
    // limit of 10000, then the other 300 make 9700.
    for (const Case& it : {
             Case{{{GUARD_BOTH, 500}, {GUARD_ATK, 300}}, DamageType::ATK, eActionType::ATTACK, {1000}, 5000, 4800},
             Case{{{GUARD_BOTH, 500}, {GUARD_ATK, 300}}, DamageType::NONE, eActionType::NONE, {400}, 5000, 5000},
             Case{{{GUARD_BOTH, 9000}}, DamageType::NONE, eActionType::DESTROY, {4000}, 5000, 1000},
             Case{{{DRAIN_ATK, 100}, {DRAIN_BOTH, 600}}, DamageType::ATK, eActionType::ATTACK, {1000}, 9500, 9700},
             Case{{{GUARD_ATK, 300}}, DamageType::ATK, eActionType::ATTACK, {300, 40}, 1000, 960},   // nothing left, but there
         }) {
        // A DRAIN_ATK left from the case before would keep the next GUARD_ATK from being set.
        unit.CureAllAbnormalState();
        unit.Hp = it.hp;
        for (auto [state, amount] : it.barriers)
            Set(state, 8, amount);
        for (int damage : it.hits)
            unit.SetDamage({.Target = &unit, .Source = nullptr, .Damage = damage, .DamageType = it.type, .CriticalRate = -1, .ActionType = it.action},
                           {});
        EXPECT_EQ(it.left, unit.Hp) << NameOf(it.barriers[0].first);
    }
}

TEST_F(States, RaiseAndLowerValuesForAWhile)
{
    unit.IdleOnly = false;
    unit.Atk = 1000;
    auto buff = [this](int value, float seconds, bool isDespelable) {
        unit.SetBuffParam({.Kind = BuffParamKind::ATK, .Value = value, .Time = seconds, .Despelable = isDespelable});
    };
    buff(100, 12, true);
    buff(50, 12, false);
    buff(-30, 1, true);
    // 1000 + 100 + 50 - 30; after a second the -30 has run out and 1150 is left.
    EXPECT_EQ(1120, unit.Atk);
    for (int i = 0; i < 60; i++)
        battle.Step();
    EXPECT_EQ(1150, unit.Atk);
    unit.DespeleBuffDebuff(true);
    battle.Step();
    EXPECT_EQ(1050, unit.Atk);   // a buff that isn't to be cleared only ends with the debuffs
    unit.DespeleBuffDebuff(false);
    battle.Step();
    EXPECT_EQ(1000, unit.Atk);
}

// Whoever shows them counts: one that went without having come would hide the next.
TEST_F(States, TellTheirIconAsOftenAsTheyComeAndGo)
{
    struct Icons : BattleScreen {
        int count = 0;
        void ChangeStateIcon(UnitCtrl&, eStateIconType, bool isOn) override { count += isOn ? 1 : -1; }
    } icons;
    // The screen is part of the opening, so it must be there before the battle is made; icons is
    // declared first and outlives the battle.
    BattleOpening opening = ReadBattle("unit 100201\nwave 2001003\n");
    opening.screen = &icons;
    TestBattle seen(std::move(opening));
    enum Cure { OF_SLOWNESS = 1, OF_HASTE, OF_POISON = 7 };
    struct Case {
        std::vector<eAbnormalState> states;
        std::vector<Cure> cures;
        int left;
    };
    // Poison set twice counts +1, then -1 and +1 in the switch, which makes 1. A cure that finds
    // nothing changes no count, so OF_SLOWNESS leaves the icon of HASTE to OF_HASTE.
    for (const Case& it : {Case{{}, {OF_POISON, OF_POISON}, 0}, Case{{POISON, POISON}, {}, 1}, Case{{POISON}, {OF_POISON}, 0},
                           Case{{SLOW, HASTE}, {}, 1}, Case{{HASTE}, {OF_SLOWNESS, OF_HASTE}, 0}}) {
        for (eAbnormalState state : it.states)
            seen.Unit().SetAbnormalState(state, {.Source = &seen.Enemy(), .Duration = 9, .MainValue = 1});
        for (Cure cure : it.cures)
            seen.Unit().CureAbnormalState(cure);
        EXPECT_EQ(it.left, icons.count) << it.states.size() << " states, " << it.cures.size() << " cures";
        seen.Unit().CureAllAbnormalState();
        EXPECT_EQ(0, icons.count);
    }
}
