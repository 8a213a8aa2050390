/*
 * Runs the home screen from its opening to its close. StartView hides everything, connects the
 * buttons and calls requestHomeIndex, which takes the data from the tutorial, from what is already
 * there or from the server. Each way leads to onRequestHomeIndex, and from there either to a
 * shared co-op quest or to setupHomeDisplay, which fills in the marks, shows the interface and
 * starts the character. Clicks, flicks and the back key are then passed on to PartsHomeCharacter,
 * PartsHomeViewRotate or a dialog.
 */
#include "outgame/home/ViewHome.h"

#include "core/Toolbox.h"
#include "core/boot/BootSystem.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/TutorialRecords.h"
#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "engine/base/Text.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UITable.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/SocketIOManager.h"
#include "network/ApiManager.h"
#include "network/URLScheme.h"
#include "outgame/campaign/CampaignDialogs.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/home/HomeRequests.h"
#include "outgame/home/HomeUtility.h"
#include "outgame/home/PartsBanner.h"
#include "outgame/home/PartsHomeBanner.h"
#include "outgame/home/PartsHomeIcon.h"
#include "outgame/home/PartsHomeViewRotate.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/mission/MissionData.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/present/PartsDialogPresentFilter.h"
#include "outgame/present/PresentDialogs.h"
#include "outgame/present/PresentRequests.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/store/StoreDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "outgame/vote/VoteUtility.h"
#include "outgame/web/WebDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/AssetManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/CampaignData.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/figure/PartsCommentPanel.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TouchManager.h"
#include "ui/widget/TouchObject.h"

FIELDS_ON(ViewBase, ViewHome, shopIcon, clanIcon, newsIcon, missonIcon, presentIcon, topRightButtonObject,
          buttonRotateMode, buttonViewMode, buttonFavoriteParty, buttonChangeIllustMode, buttonNextButton,
          buttonBeforeButton, charaTouchObject,
          bannerParent, homeBannerParent, partsHomeCharacter, partsHomeViewRotate, campaignTable, campaignButtion,
          paymentCampaignButton, contentBanner)

ViewHome::ViewHome() = default;
ViewHome::~ViewHome() = default;

void ViewHome::StartView()
{
    // Created before setAnchorObjectActive, which uses partsBanner without a test.
    partsBanner = resourceMgr->InstantiateAndGetComponent<PartsBanner>(eResourceId::PARTS_BANNER, bannerParent);
    partsBanner->Init(false);
    // Home stays hidden until setupHomeDisplay, so no icon shows a count or a lock from before the
    // data came.
    setAnchorObjectActive(false);
    saveDataMgr->DeleteLeakKey();
    if (TutorialUtility::GetReleaseContentStartViewId() != eViewId::NONE)
        tutorialMgr->SetTutorialBlockObject(true);
    ConnectButtons();
    VoteUtility::CheckAndOpenningViewing();
    SocketIOManager::DestroySocketIOManager();   // whoever is at home, waits with nobody
    requestHomeIndex();
    UserUtil::RescheduleLocalPushNotifyByFavoriteUnitIdChange(UserData::Instance()->UserInfo->FavoriteUnitId);
    Toolbox::AssetManager->DisableDatahashCache();
}

void ViewHome::ConnectButtons()
{
    shopIcon->Button()->onClick = {Bind(this, &ViewHome::onClickShop)};
    clanIcon->Button()->onClick = {Bind(this, [] { ViewUtil::ChangeToClanTop(); })};
    // A locked icon has its button disabled, so a tap arrives here and explains what is still
    // missing.
    clanIcon->Button()->onDisabledClick = {Bind(this, &ViewHome::onClickIconDisable, eSystemId::CLAN)};
    newsIcon->Button()->onClick = {Bind(this, [] { Dialogs::OpenWebInformation(); })};
    missonIcon->Button()->onClick = {Bind(this, [] { ViewUtil::ChangeToMission(); })};
    presentIcon->Button()->onClick = {Bind(this, &ViewHome::onClickPresent)};
    buttonNextButton->onClick = {Bind(this, &ViewHome::OnTurnButton, 1)};
    buttonBeforeButton->onClick = {Bind(this, &ViewHome::OnTurnButton, -1)};
    campaignButtion->onClick = {Bind(this, &ViewHome::onClickCampaignDialog)};
    paymentCampaignButton->onClick = {Bind(this, [] { Dialogs::OpenChargesJewel(); })};
    buttonRotateMode->onClick = {Bind(this, &ViewHome::onClickRotateMode)};
    buttonViewMode->onClick = {Bind(this, &ViewHome::onClickViewMode)};
    buttonFavoriteParty->onClick = {Bind(this, &ViewHome::onClickFavoriteParty)};
    buttonChangeIllustMode->onClick = {Bind(partsHomeCharacter, &PartsHomeCharacter::ChangeIllustMode)};
    topRightButtonObject->Reposition();
    touchMgr->AddFlick(charaTouchObject->Collider(), Bind(this, &ViewHome::OnFlick));
    // Flick and touch share one collider: a flick turns to another favourite, a touch brings the
    // next line.
    touchMgr->AddTouch(charaTouchObject->Collider(), Bind(this, &ViewHome::OnTouchCharacter));
}

// All that home shows comes and goes at once.
void ViewHome::setAnchorObjectActive(bool active)
{
    // The arrows need a second favourite as well. The button for the picture is not handled here,
    // because it depends on the character and is set in onUpdateCharacter.
    bool canTurn = active && isEnableChangeChara();
    buttonNextButton->SetActive(canTurn);
    buttonBeforeButton->SetActive(canTurn);
    for (Ref<PartsHomeIcon> icon : {shopIcon, clanIcon, newsIcon, missonIcon, presentIcon})
        icon->SetActive(active);
    buttonViewMode->SetActive(active);
    buttonFavoriteParty->SetActive(active);
    topRightButtonObject->Reposition();
    partsBanner->SetActive(active);
    partsHomeCharacter->CommentPanel()->SetActive(active);
    headerInstance->SetActive(active);
}

void ViewHome::requestHomeIndex()
{
    if (TutorialState::IsStartTutorial()) {
        TakeTutorialIndex();
        return;
    }
    const Shared<SendApi>& asks = UserData::Instance()->InitSettingParameter->SendApi;
    // Without the settings, or with Home other than 1, the server is not asked and the data
    // already held is used.
    if (!asks || asks->Home != 1) {
        setHomeContentsButtonState();
        onRequestHomeIndex();
        return;
    }
    HomeUtility::AskForHomeIndex(Bind(this, &ViewHome::OnHomeIndex), Bind(this, &ViewHome::onRequestHomeIndex));
}

// The first tutorial's step has brought what the server would answer.
void ViewHome::TakeTutorialIndex()
{
    auto user = UserData::Instance();
    tutorialMgr->SetTutorialApiTask(TutorialDefine::eApiTask::HOME, true);
    // A clan is taken over only if the step brought one; otherwise the player's present one stays.
    if (user->TutorialHomeIndex->UserClan)
        user->UserClan = user->TutorialHomeIndex->UserClan;
    user->UsualMissionData->SetEnableReceiveMissionCount(user->TutorialHomeIndex->MissionCount);
    setHomeContentsButtonState();
    StartRoutine(Timer(Bind(this, &ViewHome::onRequestHomeIndex)));
}

void ViewHome::OnHomeIndex(const HomeIndexReceiveParam& answer)
{
    HomeUtility::HomeIndexInitCommon(answer);
    setHomeContentsButtonState();
}

void ViewHome::onRequestHomeIndex()
{
    // Runs on every way in, before the branch, so its result is stored for a shared quest too.
    isDispExchangeAnnounce = HomeUtility::RequestHomeIndexCommon();
    if (BootSystem::GetSkipBoot())
        joinSharedCoop();
    else
        setupHomeDisplay();
}

// A link has opened the game for somebody's co-op quest.
void ViewHome::joinSharedCoop()
{
    // Checked before the request: a player who hasn't unlocked co-op gets the notice, and home
    // opens when it is closed.
    if (!UserUtil::CheckReleaseContents(eSystemId::COOP_QUEST)) {
        OpenSharedCoopNotice(eTextId::SNS_LOCKED_SENTENCE);
        return;
    }
    apiMgr->AddGetLobbyInfoPostParam(
        {.lobbyId = ParseInt(URLScheme::TypicalID()).value_or(0), .joinType = static_cast<int>(eCoopJoinType::SNS)},
        Bind(this, &ViewHome::OnLobbyInfo));
    // If the request fails, the flag is cleared and home is set up normally, so the player doesn't
    // stay on a hidden screen.
    apiMgr->Exec(nullptr, Bind(this, [this](int) {
                     deleteSNSFlag();
                     setupHomeDisplay();
                 }));
}

void ViewHome::OnLobbyInfo(const GetLobbyInfoReceiveParam& answer)
{
    // A level equal to the limit is enough: with a limit of 20, level 19 gets the notice and level
    // 20 goes on.
    if (UserData::Instance()->UserInfo->TeamLevel < answer.LobbyInfo->LevelLimit)
        OpenSharedCoopNotice(eTextId::SNS_LEVEL_LESS_SENTENCE);
    else
        ViewUtil::ChangeToSharedCoop();
}

void ViewHome::OpenSharedCoopNotice(eTextId text)
{
    dialogMgr->OpenFrontSubmit(ConstText::Name(eTextId::SNS_LOCKED_TITLE), ConstText::Name(text),
                               {.onClose = Bind(this, [this] {
                                    // The flag goes first. While it is set, FinishView leaves out
                                    // the cleanup of the voice and the character, which home needs
                                    // from here on.
                                    deleteSNSFlag();
                                    setupHomeDisplay();
                                })});
}

void ViewHome::deleteSNSFlag() { Toolbox::BootSystem->SetSkipBoot(false); }

void ViewHome::setupHomeDisplay()
{
    // The marks are set while home is still hidden, then all of it appears. The character comes
    // last: its Init may hide the comment panel again, which setAnchorObjectActive has just
    // switched on, if there are no favourites.
    HomeUtility::SetupDisplayCommon();
    NotifyChangePresentCount();
    ShowMissions();
    ShowLimitedShop();
    clanIcon->SetIconActive(isClanNoticeActive());
    setAnchorObjectActive(true);
    StartRoutine(ShowCharacter());
}

// A mark, until that shop closes
void ViewHome::ShowLimitedShop()
{
    auto user = UserData::Instance();
    Shared<LimitedShop> shop = ShopUtility::GetLimitedShopInfo(eSystemId::LIMITED_SHOP);
    // At CloseTime itself the shop already counts as closed.
    bool isOpen = shop && user->NowUnixTime() < shop->CloseTime;
    // The saved tutorial flag can show the mark without an open shop. In that case there is no
    // closing time to count down to, and the method ends below.
    shopIcon->SetIconActive(isOpen || saveDataMgr->TutorialLimitedShopOpen());
    if (!isOpen)
        return;
    // Kept in a member while the countdown runs; its callback takes the mark away at the end.
    limitedShopTimeLeft =
        user->TimeData.StartTimeLeft(this, shop->CloseTime, Bind(this, [this](TimeUtil::TimeLeftParam left) {
                                         if (left.isEnd)
                                             shopIcon->SetIconActive(false);
                                     }));
}

Routine ViewHome::ShowCharacter()
{
    co_await WaitNormalProcess();
    // The character reports back through onUpdateCharacter already during Init. The view counts as
    // started only after that.
    partsHomeCharacter->Init(Bind(this, &ViewHome::onUpdateCharacter));
    callbackStartView();
}

void ViewHome::setHomeContentsButtonState()
{
    const Shared<CampaignData>& campaigns = UserData::Instance()->CampaignData;
    bool isTutorial = TutorialState::IsStartTutorial();
    // The campaign data may be missing, and then the button stays hidden. onClickCampaignDialog
    // relies on this, as it uses the data without a test.
    campaignButtion->SetActive(!isTutorial && campaigns && campaigns->IsOpenCampaign());
    paymentCampaignButton->SetActive(!isTutorial && purchasePaymentItem());
    // After both buttons have their state, so that the table closes the gap of a hidden one.
    campaignTable->Reposition();
    // During the clan release tutorial the icon stays locked even if the clan is already released.
    clanIcon->SetVisibleLockIcon(TutorialState::IsClanReleaseTutorial() ||
                                 !UserUtil::CheckReleaseContents(eSystemId::CLAN));
    contentBannerSetting();
}

// The latest first; but events that return follow the one that is new.
void ViewHome::contentBannerSetting()
{
    using Banner = Ref<PartsHomeBanner>;
    using eEventType = PartsHomeBanner::eEventType;
    List<Banner> banners = HomeUtility::CreateHomeBannerList(homeBannerParent);
    // A single banner is not enough for this widget; it is hidden and the sorting is skipped.
    contentBanner->SetActive(banners.Count() >= 2);
    if (banners.Count() < 2)
        return;
    banners.Sort([](const Banner& a, const Banner& b) { return a->StartDateTime() > b->StartDateTime(); });
    List<Banner> revivals, sorted;
    // Ends as the index of the last RIZUZUZ banner in the sorted list, which is the one that
    // started first. It stays -1 if there is none.
    int lastEvent = -1;
    for (int i = 0; i < banners.Count(); i++)
        if (banners[i]->EventType == eEventType::RIZUZUZ)
            lastEvent = i;
        else if (banners[i]->EventType == eEventType::RIZUZUZ_REVIVAL)
            revivals.Add(banners[i]);
    // Revivals are left out at their own place and added right after lastEvent. Sorted as revival
    // A, event B, other C, event D, revival E, lastEvent is 3 and the result is B, C, D, A, E.
    // Without an event they keep the place that their date gives them.
    for (int i = 0; i < banners.Count(); i++) {
        if (lastEvent < 0 || banners[i]->EventType != eEventType::RIZUZUZ_REVIVAL)
            sorted.Add(banners[i]);
        if (i == lastEvent)
            sorted.AddRange(revivals);
    }
    List<PartsContentBanner::ContentBanner> contents;
    for (Banner banner : sorted)
        contents.Add(banner->CreateContentBanner());
    contentBanner->Init(contents);
}

// A pack of jewels is on sale. Without times there is none.
bool ViewHome::purchasePaymentItem() const
{
    const Shared<CampaignDate>& pack = UserData::Instance()->DailyResetJewel;
    if (!pack || pack->StartTime.empty() || pack->EndTime.empty())
        return false;
    int64_t now = UserData::Instance()->NowUnixTime();
    // Both ends belong to the sale: from "100" to "200" the times 100 and 200 count, 201 does not.
    // Text that is no number reads as 0, so such an end time means that the sale is over.
    return std::atoll(pack->StartTime.c_str()) <= now && now <= std::atoll(pack->EndTime.c_str());
}

bool ViewHome::isClanNoticeActive() const
{
    auto user = UserData::Instance();
    if (user->IsClanNotification)
        return true;
    // Must come before the next test, which reads UserClan.
    if (!user->IsInClan())
        return false;
    // No like given today, and there is somebody else in the clan who could get one.
    if (user->DailyClanLikeCount == 0 && user->UserClan->ClanMemberCount > 1)
        return true;
    return ClanUtility::CountFreeSupportPlaces() > 0 || TempData::Instance()->NotReceivedEquipDonation ||
           ClanUtility::IsSupportGoldNoticeable();
}

void ViewHome::FinishView()
{
    // On the way to a shared quest setupHomeDisplay has not run, so there is no character to put
    // away.
    if (!BootSystem::GetSkipBoot()) {
        soundMgr->StopVoice();
        partsHomeCharacter->OnFinishView();
    }
    callbackFinishView();
}

void ViewHome::OnBackKey()
{
    // While the interface is hidden or turned, the key leaves that mode; the question about
    // quitting comes only from the plain home screen.
    if (partsHomeViewRotate->IsRun())
        partsHomeViewRotate->OnClickViewModeMask();
    else
        dialogMgr->OpenGameExit();
}

// In the tutorial nothing else asks for attention.
void ViewHome::ShowMissions()
{
    if (TutorialState::IsStartTutorial()) {
        missonIcon->SetNumIcon(0);
        missonIcon->SetNoticeIcon(0, 0);
    } else {
        missonIcon->SetNumIconAndNoticeIcon(*UserData::Instance()->UsualMissionData);
    }
}

void ViewHome::RefreshMissions()
{
    ShowMissions();
    // The footer may not exist yet, and in the tutorial its marks are left alone, as the mission
    // icon's are.
    if (footerInstance && !TutorialState::IsStartTutorial())
        footerInstance->UpdateFooterNoticeIconAll();
}

void ViewHome::startSlideOut() { partsHomeCharacter->FadeOut(); }

void ViewHome::NotifyChangePresentCount() { presentIcon->SetNumIcon(UserData::Instance()->PresentInfo->PresentCount); }

// Now and then one of the icons jumps, in an order that changes with each visit.
Routine ViewHome::playHomeIconAnimation()
{
    constexpr float ICON_ANIMATION_INTERVAL_TIME = 2.5f;
    List<Ref<PartsHomeIcon>> icons{shopIcon, clanIcon, newsIcon, missonIcon, presentIcon};
    // Done once at the start: an icon unlocked later joins in when the routine is started again.
    icons.RemoveAll([](const Ref<PartsHomeIcon>& icon) { return icon->IsLock(); });
    Shuffle(icons);
    // Goes round in the shuffled order. With four icons left each one jumps every 10 seconds. If
    // all are locked the loop ends before the remainder by Count() is taken.
    for (int i = 0; !icons.IsEmpty(); i = (i + 1) % icons.Count()) {
        icons[i]->PlayAnimation();
        co_await Seconds(ICON_ANIMATION_INTERVAL_TIME);
    }
}

void ViewHome::onClickShop()
{
    // This tutorial step leads to another shop, so it is decided before the limited shop is looked
    // at.
    if (TutorialState::IsDungeonCoinGetTutorial())
        return ViewUtil::ChangeToShop(eSystemId::EXPEDITION_SHOP);
    Shared<LimitedShop> shop = ShopUtility::GetLimitedShopInfo(eSystemId::LIMITED_SHOP);
    bool isOpen = shop && UserData::Instance()->NowUnixTime() < shop->CloseTime;
    bool isExpected = saveDataMgr->TutorialLimitedShopOpen() || TutorialState::IsLimitedShopReleaseTutorial();
    // In the tutorial cases the limited shop opens even if no running one is found; otherwise a
    // closed one leads to the normal shop.
    ViewUtil::ChangeToShop(isOpen || isExpected ? eSystemId::LIMITED_SHOP : eSystemId::NORMAL_SHOP);
}

void ViewHome::onClickPresent()
{
    // Made at the first opening and then kept, so that later requests use the player's last
    // choice.
    if (!presentFilter)
        presentFilter = MakeShared<ParamDialogPresentFilter>();
    // The old list is dropped first, because the request begins again at offset 0.
    UserData::Instance()->PresentInfo->Reset();
    apiMgr->AddPresentIndexPostParam({
        .timeFilter = static_cast<int>(presentFilter->FilterRewardLimitType),
        .typeFilter = static_cast<int>(presentFilter->FilterRewardType),
        .descFlag = isPresentDescending,
        .offset = 0,
    });
    apiMgr->Exec(Bind(this, [this] {
        Dialogs::OpenDialogPresentBoxTop(presentFilter, isPresentDescending,
                                         Bind(this, &ViewHome::presentDialogCloseAction));
    }));
}

// The next opening begins with the filter and the order that the player left.
void ViewHome::presentDialogCloseAction(Shared<ParamDialogPresentFilter> filter, bool isDescending)
{
    // Copied into the kept object, both as the current and as the initial choice. The count and
    // the footer are refreshed because presents may have been taken in the dialog.
    presentFilter->FilterRewardType = presentFilter->InitRewardType = filter->FilterRewardType;
    presentFilter->FilterRewardLimitType = presentFilter->InitRewardLimitType = filter->FilterRewardLimitType;
    isPresentDescending = isDescending;
    NotifyChangePresentCount();
    footerInstance->UpdateFooterNoticeIconAll();
}

// Those that run already, the one that ends next first
void ViewHome::onClickCampaignDialog()
{
    auto user = UserData::Instance();
    auto campaigns = user->CampaignData->GetEndTimeSort();
    // A campaign that starts at this very second stays in the list.
    campaigns.RemoveAll([now = user->NowUnixTime()](const auto& campaign) { return campaign.StartTime > now; });
    Dialogs::OpenCampaignDetailList(campaigns, ConstText::Name(eTextId::CAMPAIGN_DIALOG_TITLE), true, nullptr);
}

void ViewHome::onClickIconDisable(eSystemId systemId)
{
    viewMgr->OpenNoticeWindow(UserUtil::GetUnreleaseContentsText(systemId));
}

// For a picture or a movie this is the StillId, the same id under which ShowMovie started it, so
// TurnMovie can find it.
void ViewHome::onClickRotateMode() { partsHomeViewRotate->SetRotateMode(partsHomeCharacter->NowSelectCharaIllustId()); }
void ViewHome::onClickViewMode() { partsHomeViewRotate->SetViewMode(true); }

void ViewHome::onClickFavoriteParty()
{
    Dialogs::OpenPartyEditMypage(Bind(this,
                                      [this] {
                                          // The arrows are checked again, since the number of
                                          // favourites may have changed. UpdateParty then starts
                                          // from the first one without the wait of an arrival, and
                                          // with its voice.
                                          updateCharaChangeUI();
                                          partsHomeCharacter->UpdateParty(false);
                                      }),
                                 nullptr);
}

void ViewHome::onUpdateCharacter(const PartsHomeCharacter::CharacterInfo& charaInfo)
{
    // Called at every change of character or mode. Units below rarity 3 get no button to switch to
    // the picture, and the row is laid out again without it.
    buttonChangeIllustMode->SetActive(charaInfo.IsRarity3OrMore);
    topRightButtonObject->Reposition();
}

void ViewHome::OnFlick(eFlick flick)
{
    // COMMON_SUB is blocked while a character is being exchanged, so a flick during that time is
    // dropped and can't start a second change.
    if (partsHomeViewRotate->IsRun() || dialogMgr->IsOpen() || dialogMgr->IsUseSuperFront() || !isEnableChangeChara() ||
        blockLayerMgr->IsColliderEnabled(BlockLayerManager::eColliderType::COMMON_SUB))
        return;
    soundMgr->PlaySe(eSE::SYS_SWIPE);
    // A flick to the right goes back to the previous favourite, any other goes on to the next.
    partsHomeCharacter->OnClickUpdateCharacter(flick == eFlick::RIGHT ? -1 : 1);
}

void ViewHome::OnTouchCharacter()
{
    // Unlike a flick this needs no second favourite: a single character can go on talking.
    if (!dialogMgr->IsOpen() && !dialogMgr->IsUseSuperFront() && !partsHomeViewRotate->IsRun())
        partsHomeCharacter->UpdateCommentAndIndexByTimer();
}

bool ViewHome::isEnableChangeChara() const
{
    List<int> favorites = UserData::Instance()->FindPartyUnitIdArray(ePartyType::FAVORITE);
    // An empty place holds 0, so the first two must both be filled: {5, 7} can turn, {5, 0, 7}
    // can't. The count is tested first to keep the two indexes valid.
    return favorites.Count() >= 2 && favorites[0] != 0 && favorites[1] != 0;
}

void ViewHome::updateCharaChangeUI()
{
    // Touches the arrows alone, so the rest of the home screen keeps its state after the party
    // dialog.
    buttonNextButton->SetActive(isEnableChangeChara());
    buttonBeforeButton->SetActive(isEnableChangeChara());
}
