/*
 * Checks the timeline by itself, and then whole battles without graphics. Each battle is set up as
 * the server's answer would do it, played twice at different frame rates, and must end as expected
 * with the same course both times. BattleWithoutStory stands in for the real processor, so the end
 * is recorded and no screen changes.
 */
#include "story/battle/StoryBattleProcessor.h"

#include "TestPlayingGame.h"
#include "data/QuestRecords.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/battle/PlainBattle.h"
#include "server/Stories.h"
#include "story/ReadingRequests.h"
#include "story/StoryReading.h"

#include <gtest/gtest.h>

TEST(StoryBattles, FollowTheirScriptOneEntryAStep)
{
    // The entries are added out of order: the timeline must sort them by time and keep 1 before 2,
    // which share a moment.
    StoryBattleData data;
    for (auto [time, id] : {std::pair{2.0f, 3}, {1.0f, 1}, {1.0f, 2}})
        data.TimeLineData.Add({.dataType = eStoryBattleDataType::ATTACK, .Time = time, .Id = id});
    // Its time is 0, so it would be due at 9 if IsUseVoiceTimeLine were set.
    data.VoiceTimeLineData.Add({});
    StoryBattleTimeline timeline(data);

    EXPECT_FALSE(timeline.NextAction(1));   // its moment must have passed
    EXPECT_EQ(1, timeline.NextAction(1.1f)->Id);
    EXPECT_EQ(2, timeline.NextAction(1.1f)->Id);
    EXPECT_FALSE(timeline.NextAction(1.1f));
    EXPECT_EQ(3, timeline.NextAction(9)->Id);
    EXPECT_FALSE(timeline.NextAction(9));
    EXPECT_FALSE(timeline.NextVoice(9)) << "its voices were not switched on";
}

// Ends where it would lead back into the story.
struct BattleWithoutStory final : StoryBattleProcessor {
    using StoryBattleProcessor::StoryBattleProcessor;
    void FinishBattle() override
    {
        // No result yet means that the script's last story ended the battle, which is reported as
        // RETIRE. Otherwise the result of the fight stands.
        bool isOpen = battleManager.BattleResult == eBattleResult::INVALID_VALUE;
        battleManager.onEnd(isOpen ? eBattleResult::RETIRE : battleManager.BattleResult);
    }
};

TEST(StoryBattles, EndAsTheirStoriesSay)
{
    PlayingGame game;
    auto create = [](BattleManager& battle) { return std::make_unique<BattleWithoutStory>(battle); };
    for (auto [questId, end] : {std::pair{51200001, eBattleResult::WIN}, {2001002, eBattleResult::WIN},
                                {2002002, eBattleResult::RETIRE}}) {   // a story breaks it off
        TutorialStoryQuestStart start = Stories::Battle(questId);
        StoryUtility::SetUpStoryQuest(questId, start.QuestWaveInfo, start.EnemyList, start.GuestData);
        // Needs the guests that SetUpStoryQuest has just left in TempData.
        StoryUtility::SetUpStoryParty();
        std::string courses[2];
        for (std::string& course : courses) {
            PlainBattle battle(
                {.stage = TempData::Instance()->BattleStageData, .party = PartyOfBattle(), .createProcessor = create});
            // The address comparison picks out the first of the two courses: that one runs at 60
            // frames a second, the other at 20.
            battle.Play(&course == courses ? 1.0f / 60 : 1.0f / 20);
            EXPECT_EQ(end, battle.result) << questId;
            course = battle.course;
        }
        EXPECT_EQ(courses[0], courses[1]) << "it is the same on a slow device";
    }
}
