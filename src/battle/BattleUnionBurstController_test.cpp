/*
 * Steps whole battles and checks who bursts, when, and how long a blackout lasts. StandingBattle
 * first plays until the party and the boss are in reach of each other, then leaves them idle
 * without TP. A burst therefore comes from what a test sets up itself with Fill and a tap or the
 * auto mode.
 */
#include "battle/BattleUnionBurstController.h"

#include "TestPlayingGame.h"
#include "battle/TestBattle.h"
#include "battle/action/UnitActionController.h"

#include <gtest/gtest.h>

// The party and a boss, who has a burst, too, stand before each other, and nobody does anything by himself.
struct StandingBattle : TestBattle {
    explicit StandingBattle(const std::string& party = "unit 100201 level=30\nunit 101601 level=30\n")
        : TestBattle(party + "wave 3001014\n")
    {
        while (!Battle().GetAdvPlayed() || !AreInReach())
            Step();
        for (const List<Ref<UnitCtrl>>* side : {&Battle().UnitList, &Battle().EnemyList})
            for (const Ref<UnitCtrl>& unit : *side) {
                unit->IdleOnly = true;
                unit->SetState(ActionState::IDLE);
                // TP gathered on the way could let somebody burst whom the test hasn't filled.
                unit->SetEnergy(0, eSetEnergyType::INITIALIZE);
            }
    }
    bool AreInReach() const
    {
        // Both directions are judged, as each unit has its own SearchAreaSize.
        bool isEveryone = Enemy().judgeFrontAreaTarget(Unit(), Enemy().SearchAreaSize);
        for (const Ref<UnitCtrl>& unit : Battle().UnitList)
            isEveryone &= unit->judgeFrontAreaTarget(Enemy(), unit->SearchAreaSize);
        return isEveryone;
    }
};

static UnitCtrl& Fill(UnitCtrl& unit)
{
    unit.SetEnergy(1000, eSetEnergyType::INITIALIZE);
    return unit;
}
static bool Bursts(const UnitCtrl& unit) { return unit.CurrentState == ActionState::SKILL_1; }

struct UnionBursts : testing::Test, PlayingGame {};

TEST_F(UnionBursts, BeginOneAtATimeAndThePlayersFirst)
{
    StandingBattle battle;
    for (int i : {0, 1})
        Fill(battle.Unit(i)).IsUbExecTrying = true;
    Fill(battle.Enemy());
    battle.Step();
    EXPECT_TRUE(Bursts(battle.Unit(0)));
    EXPECT_EQ(0, battle.Unit(0).Energy());
    EXPECT_FALSE(Bursts(battle.Unit(1)));
    EXPECT_FALSE(battle.Unit(1).IsUbExecTrying);   // a tap doesn't wait
    EXPECT_FALSE(Bursts(battle.Enemy()));
    // The enemy's turn comes once the first burst lets the battle go on; the bound keeps a failure
    // from looping forever.
    for (int i = 0; i < 600 && !Bursts(battle.Enemy()); i++)
        battle.Step();
    EXPECT_TRUE(Bursts(battle.Enemy()));
    // His tap was dropped in the first step, so he has kept his TP.
    EXPECT_EQ(1000, battle.Unit(1).Energy());
}

TEST_F(UnionBursts, BeginByThemselvesOnlyForWhoStandsIdle)
{
    StandingBattle battle;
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
    // A tap is enough for a walking unit, as NextOfParty doesn't ask for IDLE. It also clears
    // OnlyAutoClearFlag, which the automatic burst above left set.
    battle.Unit(0).IsUbExecTrying = true;
    battle.Step();
    EXPECT_TRUE(Bursts(battle.Unit(0)));
    EXPECT_FALSE(battle.Battle().OnlyAutoClearFlag);
}

TEST_F(UnionBursts, AreNotForTheFallen)
{
    StandingBattle battle;
    UnitCtrl& unit = Fill(battle.Unit(0));
    unit.IsUbExecTrying = true;
    unit.SetCurrentHp(0);
    battle.Step();
    EXPECT_FALSE(Bursts(unit));
    // A fallen unit with full TP mustn't keep the next one from his burst.
    Fill(battle.Unit(1)).IsUbExecTrying = true;
    battle.Step();
    EXPECT_TRUE(Bursts(battle.Unit(1)));
}

TEST_F(UnionBursts, WaitWhileTheBattleDoes)
{
    StandingBattle battle;
    UnitCtrl& unit = Fill(battle.Unit(0));
    unit.IsUbExecTrying = true;
    // The pause falls in the same step as the tap, and the mark has to survive it: had NextOfParty
    // run, it would have cleared the mark, and no burst would come after the pause.
    battle.Battle().CallAtEndOfStep(Bind(&battle.Battle(), &BattleManager::GamePause, true, false));
    battle.Step();
    EXPECT_FALSE(Bursts(unit));
    battle.Battle().GamePause(false);
    battle.Step();
    EXPECT_TRUE(Bursts(unit));
}

TEST_F(UnionBursts, LetTheirTargetsAloneInTheLightUntilTheLongestBlackoutIsOver)
{
    StandingBattle battle;
    BattleManager& manager = battle.Battle();
    struct Case {
        float first;
        int stepsBefore;
        float second;
        int steps;
    };
    // A blackout ends once its time is exceeded: 1 s takes 61 steps, so a second one begun after
    // 30 gives 91. After 60 steps of 3.01 s about 2.01 are left, so 1.52 changes nothing and the
    // count stays at 181.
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
        // Long enough for the fade of half a second, after which the target goes back.
        for (int i = 0; i < 30; i++)
            battle.Step();
        EXPECT_FALSE(battle.Enemy().IsFront);
    }
}

TEST_F(UnionBursts, AreLetGoByAnotherTapWhenTheyAreCharged)
{
    StandingBattle battle("unit 101701 level=30\nunit 101301 level=30\n");
    UnitCtrl& unit = Fill(battle.Unit(1));
    unit.IdleOnly = false;
    unit.IsUbExecTrying = true;
    for (int i = 0; i < 60; i++)
        battle.Step();
    EXPECT_TRUE(unit.unitActionController->Skill1Charging);
    // Charging hasn't cost the TP yet.
    EXPECT_EQ(1000, unit.Energy());
    std::string before = battle.course;
    unit.IsUbExecTrying = true;
    // This tap leads to ConsumeEnergy instead of StartCutIn, so what the course gains from here
    // has no second SKILL_1.
    battle.Step();
    EXPECT_FALSE(unit.unitActionController->Skill1Charging);
    EXPECT_EQ(std::string::npos, battle.course.substr(before.size()).find("SKILL_1"));
    for (int i = 0; i < 300 && Bursts(unit); i++)
        battle.Step();
    EXPECT_FALSE(Bursts(unit));
}
