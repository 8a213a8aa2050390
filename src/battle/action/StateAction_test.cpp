/*
 * Tests supporting actions by executing them directly on a unit and looking at its values
 * afterwards. SupportActions builds an action from a kind, a detail and up to seven values,
 * executes it once from source on target, and can wind the battle's random numbers on to a wanted
 * draw. Poses adds a second battle in which a unit uses a real skill whose actions have been
 * exchanged, so that motion, time and blows play together. Time passes only through Step or Play.
 */
#include "battle/action/StateAction.h"

#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/TestSkill.h"

#include <gtest/gtest.h>

using enum eValueNumber;

// Somebody uses an action as the master data would describe it. Nobody acts by himself.
struct SupportActions : testing::Test, PlayingGame {
    SupportActions()
    {
        source.IdleOnly = true;
        skill->SkillId = 1002001;
        // Equal levels, so that a case has no gap between them unless it sets one.
        skill->Level = source.Level = target.Level = 80;
        target.MaxHp = 1'000'000;
        target.Hp = 1000;
    }

    Shared<ActionParameter> Make(eActionType type, int detail, List<double> values, int level = 0)
    {
        auto action = SkillDefine::CreateAction(type);
        action->ActionDetail1 = detail;
        // One execution with default timing; cases that need more add them.
        action->ActionExecTimeList = {{}};
        while (values.Count() < 7)
            values.Add(0);
        for (int i = 0; i < 7; i++)
            action->Value[static_cast<eValueNumber>(i)] = static_cast<float>(values[i]);
        // The row keeps the values in double precision, where Value rounds a number such as 12.3
        // to a float.
        action->MasterData.action_value = values;
        if (level != 0)
            action->SetLevel(static_cast<float>(level));
        // StateAction hands the state a plain pointer to the action, which would dangle if the
        // action went first.
        made.Add(action);
        return action;
    }

    void Exec(ActionParameter& action) { ExecOnce(action, skill, source, target); }

    void DrawNext(float number)
    {
        // Held looks at the coming number without taking it, and Int takes it. The wanted number
        // has to be a whole count of thousandths, such as 0.84, or the loop would not end.
        BattleRandom& random = battle.Battle().random;
        while (static_cast<float>(random.Held(0, 1000)) / 1000 != number)
            random.Int(0, 1000);
    }

    TestBattle battle{"unit 100201\nwave 2001003\n"};
    UnitCtrl &source = battle.Unit(), &target = battle.Enemy();
    Shared<Skill> skill = MakeShared<Skill>();
    List<Shared<ActionParameter>> made;   // as long as states that they have brought
};

TEST_F(SupportActions, HealAndProtectByAsMuchAsTheirRowSays)
{
    struct Case {
        eActionType type;
        int detail;
        List<double> values;
        int level, atk, rate, times;
        int64_t maxHp;
        int64_t expected;   // HP gained, or how strong the state is
        eAbnormalStateCategory state;
    };
    using Category = eAbnormalStateCategory;
    using enum eActionType;
    // Some rows worked out: 100.9 and 1.5 * 333 = 499.5 are cut down one by one, to 100 + 499 =
    // 599. 12.5 percent of 23456 is 2932, with a rate of 10 it is 3225.2, and a third of that is
    // 1075. A barrier with 2.3 per level has 207 at level 90. A strength of -40 counts as 0, which
    // leaves 10.
    for (const Case& it : {
             Case{HEAL, 1, {1, 0, 0, 1.3}, 0, 1500, 0, 1, 50'000, 1949, {}},   // truncated, other than attacks
             Case{HEAL, 1, {1, 100.9, 0, 1.5}, 0, 333, -20, 1, 50'000, 599, {}},
             Case{HEAL, 1, {2, 12.5}, 0, 0, 10, 3, 23'456, 1075, {}},   // the HP of the one, the rate of the other
             Case{HEAL, 1, {3, 12.5}, 0, 1500, 0, 1, 50'000, 0, {}},
             Case{BARRIER, 5, {0, 2.3, 8}, 90, 0, 0, 1, 50'000, 207, Category::DAMAGE_RESISTANCE_BOTH},
             Case{BARRIER, 1, {1500.7, 0, 8}, 0, 0, 0, 1, 50'000, 1500, Category::DAMAGE_RESISTANCE_ATK},
             Case{SLIP_DAMAGE, 1, {123.9, 0, 8}, 0, 0, 0, 1, 50'000, 123, Category::POISON},
             Case{REGENERATION, 1, {10, 0, 1.3, 0, 8}, 0, 1500, 0, 1, 50'000, 1959, Category::REGENERATION},
             Case{REGENERATION, 1, {10, 0, 0.5, 0, 8}, 0, -40, 0, 1, 50'000, 10, Category::REGENERATION},
         }) {
        source.Atk = it.atk;
        source.HpRecoveryRate = it.rate;
        target.MaxHp = it.maxHp;
        target.Hp = 1000;
        auto action = Make(it.type, it.detail, it.values, it.level);
        // Regeneration gives its state only with a 1 here.
        action->ActionDetail2 = 1;
        // Make has put in the first. Just one of them is executed, so a heal over three shows a
        // third of its amount.
        for (int i = 1; i < it.times; i++)
            action->ActionExecTimeList.Add({});
        Exec(*action);
        // The heals name no state, so the empty category tells that HP are to be compared.
        int64_t amount = it.state == eAbnormalStateCategory{}
                             ? target.Hp - 1000
                             : static_cast<int64_t>(target.GetAbnormalStateMainValue(it.state));
        EXPECT_EQ(it.expected, amount) << NameOf(it.type) << " " << it.values[0];
    }
}

TEST_F(SupportActions, LandByTheirChanceAndTheTargetsLevel)
{
    using enum eAbnormalState;
    struct Case {
        eActionType type;
        int detail;
        float chance, draw;
        int targetLevel;
        bool onOwnSide;
        eAbnormalState expected;   // NONE: it misses
    };
    // The source has level 80, so a target of level 96 lowers the chance by 16 hundredths. A gap
    // of 100 leaves none, and even a draw of 0 misses; a target of lower level takes even 0.999.
    // On the own side levels don't matter: haste lands in spite of a gap of 150.
    for (auto [type, detail, chance, draw, targetLevel, onOwnSide, expected] : {
             Case{eActionType::SLIP_DAMAGE, 2, 8, 0.84f, 96, false, BURN},   // 1 - 16 / 100 is a hair above 0.84
             Case{eActionType::SLIP_DAMAGE, 2, 8, 0.85f, 96, false, NONE},
             Case{eActionType::SLIP_DAMAGE, 5, 8, 0, 80, false, NONE},       // there is no such kind
             Case{eActionType::CHANGE_SPEED, 7, 8, 0.999f, 60, false, STUN},
             Case{eActionType::CHANGE_SPEED, 9, 8, 0, 180, false, NONE},
             Case{eActionType::CHANGE_SPEED, 2, 8, 0.999f, 230, true, HASTE},
             Case{eActionType::BLIND, 30, 0.9f, 0.5f, 80, false, NONE},      // in percent
             Case{eActionType::BLIND, 30, 50, 0.5f, 80, false, DARK},        // may be just as high
             Case{eActionType::SILENCE, 0, 0.9f, 0.75f, 100, false, NONE},
             Case{eActionType::SILENCE, 0, 0.9f, 0.7f, 100, false, SILENCE},
             Case{eActionType::CHARM, 1, 1, 0.999f, 80, false, CONFUSION},
             Case{eActionType::CHARM, 0, 1, 0.999f, 80, false, CONVERT},
         }) {
        // The cases share one target, and a state left from the last one would be taken for a
        // result.
        target.CureAllAbnormalState();
        target.Level = targetLevel;
        auto action = Make(type, detail, {5, 0, chance});
        action->TargetAssignment = onOwnSide ? eTargetAssignment::OWNER_SITE : eTargetAssignment::OTHER_SIDE;
        DrawNext(draw);
        // A copy that draws once shows where the battle's own numbers must stand after the action.
        // Comparing the next number of both finds a draw too many or too few, also for misses and
        // unknown kinds.
        BattleRandom afterwards = battle.Battle().random;
        afterwards.Float(0, 1);
        Exec(*action);
        EXPECT_EQ(afterwards.Held(0, 1 << 30), battle.Battle().random.Held(0, 1 << 30)) << "draws once, whatever happens";
        // Goes through the whole table from 1, past NONE, so a wrong state that comes along is
        // found too. Where NONE is expected, none may be set.
        for (int state = 1; state < static_cast<int>(NUM); state++)
            EXPECT_EQ(eAbnormalState{state} == expected, target.IsAbnormalState(eAbnormalState{state}))
                << NameOf(type) << " " << draw << ": " << NameOf(eAbnormalState{state});
    }
}

TEST_F(SupportActions, ChangeValuesByAnAmountOrAShareOfTheStart)
{
    target.Start.Atk = 800;
    target.Start.Def = 333;
    struct Case {
        int detail;
        double type, value;
        int atk, def;
    };
    // Type 1 is an amount and type 2 percent of the start value; 3 changes nothing. Broken results
    // move away from 0: 12 percent of 333 is 39.96 and takes 40, 12.3 gives 13, and -3.5 takes 4.
    for (auto [detail, type, value, atk, def] :
         {Case{10, 2, 15, 121, 0},   // 120.00001 in single precision
          Case{21, 2, 12, 0, -40}, Case{10, 1, 12.3, 13, 0}, Case{10, 1, 12.000001, 12, 0}, Case{11, 1, -3.5, -4, 0},
          Case{10, 3, 50, 0, 0}}) {
        // Set anew for each case, as the buffs of earlier ones are still running. It differs from
        // the start values, so a share taken from the current value would show.
        target.Atk = target.Def = 1000;
        Exec(*Make(eActionType::BUFF_DEBUFF, detail, {type, value, 0, 8}));
        EXPECT_EQ(1000 + atk, target.Atk) << detail << " " << value;
        EXPECT_EQ(1000 + def, target.Def) << detail << " " << value;
    }
}

TEST_F(SupportActions, ClearBuffsOrDebuffs)
{
    target.Atk = 1000;
    Exec(*Make(eActionType::BUFF_DEBUFF, 10, {1, 100, 0, 8}));
    Exec(*Make(eActionType::BUFF_DEBUFF, 10, {1, 50, 0, 8, 0, 0, 2}));   // not to be cleared
    Exec(*Make(eActionType::BUFF_DEBUFF, 11, {1, 30, 0, 8}));
    DrawNext(0.3f);
    Exec(*Make(eActionType::BUFF_DEBUFF_CLEAR, 1, {20}));
    battle.Step(1);
    // 1000 + 100 + 50 - 30: nothing has been cleared yet.
    EXPECT_EQ(1120, target.Atk) << "20 percent don't reach this draw";
    Exec(*Make(eActionType::BUFF_DEBUFF_CLEAR, 1, {100}));
    battle.Step(1);
    // The 100 are gone, while the 50 that can't be cleared and the -30 remain.
    EXPECT_EQ(1020, target.Atk);
    Exec(*Make(eActionType::BUFF_DEBUFF_CLEAR, 2, {100}));
    battle.Step(1);
    EXPECT_EQ(1000, target.Atk);
}

TEST_F(SupportActions, SealTheirTargetUpToALimit)
{
    constexpr auto KIND = eStateIconType::HEROIC_SPIRIT_SEAL;
    // At most 3 seals of this kind, for half a second.
    List<double> values{3, static_cast<double>(KIND), 0.5};
    auto seal = Make(eActionType::SEAL, 0, values), other = Make(eActionType::SEAL, 0, values);
    // Different ids, so that the seals come from two actions.
    seal->ActionId = 1;
    other->ActionId = 2;
    // One more than the limit, which holds the count at 3.
    for (int i = 0; i < 4; i++)
        Exec(*seal);
    battle.Step(20);
    // Comes 20 steps later and so ends later: the count is still 3 now, 1 when the seals of the
    // first action have run out, and 0 after another 20 steps.
    Exec(*other);
    EXPECT_EQ(3, target.SealDictionary[KIND].GetCurrentCount());
    battle.Step(20);
    EXPECT_EQ(1, target.SealDictionary[KIND].GetCurrentCount());
    battle.Step(20);
    EXPECT_EQ(0, target.SealDictionary[KIND].GetCurrentCount());
}

TEST_F(SupportActions, WaitForTheEndOfAUnionBurst)
{
    using enum eAbnormalState;
    auto stun = Make(eActionType::UB_CHANGE_TIME, 7, {0, 0, 4, 0, 1});
    // The stun waits for a union burst to end. 30 steps are within its wait and 70 are beyond it,
    // when the end of the burst no longer sets it off.
    for (bool comesInTime : {true, false}) {
        target.CureAllAbnormalState();
        target.CurrentSkillId = ATTACK_ID;
        Exec(*stun);
        battle.Step(comesInTime ? 30 : 70);
        EXPECT_FALSE(target.IsAbnormalState(STUN));
        // Puts the target into a union burst without playing one; the change to IDLE is then its
        // end.
        target.CurrentState = ActionState::SKILL_1;
        target.CurrentSkillId = target.UnionBurstSkillId;
        target.SetState(ActionState::IDLE);
        EXPECT_EQ(comesInTime, target.IsAbnormalState(STUN));
        // The stun takes over at once, so the unit lands in DAMAGE though IDLE was asked for.
        EXPECT_EQ(comesInTime ? ActionState::DAMAGE : ActionState::IDLE, target.CurrentState);
    }
}

TEST_F(SupportActions, HideAUnitAndLengthenItsReachForAWhile)
{
    float reach = target.SearchAreaSize;
    Exec(*Make(eActionType::STEALTH, 0, {0.5}));
    Exec(*Make(eActionType::SEARCH_AREA_CHANGE, 0, {reach + 400, 0.5}));
    Exec(*Make(eActionType::CHANGE_BODY_WIDTH, 0, {77}));
    // This one changes whoever uses it, although it was executed on the target.
    EXPECT_EQ(77, source.BodyWidth);
    EXPECT_TRUE(target.IsStealth);
    EXPECT_EQ(reach + 400, target.SearchAreaSize);
    // Just over the half second that both last.
    battle.Step(32);
    EXPECT_FALSE(target.IsStealth);
    EXPECT_EQ(reach, target.SearchAreaSize);

    // This reach lasts as long as the energy does. At 600 a second, 300 are down to 150 after 15
    // steps and used up after 30, so at 35 the old reach is back.
    auto draining = Make(eActionType::SEARCH_AREA_CHANGE, 0, {reach + 400, 0, 0, 600});
    draining->ActionDetail2 = 2;
    target.SetEnergy(300, eSetEnergyType::INITIALIZE);
    Exec(*draining);
    battle.Step(15);
    EXPECT_TRUE(target.GetIsReduceEnergy());
    EXPECT_NEAR(150, target.Energy(), 1);
    battle.Step(20);
    EXPECT_FALSE(target.GetIsReduceEnergy());
    EXPECT_EQ(reach, target.SearchAreaSize);
}

TEST_F(SupportActions, KeepTheirBuffsWhenAWaveBegins)
{
    TestBattle other("unit 101301 level=30 rarity=3 rank=7\nwave 2001003\n");
    UnitCtrl& unit = other.Unit();
    int atk = unit.Atk;
    // Without such a skill the test would prove little, as the start value and the current one
    // would be the same.
    ASSERT_GT(atk, unit.Start.Atk) << "a passive skill helps him";
    unit.SetBuffParam({.Kind = BuffParamKind::ATK, .Value = 100, .Time = 0.5f});
    unit.WaveStartProcess(false);
    // The start of a wave neither drops the running buff nor counts the passive skill twice.
    EXPECT_EQ(atk + 100, unit.Atk);
    other.Step(30);
    EXPECT_EQ(atk, unit.Atk);
}

// Borro has a pose for his first skill.
struct Poses : SupportActions {
    static constexpr int SKILL = 1017002;

    Poses()
    {
        other.Enemy().IdleOnly = true;
        leader->ActionId = 77;
        leader->ActionDetail2 = 1;   // until he is hit
        leader->ActionDetail3 = 2;   // so often
        // Names the leader by its ActionId, which ties this action to it.
        joined->ActionDetail2 = 77;
        Skill& skill = *borro.unitActionController->skillDictionary[SKILL];
        skill.ActionParameters = {leader, joined};
        // These indexes belong to the actions just replaced; left in, they could keep a new one
        // from being started.
        skill.HasParentIndexes.Clear();
        for (const Shared<ActionParameter>& action : skill.ActionParameters) {
            // Both actions turn to their own user, so the changes show on him.
            action->TargetSort = PriorityPattern::OWNER;
            action->ExecActionOnStart(skill, borro, *borro.unitActionController);
        }
        // Lets him come in first, for at most 400 steps, so that a unit that doesn't get to IDLE
        // can't hang the test.
        for (int i = 0; i < 400 && borro.CurrentState != ActionState::IDLE; i++)
            other.Step();
        // Noted before the skill starts, to have values without its buffs.
        def = borro.Def;
        magicDef = borro.MagicDef;
        borro.SetState(ActionState::SKILL, 0, SKILL);
    }

    void Hit(bool byAttack)
    {
        borro.SetDamage({&borro, nullptr, 1, DamageData::eDamageType::NONE}, {.byAttack = byAttack});
    }

    TestBattle other{"unit 101701 level=30\nwave 2001003\n"};
    UnitCtrl& borro = other.Unit();
    // The leader raises Def by 50 for 4 seconds, and the one that joins lowers MagicDef by 30
    // without a time of its own.
    Shared<ActionParameter> leader = Make(eActionType::LOOP_MOTION_BUFF_DEBUFF, 20, {1, 50, 0, 4}),
                            joined = Make(eActionType::LOOP_MOTION_BUFF_DEBUFF, 41, {1, 30});
    int def = 0, magicDef = 0;
};

TEST_F(Poses, HoldTheirBuffsUntilTimeOrBlowsEndThem)
{
    // The first round ends by time, the second by blows, with a new use of the same skill.
    for (bool isHit : {false, true}) {
        if (isHit)
            borro.SetState(ActionState::SKILL, 0, SKILL);
        other.Step(100);
        EXPECT_EQ(def + 50, borro.Def);
        EXPECT_EQ(magicDef - 30, borro.MagicDef) << "what has joined helps each time";
        EXPECT_EQ(ActionState::SKILL, borro.CurrentState);
        if (isHit) {
            // Damage that is no attack doesn't count, so after these two there has been one blow
            // of the two needed.
            Hit(false);
            Hit(true);
            other.Step(2);
            EXPECT_EQ(def + 50, borro.Def);
            Hit(true);
            other.Step(2);
        } else {
            // 350 steps in all, well past the 4 seconds.
            other.Step(250);
        }
        EXPECT_EQ(def, borro.Def);
        EXPECT_EQ(magicDef, borro.MagicDef);
        // The buffs end first; the rest of the motion needs a while before he leaves the skill.
        other.Step(60);
        EXPECT_NE(ActionState::SKILL, borro.CurrentState);
    }
}

TEST_F(Poses, DontKeepAWonWaveOpen)
{
    leader->Value[VALUE_4] = 0;   // only blows end this one
    other.Step(100);
    EXPECT_EQ(def + 50, borro.Def);
    // With its only end still to come, the pose would hold the battle for ever if it counted as
    // something under way.
    other.Enemy().SetCurrentHp(0);
    EXPECT_TRUE(other.Play());
}

TEST_F(Poses, BreakOffWhenSomethingStopsTheirUnit)
{
    for (eAbnormalState state : {eAbnormalState::STUN, eAbnormalState::CONVERT}) {
        other.Step(100);
        EXPECT_EQ(def + 50, borro.Def);
        borro.SetAbnormalState(state, {.Duration = 0.5f});
        // One step is enough: the buffs go with the pose, not when their time is up.
        other.Step(1);
        EXPECT_EQ(def, borro.Def) << NameOf(state);
        EXPECT_EQ(magicDef, borro.MagicDef);
        // Lets the half second of the state pass, so that he can use the skill again for the next
        // one.
        other.Step(60);
        borro.SetState(ActionState::SKILL, 0, SKILL);
    }
}

TEST_F(Poses, GiveSharesOfTheStartToo)
{
    // Makes the leader's 50 a percentage: half of 101 is 50.5, which gives 51. The joined action
    // keeps its own type and still takes 30.
    leader->Value[VALUE_1] = 2;
    borro.Start.Def = 101;
    other.Step(100);
    EXPECT_EQ(def + 51, borro.Def);
    EXPECT_EQ(magicDef - 30, borro.MagicDef);
}
