#include "modes/quest/QuestBattleProcessor.h"

#include "TestPlayingGame.h"
#include "battle/TestBattle.h"

#include <gtest/gtest.h>

struct StoryListener : BattleScreen {
    void PlayStory(int storyId, Action<> onEnd) override
    {
        told.push_back(storyId);
        end = std::move(onEnd);
    }
    std::vector<int> told;
    Action<> end;
};

TEST(QuestBattle, TellsOfItsBossUntilTheQuestHasBeenCleared)
{
    constexpr int QUEST = 11001008;
    PlayingGame game;
    UserData::Instance()->QuestStageParameter->WaveEnemy = {{}, {}, {}};
    for (bool isCleared : {false, true}) {
        TempData::Instance()->IsAlreadyCleared = isCleared;
        StoryListener screen;
        BattleOpening opening = ReadBattle("unit 100201\nquest 11001008\n");
        opening.stage->CurrentBattleId = QUEST;
        opening.createProcessor = [](BattleManager& battle) { return std::make_unique<QuestBattleProcessor>(battle); };
        opening.screen = &screen;
        TestBattle battle(std::move(opening));
        BattleManager& manager = battle.Battle();
        auto stepUntil = [&](const std::function<bool()>& isThere) {
            for (int i = 0; i < 1200 && !isThere(); i++)
                battle.Step();
            return isThere();
        };
        for (int wave = 1; wave <= 2; wave++) {
            for (const Ref<UnitCtrl>& enemy : List(manager.EnemyList))
                enemy->SetCurrentHp(0);
            ASSERT_TRUE(stepUntil([&] { return manager.CurrentWave == wave; }));
        }
        EXPECT_EQ(!isCleared, stepUntil([&] { return !screen.told.empty(); }));
        if (isCleared)
            continue;
        EXPECT_EQ(std::vector{11008}, screen.told);
        int frame = manager.FrameCount;
        battle.Step();
        EXPECT_EQ(frame, manager.FrameCount);
        screen.end();
        battle.Step();
        EXPECT_EQ(frame + 1, manager.FrameCount);
    }
}
