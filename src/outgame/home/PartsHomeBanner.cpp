/*
 * Fills the banners of timed modes and keeps their text up to date. Initialize of a derived class
 * first decides whether there is anything to show, then calls the base, then sets picture and
 * text. While the mode is open, setDateTime shows the period and Update replaces it with the time
 * left once the countdown has begun. At the end displayOnFinish announces the results and makes
 * isSkipUpdate true, which stops Update. CreateContentBanner wraps the scene object in the form
 * that PartsContentBanner::Init takes.
 */
#include "outgame/home/PartsHomeBanner.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "data/master/sekai/MasterSekaiSchedule.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/sekai/SekaiUtility.h"
#include "outgame/home/EventUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TutorialState.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsHomeBanner, bannerTexture, bannerLabels, bannerButton)
FIELDS_ON(PartsHomeBanner, PartsGlobalRaidBanner, Optional(ribbonTexture))

void PartsHomeBanner::Initialize()
{
    // Has to come before setBanner, which loads through resourceMgr.
    FindManagers();
    bannerButton->onClick = {Bind(this, [this] { onClickBanner(); })};
}

void PartsHomeBanner::setBanner(eResourceId resource, int index)
{
    bannerTexture->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(resource, index));
}

void PartsHomeBanner::setDateTime(const std::string& start, const std::string& countStart, const std::string& end)
{
    startDateTime = DateTime::Parse(start);
    countStartDateTime = DateTime::Parse(countStart);
    endDateTime = DateTime::Parse(end);
    // No real count of minutes is -1, so the first countdown text is always written, even after a
    // second call with new dates.
    shownMinutes = -1;
    setText({ConstText::Format(eTextId::EVENT_PERIOD_OPEN,
                               DateTimeUtils::ToStringFormatDateWithoutYears(startDateTime, false),
                               DateTimeUtils::ToStringFormatDateWithoutYears(endDateTime, true))});
}

void PartsHomeBanner::setText(const List<std::string>& texts)
{
    EventUtility::BannerLabelsAlignment(bannerLabels, texts);
}
void PartsHomeBanner::setText(eTextId text) { setText(List<std::string>{ConstText::Name(text)}); }

void PartsHomeBanner::Update()
{
    if (isSkipUpdate())
        return;
    DateTime now = UserData::Instance()->NowDateTime();
    // Until then the period written by setDateTime stays.
    if (now <= countStartDateTime)
        return;
    // Checked before the subtraction, so the time left below is always positive. displayOnFinish
    // must make isSkipUpdate true, or it would run again in every frame.
    if (now >= endDateTime) {
        displayOnFinish();
        return;
    }
    TimeUtil::TimeLeftParam left(endDateTime - now);
    int64_t minutes = left.TotalSecond() / TimeUtil::MINUTE_SECOND;
    // The labels are only laid out anew when the whole minutes change. With 3 hours, 20 minutes
    // and 40 seconds left the text is set once and then rests for those 40 seconds.
    if (std::exchange(shownMinutes, minutes) == minutes)
        return;
    auto number = [](int value) { return " " + std::to_string(value) + " "; };
    std::string before = ConstText::Name(eTextId::EVENT_TO_END);
    // From a day upwards the hours are dropped: 1 day and 23 hours reads as 1 day. Below an hour
    // only minutes remain, down to 0 in the last one.
    if (left.day >= 1)
        setText({before, number(left.day), ConstText::Name(eTextId::EVENT_DAYS)});
    else if (left.hour >= 1)
        setText({before, number(left.hour), ConstText::Name(eTextId::EVENT_HOURS), number(left.minute),
                 ConstText::Name(eTextId::EVENT_MINUTES)});
    else
        setText({before, number(left.minute), ConstText::Name(eTextId::EVENT_MINUTES)});
}

// Gives the same text as Update does when less than a minute is left.
void PartsHomeBanner::ShowLastMinute()
{
    setText({ConstText::Name(eTextId::EVENT_TO_END), " 0 ", ConstText::Name(eTextId::EVENT_MINUTES)});
}

static Ref<const Master::RizuzuzSchedule> ScheduleOf(const EventStatus& status)
{
    return MasterDataManager::Instance()->masterRizuzuzSchedule->Get(status.EventId);
}

bool PartsEventBanner::IsShown(const EventStatus& status)
{
    // The schedule is tested first, so no period is calculated for an event without one.
    return ScheduleOf(status) && RizuzuzUtility::CalcEventPeriod(status.EventId) != eEventPeriod::INVALID_VALUE;
}

void PartsEventBanner::Initialize()
{
    // The order matters, as IsShown gets the dereferenced status. Past this point the schedule
    // exists and the period is valid. A banner that is switched off here never gets its click
    // handler.
    if (!eventStatus || !IsShown(*eventStatus) || TutorialState::IsStartTutorial()) {
        SetActive(false);
        return;
    }
    PartsHomeBanner::Initialize();
    auto schedule = ScheduleOf(*eventStatus);
    eventPeriod = RizuzuzUtility::CalcEventPeriod(eventStatus->EventId);
    // A row that names an original event is a rerun of it.
    EventType = schedule->original_event_id != 0 ? eEventType::RIZUZUZ_REVIVAL : eEventType::RIZUZUZ;
    setBanner(eResourceId::RIZUZUZ_EVENT_BANNER_NEW_VER142, eventStatus->EventId);
    if (eventPeriod == eEventPeriod::OPEN) {
        setDateTime(schedule->start_time, schedule->count_start_time, schedule->end_time);
        return;
    }
    // OPEN has returned above and IsShown has ruled out INVALID_VALUE, so what isn't RESULT is
    // treated as the teaser.
    bool isOver = eventPeriod == eEventPeriod::RESULT;
    setText(isOver ? eTextId::EVENT_PERIOD_RESULT : eTextId::EVENT_PERIOD_TEASER);
    // setDateTime hasn't run on this path, yet StartDateTime() needs a value for sorting. A teaser
    // counts from its own start, as the event's is still to come.
    startDateTime = DateTime::Parse(isOver ? schedule->start_time : schedule->teaser_time);
}

void PartsEventBanner::displayOnFinish()
{
    // Leaving OPEN is what makes isSkipUpdate true.
    eventPeriod = eEventPeriod::RESULT;
    setText(eTextId::EVENT_PERIOD_RESULT);
}

void PartsEventBanner::onClickBanner()
{
    // eventStatus can't be null here: the button is only bound after Initialize has checked it.
    RizuzuzUtility::MoveEventTop(eventStatus->EventId, eViewId::NONE);
}

PartsContentBanner::ContentBanner PartsEventBanner::CreateContentBanner()
{
    return {QuestDefine::eContentBannerType::STORY_EVENT, sceneObject};
}

void PartsGlobalRaidBanner::Initialize()
{
    auto schedule = SekaiUtility::GetCurrentSchedule(UserData::Instance()->NowUnixTime());
    if (!schedule) {
        SetActive(false);
        return;
    }
    PartsHomeBanner::Initialize();
    setBanner(eResourceId::EVENT_ROBO_LLAMA_BANNER);
    // The ribbon is an optional field, so a banner may come without it.
    if (ribbonTexture)
        ribbonTexture->SetMainTexture(
            resourceMgr->LoadResourceImmediately<Texture>(eResourceId::EVENT_ROBO_LLAMA_BANNER_RIBBON));
    // isFinished is true from the start, which keeps Update quiet until the schedule is known. A
    // schedule can still be the current one after its end; then the results text is shown at once
    // and no countdown starts.
    isFinished = UserData::Instance()->NowUnixTime() >= schedule->EndTime();
    if (!isFinished)
        return setDateTime(schedule->start_time, schedule->count_start_time, schedule->end_time);
    // Only for sorting, as setDateTime is skipped here.
    startDateTime = DateTime::Parse(schedule->start_time);
    setText(eTextId::EVENT_PERIOD_RESULT);
}

void PartsGlobalRaidBanner::displayOnFinish()
{
    isFinished = true;
    setText(eTextId::EVENT_PERIOD_RESULT);
}

void PartsGlobalRaidBanner::onClickBanner()
{
    // When the notice reports the mode as not released, the tap ends there.
    if (!UserUtil::NoticeUnreleaseContentsText(eSystemId::SEKAI))
        SekaiUtility::GoToSekaiTop();
}

PartsContentBanner::ContentBanner PartsGlobalRaidBanner::CreateContentBanner()
{
    return {QuestDefine::eContentBannerType::GLOBAL_RAID, sceneObject};
}
