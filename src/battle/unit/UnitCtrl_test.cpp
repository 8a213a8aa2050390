/*
 * Checks units in small battles built from a few lines of text: what a hit, a gain of TP or a
 * recovery comes to, and how units walk, fall and change their look. The tests write straight into
 * a unit's public fields, call a method and compare the numbers, or let the battle run on with
 * Step or Play where an effect needs time. In the tables for damage and TP one unit goes through
 * all the rows, so a row has to set whatever it depends on.
 */
#include "TestPlayingGame.h"
#include "battle/TestBattle.h"
#include "battle/action/UnitActionController.h"
#include "data/UnitParameter.h"
#include "data/master/unit/MasterUnitData.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::HasSubstr;

// One unit against a wave of one enemy. The fixed seed makes the draws repeatable.
constexpr char DUEL[] = "seed 1\nunit 100101 level=20\nwave 2001003\n";

struct BattleUnits : testing::Test, PlayingGame {};

TEST_F(BattleUnits, LoseWhatTheirDefenceLeavesOfAHit)
{
    TestBattle battle(DUEL);
    UnitCtrl &attacker = battle.Unit(), &enemy = battle.Enemy();
    struct Case {
        int64_t damage;
        bool isCritical;
        int defence, penetration;
        int64_t hp, landed, left;
    };
    // The share that passes is 1 - (defence - penetration) / (100 + defence). The first row gives
    // 1 - 120 / 250 = 0.52, and 1234 * 0.52 = 641.68 is cut to 641. In the second, half of 777 is
    // doubled by the critical hit; cutting 388.5 before that would give 776.
    for (auto [damage, isCritical, defence, penetration, hp, landed, left] : {
             Case{1234, false, 150, 30, 5000, 641, 4359},   // what is penetrated still stands in the divisor
             Case{777, true, 100, 0, 5000, 777, 4223},
             Case{1'600'000, false, 300, 0, 3'000'000, 400'000, 2'600'000},   // the limit comes after the defence
             Case{9'000'000, false, 0, 0, 3'000'000'000, 999'999, 2'999'000'001},
             Case{200'001, false, 60, 0, 900'000, 125'001, 774'999},   // nearly whole
             Case{3, false, 900, 0, 5000, 0, 5000},
             Case{0, false, 900, 0, 5000, 1, 4999},
             Case{9000, false, 0, 0, 700, 9000, 0},
         }) {
        // HP and its maximum are set anew, so the hits of earlier rows don't add up. The row with
        // 3'000'000'000 HP also needs more than 32 bits.
        enemy.Def = defence;
        enemy.Hp = enemy.MaxHp = hp;
        // The rates 1 and -1 take chance out of the critical hit.
        DamageData hit{.Target = &enemy,
                       .Source = &attacker,
                       .Damage = damage,
                       .DamageType = DamageData::eDamageType::ATK,
                       .CriticalRate = isCritical ? 1.0f : -1,
                       .DefPenetrate = penetration};
        // The answer isn't limited by the HP that was left: the last row lands 9000 on 700 HP. A
        // hit of 3 may shrink to 0, yet a hit of 0 lands 1.
        EXPECT_EQ(landed, enemy.SetDamage(hit, {}));
        EXPECT_EQ(left, enemy.Hp);
    }
    // Rests on the last row being the one that kills.
    EXPECT_TRUE(enemy.IsDead);
}

TEST_F(BattleUnits, GainTPFasterByTheirRateAndKeepAShareAfterABurst)
{
    TestBattle battle(DUEL);
    UnitCtrl& unit = battle.Unit();
    struct Case {
        float before, gained;
        int rate;
        float after;
    };
    // A positive rate raises gains: 100 + 90 * 1.5 = 235. It leaves losses alone, as 400 - 90 =
    // 310 shows, and a negative rate doesn't lessen a gain. Results stay between 0 and 1000.
    for (auto [before, gained, rate, after] : {Case{100, 90, 50, 235}, Case{950, 90, 50, 1000}, Case{400, -90, 35, 310},
                                               Case{40, -90, 0, 0}, Case{0, 90, -50, 90}}) {
        unit.EnergyRecoveryRate = rate;
        unit.SetEnergy(before, eSetEnergyType::INITIALIZE);
        unit.ChargeEnergy(eSetEnergyType::BY_ATK, gained, nullptr);
        EXPECT_EQ(after, unit.Energy());
    }
    // The last row left 90 TP, too little for a burst, so the first call answers 0 and takes
    // nothing. From a full gauge 15 percent of 1000 remain.
    unit.EnergyReduceRate = 15;
    EXPECT_EQ(0, unit.ConsumeEnergy());
    unit.SetEnergy(1000, eSetEnergyType::INITIALIZE);
    EXPECT_EQ(1, unit.ConsumeEnergy());
    EXPECT_EQ(150, unit.Energy());
}

TEST_F(BattleUnits, RecoverBetweenWavesFirstTheirHPAndThenTheirTP)
{
    TestBattle battle(DUEL);
    UnitCtrl& unit = battle.Unit();
    unit.MaxHp = 10'000;
    unit.WaveHpRecovery = 1500;
    unit.WaveEnergyRecovery = 100;
    unit.EnergyRecoveryRate = 20;
    // A hurt unit gets its HP at once, 4000 + 1500, while its TP still stand at 300. An unhurt one
    // stays at its maximum and gets its TP immediately: 300 + 100 * 1.2 = 420.
    for (bool isHurt : {true, false}) {
        unit.Hp = isHurt ? 4000 : 10'000;
        unit.SetEnergy(300, eSetEnergyType::INITIALIZE);
        unit.BattleRecovery();
        EXPECT_EQ(isHurt ? 5500 : 10'000, unit.Hp);
        EXPECT_EQ(isHurt ? 300 : 420, unit.Energy());
        // Gives the delayed TP time to arrive. For the unhurt unit it also shows that they aren't
        // given a second time.
        for (int i = 0; i < 30; i++)
            battle.Step();
        EXPECT_EQ(420, unit.Energy());
    }
}

TEST_F(BattleUnits, WalkNoFasterForHavingStoppedOnTheWay)
{
    TestBattle battle(DUEL);
    UnitCtrl& unit = battle.Unit();
    battle.Step();
    // Breaks off the walk, so that a second walking routine begins. If the first one still ran,
    // the unit would move twice in a step.
    unit.SetState(ActionState::IDLE);
    battle.Step();
    battle.Step();
    float from = unit.X();
    battle.Step();
    // A step is a sixtieth of a second, and the unit walks towards greater X.
    EXPECT_NEAR(unit.MoveSpeed / 60, unit.X() - from, 0.02f);
}

TEST_F(BattleUnits, StayAwayWhenNobodyKnowsThemOrTheyHaveNoFigure)
{
    BattleOpening opening = ReadBattle("unit 100101 level=50\nunit 100201\nwave 2001003 2001003 2001003\n");
    List<Shared<UnitParameter>>& enemies = opening.stage->CurrentBattleWaves[0];
    // A copy, so the shared master data keep their PrefabId. It is declared before the battle
    // because the parameter points to it throughout.
    Master::UnitData ghost = *enemies[0]->MasterData;
    ghost.PrefabId = 299999;
    enemies[0]->MasterData = &ghost;
    enemies[1] = MakeShared<UnitParameter>();
    opening.party[1]->MasterData = nullptr;

    // The units are left out while the battle is being built, so the capture has to enclose the
    // constructor.
    testing::internal::CaptureStderr();
    TestBattle battle(opening);
    std::string log = testing::internal::GetCapturedStderr();
    EXPECT_THAT(log, HasSubstr("unit 2001003 is left out of the battle: it has no figure"));
    EXPECT_THAT(log, HasSubstr("unit 0 is left out of the battle: the master data doesn't know it"));
    EXPECT_THAT(log, HasSubstr("unit 100201 is left out of the battle: the master data doesn't know it"));
    // One of two units and one of three enemies remain, enough to play the battle to a win.
    EXPECT_EQ(1, battle.Battle().UnitList.Count());
    EXPECT_EQ(1, battle.Battle().EnemyList.Count());
    EXPECT_TRUE(battle.Play());
    EXPECT_EQ(eBattleResult::WIN, battle.result);
}

TEST_F(BattleUnits, FadeOnceTheyHaveFallenButBossesStayLying)
{
    TestBattle battle("unit 100101\nwave 2001003 3001050\n");
    Ref<UnitCtrl> enemy = battle.Battle().FindEnemy(2001003), boss = battle.Battle().FindEnemy(3001050);
    ASSERT_EQ(ActionState::GAME_START, boss->CurrentState);   // even now it can be hit
    for (const Ref<UnitCtrl>& unit : {enemy, boss}) {
        // With 1 HP left a hit of 10 is sure to kill. HasFaded must still be false right
        // afterwards, since fading takes steps.
        unit->Hp = 1;
        unit->SetDamage({unit.Get(), &battle.Unit(), 10, DamageData::eDamageType::NONE}, {});
        EXPECT_FALSE(unit->HasFaded());
    }
    for (int i = 0; i < 300; i++)
        battle.Step();
    // HasFaded is true for both, because a boss that lies there for good counts as well. The
    // figures tell them apart: the enemy's is switched off, the boss's stays active.
    EXPECT_TRUE(enemy->HasFaded());
    EXPECT_TRUE(boss->HasFaded());
    EXPECT_FALSE(enemy->sceneObject->IsActive());
    EXPECT_TRUE(boss->sceneObject->IsActive());
}

// Nothing of this may keep a battle open for ever.
TEST_F(BattleUnits, LeadABattleToItsEndWhateverHappens)
{
    struct Case {
        const char* name;
        const char* battle;
        std::function<void(TestBattle&)> happens;
        eBattleResult result;
    };
    // Kills without a hit, so no damage or attacker is involved.
    auto fall = [](const List<Ref<UnitCtrl>>& side) {
        for (const Ref<UnitCtrl>& unit : side)
            unit->SetCurrentHp(0);
    };
    for (const Case& it : {
             Case{"nobody came", "wave 2001003\n", [](TestBattle&) {}, eBattleResult::LOSE},
             Case{"nobody is there", "unit 100101\nwave 2001003\nwave\n",
                  [](TestBattle& battle) { battle.Enemy().SetCurrentHp(0); }, eBattleResult::WIN},
             Case{"nobody sees the attack", DUEL,
                  [](TestBattle& battle) {
                      // Gives the normal attack the id of another motion; the battle must be won
                      // all the same.
                      battle.Unit().unitActionController->skillDictionary[ATTACK_ID]->AnimId = UnitCtrl::Motion::SUMMON;
                  },
                  eBattleResult::WIN},
             Case{"both sides fall at once", DUEL,
                  [&](TestBattle& battle) {
                      // Neither side has anybody left when play begins, and this counts as a win.
                      fall(battle.Battle().UnitList);
                      fall(battle.Battle().EnemyList);
                  },
                  eBattleResult::WIN},
             Case{"a hit gets lost on its way to the last one", DUEL,
                  [&](TestBattle& battle) {
                      // Action 1 is entered as on its way to the enemy, but nothing will ever
                      // carry it out. IsAimedAt therefore stays true unless the battle itself
                      // clears the entry, and the fallen enemy must not hold up the end.
                      battle.Battle().ExecutedActionList.Add(1);
                      battle.Enemy().ActionsTargetOnMe.Add(1);
                      fall(battle.Battle().EnemyList);
                  },
                  eBattleResult::WIN},
         }) {
        TestBattle battle(it.battle);
        it.happens(battle);
        EXPECT_TRUE(battle.Play()) << it.name;
        EXPECT_EQ(it.result, battle.result) << it.name;
    }
}

TEST_F(BattleUnits, ChangeAPartOfTheirFigureInFrontOfABlackout)
{
    TestBattle battle(DUEL);
    UnitCtrl& unit = battle.Unit();
    Skeleton& figure = unit.UnitSkeletonCtrl->GetSkeleton();
    List<int> parts;   // that have the names of their slots
    // The change finds its parts by name, so a slot qualifies only if it shows something and its
    // name leads back to itself, not to an earlier slot of the same name.
    for (int i = 0; i < std::ssize(figure.slots); i++)
        if (figure.slots[i].attachment && figure.FindSlotIndex(figure.slots[i].name) == i)
            parts.Add(i);
    ASSERT_GE(parts.Count(), 2);
    const Skeleton::Slot &changed = figure.slots[parts[0]], &applied = figure.slots[parts[1]];
    // The slots are held by reference and show later changes, so the original attachment has to be
    // kept separately for the last comparison.
    const Attachment* own = changed.attachment;

    AttachmentChangeData change;
    change.TargetAttachmentName = changed.name;
    change.AppliedAttachmentName = applied.name;
    // Looks the two names up in this figure before the unit gets the change.
    change.Find(figure);
    unit.SortFrontDiappearAttachmentChangeDataList.Add(change);
    unit.SetSortOrderFront();
    EXPECT_EQ(applied.attachment, changed.attachment);
    unit.SetSortOrderBack();
    EXPECT_EQ(own, changed.attachment);
}
