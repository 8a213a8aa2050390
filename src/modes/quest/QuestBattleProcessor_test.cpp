/*
 * Runs battles step by step with a prepared TempData and UserData, and checks when a story is told
 * and that telling it changes nothing else. The first test kills wave after wave until the story
 * is due, once for a quest not yet cleared and once for a cleared one. The second compares the
 * recorded course of a replay with that of the quest's own processor in both states.
 */
#include "modes/quest/QuestBattleProcessor.h"

#include "TestPlayingGame.h"
#include "battle/TestBattle.h"
#include "engine/scene/Assets.h"
#include "modes/quest/replay/QuestReplayBattleProcessor.h"

#include <gmock/gmock.h>

using testing::HasSubstr;

// Keeps the callback instead of calling it, so the story lasts until the test itself ends it.
struct StoryListener : BattleScreen {
    void PlayStory(int storyId, Action<> onEnd) override
    {
        told.push_back(storyId);
        end = std::move(onEnd);
    }
    std::vector<int> told;
    Action<> end;
};

// Nobody need be asked how it ended.
struct ToldBattle : QuestBattleProcessor {
    using QuestBattleProcessor::QuestBattleProcessor;
    // Calls the base class directly, which passes over the tutorial and the result request of
    // QuestBattleProcessor.
    void FinishBattle() override { BaseBattleProcessor::FinishBattle(); }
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
            // The limit of 1200 steps lets a wait for something that never comes end with false,
            // which is just what the cleared quest expects of its story.
            for (int i = 0; i < 1200 && !isThere(); i++)
                battle.Step();
            return isThere();
        };
        for (int wave = 1; wave <= 2; wave++) {
            // The loop walks a copy, so it holds even if a death changes EnemyList.
            for (const Ref<UnitCtrl>& enemy : List(manager.EnemyList))
                enemy->SetCurrentHp(0);
            ASSERT_TRUE(stepUntil([&] { return manager.CurrentWave == wave; }));
        }
        // CurrentWave is 2 by now, so the third entry of the quest's stories is the one asked for.
        EXPECT_EQ(!isCleared, stepUntil([&] { return !screen.told.empty(); }));
        if (isCleared)
            continue;
        EXPECT_EQ(std::vector{11008}, screen.told);
        int frame = manager.FrameCount;
        // While the story is told, a step leaves FrameCount as it was. After its end, two steps
        // bring it on by one frame.
        battle.Step();
        EXPECT_EQ(frame, manager.FrameCount);
        screen.end();
        battle.Step();
        battle.Step();
        EXPECT_EQ(frame + 1, manager.FrameCount);
    }
}

// So a victory looks the same to whom it is shown again, whether or not it was the first one.
TEST(QuestBattle, GoesTheSameWayWhetherItsStoriesAreToldOrNot)
{
    constexpr int QUEST = 11001008;
    PlayingGame game;
    UserData::Instance()->QuestStageParameter->WaveEnemy = {{}, {}, {}};
    auto play = [](auto createProcessor) {
        BattleOpening opening = ReadBattle(Assets::ReadFile("content/battles/auto.battle"));
        opening.stage->CurrentBattleId = QUEST;
        opening.createProcessor = createProcessor;
        PlainBattle battle(std::move(opening));
        EXPECT_TRUE(battle.Play());
        return battle.course;
    };
    auto again = [](BattleManager& battle) { return std::make_unique<QuestReplayBattleProcessor>(battle); };
    std::string replayed = play(again);
    // Without this check, two battles that both failed to be won could still compare as equal.
    EXPECT_THAT(replayed, HasSubstr("WIN"));
    for (bool isCleared : {false, true}) {
        TempData::Instance()->IsAlreadyCleared = isCleared;
        EXPECT_EQ(replayed, play([](BattleManager& battle) { return std::make_unique<ToldBattle>(battle); }));
    }
}
