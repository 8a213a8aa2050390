/*
 * Opens battles out of a SharedWave and checks how they begin: with the hit points and used
 * helpers that the store holds, or, for a member who returns in mid-wave, at the frame the others
 * have reached. OpenCoopBattle() takes no arguments, so a test has to change the wave's data
 * before it opens the battle.
 */
#include "modes/coop/battle/CoopBattleProcessor.h"

#include "TestPlayingGame.h"
#include "battle/TestBattle.h"
#include "modes/coop/battle/TestSharedWave.h"

#include <gtest/gtest.h>

struct SharedWaves : testing::Test, PlayingGame {};

static const std::string PARTY = "unit 100201 level=5\nunit 100401 level=5\nunit 100601 level=5\n",
                         HELPERS = "unit 101701 level=5\nunit 102001 level=5\nwave 2001003\n";

TEST_F(SharedWaves, GoOnWithWhatTheTurnBeforeHasLeft)
{
    SharedWave wave(PARTY + "wave 2001003 2001003 2001003\n", HELPERS);
    // The three enemies share one id, so only their place tells which is which: 0 has fallen, 1 is
    // untouched and 2 has 7 hit points left.
    wave.Enemy(0).CurrentHp = 0;
    wave.Enemy(2).CurrentHp = 7;
    wave.Enemy(2).Energy = 300;
    wave.Unit(wave.own, 100401).CurrentHp = 0;
    wave.Unit(wave.own, 100601).CurrentHp = 55;
    wave.Unit(wave.own, 100601).Energy = 900;
    wave.Unit(SharedWave::OTHER, 102001).IsExercisedSupportSkill = true;

    TestBattle battle(OpenCoopBattle());
    const BattleManager& manager = battle.Battle();
    ASSERT_EQ(2, manager.EnemyList.Count());   // equal ones are told apart
    std::map<int, int64_t> enemies, party;
    for (const Ref<UnitCtrl>& enemy : manager.EnemyList)
        enemies[enemy->UnitParameter->UniqueData->IdentifyNum] = enemy->Hp;
    for (const Ref<UnitCtrl>& unit : manager.UnitCtrls)
        party[unit->UnitId] = unit->Hp;
    // IdentifyNum keeps the place from before the loss: the survivors are 1 and 2, not 0 and 1.
    EXPECT_EQ(wave.Enemy(1).CurrentHp, enemies[1]);
    EXPECT_EQ(7, enemies[2]);
    EXPECT_EQ(0, party[100401]);
    EXPECT_EQ(55, party[100601]);
    const List<Ref<UnitCtrl>>& helpers = manager.coop.CoopUnitsDictionary[SharedWave::OTHER];
    EXPECT_FALSE(helpers[0]->SupportSkillUsed);
    EXPECT_TRUE(helpers[1]->SupportSkillUsed);
}

TEST_F(SharedWaves, CallWhoHasHelpedInThemAgainForOneWhoComesBack)
{
    SharedWave wave(PARTY + "wave 2001003 2002003 2001003 2002003 2001003\n", HELPERS);
    wave.Unit(SharedWave::OTHER, 101701).IsExercisedSupportSkill = true;   // as the server knows by now
    // The record puts the help at frame 300, before the 500 to catch up with, so the battle has to
    // call it again on the way.
    wave.store.CoopSkillHistoryRecordList = {{101701, SharedWave::OTHER, 300}};
    wave.ComeBack(500);
    TestBattle battle(OpenCoopBattle());
    battle.Step(2);
    // Two steps lead to frame 500 or beyond, so a step can cover many frames while he catches up.
    EXPECT_GE(battle.Battle().FrameCount, 500);
    EXPECT_TRUE(battle.Battle().coop.CoopUnitsDictionary[SharedWave::OTHER][0]->SupportSkillUsed);
    EXPECT_NE(std::string::npos, battle.course.find("00300 Borro(103) SKILL_1")) << battle.course;
    EXPECT_TRUE(wave.Unit(SharedWave::OTHER, 101701).IsExercisedSupportSkill);
}
