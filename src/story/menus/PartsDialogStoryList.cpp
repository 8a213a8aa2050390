/*
 * Opens lists of stories for events, the tower and extra stories, and a list of the tower's
 * seasons. The Dialogs functions pack ids, texts and the closing action into a param and open a
 * common dialog with it. That dialog's InitializeParam casts the param back to its own class and
 * passes the content to a plate controller. A tap on a story goes to ReadChosenStory, while a tap
 * on a season notes the group in TempData and calls the action of whoever opened the list.
 */
#include "story/menus/PartsDialogStoryList.h"

#include "core/text/TextId.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "rules/StoryUtility.h"
#include "story/menus/PartsStoryGroupPlate.h"
#include "story/menus/PartsStoryPlateController.h"
#include "story/menus/StoryMenuDialogs.h"
#include "story/menus/ViewStoryDetail.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogStoryList, topTextLabel, storyController)
FIELDS(PartsDialogStoryChunkList, topTextLabel, storyController)

using StoryPlateType = PartsStoryPlate::StoryPlateType;

ParamDialogStoryList::ParamDialogStoryList(eTextId title, eTextId message, StoryPlateType type, const List<int>& storyIds)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_STORY_LIST), MessageId(message), PlateType(type),
      StoryIdList(storyIds)
{
    SetTitle(title);
    SetOneButtonParam(eTextId::CLOSE, false);
}

static void Open(eDialogId id, Shared<ParamDialogCommonAbstract> param, Action<> onClosed)
{
    // Set before the opening, as the param is all that the dialog is given.
    param->FinishHideCallback = std::move(onClosed);
    DialogManager::Instance()->OpenBigCommon(id, param);
}

void Dialogs::OpenStoryEvent(int storyGroupId, Action<> onClosed)
{
    // The chosen group and the statuses are brought up to date before the list is built and its
    // plates appear.
    TempData::Instance()->SelectStoryEventGroupID = storyGroupId;
    StoryUtility::UpdateStoryStatusDictionary(StoryDefine::StoryDetailType::EVENT);
    Open(eDialogId::STORY_EVENT,
         MakeShared<ParamDialogStoryList>(eTextId::EVENT_STORY_LIST, eTextId::NONE, StoryPlateType::EVENT_DETAIL,
                                          StoryLists::EventStories(storyGroupId)),
         std::move(onClosed));
}

void Dialogs::OpenTowerStoryList(const List<int>& storyIds, eTextId message, Action<> onClosed)
{
    Open(eDialogId::STORY_LIST,
         MakeShared<ParamDialogStoryList>(eTextId::TOWER_STORY_LIST, message, StoryPlateType::TOWER_DETAIL, storyIds),
         std::move(onClosed));
}

void Dialogs::OpenSekaiStoryList(const List<int>& storyIds, bool isAllUnlockedAndRead, Action<> onClosed)
{
    // A copy, since the caller's list is const and the alert may have to go into this one.
    List<int> ids = storyIds;
    // The alert is an entry like the others, at the front: 7, 8 become ALERT_ID, 7, 8. Whatever
    // reads the list has to expect an id that is no story.
    if (isAllUnlockedAndRead)
        ids.Insert(0, PartsStoryPlate::ALERT_ID);
    Open(eDialogId::EXTRA_STORY_LIST,
         MakeShared<ParamDialogStoryList>(eTextId::EVENT_STORY_LIST, eTextId::NONE, StoryPlateType::EXTRA_DETAIL, ids),
         std::move(onClosed));
}

void PartsDialogStoryList::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogStoryList>();
    topTextLabel->SetText(param->MessageId);
    // The plate type is what tells the event, tower and extra lists apart here; a tap does the
    // same in all of them.
    storyController->Show(param->PlateType, param->StoryIdList, &ReadChosenStory);
}

// One above the dialog's own depth, so that the plates are not hidden behind its window.
void PartsDialogStoryList::SetDepth(int depth) { storyController->SetSortOrder(depth + 1); }

ParamDialogStoryChunkList::ParamDialogStoryChunkList(eTextId message, Action<> onSelect)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_STORY_CHUNK_LIST), MessageId(message),
      OnSelectCallback(std::move(onSelect))
{
    SetTitle(eTextId::TOWER_STORY_LIST);
    SetOneButtonParam(eTextId::CLOSE, false);
}

void Dialogs::OpenStoryChunkList(Action<> onSelect, eTextId message, Action<> onClosed)
{
    // `onSelect` answers a tap on a season and `onClosed` the closing of the dialog, so they
    // travel apart: one in this param's own field, the other through Open.
    Open(eDialogId::STORY_CHUNK_LIST, MakeShared<ParamDialogStoryChunkList>(message, std::move(onSelect)),
         std::move(onClosed));
}

void PartsDialogStoryChunkList::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogStoryChunkList>();
    topTextLabel->SetText(param->MessageId);
    // The action is copied into the handler, which therefore doesn't need the param to live on.
    storyController->Show(StoryLists::TowerSeasons(), Bind(this, [choose = param->OnSelectCallback](int storyGroupId) {
                              // Written before the action runs, because the action gets no
                              // argument and has to find the choice here.
                              TempData::Instance()->SelectStoryTowerGroupID = storyGroupId;
                              choose();
                          }));
}

void PartsDialogStoryChunkList::SetDepth(int depth) { storyController->SetSortOrder(depth + 1); }
