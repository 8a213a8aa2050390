#include "battle/BattleUnionBurstController.h"

#include "TestPlayingGame.h"
#include "battle/TestBattle.h"

#include <gtest/gtest.h>

// Two against a boss who has a burst, too. They stand before each other, and nobody does anything by himself.
struct UnionBursts : testing::Test, PlayingGame {
    UnionBursts() : battle("unit 100201 level=30\nunit 101601 level=30\nwave 3001014\n")
    {
        while (!battle.Battle().GetAdvPlayed() || !AreInReach())
            battle.Step();
        for (const List<Ref<UnitCtrl>>* side : {&battle.Battle().UnitList, &battle.Battle().EnemyList})
            for (const Ref<UnitCtrl>& unit : *side) {
                unit->IdleOnly = true;
                unit->SetState(ActionState::IDLE);
                unit->SetEnergy(0, eSetEnergyType::INITIALIZE);
            }
    }
    bool AreInReach() const
    {
        bool isEveryone = battle.Enemy().judgeFrontAreaTarget(battle.Unit(), battle.Enemy().SearchAreaSize);
        for (const Ref<UnitCtrl>& unit : battle.Battle().UnitList)
            isEveryone &= unit->judgeFrontAreaTarget(battle.Enemy(), unit->SearchAreaSize);
        return isEveryone;
    }
    UnitCtrl& Fill(UnitCtrl& unit) const
    {
        unit.SetEnergy(1000, eSetEnergyType::INITIALIZE);
        return unit;
    }
    static bool Bursts(const UnitCtrl& unit) { return unit.CurrentState == ActionState::SKILL_1; }

    TestBattle battle;
};

TEST_F(UnionBursts, BeginOneAtATimeAndThePlayersFirst)
{
    for (int i : {0, 1})
        Fill(battle.Unit(i)).IsUbExecTrying = true;
    Fill(battle.Enemy());
    battle.Step();
    EXPECT_TRUE(Bursts(battle.Unit(0)));
    EXPECT_EQ(0, battle.Unit(0).Energy());
    EXPECT_FALSE(Bursts(battle.Unit(1)));
    EXPECT_FALSE(battle.Unit(1).IsUbExecTrying);   // a tap doesn't wait
    EXPECT_FALSE(Bursts(battle.Enemy()));
    for (int i = 0; i < 600 && !Bursts(battle.Enemy()); i++)
        battle.Step();
    EXPECT_TRUE(Bursts(battle.Enemy()));
    EXPECT_EQ(1000, battle.Unit(1).Energy());
}

TEST_F(UnionBursts, BeginByThemselvesOnlyForWhoStandsIdle)
{
    BattleUnionBurstController& bursts = battle.Battle().unionBursts;
    Fill(battle.Unit(0)).CurrentState = ActionState::WALK;
    Fill(battle.Unit(1));
    battle.Step();
    EXPECT_FALSE(Bursts(battle.Unit(1)));
    bursts.IsAutoMode = true;
    battle.Battle().OnlyAutoClearFlag = true;
    battle.Step();
    EXPECT_FALSE(Bursts(battle.Unit(0)));
    EXPECT_TRUE(Bursts(battle.Unit(1)));
    EXPECT_TRUE(battle.Battle().OnlyAutoClearFlag);
    while (bursts.ChargeSkillTurn != eChargeSkillTurn::NONE)
        battle.Step();
    battle.Unit(0).CurrentState = ActionState::WALK;
    battle.Unit(0).IsUbExecTrying = true;
    battle.Step();
    EXPECT_TRUE(Bursts(battle.Unit(0)));
    EXPECT_FALSE(battle.Battle().OnlyAutoClearFlag);
}

TEST_F(UnionBursts, AreNotForTheFallen)
{
    UnitCtrl& unit = Fill(battle.Unit(0));
    unit.IsUbExecTrying = true;
    unit.SetCurrentHp(0);
    battle.Step();
    EXPECT_FALSE(Bursts(unit));
    Fill(battle.Unit(1)).IsUbExecTrying = true;
    battle.Step();
    EXPECT_TRUE(Bursts(battle.Unit(1)));
}

TEST_F(UnionBursts, LetTheirTargetsAloneInTheLightUntilTheLongestBlackoutIsOver)
{
    BattleManager& manager = battle.Battle();
    struct Case {
        float first;
        int stepsBefore;
        float second;
        int steps;
    };
    for (auto [first, stepsBefore, second, steps] : {Case{0, 0, 0, 1}, {3.01f, 60, 1.52f, 181}, {1, 30, 1, 91}}) {
        manager.unionBursts.AddBlackOutTarget(battle.Unit(0), battle.Enemy());
        manager.unionBursts.SetSkillExeScreen(battle.Unit(0), first, BLACK);
        int count = 0;
        float rest = manager.TimeLimit;
        for (; !manager.BlackOutUnitList->IsEmpty(); count++) {
            if (count == stepsBefore && count > 0)
                manager.unionBursts.SetSkillExeScreen(battle.Unit(0), second, BLACK);
            battle.Step();
        }
        EXPECT_EQ(steps, count) << first;
        EXPECT_EQ(rest, manager.TimeLimit);
        EXPECT_TRUE(battle.Enemy().IsFront);
        for (int i = 0; i < 30; i++)
            battle.Step();
        EXPECT_FALSE(battle.Enemy().IsFront);
    }
}
