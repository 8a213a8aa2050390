#include "story/battle/StoryBattleTimeline.h"

#include <gtest/gtest.h>

TEST(StoryBattles, FollowTheirScriptOneEntryAFrame)
{
    StoryBattleData data;
    for (auto [time, id] : {std::pair{2.0f, 3}, {1.0f, 1}, {1.0f, 2}})
        data.TimeLineData.Add({.dataType = eStoryBattleDataType::ATTACK, .Time = time, .Id = id});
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
