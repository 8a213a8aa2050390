#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/UnitActionController.h"
#include "battle/effect/SkillEffect.h"

#include <gtest/gtest.h>

constexpr int ARCHERS_SKILL = 77;

struct SkillEffects : testing::Test, PlayingGame, BattleScreen {
    // Three enemies stand before an archer, who does nothing by himself.
    SkillEffects() : battle(Opening())
    {
        for (int i = 0; i < 3; i++) {
            battle.Enemy(i).transform().SetLocalPosX(static_cast<float>(300 + 100 * i));
            battle.Enemy(i).IsMoveSpeedForceZero = true;
            battle.Enemy(i).SetLeftDirection(true);
        }
        owner.transform().SetLocalPosX(0);
        owner.IdleOnly = true;
        skill->SkillId = ARCHERS_SKILL;
        owner.unitActionController->skillDictionary.Set(ARCHERS_SKILL, skill);
    }
    BattleOpening Opening()
    {
        BattleOpening opening = ReadBattle("unit 100801\nwave 2001003 2001003 2001003\n");
        opening.screen = this;
        return opening;
    }

    void ShowEffect(const SkillEffect& made) override
    {
        shown += std::to_string(battle.Battle().FrameCount) +
                 static_cast<char>('A' + battle.Battle().EnemyList.IndexOf(&made.target)) + " ";
    }

    TestBattle battle;
    UnitCtrl& owner = battle.Unit();
    Shared<Skill> skill = MakeShared<Skill>();
    std::string shown;   // steps, and at whom
};

// The string is let go after 0.9 s; then the arrow needs its time.
TEST_F(SkillEffects, AnArrowHurtsWhenItArrives)
{
    UnitCtrl& enemy = battle.Enemy();
    int64_t before = enemy.Hp;
    int step = 0, flies = 0;
    owner.unitActionController->StartAction(ATTACK_ID);
    for (; enemy.Hp == before && step < 200; step++) {
        battle.Step();
        if (!flies && enemy.IsAimedAt())
            flies = step;
    }
    EXPECT_EQ(55, flies);
    EXPECT_NEAR(65, step, 3);
    EXPECT_FALSE(enemy.IsAimedAt());
}
