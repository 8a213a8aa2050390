/*
 * Builds the list of read pages from the story manager's log: Init sets how many items there are
 * and where the list opens, and callbackContentSetData fills items from that same log.
 */
#include "story/player/StoryLogController.h"

#include "resource/ResourceId.h"
#include "story/player/StoryLogContainer.h"
#include "story/player/StoryManager.h"

void StoryLogController::Init(Action<> onVoicePlay)
{
    constexpr int SHOWN_AT_ONCE = 2;   // with more it opens at the last page
    // Stored before the list is created, so that items filled from then on can pass it on.
    voicePlayCallback = std::move(onVoicePlay);
    int count = StoryManager::Instance()->ExecCommandLogList.Count();
    if (count <= SHOWN_AT_ONCE)
        Create(eResourceId::SCROLL_ITEM_STORY_LOG_CONTAINER, count, true);
    else
        CreateIndex(eResourceId::SCROLL_ITEM_STORY_LOG_CONTAINER, count, count - 1, eIndexPos::BOTTOM);
}

void StoryLogController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    auto& story = *StoryManager::Instance();
    FillContents<StoryLogContainer>(contents, dataIndex, story.ExecCommandLogList.Count(), [&](auto& page, int index) {
        // The log list holds command indices, so a position in it is turned into such an index
        // before the page is looked up.
        const StoryLogInfo& info = story.GetAllLogDictionary()[story.ExecCommandLogList[index]];
        page.SetupLogData(info, story.CreateBackLogIconTextureList(info.CharaID), voicePlayCallback);
    });
}
