#include "core/text/TextId.h"
#include "data/StoryDefine.h"
#include "modes/tower/TowerEntry.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/top/ViewTowerTop.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/StoryUtility.h"
#include "rules/TowerUtility.h"
#include "story/StoryReading.h"
#include "story/menus/StoryLists.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/screen/ViewManager.h"

using StoryDefine::StoryDetailType;

void ViewTowerTop::RefreshStories(Action<> callback)
{
    StoryUtility::UpdateStoryStatusDictionary(StoryDetailType::TOWER, Bind(this, [this, callback] {
        storyNotification->SetActive(UserData::Instance()->IsUnViewedStory(StoryDetailType::TOWER));
        callback();
    }));
}

// Who comes back from a story finds the list from which he went, but for the one that opened the tower. When the server
// refuses to hear of it, the screen opens all the same.
void ViewTowerTop::checkStory(Action<> callback)
{
    bool isFromStory = viewMgr->BeforeViewId() == eViewId::STORY_ADVENTURE;
    Action<> reopen = Bind(this, [this, isFromStory, callback] {
        bool wasOpening = std::exchange(towerTempData->RegisteredOpeningId, 0) != TowerDefine::INVALID_STORY_ID;
        if (isFromStory && !wasOpening)
            openStoryChunkList();
        callback();
    });
    Action<> onRead = Bind(this, [this, reopen] {
        TempData::Instance()->IsStoryViewing = false;
        isOpenStoryReward = true;
        RefreshStories(reopen);
    });
    RefreshStories(Bind(this, [onRead, reopen] { StoryUtility::RequestStoryViewing(onRead, reopen); }));
}

// With a single season there is nothing to choose first.
void ViewTowerTop::openStoryChunkList()
{
    Action<> open = Bind(this, [] {
        Dialogs::OpenTowerStoryList(StoryLists::TowerStories(TempData::Instance()->SelectStoryTowerGroupID),
                                    eTextId::EVENT_STORY_BONUS, nullptr);
    });
    if (TowerUtility::IsFirstPeriodStoryOnly())
        return open();
    Dialogs::OpenStoryChunkList(open, eTextId::SELECT_CHAPTER_TEXT, nullptr);
    if (TempData::Instance()->SelectStoryTowerGroupID != 0)
        open();
}
