/*
 * Runs the bar of icons at the bottom: which one is current, which are locked, and what marks and
 * balloons they carry. Ways ties each category to its icon and its view, and Init, OnTap and
 * IconOf work from that table. A tap goes through OnTap, which may refuse or redirect it before
 * SetStatus moves the highlight and ViewManager changes the view. The gacha balloon has a
 * countdown in balloonTimeLeft, which refreshes the icon when it ends. Fades move slideObject, and
 * a forced disable keeps the old icon types in footerStates.
 */
#include "ui/header/FooterController.h"

#include "data/master/MasterDataManager.h"
#include "data/master/gacha/MasterCampaignFreegacha.h"
#include "data/master/gacha/MasterGachaData.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenPosition.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/GachaRecords.h"
#include "rules/GachaUtility.h"
#include "rules/RoomUtil.h"
#include "rules/TutorialState.h"
#include "sound/JukeboxUtil.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/ScreenQuestions.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(FooterController, uiPanel, slideObject, homeIcon, unitIcon, storyIcon, questIcon, gachaIcon, townIcon, menuIcon)

static constexpr float FADEOUT_GOAL_POSITION_Y = -200;
static constexpr float FOOTER_FADE_TIME = 0.1f;

// One row of the table. The icon is a pointer to a member, so a single static table serves without
// knowing the controller; this->*way.icon gives the actual icon.
struct FooterController::Way {
    eViewCategory category;
    Ref<PartsFooterIcon> FooterController::* icon;
    eViewId view;
};

const List<FooterController::Way>& FooterController::Ways()
{
    static const List<Way> WAYS = {
        {eViewCategory::HOME,  &FooterController::homeIcon,  eViewId::HOME},
        {eViewCategory::QUEST, &FooterController::questIcon, eViewId::QUEST_TOP},
        {eViewCategory::UNIT,  &FooterController::unitIcon,  eViewId::UNIT_TOP},
        {eViewCategory::STORY, &FooterController::storyIcon, eViewId::STORY_TOP},
        {eViewCategory::GACHA, &FooterController::gachaIcon, eViewId::GACHA_TOP},
        {eViewCategory::ROOM,  &FooterController::townIcon,  eViewId::ROOM_TOP},
        {eViewCategory::MENU,  &FooterController::menuIcon,  eViewId::MENU},
    };
    return WAYS;
}

FooterController::FooterController() = default;
// Defined here, where UnlockContentsAnimationController is a complete type, which a unique_ptr
// needs to destroy it.
FooterController::~FooterController() = default;

bool FooterController::isFooterView(eViewCategory category)
{
    // Relies on the order of the enumerators. Each category from HOME to STORY needs a row in
    // Ways, or SetStatus would get a null icon from IconOf.
    return category >= eViewCategory::HOME && category <= eViewCategory::STORY;
}

// Null for a category without a row in Ways. The callers use the result unchecked, so they must
// pass one that has a row.
Ref<PartsFooterIcon> FooterController::IconOf(eViewCategory category) const
{
    for (const Way& way : Ways())
        if (way.category == category)
            return this->*way.icon;
    return nullptr;
}

void FooterController::Init()
{
    for (const Way& way : Ways()) {
        CustomUIButton& button = *(this->*way.icon)->CurUIButton();
        // The category is bound to each handler, so all icons share the same three methods.
        button.onClick = {Bind(this, &FooterController::OnTap, way.category)};
        button.onPressNow = {Bind(this, &FooterController::OnPressNow, way.category)};
        button.onDisabledClick = {Bind(this, &FooterController::OnTapDisabled, way.category)};
    }
    CheckFooterIconLockedFlag(false);
}

void FooterController::SetActive(bool active, bool isIgnoreRefresh)
{
    // A hidden bar needs no countdown. Showing it again does not restart it; the next
    // UpdateGachaBallon does.
    if (!active)
        StopRoutine(balloonTimeLeft);
    sceneObject->SetActive(active);
    if (active && !isIgnoreRefresh)
        uiPanel->Refresh();
}

void FooterController::SetStatus(eViewCategory next)
{
    // For the category that is already current nothing happens at all, so a bar that has been
    // faded out stays where it is.
    if (next == curViewCategory)
        return;
    // ENABLE marks the current icon, UNABLE one that can be tapped but is not current, and DISABLE
    // one that is locked or switched off.
    if (isFooterView(curViewCategory))
        IconOf(curViewCategory)->SetType(PartsFooterIcon::eType::UNABLE);
    if (isFooterView(next))
        IconOf(next)->SetType(PartsFooterIcon::eType::ENABLE);
    curViewCategory = next;
    slideObject->InitTransform();   // back from where a fade has left it
}

void FooterController::SetStatusDisable(eViewCategory category)
{
    IconOf(category)->SetType(PartsFooterIcon::eType::DISABLE);
}

// The map tells of it, and leads there.
static bool IsRoomNew()
{
    return SaveDataManager::Instance()->GetContentReleaseSystemId() == static_cast<int>(eSystemId::ROOM_1F);
}

// The room is the only one that opens later. Its lock stays until the player has heard of it.
void FooterController::CheckFooterIconLockedFlag(bool forceUpdate)
{
    using enum PartsFooterIcon::eType;
    // Locked follows the release state at once, but the type may lag behind: a room just released
    // stays DISABLE until forceUpdate is set or its release is the one being announced. The test
    // for DISABLE keeps an icon that is already ENABLE from losing its highlight.
    townIcon->Locked = !UserUtil::CheckReleaseContents(eSystemId::ROOM_1F);
    if (townIcon->Locked)
        townIcon->SetType(DISABLE);
    else if (townIcon->ShowType() == DISABLE && (forceUpdate || IsRoomNew()))
        townIcon->SetType(UNABLE);
}

void FooterController::UpdateFooterNoticeIcon(eViewCategory category)
{
    auto user = UserData::Instance();
    switch (category) {
    case eViewCategory::HOME:
        return SetFooterNoticeIcon(category, ScreenQuestions::IsHomeNotification());
    case eViewCategory::UNIT:
        return SetFooterNoticeIcon(category, user->IsNotificationUnitExist());
    case eViewCategory::QUEST:
        return SetFooterNoticeIcon(category, user->IsQuestNotification());
    case eViewCategory::GACHA:
        SetFooterNoticeIcon(category, user->IsCanCampaignGacha() || user->IsCanFreeGacha());
        // The balloon depends on the same gacha state, so refreshing this notice refreshes it too.
        return UpdateGachaBallon();
    case eViewCategory::ROOM:
        return SetFooterNoticeIcon(category, UserUtil::IsAnyMaxRoomPushNotifyItem(user->NowUnixTime()));
    case eViewCategory::STORY:
        return SetFooterNoticeIcon(category, user->IsUnViewedAnyStory());
    default:
        return;
    }
}

void FooterController::UpdateFooterNoticeIconAll()
{
    using enum eViewCategory;
    // MENU is left out, since it has no notice; UpdateNewIcon gives it its mark.
    for (eViewCategory category : {HOME, ROOM, UNIT, GACHA, QUEST, STORY})
        UpdateFooterNoticeIcon(category);
}

void FooterController::SetFooterNoticeIcon(eViewCategory category, bool on) { IconOf(category)->SetNoticeIcon(on); }
void FooterController::SetFooterNewIcon(eViewCategory category, bool on) { IconOf(category)->SetNewIcon(on); }
void FooterController::SetFooterBalloonIcon(eViewCategory category, bool on) { IconOf(category)->SetBallonSprite(on); }

void FooterController::ChangeFooterBalloonIcon(eViewCategory category, const std::string& sprite)
{
    IconOf(category)->ChangeBalloonSprite(sprite);
}

void FooterController::UpdateNewIcon()
{
    auto user = UserData::Instance();
    // Refreshes FestivalGachaInSession, which is read just below.
    user->SetFestivalGachaInSessionFromMasterData();
    auto campaigns = MasterDataManager::Instance()->masterCampaignFreegacha;
    // The new mark gives way to a running free campaign, the festival gacha and the star legend
    // gacha.
    bool isNewGacha = GachaUtility::NewGachaEventNotification() && !campaigns->IsDuringCampaign(user->NowUnixTime()) &&
                      !user->FestivalGachaInSession && !user->CanPullStarLegendGacha();
    SetFooterNewIcon(eViewCategory::GACHA, isNewGacha);
    // Mark and balloon do not show together after this call. A later UpdateGachaBallon decides on
    // the balloon afresh, without looking at the mark.
    if (isNewGacha)
        SetFooterBalloonIcon(eViewCategory::GACHA, false);
    SetFooterNewIcon(eViewCategory::ROOM,
                     townIcon->ShowType() != PartsFooterIcon::eType::DISABLE &&
                         (RoomUtil::NewShopFooterNotification(user->NowUnixTime()) || JukeboxUtil::IsShowJukeboxNewIcon()));
    SetFooterNewIcon(eViewCategory::MENU, SaveDataManager::Instance()->IsAppearFooterMenuNewIcon());
}

// Shows one balloon for the gacha icon. Several reasons may hold at once, and the first in the
// chain wins: exchange, free, star legend, festival. With an exchange and a festival both on, the
// exchange sprite shows and no countdown runs.
void FooterController::UpdateGachaBallon()
{
    auto user = UserData::Instance();
    user->SetFestivalGachaInSessionFromMasterData();
    bool isExchange = user->CeilingPointInfo && user->CeilingPointInfo->IsExchange();
    // Stopped before anything is chosen, or the countdown of an earlier reason would go on beside
    // the new one.
    StopRoutine(balloonTimeLeft);
    // This condition has to name the same reasons as the chain below; one missing there would show
    // the balloon with its previous sprite.
    SetFooterBalloonIcon(eViewCategory::GACHA, isExchange || user->IsCanCampaignGacha() ||
                                                   user->CanPullStarLegendGacha() || user->FestivalGachaInSession);
    if (isExchange) {
        ChangeFooterBalloonIcon(eViewCategory::GACHA, "balloon_gacha_exchange");
    } else if (user->IsCanCampaignGacha()) {
        ChangeFooterBalloonIcon(eViewCategory::GACHA, "balloon_gacha_free");
    } else if (user->CanPullStarLegendGacha()) {
        ChangeFooterBalloonIcon(eViewCategory::GACHA, "balloon_gacha_starlegend");
        StartBalloonTimeLeft(GachaDefine::eGachaType::LEGEND);
    } else if (user->FestivalGachaInSession) {
        ChangeFooterBalloonIcon(eViewCategory::GACHA, "balloon_gacha_vessafes");
        StartBalloonTimeLeft(GachaDefine::eGachaType::FESTIVAL);
    }
}

static List<Ref<const Master::GachaData>> GachasOf(GachaDefine::eGachaType type)
{
    List<Ref<const Master::GachaData>> gachas;
    for (Ref<const Master::GachaData> gacha : MasterDataManager::Instance()->masterGachaData->dictionary())
        if (GachaUtility::GetGachaType(gacha->gacha_id) == type)
            gachas.Add(gacha);
    return gachas;
}

static bool IsRunning(const Master::GachaData& gacha)
{
    return TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), gacha.start_time, gacha.end_time);
}

// The balloon goes with the gacha that it speaks of, unless another one follows.
void FooterController::StartBalloonTimeLeft(GachaDefine::eGachaType type)
{
    List<Ref<const Master::GachaData>> gachas = GachasOf(type);
    int index = gachas.Count() - 1;
    // Searches from the back, so the last running gacha counts: if 0 and 1 of three are running,
    // index becomes 1. If none is, the balloon stays without a countdown.
    while (index >= 0 && !IsRunning(*gachas[index]))
        index--;
    if (index < 0)
        return;
    auto onTimeLeft = [this, type, index](TimeUtil::TimeLeftParam left) {
        if (left.isEnd)
            StartRoutine(EndBalloon(type, index));
    };
    balloonTimeLeft = UserData::Instance()->TimeData.StartTimeLeft(this, TimeUtil::ToUnixTime(gachas[index]->end_time),
                                                                   Bind(this, onTimeLeft));
}

Routine FooterController::EndBalloon(GachaDefine::eGachaType type, int next)
{
    // Gives the clock a second to move beyond the end time before the state is looked at again.
    co_await Seconds(1);
    if (type == GachaDefine::eGachaType::LEGEND) {
        List<Ref<const Master::GachaData>> gachas = GachasOf(type);
        while (next < gachas.Count() && !IsRunning(*gachas[next]))
            next++;
        UserData::Instance()->SetCanPullStarLegendGacha(next >= gachas.Count());
    }
    // Works out notice and balloon anew, which may also start the next countdown.
    UpdateFooterNoticeIcon(eViewCategory::GACHA);
}

void FooterController::OnTap(eViewCategory category)
{
    auto views = ViewManager::Instance();
    eViewId view{};
    for (const Way& way : Ways())
        if (way.category == category)
            view = way.view;
    // A tap on the view that is already open does nothing, not even to the highlight.
    if (views->CurrentViewId() == view)
        return;
    // After a change of day the dialog comes instead of the view, and the highlight stays. The
    // tutorial is exempt.
    if (!TutorialState::IsStartTutorial() && UserData::Instance()->TimeData.IsNextDayCheck(true)) {
        views->ShowDialogDateChanged();
        return;
    }
    // While the room's release is waiting to be announced, its icon leads to the quest map first,
    // and the quest icon is highlighted to match. From the quest map itself the tap goes on to the
    // room.
    if (view == eViewId::ROOM_TOP && views->CurrentViewId() != eViewId::QUEST_MAP && IsRoomNew()) {
        category = eViewCategory::QUEST;
        view = eViewId::QUEST_MAP;
    }
    SetStatus(category);
    // Any tap that gets this far resets the floor, so the room opens on the first one.
    TempData::Instance()->SelectedRoomFloor = 1;
    UpdateFooterNoticeIcon(eViewCategory::HOME);
    views->ChangeView(view);
}

void FooterController::CallTouchIconAction(eViewCategory category)
{
    // Other categories are ignored here.
    if (category == eViewCategory::GACHA)
        OnTap(category);
}

void FooterController::OnPressNow(eViewCategory category)
{
    // The current icon does not react to being pressed.
    if (category != curViewCategory)
        IconOf(category)->OnPressNow();
}

void FooterController::OnTapDisabled(eViewCategory category)
{
    // Only the room tells why it cannot be opened; icons switched off by ForceDisableWithStateSave
    // stay silent otherwise.
    if (category == eViewCategory::ROOM)
        UserUtil::NoticeUnreleaseContentsText(eSystemId::ROOM_1F);
}

void FooterController::StartReleaseContentAnimation(eViewCategory category, Action<> onEnd)
{
    Ref<PartsFooterIcon> icon = IconOf(category);
    // The icon has to look locked when the animation starts, even if it was released before. The
    // callback given to AddItem then clears the lock and makes it tappable.
    icon->SetType(PartsFooterIcon::eType::DISABLE);
    unlockContentAnimationController = std::make_unique<UnlockContentsAnimationController>(sceneObject);
    unlockContentAnimationController->SetDepth(FooterPanelDepth());
    unlockContentAnimationController->AddItem({icon->CurUIButton(), icon->LockIcon(), Bind(icon, [icon] {
                                                   icon->Locked = false;
                                                   icon->SetType(PartsFooterIcon::eType::UNABLE);
                                               })});
    unlockContentAnimationController->StartAnimation(std::move(onEnd));
}

void FooterController::ForceFadeout(float duration)
{
    // Slides the bar 200 units down. RestoreFadein brings it back with a tween, and SetStatus at
    // once when the category changes.
    BeginTween<TweenPosition>(slideObject, duration, Vector3{0, FADEOUT_GOAL_POSITION_Y, 0});
}

void FooterController::RestoreFadein() { BeginTween<TweenPosition>(slideObject, FOOTER_FADE_TIME, Vector3{}); }

void FooterController::ForceDisableWithStateSave()
{
    for (const Way& way : Ways()) {
        PartsFooterIcon& icon = *(this->*way.icon);
        // A second call must not save DISABLE over the type that was saved first, or the icon
        // could never be restored.
        if (footerStates.ContainsKey(way.category))
            continue;
        footerStates.Add(way.category, icon.ShowType());
        icon.SetType(PartsFooterIcon::eType::DISABLE);
    }
}

void FooterController::RestoreEnableByStateSave()
{
    // Puts back the types as they were when saved, so a SetStatus in between loses its highlight.
    for (const auto& [category, type] : footerStates)
        IconOf(category)->SetType(type);
    // Emptied so that the next ForceDisableWithStateSave saves afresh; a second restore then does
    // nothing.
    footerStates.Clear();
}

int FooterController::FooterPanelDepth() const { return uiPanel->Depth(); }
