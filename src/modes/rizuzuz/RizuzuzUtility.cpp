#include "modes/rizuzuz/RizuzuzUtility.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzDescription.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestCondition.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "data/master/story/MasterStoryData.h"
#include "outgame/event/EventDialogs.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/release/ReleaseDialogs.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "story/StoryReading.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;

RizuzuzTempData& RizuzuzUtility::SelectedEvent() { return TempData::Instance()->RizuzuzTemp; }

eEventPeriod RizuzuzUtility::CalcEventPeriod(int eventId)
{
    auto schedule = MasterDataManager::Instance()->masterRizuzuzSchedule->Get(eventId);
    if (!schedule)
        return eEventPeriod::INVALID_VALUE;
    int64_t now = UserData::Instance()->NowUnixTime();
    auto hasCome = [now](const std::string& time) { return TimeUtil::ToUnixTime(time) <= now; };
    return hasCome(schedule->close_time)    ? eEventPeriod::INVALID_VALUE
           : hasCome(schedule->end_time)    ? eEventPeriod::RESULT
           : hasCome(schedule->start_time)  ? eEventPeriod::OPEN
           : hasCome(schedule->teaser_time) ? eEventPeriod::TEASER
                                            : eEventPeriod::INVALID_VALUE;
}

eEventPeriod RizuzuzUtility::UpdateEventPeriod(int eventId)
{
    eEventPeriod period = CalcEventPeriod(eventId);
    SelectedEvent().SetEventPeriod(eventId, period);
    return period;
}

bool RizuzuzUtility::IsTheEventHeld()
{
    for (const Shared<EventStatus>& status : UserData::Instance()->EventStatus)
        if (CalcEventPeriod(status->EventId) == eEventPeriod::OPEN)
            return true;
    return false;
}

int RizuzuzUtility::GetOriginalEventId(int eventId)
{
    eventId = RizuzuzDefine::ConvertOriginalEventIdTable(eventId);
    auto schedule = MasterDataManager::Instance()->masterRizuzuzSchedule->Get(eventId);
    return schedule && schedule->original_event_id > 0 ? schedule->original_event_id : eventId;
}

Shared<EventStatus> RizuzuzUtility::GetOpenEventStatus()
{
    for (const Shared<EventStatus>& status : UserData::Instance()->EventStatus)
        if (status->EventType == eEventType::RIZUZUZ && status->Period == eEventPeriod::OPEN)
            return status;
    return nullptr;
}

Shared<EventStatus> RizuzuzUtility::GetSelectEventStatus()
{
    for (const Shared<EventStatus>& status : UserData::Instance()->EventStatus)
        if (status->EventId == SelectedEvent().SelectedEventId &&
            status->EventType == eEventType::RIZUZUZ && status->Period == eEventPeriod::OPEN)
            return status;
    return nullptr;
}

int RizuzuzUtility::GetOpenEventQuestUnlockConditionQuestId()
{
    if (auto event = GetOpenEventStatus())
        for (auto condition : MasterDataManager::Instance()->masterRizuzuzQuestCondition->dictionary())
            if (condition->event_id == event->EventId && condition->condition_main_quest_id != 0)
                return condition->condition_main_quest_id;
    return 0;
}

static void ForgetQuestOpening()
{
    SaveDataManager::Instance()->SetEventRizuzuzQuestUnlockTutorialReserve(0);
    SaveDataManager::Instance()->Save();
}

bool RizuzuzUtility::IsQuestOpenTutorialEnable()
{
    auto event = GetOpenEventStatus();
    if (!event || event->EventId != SaveDataManager::Instance()->EventRizuzuzQuestUnlockTutorialReserve())
        return false;
    bool isOpen = CalcEventPeriod(event->EventId) == eEventPeriod::OPEN;
    if (!isOpen)
        ForgetQuestOpening();   // the event has ended meanwhile
    return isOpen;
}

void RizuzuzUtility::StartQuestOpenTutorial()
{
    ForgetQuestOpening();
    Dialogs::OpenEventQuestUnlock([] { ViewUtil::ChangeViewFromSystemId(eSystemId::RIZUZUZ_TOP); });
}

static void PlayTeaserStory()
{
    constexpr int TEASER_STORY = 101;
    auto temp = TempData::Instance();
    int storyId = GetCustomTutorialStoryId(TEASER_STORY);
    temp->StoryTemp.SetupStoryData(storyId, eViewId::HOME, false);
    temp->StoryTemp.SetVoiceDownload(true);
    temp->StoryTemp.StoryDetailId = temp->SelectStoryID = storyId;
    StoryUtility::GoToStory();
}

void RizuzuzUtility::ExecTeaser()
{
    int eventId = SelectedEvent().SelectedEventId;
    auto openDialog = [eventId](Action<> onClosed) {
        Dialogs::OpenEventTeaserDialog(eResourceId::RIZUZUZ_EVENT_TEASER_NEW_VER142, eventId,
                                       ConstText::Name(eTextId::EVENT_TEASER_DIALOG_ADV_WATCH_BUTTON), &PlayTeaserStory,
                                       std::move(onClosed));
    };
    if (SaveDataManager::Instance()->IsEventTeaserStoryWatched(eEventType::RIZUZUZ, eventId))
        return openDialog(nullptr);
    TempData::Instance()->EventTeaserStoryReturnCallback =
        Bind(ViewManager::Instance(), [eventId, openDialog](Action<> goOn) {
            SaveDataManager::Instance()->SaveEventTeaserStoryWatched(eEventType::RIZUZUZ, eventId, true);
            SaveDataManager::Instance()->Save();
            openDialog(std::move(goOn));
        });
    PlayTeaserStory();
}

int RizuzuzUtility::GetCustomTutorialStoryId(int lowerStoryId)
{
    constexpr int FIRST_EVENT_GROUP = 5001, STORIES_OF_GROUP = 1000;
    int eventId = SelectedEvent().SelectedEventId;
    for (auto group : MasterDataManager::Instance()->masterStoryData->dictionary())
        if (group->story_group_id >= FIRST_EVENT_GROUP && group->value == eventId)
            return group->story_group_id * STORIES_OF_GROUP + lowerStoryId;
    throw std::runtime_error("the event " + std::to_string(eventId) + " has no stories: add its group to the master data");
}

bool RizuzuzUtility::IsTutorialStoryExist(int storyId)
{
    return ResourceManager::IsExistResource(eBundleId::STORYDATA_SCRIPTS, storyId);
}

bool RizuzuzUtility::IsEventSystemId(eSystemId systemId)
{
    return systemId >= eSystemId::RIZUZUZ_TOP && systemId <= eSystemId::RIZUZUZ_SPECIAL_BOSS;
}

// Quests and bosses open in the event itself, which nobody can enter yet.
bool RizuzuzUtility::IsReleasedContent(eSystemId systemId)
{
    return systemId == eSystemId::RIZUZUZ_TOP || systemId == eSystemId::RIZUZUZ_GACHA ||
           systemId == eSystemId::RIZUZUZ_STORY || systemId == eSystemId::RIZUZUZ_GACHA_TICKET_COLLECTION;
}

bool RizuzuzUtility::GetHowToPlayTextArray(const List<RizuzuzDefine::DescriptionType>& selected, List<int>& resIds,
                                           List<std::string>& textArray)
{
    using enum RizuzuzDefine::DescriptionType;
    resIds.Clear();
    textArray.Clear();
    int picture = 0;   // those that aren't selected have one, too
    for (Ref<const Master::RizuzuzDescription> row : MasterDataManager::Instance()->masterRizuzuzDescription->dictionary()) {
        auto type = RizuzuzDefine::DescriptionType(row->type);
        if (row->event_id != SelectedEvent().SelectedEventId ||
            (type != HOWTOPLAY && type != SPECIAL_BOSS))
            continue;
        picture++;
        if (selected.Contains(type)) {
            resIds.Add(picture);
            textArray.Add(TextUtil::ReplaceNewLine(row->description));
        }
    }
    return !textArray.IsEmpty();
}
