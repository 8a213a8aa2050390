/*
 * Each setup starts from a full reset, so that nothing of the last story reaches the next one but
 * the two members that Reset carries over.
 */
#include "data/StoryTempData.h"

#include "core/device/QualityManager.h"

void StoryTempData::Reset()
{
    // Members not copied here by hand fall back to their defaults. Voices are the exception: they
    // are wanted after each reset, though a new object starts without them.
    StoryTempData fresh;
    fresh.isVoiceDownload = true;
    fresh.StoryDetailId = StoryDetailId;
    fresh.StoryCommandEventCharacterChangeCallback = StoryCommandEventCharacterChangeCallback;
    *this = fresh;
}

void StoryTempData::SetupStoryData(int loadStoryID, eViewId returnViewId, bool isStoryBattle)
{
    Reset();
    StoryID = loadStoryID;
    ReturnViewId = returnViewId;
    IsStoryBattle = isStoryBattle;
}

void StoryTempData::SetupTutorialStoryData(int loadStoryID)
{
    Reset();
    StoryID = loadStoryID;
    IsTutorialStory = true;
}

bool StoryTempData::VoiceDownload() const { return isVoiceDownload && QualityManager::GetVoiceDataAvailable(); }
