/*
 * Checks in which step a projectile hits, or that it doesn't. One test goes through a table of
 * kinds, goals and places of the target; the other lets projectiles run in from the edge at a
 * target that falls on the way or stays alive. The flights are stepped by hand, and the battle
 * only supplies the target.
 */
#include "battle/effect/FirearmCtrl.h"

#include "TestPlayingGame.h"
#include "battle/TestBattle.h"

#include <gtest/gtest.h>

TEST(Projectiles, HitTheirTargetOrMissIt)
{
    using enum eMoveTypes;
    PlayingGame game;
    TestBattle battle("unit 100201\nwave 2001003\n");
    UnitCtrl& target = battle.Enemy();
    target.ColliderCenter = {};
    target.ColliderSize = {108, 200};

    // Steps are counted from 1, so 0 can't be a hit.
    constexpr int NEVER = 0;
    struct Case {
        eMoveTypes kind;
        float goal, standsAt;
        int expected;   // the step in which it hits
        bool isAbsolute = false;
        float speed = 2160;
    };
    // At 2160 it flies 36 a step and touches from 54 + 108 = 162 away. For a target at 1080 that
    // is at 918, in step 26; LINEAR then takes 3 steps more, HORIZONTAL 6. An arc of 0.47 s is
    // over in step 29 and hits 6 steps later.
    for (auto [kind, goal, standsAt, expected, isAbsolute, speed] : {
             Case{LINEAR, 1080, 1080, 29},      // touches it in the 26th
             Case{LINEAR, 1080, 900, 24},       // who came to meet it
             Case{LINEAR, 1080, -200, NEVER},   // who has got behind it
             Case{LINEAR, -1080, -1080, 29},
             Case{LINEAR, 1080, 1080, NEVER, true},
             Case{HORIZONTAL, 1080, 1080, 32},   // its delay is a time
             Case{HORIZONTAL, -1080, -1080, NEVER},
             Case{HORIZONTAL, -1080, -1080, 32, false, -2160},
             Case{NONE, 1080, 1080, NEVER},
             Case{NONE, 1080, 100, 7},
             Case{PARABORIC, 1080, 1080, 35},
             Case{PARABORIC, 1080, -200, 35},   // by its time alone
             Case{PARABORIC_ROTATE, 1080, 1080, 35, true},
         }) {
        SCOPED_TRACE(NameOf(kind) + " to " + std::to_string(goal) + ", there: " + std::to_string(standsAt));
        target.transform().SetLocalPosX(standsAt);
        Firearm arrow;
        arrow.MoveType = kind;
        arrow.MoveRate = speed;
        arrow.duration = 0.47f;
        arrow.ColliderWidth = 432;
        FirearmCtrl flight(arrow, {.to = {goal, 0, 0}, .height = 100, .target = &target, .isAbsolute = isAbsolute});
        EXPECT_TRUE(target.IsAimedAt());
        int step = 1, hit = NEVER;
        flight.OnHitAction = Bind(&flight, [&] { hit = step; });
        // The limit is needed for NONE, which waits without end when nobody comes.
        while (step < 100 && flight.Step())
            step++;
        EXPECT_EQ(expected, hit);
        // Only one that still waits keeps aiming at the target; the others have ended by hit or by
        // range.
        EXPECT_EQ(kind == NONE && expected == NEVER, target.IsAimedAt());
    }
    EXPECT_FALSE(target.IsAimedAt());
}

TEST(Projectiles, ThatRunInFromTheEdgeTurnBackWhenTheirTargetHasFallen)
{
    PlayingGame game;
    TestBattle battle("unit 100201\nwave 2001003\n");
    UnitCtrl& target = battle.Enemy();
    target.transform().SetLocalPosition({100, -50, 0});
    Firearm cow;
    cow.MoveType = eMoveTypes::HORIZONTAL;
    cow.isFromEdge = true;
    for (bool isFallen : {false, true}) {
        FirearmCtrl run(cow, {.to = {100, 0, 0}, .target = &target});
        EXPECT_EQ(Vector3(-2500, -50), run.Position());
        // After 32 steps it has run 1152 and is at -1348, far from the target at 100, so the fall
        // comes before any contact.
        for (int step = 0; step < 100 && run.Step(); step++)
            target.IsDead = isFallen && step > 30;
        EXPECT_TRUE(run.IsOver());
        EXPECT_EQ(!isFallen, run.HasHit());
    }
}
