/*
 * Checks FromTimes on plain stretches, on text with broken pieces and on empty text.
 */
#include "ui/figure/StoryLipSyncData.h"

#include <gtest/gtest.h>

TEST(LipSync, TurnsTimesIntoTalkAndSilence)
{
    using enum StoryLipSyncDataDetail::eLipsyncState;
    auto expect = [](const List<StoryLipSyncDataDetail>& expected, const List<StoryLipSyncDataDetail>& details) {
        ASSERT_EQ(expected.Count(), details.Count());
        for (int i = 0; i < expected.Count(); i++) {
            EXPECT_EQ(expected[i].State, details[i].State);
            // Differences such as 1.2 - 1.0 are not exact in float, hence the tolerance.
            EXPECT_NEAR(expected[i].PlayTime, details[i].PlayTime, 1e-5);
        }
    };
    expect({{0.5f, SILENCE}, {0.5f, TALK}, {0.2f, SILENCE}, {0.8f, TALK}}, StoryLipSyncData::FromTimes("0.5,1.0;1.2,2.0"));
    // Starting at 0 leaves no silence in front, and 1 - 0 - 0.1 gives 0.9; the other pieces are
    // dropped.
    expect({{0.9f, TALK}}, StoryLipSyncData::FromTimes("0,1;;7;x,y", 0.1f));
    expect({}, StoryLipSyncData::FromTimes(""));
}
