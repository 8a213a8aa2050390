#include "TestPlayingGame.h"
#include "battle/BaseBattleProcessor.h"
#include "battle/TestBattle.h"

#include <gtest/gtest.h>

struct CourtProcessor final : BaseBattleProcessor {
    using BaseBattleProcessor::BaseBattleProcessor;
    std::optional<EnemyEntry> GetEntry(const UnitCtrl&) const override
    {
        return EnemyEntry{.x = 360, .darkness = 1, .appearTime = 1, .actionTime = 2};
    }
};

TEST(Entries, OfShadowsComeOutOfTheDarknessAndLeaveTheirPlaceLater)
{
    PlayingGame game;
    BattleOpening opening = ReadBattle("unit 100201\nwave 2001003\n");
    opening.createProcessor = [](BattleManager& battle) { return std::make_unique<CourtProcessor>(battle); };
    TestBattle battle(std::move(opening));
    battle.Unit().IdleOnly = true;
    UnitCtrl& shadow = battle.Enemy();
    struct Moment {
        int step;
        bool isSeen, hasLeft;
    };
    for (auto [step, isSeen, hasLeft] :
         {Moment{63, false, false}, {69, true, false}, {117, true, false}, {130, true, true}}) {
        battle.Step(step - battle.Battle().FrameCount);
        EXPECT_EQ(isSeen, shadow.GetCurrentSkeletonCtrl()->CurColor().a == 1) << step;
        EXPECT_EQ(hasLeft, shadow.X() < 360) << step;
    }
}
