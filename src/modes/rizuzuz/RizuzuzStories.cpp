/*
 * Works out the chapters of the chosen event from its story group: which can be read, which comes
 * next, and what is announced when one opens. The group is looked up anew by the selected id, so
 * an event must be chosen before the chapters are asked for. Unlocked ids come from UserData, what
 * has been read from StoryUtility, and the list for the next story from TopReceiveParam. The
 * functions that show something take a callback or a view to return to, so the screens can go on
 * afterwards.
 */
#include "modes/rizuzuz/RizuzuzStories.h"

#include "core/dispatch/Answer.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/EventStatus.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterMinigame.h"
#include "data/master/rizuzuz/MasterRizuzuzPresent.h"
#include "data/master/rizuzuz/MasterRizuzuzStationaryMissionData.h"
#include "data/master/rizuzuz/MasterRizuzuzUnlockStoryCondition.h"
#include "data/master/story/MasterEventStoryDetail.h"
#include "data/master/story/MasterStoryData.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/reward/RewardDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "story/StoryReading.h"
#include "ui/dialog/DialogManager.h"

// A story id is its group times 1000 plus its own number: group 5001 and number 101 give 5001101.
static constexpr int STORIES_OF_GROUP = 1000, HIDDEN_CHAPTER = 8;

// The first group from 5001 on whose value is the event id wins; lower groups are passed over even
// when their value matches. It throws when there is none, so an event without a group fails here
// and doesn't get ids of another event.
static int GroupOfEvent()
{
    constexpr int FIRST_EVENT_GROUP = 5001;
    int eventId = RizuzuzUtility::SelectedEvent().SelectedEventId;
    for (auto group : MasterDataManager::Instance()->masterStoryData->dictionary())
        if (group->story_group_id >= FIRST_EVENT_GROUP && group->value == eventId)
            return group->story_group_id;
    throw std::runtime_error("the event " + std::to_string(eventId) +
                             " has no stories: add its group to the master data");
}

// The order of these rows matters: the ending is the last of them, and a chapter waits for the row
// just before it.
static MasterRows<Master::StoryDetail> Chapters()
{
    return MasterDataManager::Instance()->masterEventStoryDetail->GetListWithStoryGroupId(GroupOfEvent());
}

static bool IsOpen(int storyId) { return UserData::Instance()->EventUnlockStoryIdList.Contains(storyId); }

int RizuzuzUtility::GetOpeningStoryId() { return GetCustomTutorialStoryId(0); }

// The number has to stay below 1000, or the id would run into those of the next group.
int RizuzuzUtility::GetCustomTutorialStoryId(int lowerStoryId)
{
    return GroupOfEvent() * STORIES_OF_GROUP + lowerStoryId;
}

int RizuzuzUtility::GetEndingStoryId()
{
    int last = 0;
    // Hidden chapters are passed over, so with two visible ones and a hidden one after them the
    // second is the ending.
    for (Ref<const Master::StoryDetail> chapter : Chapters())
        if (chapter->visible_type != HIDDEN_CHAPTER)
            last = chapter->story_id;
    return last;
}

bool RizuzuzUtility::IsTutorialStoryExist(int storyId)
{
    return ResourceManager::IsExistResource(eBundleId::STORYDATA_SCRIPTS, storyId);
}

bool RizuzuzUtility::IsStoryLost(int storyId)
{
    // A missing script counts as lost only while asset bundles are in use; otherwise the answer is
    // false and the story is still tried.
    return ResourceManager::IsUseAssetBundle() && !IsTutorialStoryExist(storyId);
}

bool RizuzuzUtility::CanReadStory(int storyId)
{
    // 0 means that no chapter came before. The first chapter therefore gives false here, as does
    // an id that isn't in the group. Hidden chapters count as predecessors, too.
    int before = 0;
    for (Ref<const Master::StoryDetail> chapter : Chapters()) {
        if (chapter->story_id == storyId)
            return before > 0 && StoryUtility::CheckIsAlreadyViewing(before);
        before = chapter->story_id;
    }
    return false;
}

bool RizuzuzUtility::CanUnlockEndingStory()
{
    int ending = GetEndingStoryId();
    auto chapter = MasterDataManager::Instance()->masterEventStoryDetail->Get(ending);
    // The row is checked first, because the ending may be 0. Both the ending and the chapter
    // before it must have been opened, and the ending must still be unread.
    return chapter && IsOpen(ending) && IsOpen(chapter->pre_story_id) && !StoryUtility::CheckIsAlreadyViewing(ending);
}

// Needs a received TopReceiveParam. Locked stories are skipped and don't end the search: with
// read, locked, unread it is the third that is returned.
Shared<RizuzuzEventStoryState> RizuzuzUtility::GetUnviewedStoryState()
{
    const List<RizuzuzEventStoryState>& stories = SelectedEvent().TopReceiveParam->Stories;
    const RizuzuzEventStoryState* last = nullptr;
    for (const RizuzuzEventStoryState& story : stories) {
        if (story.IsUnlocked != 1)
            continue;
        last = &story;
        if (!story.IsReaded)
            break;
    }
    if (!last)
        return nullptr;
    // Once the last story of the list is open and read, the ending follows, with a state made up
    // here as unlocked and unread.
    int ending = GetEndingStoryId();
    if (last->IsReaded && last == &stories.Last() && IsOpen(ending))
        return MakeShared<RizuzuzEventStoryState>(RizuzuzEventStoryState{ending, 1, false});
    // A copy, so that the result doesn't depend on the received list staying in place.
    return MakeShared<RizuzuzEventStoryState>(*last);
}

// The mission is done that opens it, but the chapter before it comes first.
static void TellItWaits(const Master::StoryDetail& story, const Master::StoryDetail& before, const std::string& mission,
                        Action<> onEnd)
{
    std::string number = StoryUtility::GetStoryNumberText(story.title);
    DialogManager::Instance()->OpenSubmit(
        ConstText::Name(eTextId::EVENT_MISSION_CLEAR),
        ConstText::Format(eTextId::EVENT_STORY_UNLOCK_WITH_MISSION, mission, number),
        {.alert = ConstText::Format(eTextId::EVENT_STORY_UNLOCK_WITH_MISSION_ALERT, number,
                                    StoryUtility::GetStoryNumberText(before.title)),
         .label = DialogSubmit::eButtonLabel::CLOSE,
         .onClose = std::move(onEnd)});
}

bool RizuzuzUtility::CheckAndOpenDialogUnlockStory(Action<> onEnd)
{
    auto master = MasterDataManager::Instance();
    // The id is taken out at once, so a second call finds -1 and announces nothing, whichever way
    // this one ends.
    int storyId = std::exchange(SelectedEvent().UnlockStoryId, -1);
    auto story = master->masterStoryDetail->Get(storyId);
    if (!story)
        return false;
    // A story needn't have a mission that opens it; without one the reminder about the chapter
    // before is left out.
    auto condition = master->masterRizuzuzUnlockStoryCondition->Get(storyId);
    auto mission =
        condition ? master->masterRizuzuzStationaryMissionData->Get(condition->condition_mission_id) : nullptr;
    auto before = master->masterStoryDetail->Get(story->pre_story_id);
    if (mission && before && !StoryUtility::CheckIsAlreadyViewing(before->story_id)) {
        TellItWaits(*story, *before, mission->description, std::move(onEnd));
        return true;
    }
    // The ending may have become readable along with this story and is then announced in the same
    // dialog, but not twice if it is the story itself.
    List<int> stories{storyId};
    if (CanUnlockEndingStory())
        stories.AddIfNoContains(GetEndingStoryId());
    else if (storyId == GetEndingStoryId()) {
        // The ending alone, but it can't be announced now, because it was read or the chapter
        // before it isn't open. No dialog comes, yet true is right, since the callback has run.
        onEnd();
        return true;
    }
    Dialogs::OpenReleaseStory(stories, std::move(onEnd));
    return true;
}

void RizuzuzUtility::PlayStoryAdventure(int storyId, eViewId returnView, bool isTeaser, bool isVoiceOn)
{
    auto temp = TempData::Instance();
    temp->StoryTemp.SetupStoryData(storyId, returnView, false);
    temp->StoryTemp.SetVoiceDownload(isVoiceOn);
    temp->StoryTemp.StoryDetailId = temp->SelectStoryID = storyId;
    // A teaser leaves the flag as it was and doesn't clear it.
    if (!isTeaser)
        temp->IsStoryViewing = true;
    StoryUtility::GoToStory();
}

// The mark is set for the event that is passed in, which needn't be the chosen one. Outside its
// open period nothing is reserved, and the first minigame whose first condition matches is enough.
bool RizuzuzUtility::ReserveMinigameUnlock(int eventId, int unlockType, int unlockId)
{
    if (CalcEventPeriod(eventId) != eEventPeriod::OPEN)
        return false;
    for (auto minigame : MasterDataManager::Instance()->masterMinigame->GetListWithEventId(eventId))
        if (minigame->release_conditions_1 == unlockType && minigame->conditions_id_1 == unlockId) {
            SetRizuzuzSave(eSaveType::MINIGAME_UNLOCK_RESERVE, eventId);
            return true;
        }
    return false;
}

Routine RizuzuzUtility::PresentCoroutine(Ref<const Master::RizuzuzPresent> present, Action<> onEnd)
{
    Answer<> isTold, isClosed;
    // A present without a scene goes straight to its reward.
    if (ResourceManager::IsExistResource(eResourceId::STORY_DATA, present->adv_id)) {
        TutorialManager::Instance()->OpenAdventureDialog(present->adv_id, isTold);
        co_await isTold;
    }
    Dialogs::OpenEventPresentRewardAccept(*present, isClosed);
    co_await isClosed;
    // Deleted only after the reward dialog has closed, so a present that was broken off stays
    // reserved. It has to happen before the callback, which might otherwise find the same present
    // again.
    DeletePresentReserve(present->id);
    onEnd();
}
