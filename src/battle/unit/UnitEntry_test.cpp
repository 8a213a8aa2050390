/*
 * Plays two ways of entering a battle and checks them step by step. Each test swaps in a small
 * processor through createProcessor before the battle is built, because the entries are already
 * asked for when the wave starts.
 */
#include "TestPlayingGame.h"
#include "battle/BaseBattleProcessor.h"
#include "battle/TestBattle.h"

#include <gtest/gtest.h>

struct CourtProcessor final : BaseBattleProcessor {
    using BaseBattleProcessor::BaseBattleProcessor;
    std::optional<EnemyEntry> GetEntry(const UnitCtrl&) const override
    {
        // The same place and times for whichever unit asks.
        return EnemyEntry{.x = 360, .darkness = 1, .appearTime = 1, .actionTime = 2};
    }
};

TEST(Entries, OfShadowsComeOutOfTheDarknessAndLeaveTheirPlaceLater)
{
    PlayingGame game;
    BattleOpening opening = ReadBattle("unit 100201\nwave 2001003\n");
    opening.createProcessor = [](BattleManager& battle) { return std::make_unique<CourtProcessor>(battle); };
    TestBattle battle(std::move(opening));
    // Keeps the player's unit from acting, so that only the entry moves the shadow.
    battle.Unit().IdleOnly = true;
    UnitCtrl& shadow = battle.Enemy();
    struct Moment {
        int step;
        bool isSeen, hasLeft;
    };
    for (auto [step, isSeen, hasLeft] :
         {Moment{63, false, false}, {69, true, false}, {117, true, false}, {130, true, true}}) {
        // The steps are counted from the start of the battle, so only the difference is played.
        battle.Step(step - battle.Battle().FrameCount);
        EXPECT_EQ(isSeen, shadow.GetCurrentSkeletonCtrl()->CurColor().a == 1) << step;
        EXPECT_EQ(hasLeft, shadow.X() < 360) << step;
    }
}

struct NextPartyProcessor final : BaseBattleProcessor {
    using BaseBattleProcessor::BaseBattleProcessor;
    bool IsBossKnown() const override { return true; }
};

TEST(Entries, OfBossesWhomAnotherPartyHasMetTakeAsLongButAreNotShownAgain)
{
    PlayingGame game;
    int stepsWhenNew = 0;
    // The new boss has to come first, as its steps are what the known one is measured against.
    for (bool isKnown : {false, true}) {
        BattleOpening opening = ReadBattle("unit 100201\nquest 11001008\n");
        opening.stage->CurrentBattleWaves = {opening.stage->CurrentBattleWaves.Last()};
        if (isKnown)
            opening.createProcessor = [](BattleManager& battle) { return std::make_unique<NextPartyProcessor>(battle); };
        TestBattle battle(std::move(opening));
        UnitCtrl& boss = *battle.Battle().GetBossUnit();
        ASSERT_TRUE(boss.IsBoss);
        int steps = 0;
        // The limit ends the test if the boss never finishes its entry.
        for (; !boss.GameStartDone && steps < 1000; steps++) {
            battle.Step();
            EXPECT_FALSE(isKnown && boss.IsPlaying(UnitCtrl::Motion::GAME_START));
        }
        EXPECT_TRUE(boss.GameStartDone);
        // One entry ends with the played motion and the other with a computed time, so a few steps
        // of difference are allowed.
        if (isKnown)
            EXPECT_NEAR(stepsWhenNew, steps, 3);
        stepsWhenNew = steps;
    }
}
