/*
 * Runs the screen where a gacha is chosen and drawn from. StartView fetches the gacha data, then
 * initialize sorts the gachas into tabs, prepares the free draw and fills the page for the
 * selected tab. The selected index drives nearly everything: texts, possessions, buttons, banner
 * and movie are read from that gacha. A tap on a pull button goes through onClickGachaPullButton,
 * which stores the pull in the shared GachaTemp and opens a confirmation; agreeing there starts
 * the draw. The notices wait for the end of the fade-in.
 */
#include "outgame/gacha/ViewGachaTop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/gacha/MasterGachaData.h"
#include "network/ApiManager.h"
#include "outgame/gacha/GachaDialogs.h"
#include "outgame/gacha/GachaDraw.h"
#include "outgame/gacha/GachaRequests.h"
#include "outgame/gacha/PartsDialogGachaInformation.h"
#include "outgame/gacha/PartsDialogGachaUnitDetail.h"
#include "outgame/gacha/PartsGachaButton.h"
#include "outgame/gacha/PartsViewGachaTopOneShotGacha.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/GachaRecords.h"
#include "rules/GachaUtility.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/setting/SettingDialogs.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

using Kind = GachaDefine::eGachaType;

FIELDS(ViewGachaTop::PartsGachaHaveInfo, MultiPullTicketObject, SinglePullTicketObject, JewelObject, CeilingPointObject,
       MultiPullTicketNumLabel, SinglePullTicketNumLabel, FreeJewelNumLabel, OnerousJewelNumLabel, CeilingPointLabel)
FIELDS_ON(ViewBase, ViewGachaTop, gachaTab, arrayTabBadge, gachaNameLabel, gachaCommentLabel, gachaCommentBottomLabel,
          gachaPeriodDateLabel, gachaUnitDetailButton, gachaDetailButton, gachaExchangeLineupButton, haveInfo,
          partsNormalGachaObject, partsOtherGachaObject, oneShotGachaParts, partsLimitedButton, partsSingleButton,
          partsMultiButton, platinumBalloonObject, normalGachaPullButton, normalGachaPullFinishLabel,
          normalGachaPlayRemainDateTimeLabel, normalGachaBg)

static eTextId NameOfTab(Kind type)
{
    switch (type) {
    case Kind::NORMAL:
        return eTextId::NORMAL_GACHA_TITLE;
    case Kind::PLATINUM:
        return eTextId::PLANTINUM_GACHA_TITLE;
    case Kind::PICKUP:
        return eTextId::PICKUP_GACHA_TITLE;
    case Kind::ANNIVERSARY:
        return eTextId::ANNIVERSARY_GACHA_TITLE;
    case Kind::FESTIVAL:
        return eTextId::FESTIVAL_GACHA_TITLE;
    case Kind::START_DASH:
        return eTextId::STARTDASH_GACHA_TITLE;
    case Kind::LEGEND:
        return eTextId::LEGEND_GACHA_TITLE;
    default:
        return eTextId::NONE;
    }
}

void ViewGachaTop::Init()
{
    // The three buttons share one handler; the pull that each hands over tells them apart.
    Action<const GachaPullParameter&> pull = Bind(this, &ViewGachaTop::onClickGachaPullButton);
    for (auto button : {partsLimitedButton, partsSingleButton, partsMultiButton})
        button->Initialize(pull);
    gachaUnitDetailButton->onClick = {Bind(this, &ViewGachaTop::onClickUnitInformationButton)};
    gachaDetailButton->onClick = {Bind(this, &ViewGachaTop::onPushGachaDetailButton)};
    // Closing the lineup refreshes the possessions, because an exchange may have spent points.
    gachaExchangeLineupButton->onClick = {Bind(
        this, [this] { GachaUtility::OpenCeilingExchangeLineupDialog(Bind(this, &ViewGachaTop::setUserHaveInfo)); })};
    gachaTab->SetTabButtonCallback(Bind(this, &ViewGachaTop::onClickGachaTab));
}

void ViewGachaTop::StartView()
{
    viewMgr->NotifyNewFooterButton(eViewCategory::GACHA, false);
    GachaUtility::ResetGachaUpdateLastestNewUnixTime();
    TempData::Instance()->GachaTemp.GachaParameterDataClear();
    // In the tutorial the index request is set as a task of the tutorial and the page is built at
    // once. Otherwise initialize waits until the request is through.
    if (TutorialState::IsStartTutorial()) {
        tutorialMgr->SetTutorialBlockObject(true);
        tutorialMgr->SetTutorialApiTask(TutorialDefine::eApiTask::GACHA_INDEX, true);
        initialize();
        return;
    }
    apiMgr->AddGachaIndexPostParam({});
    apiMgr->Exec(Bind(this, &ViewGachaTop::initialize));
}

void ViewGachaTop::initialize()
{
    // SetTabs comes first: it fills the sorted list and the selected index, from which
    // setGachaInfo reads. The view reports its start only after all of it is filled.
    SetTabs();
    setNormalGachaParameters();
    setGachaInfo();
    // Lets Refresh through from now on; before this there is nothing to refresh.
    isInitialize = true;
    callbackStartView();
}

// The newest first, then those that are offered only once, and the free one last.
static List<Shared<GachaParameter>> SortedGachas(const GachaInfo& info)
{
    // The group decides first, then the id. Negating the id puts higher ones in front: ordinary
    // gachas 5 and 9, start dash 7 and the normal gacha 1 come out as 9, 5, 7, 1. Gachas offered
    // once keep rising ids.
    auto placeOf = [](const Shared<GachaParameter>& gacha) {
        Kind type = GachaUtility::GetGachaType(gacha->Id);
        int group = type == Kind::NORMAL ? 2 : type == Kind::START_DASH || type == Kind::LEGEND ? 1 : 0;
        return std::pair(group, group == 1 ? gacha->Id : -gacha->Id);
    };
    List<Shared<GachaParameter>> gachas;
    for (const auto& [id, gacha] : info.GachaDictionary)
        gachas.Add(gacha);
    gachas.Sort([&](const auto& a, const auto& b) { return placeOf(a) < placeOf(b); });
    return gachas;
}

void ViewGachaTop::SetTabs()
{
    gachas = SortedGachas(*UserData::Instance()->GachaInfo);
    Kind opening = GachaUtility::GetGachaType(TempData::Instance()->GachaTemp.StartGachaType);
    selectGachaTabIndex = 0;
    // Going backwards leaves the first match in the list as the result. If nothing matches, the
    // first tab stays selected.
    for (int i = gachas.Count() - 1; i >= 0; i--)
        if (GachaUtility::GetGachaType(gachas[i]->Id) == opening)
            selectGachaTabIndex = i;
    // Goes over the buttons rather than the gachas, so that unused ones are hidden too. Gachas
    // beyond the last button get no tab.
    for (int i = 0; i < gachaTab->Buttons().Count(); i++) {
        bool isUsed = i < gachas.Count() && gachas.Count() > 1;   // a single one needs no tab
        gachaTab->Buttons()[i].button->SetActive(isUsed);
        if (isUsed)
            gachaTab->SetTabLabel(i, NameOfTab(GachaUtility::GetGachaType(gachas[i]->Id)));
    }
    gachaTab->SetSelectedTab(selectGachaTabIndex);
}

Kind ViewGachaTop::SelectedType() const { return GachaUtility::GetGachaType(Selected()->Id); }

void ViewGachaTop::onClickGachaTab(int selectTab)
{
    selectGachaTabIndex = selectTab;
    setGachaInfo();
    // Only a change of tab touches the movie; setGachaInfo also runs on a refresh, where the movie
    // should go on undisturbed.
    setBackGroundMovie();
}

void ViewGachaTop::Refresh()
{
    // The pull dialogs call this. Once a draw has started the page is about to be left, so it is
    // no longer rebuilt.
    if (isInitialize && !isGachaAnimationViewChange)
        setGachaInfo();
}

void ViewGachaTop::setGachaInfo()
{
    // Everything below reads the selected gacha, and an empty list has none.
    if (gachas.IsEmpty())
        return;
    Kind type = SelectedType();
    // Three layouts exclude each other: the free draw, the banner of a gacha offered once, and the
    // usual page with its buttons. Each part is switched on or off here every time, so nothing of
    // the previous tab remains.
    bool isOneShot = type == Kind::START_DASH || type == Kind::LEGEND, isFree = type == Kind::NORMAL;
    normalGachaBg->SetActive(isFree);
    partsNormalGachaObject->SetActive(isFree);
    partsOtherGachaObject->SetActive(!isFree && !isOneShot);
    gachaUnitDetailButton->SetActive(!isFree);
    oneShotGachaParts->SetActive(isOneShot);
    platinumBalloonObject->SetActive(!isOneShot && !isFree);
    oneShotGachaParts->Balloon()->SetActive(isOneShot);
    // The banner is filled only for its own kinds. When its time ends it calls setBadges, which
    // takes the mark off the tab.
    if (isOneShot)
        oneShotGachaParts->SetUp(Selected()->Id, Bind(this, &ViewGachaTop::setBadges),
                                 Bind(this, &ViewGachaTop::onClickGachaPullButton));
    setExplainText();
    setUserHaveInfo();
    using GachaDefine::eGachaPullType;
    partsLimitedButton->SetGachaParameter(Selected(), eGachaPullType::Limited);
    partsSingleButton->SetGachaParameter(Selected(), eGachaPullType::Single);
    partsMultiButton->SetGachaParameter(Selected(), eGachaPullType::Multi);
    setBadges();
}

void ViewGachaTop::setExplainText()
{
    const GachaParameter& gacha = *Selected();
    Kind type = SelectedType();
    auto row = masterDataMgr->masterGachaData->Get(gacha.Id);
    // A gacha without a row in the master data gets empty texts and is still shown.
    gachaNameLabel->SetText(row ? row->gacha_name : "");
    gachaCommentLabel->SetText(row ? TextUtil::ReplaceNewLine(row->description) : "");
    // The normal and platinum gachas show no period. The start dash has a fixed sentence in place
    // of dates.
    gachaPeriodDateLabel->SetActive(type != Kind::NORMAL && type != Kind::PLATINUM);
    if (type == Kind::START_DASH)
        gachaPeriodDateLabel->SetText(eTextId::START_DASH_GACHA_PERIOOD_TEXT);
    else
        gachaPeriodDateLabel->SetText(
            GachaUtility::PeriodText(eTextId::GACHA_PLATINUM_RELEASE_END_DATE, gacha.StartTime, gacha.EndTime));
    // The order matters: whatever is not paid for gets the gold text, and only among the paid ones
    // does the kind decide.
    gachaCommentBottomLabel->SetText(gacha.Type != eGachaType::Payment ? eTextId::GACHA_ITEM_CEILING_INFOMATION_GOLD
                                     : type == Kind::START_DASH        ? eTextId::START_DASH_GACHA_COMMENT_TEXT
                                     : type == Kind::LEGEND            ? eTextId::STAR_LEGEND_GACHA_COMMENT_TEXT
                                                                       : eTextId::GACHA_ITEM_CEILING_INFOMATION);
}

void ViewGachaTop::setUserHaveInfo()
{
    auto user = UserData::Instance();
    const GachaParameter& gacha = *Selected();
    bool isPaid = gacha.Type == eGachaType::Payment;
    // A ticket id of 0 means that there is no such ticket and counts as none held. The object
    // appears only for paid gachas and with at least one ticket in hand.
    auto showTickets = [&](Ref<SceneObject> object, Ref<CustomUILabel> label, int ticketId) {
        int held = ticketId > 0 ? user->SearchPossession(eInventoryType::Item, ticketId) : 0;
        object->SetActive(isPaid && held > 0);
        label->SetTextNum(held);
    };
    showTickets(haveInfo.SinglePullTicketObject, haveInfo.SinglePullTicketNumLabel, gacha.TicketId);
    // Until multi-pull tickets are released for the player, 0 is passed, which hides them.
    showTickets(haveInfo.MultiPullTicketObject, haveInfo.MultiPullTicketNumLabel,
                user->IsReleaseMultiPullGachaTiket() ? gacha.TicketId10 : 0);
    haveInfo.JewelObject->SetActive(isPaid);
    haveInfo.OnerousJewelNumLabel->SetTextCurrency(user->PaidJewel());
    haveInfo.FreeJewelNumLabel->SetTextCurrency(user->FreeJewel());

    const GachaCeilingPointInfo& points = *user->CeilingPointInfo;
    // Points and the way to the exchange lineup appear together, and only for gachas that bring
    // points.
    bool bringsPoints = points.IsTargetGachaCeiling(gacha.Id);
    haveInfo.CeilingPointObject->SetActive(bringsPoints);
    gachaExchangeLineupButton->SetActive(bringsPoints);
    haveInfo.CeilingPointLabel->SetText(eTextId::GACHA_POINTS_OF, points.CurrentPoint, points.MaxPoint);
}

// What is free now, and what is offered only once
void ViewGachaTop::setBadges()
{
    auto user = UserData::Instance();
    for (int i = 0; i < arrayTabBadge.Count(); i++) {
        bool isMarked = false;
        // A single gacha has no tab, and so no badge either.
        if (i < gachas.Count() && gachas.Count() > 1) {
            Kind type = GachaUtility::GetGachaType(gachas[i]->Id);
            // The normal gacha is marked while a free draw is open, the start dash and legend
            // until their end time, and the others while a campaign draw is open that covers them.
            isMarked = type == Kind::NORMAL ? user->IsCanFreeGacha()
                       : type == Kind::START_DASH || type == Kind::LEGEND
                           ? gachas[i]->EndTime > user->NowUnixTime()
                           : user->IsCanCampaignGacha() && user->CampaignGachaInfo->IsCampaignTarget(gachas[i]->Id);
        }
        arrayTabBadge[i]->SetActive(isMarked);
    }
}

// The first movie comes with the screen.
void ViewGachaTop::setBackGroundMovie()
{
    // The normal gacha has its own background picture, so the movie stops there.
    if (SelectedType() == Kind::NORMAL)
        viewMgr->StopMovie();
    else
        StartRoutine(ChangeMovie());
}

Routine ViewGachaTop::ChangeMovie()
{
    constexpr float TAB_CHANGE_MOVIE_PLAY_WAIT_TIME = 0.5f;
    Kind type = SelectedType();
    // As a local of the routine it lives through the half second of waiting below and goes when
    // the routine ends.
    TouchBlock untilItPlays;
    viewMgr->ChangeMovie(GachaUtility::GachaTypeMovies[type], GachaUtility::GetMovieId(type));
    co_await Seconds(TAB_CHANGE_MOVIE_PLAY_WAIT_TIME);
}

void ViewGachaTop::setNormalGachaParameters()
{
    auto gacha = GachaUtility::GetGachaInfoDetail(Kind::NORMAL);
    // Without a normal gacha the button and its countdown stay untouched.
    if (!gacha)
        return;
    GachaPullParameter pull = GachaUtility::CreateGachaPullParameter(gacha, GachaDefine::eGachaPullType::Limited);
    normalGachaPullButton->onClick = {Bind(this, &ViewGachaTop::onClickGachaPullButton, pull)};
    normalGachaPullButton->SetEnabled(pull.PullEnable);
    // The button and the label exclude each other: the label appears when no draw is left.
    normalGachaPullFinishLabel->SetActive(!pull.PullEnable);
    StartNormalGachaTimer(true);
}

static std::string CountdownOf(const TimeUtil::TimeLeftParam& left)
{
    // The largest unit that is not zero picks the form: from an hour on hours, minutes and
    // seconds, below that minutes and seconds, and in the last minute two digits such as 07.
    return left.hour > 0     ? ConstText::Format(eTextId::INTERVAL_TIMER_HMS, left.hour, left.minute, left.second)
           : left.minute > 0 ? ConstText::Format(eTextId::INTERVAL_TIMER, left.minute, left.second)
                             : Format("{0:D2}", left.second);
}

// Counts down to the next reset of the normal gacha. With bringsDraws, the end of the countdown
// also opens the draw again; without it, only the label is written.
void ViewGachaTop::StartNormalGachaTimer(bool bringsDraws)
{
    auto user = UserData::Instance();
    // Stopped before anything else, so that two countdowns never write to the label, and an old
    // one does not go on when there is no next reset.
    StopRoutine(gachaResetTimeRoutine);
    DateTime next;
    bool hasNext = user->TryGetNextNormalGachaResetTime(next);
    normalGachaPlayRemainDateTimeLabel->SetActive(hasNext);
    if (!hasNext)
        return;
    gachaResetTimeRoutine = user->TimeData.StartTimeLeft(
        this, next.unixTime, Bind(this, [this, bringsDraws](const TimeUtil::TimeLeftParam& left) {
            normalGachaPlayRemainDateTimeLabel->SetText(eTextId::GACHA_NORMAL_NEXT_PULL_REMAIN_TITLE_MULTI,
                                                        CountdownOf(left));
            // Runs at each report of the timer; what follows is for the last report of a countdown
            // that brings draws.
            if (!left.isEnd || !bringsDraws)
                return;
            normalGachaPullButton->SetEnabled(true);
            normalGachaPullFinishLabel->SetActive(false);
            GachaUtility::GetGachaInfoDetail(Kind::NORMAL)->FreeExecTimes = 0;
            UserData::Instance()->SetIsCanFreeGacha(false);
            setBadges();
            // Not started directly: StartNormalGachaTimer stops the running countdown, and this
            // code is called by that very countdown.
            StartRoutine(Restart());
        }));
}

// Once the routine that tells so has ended
Routine ViewGachaTop::Restart()
{
    co_await NextFrame();
    // The draw is open by now, so this countdown only shows the time.
    StartNormalGachaTimer(false);
}

void ViewGachaTop::FinishFadeIn()
{
    auto temp = TempData::Instance();
    Action<> last = Bind(this, &ViewGachaTop::FinishNotices);
    auto save = SaveDataManager::Instance();
    // At most one notice opens, the first that applies: the tutorial's hint, lost points, points
    // ready to exchange, then the question about the download bar. Outside the tutorial each path
    // goes on to FinishNotices, directly or through the callback it hands over.
    if (TutorialState::IsStartTutorial())
        tutorialMgr->SetTutorialButtonInfo(
            {TutorialDefine::SceneID::GACHA_TOP_PLATINUM_PLAY, partsSingleButton->BaseButton()});
    else if (temp->GachaTemp.IsResetGachaExchange())
        openGachaExchangePointRsetDialog(last);
    else if (UserData::Instance()->CeilingPointInfo->IsExchange())
        GachaUtility::OpenCeilingExchangeLineupDialog(Bind(this, [this, last] {
            setUserHaveInfo();
            last();
        }));
    else if (save->GachaDummyDownloadBarFirstSetting())
        last();
    else {
        Dialogs::OpenDownloadProgressShowSetting(true, last);
        // Noted as soon as the question opens, so it is put only once.
        save->SetGachaDummyDownloadBarFirstSetting(true);
    }
    // The wish for a certain tab has been used by SetTabs. It is dropped here so that a later
    // visit does not open there again.
    temp->GachaTemp.StartGachaType = Kind::MAX;
    temp->IsStartdashGachaBannerTap = temp->IsLegendGachaBannerTap = false;
    for (auto button : {partsLimitedButton, partsSingleButton, partsMultiButton}) {
        // Unlocked first, then set: the buttons got their gacha before the fade-in, when the
        // effect was still locked.
        button->UnlockButtonEffectSet();
        button->SetButtonEffect();
    }
}

void ViewGachaTop::FinishNotices() { UserUtil::OpenMaintenanceAnnounceDialog(nullptr); }

void ViewGachaTop::openGachaExchangePointRsetDialog(Action<> goOn)
{
    using Confirm = ParamDialogBulkConfirm;
    auto param = MakeShared<Confirm>(eDialogSize::Small);
    param->SetTitle(eTextId::DIALOG_GACHA_EXCHANGE_POINT_RESET_TITLE);
    param->SetBlank(Confirm::SMALL);
    param->SetText(eTextId::DIALOG_GACHA_EXCHANGE_POINT_RESET_TEXT);
    param->SetBlank(Confirm::MINIMUM);
    // Shows the loss as a change, for instance from 150 to 0.
    param->SetTransition(eTextId::POSSESSION_GACHA_EXCHANGE_POINT,
                         std::to_string(TempData::Instance()->GachaTemp.ResetCeilingPointInfo.LostGachaPoint), "0",
                         Confirm::TablePos::TOP);
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(goOn));
    dialogMgr->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// With enough points for a unit, they are to be spent first.
void ViewGachaTop::onClickGachaPullButton(const GachaPullParameter& pull)
{
    // Ignores a pull that has no gacha or no type, so the code below can read the gacha.
    if (!pull.GachaParameter || pull.PullType == GachaDefine::eGachaPullType::None)
        return;
    isGachaAnimationViewChange = false;   // the last one may have been refused
    bool isPaid = pull.GachaParameter->Type == eGachaType::Payment;
    // The tapped draw is dropped here, not kept for later; after the exchange the player has to
    // tap again. Gold draws are not held up by the points.
    if (isPaid && UserData::Instance()->CeilingPointInfo->IsExchange()) {
        GachaUtility::OpenCeilingExchangeLineupDialog(Bind(this, &ViewGachaTop::setUserHaveInfo));
        return;
    }
    // Stored before the dialog opens, because the result screen takes its pull from here.
    TempData::Instance()->GachaTemp.PullParameter = pull;
    Action<> refresh = Bind(this, &ViewGachaTop::Refresh);
    if (isPaid)
        GachaUtility::OpenJewelGachaPullDialog(pull, Bind(this, &ViewGachaTop::startBuyJewelGacha), refresh);
    else
        GachaUtility::OpenGoldGachaPullDialog(pull, Bind(this, &ViewGachaTop::startBuyGoldGacha), refresh);
}

void ViewGachaTop::startBuyGoldGacha()
{
    soundMgr->StopVoice();
    // Set before the draw begins, so that a Refresh arriving meanwhile leaves the page alone. The
    // next tap on a pull button clears it.
    isGachaAnimationViewChange = true;
    GachaUtility::PlayNormalGachaAnimation();
}

void ViewGachaTop::startBuyJewelGacha()
{
    soundMgr->StopVoice();
    // The same guard against Refresh as for the gold draw.
    isGachaAnimationViewChange = true;
    GachaUtility::PlayJewelGachaAnimation();
}

void ViewGachaTop::onClickUnitInformationButton()
{
    auto param = MakeShared<ParamDialogGachaUnitDetail>();
    // A gacha without an entry hands the dialog empty data.
    param->SetPickUpUnitData(TempData::Instance()->GachaTemp.PickupUnitDataDictionary.Get(Selected()->Id, {}));
    param->SetTitle(eTextId::GACHA_UNIT_DETAIL_TITLE);
    param->SetOneButtonParam(eTextId::OK, false);
    dialogMgr->OpenFullSizeCommon(eDialogId::GACHA_UNIT_DETAIL, param);
}

void ViewGachaTop::onPushGachaDetailButton() { Dialogs::OpenGachaDetail(Selected()->Id, SelectedType()); }

void ViewGachaTop::startSlideOut()
{
    // The sparkles are stopped as soon as the screen begins to slide out.
    for (auto button : {partsLimitedButton, partsSingleButton, partsMultiButton})
        button->StopButtonEffect();
}

void ViewGachaTop::FinishView()
{
    // Both countdowns write to labels of this screen, so they end before the view reports that it
    // is finished.
    StopRoutine(gachaResetTimeRoutine);
    oneShotGachaParts->StopRemainDateTimeIE();
    callbackFinishView();
}
