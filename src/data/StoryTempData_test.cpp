/*
 * Puts leftovers of an earlier story into the data, sets up a new one and checks which of them
 * outlive that.
 */
#include "data/StoryTempData.h"

#include "core/device/QualityManager.h"
#include "ui/screen/ViewDefine.h"

#include <gtest/gtest.h>

TEST(StoryTempData, KeepsWhatWasChosenBeforeTheStoryWasSetUp)
{
    StoryTempData story;
    // False with any setting of the device, because the flag is only turned on by a reset.
    EXPECT_FALSE(story.VoiceDownload());
    story.StoryDetailId = 7;
    story.IsSkip = true;
    story.CurrentCommandIndex = 12;
    story.SetupStoryData(1001001, eViewId::HOME, true);
    EXPECT_EQ(1001001, story.StoryID);
    EXPECT_EQ(eViewId::HOME, story.ReturnViewId);
    EXPECT_TRUE(story.IsStoryBattle);
    EXPECT_EQ(7, story.StoryDetailId);
    EXPECT_FALSE(story.IsSkip);
    EXPECT_EQ(0, story.CurrentCommandIndex);
    // The setup has turned the flag on, so the device's setting alone decides.
    EXPECT_EQ(QualityManager::GetVoiceDataAvailable(), story.VoiceDownload());
}
