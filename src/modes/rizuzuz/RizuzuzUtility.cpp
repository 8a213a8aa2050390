/*
 * Finds out which period a story event is in and leads the player into it. MoveEventTop chooses
 * the event, takes its period by the clock, and then goes to the preview, to an unread opening or
 * ending, or straight to the request for the top data. Arrive runs after that request's answer and
 * picks the view, since it reads TopReceiveParam. The steps follow one another through callbacks
 * bound to the ViewManager. The stored period and the one by the clock can differ, and the
 * functions here differ in which they use.
 */
#include "modes/rizuzuz/RizuzuzUtility.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/eMovieType.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzStories.h"
#include "network/ApiManager.h"
#include "outgame/event/EventDialogs.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/RizuzuzReserves.h"
#include "story/StoryReading.h"
#include "ui/download/DownloadManager.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;

RizuzuzTempData& RizuzuzUtility::SelectedEvent() { return TempData::Instance()->RizuzuzTemp; }

// The latest time is asked first, and the first that has come decides. With a teaser on the 1st,
// start on the 5th, end on the 10th and close on the 12th, the 7th is OPEN and the 11th RESULT. A
// time counts from its very second on. INVALID_VALUE covers no schedule, before the teaser and
// after the close.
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

// Stores the period of the events it passes and stops at the first open one, so those after it
// keep what they had.
bool RizuzuzUtility::IsTheEventHeld()
{
    for (const Shared<EventStatus>& status : UserData::Instance()->EventStatus)
        if (UpdateEventPeriod(status->EventId) == eEventPeriod::OPEN)
            return true;
    return false;
}

// Two steps: the fixed table first, then the schedule row of the id it gave. Without an original
// there, that converted id is the result.
int RizuzuzUtility::GetOriginalEventId(int eventId)
{
    eventId = RizuzuzDefine::ConvertOriginalEventIdTable(eventId);
    auto schedule = MasterDataManager::Instance()->masterRizuzuzSchedule->Get(eventId);
    return schedule && schedule->original_event_id > 0 ? schedule->original_event_id : eventId;
}

// Goes by the stored period, not by the clock, and returns the first that fits, or null.
static Shared<EventStatus> FindOpen(const std::function<bool(const EventStatus&)>& isMeant)
{
    for (const Shared<EventStatus>& status : UserData::Instance()->EventStatus)
        if (status->EventType == eEventType::RIZUZUZ && status->Period == eEventPeriod::OPEN && isMeant(*status))
            return status;
    return nullptr;
}

Shared<EventStatus> RizuzuzUtility::GetOpenEventStatus()
{
    return FindOpen([](const EventStatus&) { return true; });
}

Shared<EventStatus> RizuzuzUtility::GetSelectEventStatus()
{
    return FindOpen([](const EventStatus& status) { return status.EventId == SelectedEvent().SelectedEventId; });
}

void RizuzuzUtility::ChooseEvent()
{
    auto event = GetOpenEventStatus();
    // An event that was chosen before stays chosen.
    if (event && SelectedEvent().SelectedEventId == 0)
        SelectedEvent().InitializeRizuzuzData(event->EventId);
}

// Before it begins: a story, once, and from then on a picture that leads to it
static void PlayTeaserStory() { PlayStoryAdventure(GetTeaserStoryId(), eViewId::HOME, true, true); }

// The button in the dialog plays the story again; the callback may be null.
static void OpenTeaserDialog(int eventId, Action<> onClosed)
{
    Dialogs::OpenEventTeaserDialog(eResourceId::RIZUZUZ_EVENT_TEASER_NEW_VER142, eventId,
                                   ConstText::Name(eTextId::EVENT_TEASER_DIALOG_ADV_WATCH_BUTTON), &PlayTeaserStory,
                                   std::move(onClosed));
}

static void ExecTeaser(int eventId)
{
    // Once watched, or if it can't be read, the story is left out and the picture comes at once.
    if (SaveDataManager::Instance()->IsEventTeaserStoryWatched(eEventType::RIZUZUZ, eventId) ||
        IsStoryLost(GetTeaserStoryId()))
        return OpenTeaserDialog(eventId, nullptr);
    // Set before the story starts, because it runs on the return from it. Only then is the story
    // marked as watched, so one that never returned plays again.
    TempData::Instance()->EventTeaserStoryReturnCallback = Bind(ViewManager::Instance(), [eventId](Action<> goOn) {
        SaveDataManager::Instance()->SaveEventTeaserStoryWatched(eEventType::RIZUZUZ, eventId, true);
        SaveDataManager::Instance()->Save();
        OpenTeaserDialog(eventId, std::move(goOn));
    });
    PlayTeaserStory();
}

// What is told on the way into the event, or 0
static int OpeningToRead()
{
    int opening = GetOpeningStoryId();
    // An opening that was read or can't be read leaves here, before any mark is touched.
    if (StoryUtility::CheckIsAlreadyViewing(opening) || IsStoryLost(opening))
        return 0;
    if (IsUnlockQuest())
        ResetRizuzuzSave(eSaveType::TOP_QUEST_UNLOCK_RESERVE);   // they have been open all the time
    // Scenes left over are dropped, and the marks of a first visit are set. If the download is
    // then declined, the opening stays unread and the next entry sets them again.
    DeleteAllEventTopAdvReserves();
    SetRizuzuzSave(eSaveType::FIRST_TRANSITION_RESERVE);
    SetRizuzuzSave(eSaveType::MAP_QUEST_START_TUTORIAL_RESERVE);
    return opening;
}

static int EndingToRead()
{
    // Dropped whether or not an ending follows: in the result period no reserved scene is kept.
    DeleteAllEventTopAdvReserves();
    int ending = GetEndingStoryId();
    // It must be unlocked and the chapter before it read; otherwise the way leads on to the first
    // screen.
    bool isOpen = UserData::Instance()->EventUnlockStoryIdList.Contains(ending) && CanReadStory(ending);
    return isOpen && !StoryUtility::CheckIsAlreadyViewing(ending) && !IsStoryLost(ending) ? ending : 0;
}

// The request takes the id from the chosen event, so that must be set before.
static void AskForTop(Action<> onAnswer)
{
    ApiManager::Instance()->AddRizuzuzTopPostParam({SelectedEvent().SelectedEventId});
    ApiManager::Instance()->Exec(std::move(onAnswer));
}

// The pointer leads into the received answer and is good only as long as that is kept. Null if
// nothing is unread.
static const RizuzuzEventStoryState* UnreadStoryOfMap()
{
    for (const RizuzuzEventStoryState& story : SelectedEvent().TopReceiveParam->AdditionalStories)
        if (story.IsUnlocked != 0 && !story.IsReaded && !IsStoryLost(story.StoryId))
            return &story;
    return nullptr;
}

static void Arrive(eViewId view)
{
    Shared<RizuzuzTopReceiveParam> top = SelectedEvent().TopReceiveParam;
    bool hasToTellAtTop = CheckRizuzuzSave(eSaveType::SPECIAL_BOSS_UNLOCK);
    if (top->LoginBonus && !top->LoginBonus->Rewards.IsEmpty()) {
        // The login scene is reserved first and then looked for, because not every day has one.
        // Only a scene that is really there calls for the first screen.
        AddEventTopAdvReserve(EventTopAdvType::LOGIN, top->LoginBonus->TodaysCount);
        hasToTellAtTop = hasToTellAtTop || GetNextEventTopAdv();
    }
    bool isOpen = SelectedEvent().GetSelectEventPeriod() == eEventPeriod::OPEN;
    // An unread story of the map goes before any view, but only while the event is open and its
    // quests are unlocked. It returns to the map, whatever view was asked for.
    if (const RizuzuzEventStoryState* story = isOpen && IsUnlockQuest() ? UnreadStoryOfMap() : nullptr)
        return PlayStoryAdventure(story->StoryId, eViewId::RIZUZUZ_MAP, false, true);
    // News for the first screen overrides the view that was asked for: the map with a boss just
    // unlocked still leads to RIZUZUZ_TOP.
    ViewManager::Instance()->ChangeView(view == eViewId::NONE || hasToTellAtTop ? eViewId::RIZUZUZ_TOP : view);
}

static void GoThroughStory(int storyId)
{
    // The top data is fetched before the story plays, so that it is there when the story returns
    // to RIZUZUZ_TOP.
    auto read = [storyId](bool isVoiceOn) {
        AskForTop(Bind(ViewManager::Instance(),
                       [storyId, isVoiceOn] { PlayStoryAdventure(storyId, eViewId::RIZUZUZ_TOP, false, isVoiceOn); }));
    };
    StoryUtility::OpenDownloadDialogByStoryId(
        Bind(ViewManager::Instance(), read),
        Bind(ViewManager::Instance(), [] { TempData::Instance()->SelectStoryID = -1; }), storyId);
}

static void LoadMovies(int eventId, Action<> onLoaded)
{
    auto downloads = DownloadManager::Instance();
    // The movies are filed under the original event, so a repeated event loads the same ones.
    for (int movie : {MOVIE_INTRO, MOVIE_LOOP})
        downloads->AddDownloadMovie(eMovieType::EVENT, GetOriginalEventId(eventId), movie);
    downloads->ExecuteDownloadAssetBundle(std::move(onLoaded));
}

void RizuzuzUtility::MoveEventTop(int eventId, eViewId moveViewId)
{
    // Has to come first, since the story ids and the request below go by the chosen event.
    SelectedEvent().InitializeRizuzuzData(eventId);
    eEventPeriod period = UpdateEventPeriod(eventId);
    if (period == eEventPeriod::TEASER)
        return ExecTeaser(eventId);
    // In a period other than OPEN or RESULT there is nothing to read, and the top data is asked
    // for directly.
    int storyId = period == eEventPeriod::OPEN ? OpeningToRead() : period == eEventPeriod::RESULT ? EndingToRead() : 0;
    if (!storyId)
        AskForTop(Bind(ViewManager::Instance(), [moveViewId] { Arrive(moveViewId); }));
    else if (period == eEventPeriod::OPEN)
        LoadMovies(eventId, Bind(ViewManager::Instance(), [storyId] { GoThroughStory(storyId); }));
    else
        GoThroughStory(storyId);
}

bool RizuzuzUtility::IsEventSystemId(eSystemId systemId)
{
    // Relies on the order of the enum: a new part of story events has to stand between these two.
    return systemId >= eSystemId::RIZUZUZ_TOP && systemId <= eSystemId::RIZUZUZ_SPECIAL_BOSS;
}

static bool IsBossOpen(eRizuzuzBossDifficulity difficulty)
{
    return IsUnlockBoss(GetCurrentEventBossId(difficulty), false);
}

bool RizuzuzUtility::IsReleasedContent(eSystemId systemId)
{
    Shared<RizuzuzTopReceiveParam> top = SelectedEvent().TopReceiveParam;
    switch (systemId) {
    case eSystemId::RIZUZUZ_NORMAL_QUEST:
        return IsUnlockQuest();
    case eSystemId::RIZUZUZ_HARD_QUEST:
        // Either source is enough. The top data may still be null before the first answer.
        return (top && top->IsHardQuestUnlocked) || IsReleaseHardQuest();
    case eSystemId::RIZUZUZ_NORMAL_BOSS:
        return IsBossOpen(eRizuzuzBossDifficulity::NORMAL);
    case eSystemId::RIZUZUZ_HARD_BOSS:
        return IsBossOpen(eRizuzuzBossDifficulity::HARD);
    case eSystemId::RIZUZUZ_VERY_HARD_BOSS:
        return IsBossOpen(eRizuzuzBossDifficulity::VERY_HARD);
    case eSystemId::RIZUZUZ_SPECIAL_BOSS:
        return IsBossOpen(eRizuzuzBossDifficulity::SPECIAL);
    // No particular boss is asked for here, unlike in the cases above.
    case eSystemId::RIZUZUZ_COMMON_BOSS:
        return IsBossAppear();
    default:
        // Parts of the event without a condition of their own count as open; ids from elsewhere
        // give false.
        return IsEventSystemId(systemId);
    }
}
