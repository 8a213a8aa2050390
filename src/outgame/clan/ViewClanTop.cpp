/*
 * Runs the main screen of the player's clan. StartView binds the buttons and goes to Begin, at
 * once if the store already knows the clan, otherwise after loading it; Begin fills the screen
 * from ClanTempData and reports the start as done. After the fade-in come the unlocking of the
 * clan battle and then the notices about gold, one after the other. On the way out the chat is
 * stopped, and the next screen decides whether the store is kept.
 */
#include "outgame/clan/ViewClanTop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "data/CurrencyRecords.h"
#include "data/UserRecords.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/clan_battle/ClanBattlePoints.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/PartsClanGreeting.h"
#include "outgame/clan/chat/ClanChat.h"
#include "outgame/clan/chat/ClanChatController.h"
#include "outgame/clan/donation/ClanRequestButton.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewClanTop, greeting, clanChat, equipmentRequests, clanNameLabel, memberNumLabel,
          memberInfoButton, memberInfoNotice, supportSettingButton, supportNotice, profileCardButton, clanBattleButton,
          clanBattleNotice, clanBattleLock, challengeLabel, clanPointGauge, rankingInfoButton, shopButton, howToButton,
          helpButton)

ViewClanTop::ViewClanTop() = default;
// Defined here and not in the header, because the header only forward-declares
// UnlockContentsAnimationController and unique_ptr needs the complete type to delete it.
ViewClanTop::~ViewClanTop() = default;

void ViewClanTop::StartView()
{
    BindButtons();
    // A clan id of 0 means that the store holds no clan yet. Coming back from a screen for which
    // FinishView keeps the store can spare the request.
    if (ClanTempData::CreateInstance()->InfoData->ClanId != 0)
        Begin();
    else
        ClanUtility::UpdataClanInfo(Bind(this, &ViewClanTop::Begin));
}

void ViewClanTop::BindButtons()
{
    memberInfoButton->onClick = {[] {
        // Has to be set before the change of screen: ViewClanMemberList compares it with his
        // clan's id and would otherwise treat his own clan as somebody else's.
        TempData::Instance()->SelectedClanId = ClanTempData::Instance()->InfoData->ClanId;
        ViewUtil::ChangeToClanMemberList();
    }};
    supportSettingButton->onClick = {Bind(this, [this] { viewMgr->ChangeView(eViewId::CLAN_SUPPORT); })};
    profileCardButton->SetActive(UserData::Instance()->IsReleaseTimeOfProfileCard());
    profileCardButton->onClick = {Bind(this, [this] { viewMgr->ChangeView(eViewId::CLAN_PROFILE_CARD); })};
    SetUpClanBattle();
    rankingInfoButton->onClick = {Bind(this, [this] { viewMgr->ChangeView(eViewId::CLAN_BATTLE_RANKING); })};
    shopButton->onClick = {[] { ViewUtil::ChangeToShop(eSystemId::CLAN_BATTLE_SHOP); }};
    howToButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::CLAN, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::CLAN); }};
}

static bool IsClanBattleOpen()
{
    return ClanBattleUtil::IsClanBattleOpen(true) && UserUtil::CheckReleaseContents(eSystemId::CLAN_BATTLE);
}

void ViewClanTop::SetUpClanBattle()
{
    // An open clan battle isn't enough; the unlocking must have been shown before as well. On the
    // first visit the button therefore starts locked, and UnlockClanBattle opens it after the
    // fade-in.
    bool isOpen = IsClanBattleOpen() && saveDataMgr->TutorialClanBattleUnlock();
    clanBattleButton->onClick = {[] { ViewUtil::ChangeToClanBattle(); }};
    clanBattleButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::CLAN_BATTLE_IN_PREPARATION_TEXT); })};
    clanBattleButton->SetEnabled(isOpen);
    clanBattleLock->SetActive(!isOpen);
}

void ViewClanTop::UnlockClanBattle()
{
    // The saved flag makes this happen once. SetUpClanBattle reads the same flag, so between them
    // the button is either open from the start or unlocked here.
    if (!IsClanBattleOpen() || saveDataMgr->TutorialClanBattleUnlock())
        return;
    // Saved before the animation starts, so leaving in the middle of it doesn't bring it back on
    // the next visit.
    saveDataMgr->SetTutorialClanBattleUnlock(true);
    saveDataMgr->Save();
    // Kept in a member because the animation goes on after this method has returned; a local
    // controller would be destroyed at once.
    unlockAnimation = std::make_unique<UnlockContentsAnimationController>(sceneObject);
    unlockAnimation->AddItem({clanBattleButton, clanBattleLock, nullptr});
    unlockAnimation->StartAnimation(nullptr);
}

void ViewClanTop::ShowChallenges()
{
    bool isOpen = IsClanBattleOpen();
    for (Ref<SceneObject> part : {shopButton->sceneObject, rankingInfoButton->sceneObject, challengeLabel->sceneObject,
                                  clanPointGauge->sceneObject})
        part->SetActive(isOpen);
    // The season is needed for the parts shown above and for nothing else, so it isn't looked up
    // while the clan battle is closed.
    if (!isOpen)
        return;
    auto store = ClanTempData::Instance();
    // Open and held are two different things: while the battle is open but not being held, a
    // hyphen stands in place of the remaining count.
    challengeLabel->SetText(eTextId::CLAN_BATTLE_CHALLENGE_TEXT_AND_NUM,
                            ClanBattleUtil::IsClanBattleHeld() ? std::to_string(store->RemainingCount)
                                                               : ConstText::Name(eTextId::HYPHEN));
    int seasonId = MasterDataManager::Instance()
                       ->masterClanBattleSchedule->GetDesignationPeriodSchedule(UserData::Instance()->NowUnixTime())
                       ->clan_battle_id;
    bool isCounted = ClanBattleUtil::IsAggregate(seasonId, 0);
    // While IsAggregate holds for the season the gauge stays at 0, whatever points the store has.
    clanPointGauge->SetValue(
        isCounted ? 0 : ClanBattleUtil::UpdateClanPointGaugeParam(seasonId, store->ClanPoint).SliderValue());
}

void ViewClanTop::Begin()
{
    auto store = ClanTempData::Instance();
    // Can be told only now that the store is filled. This way out skips callbackStartView and
    // everything below, so nothing of a clan he isn't in gets shown.
    if (store->UserStatus != eUserClanJoinStatus::JOINING)   // meanwhile he was sent away, or it is gone
        return viewMgr->ChangeForceView(eViewId::CLAN_JOIN);
    greeting->ShowOwn();
    clanNameLabel->SetText(store->InfoData->ClanName);
    memberNumLabel->SetText(eTextId::PROGRESS_PEOPLE, store->MemberInfoList.Count(),
                            UserData::Instance()->InitSettingParameter->ClanSetting->MaxMemberNum);
    clanChat->Begin();
    // Works with the chat, so it is begun after it.
    equipmentRequests->Begin(clanChat);
    updateMemberInfoNotice();
    supportNotice->SetActive(ClanUtility::CountFreeSupportPlaces() > 0 || ClanUtility::IsSupportGoldNoticeable());
    clanBattleNotice->SetActive(UserData::Instance()->IsClanBattleNotification());
    ShowChallenges();
    callbackStartView();
}

// Somebody wants to join, or he hasn't given a like today.
void ViewClanTop::updateMemberInfoNotice()
{
    auto store = ClanTempData::Instance();
    auto user = UserData::Instance();
    // A like counts as possible when the daily limit is above 0, none was given today and there is
    // somebody else in the clan. With 1 member it is false, with 2 it can be true.
    bool canLike = user->InitSettingParameter->ClanSetting->DailyLikeRewardLimit > 0 && user->DailyClanLikeCount == 0 &&
                   store->MemberInfoList.Count() > 1;
    // Written back to the user data, so despite its name the flag there also covers a like not yet
    // given.
    user->HaveClanJoinRequest = canLike || store->HaveJoinRequest;
    memberInfoNotice->SetActive(user->HaveClanJoinRequest);
}

// Waits for the end of the fade, so that the player sees the lock open and the dialogs don't come
// up over a half-visible screen.
void ViewClanTop::FinishFadeIn()
{
    UnlockClanBattle();
    openLikePresentDialog();
}

// The gold is in his purse already.
void ViewClanTop::openLikePresentDialog()
{
    auto store = ClanTempData::Instance();
    auto user = UserData::Instance();
    int likes = store->UnreadLikePresentCount;
    // With no new likes there is no dialog whose button could lead on, so the next check is called
    // directly.
    if (likes < 1)
        return CheckSupportGold();
    // Cleared before the dialog opens, so the same likes aren't reported twice from this store.
    store->UnreadLikePresentCount = 0;
    const InitSettingParameter& setting = *user->InitSettingParameter;
    // The total already contains the reward, so the amount before it is found by subtraction: 3
    // likes at 100 make 300, and a total of 5000 is shown as 4700 to 5000. The cast comes before
    // the multiplication, which is therefore done in 64 bits.
    int64_t gold = int64_t(likes) * setting.ClanSetting->BeLikedReward, total = user->TotalGold();
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::CLAN_LIKE_CONFIRM_TITLE);
    param->SetText(ConstText::Format(eTextId::CLAN_LIKE_PRESENT_MESSAGE, likes, ToStringCurrency(gold)));
    // Over the limit an alert takes the place of the two amounts; a total exactly at the limit
    // still shows them.
    if (total > setting.Limit->LimitGold)
        param->SetAlert(eTextId::CLAN_LIKE_PRESENT_MESSAGE_ALERT);
    else
        param->SetTransition(eTextId::POSSESSION_OF_GOLD, ToStringCurrency(total - gold), ToStringCurrency(total));
    // The support notice hangs on this button, so the two dialogs follow each other instead of
    // opening together.
    param->SetOneButtonParam(eTextId::OK, false, Bind(this, &ViewClanTop::CheckSupportGold));
    dialogMgr->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// Who comes from the screens behind this one has been told already.
void ViewClanTop::CheckSupportGold()
{
    eViewId before = viewMgr->BeforeViewId();
    if (before != eViewId::CLAN_SUPPORT && before != eViewId::CLAN_MEMBER_LIST &&
        !saveDataMgr->ClanSupportGetManaChecked() && ClanUtility::IsSupportGoldNoticeable())
        TellOfSupportGold();
}

void ViewClanTop::TellOfSupportGold()
{
    int border = UserData::Instance()->InitSettingParameter->ClanSetting->NotifySupportGoldBorder;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::CLAN_SUPPORT_GET_GOLD_NOTIFICATION);
    param->SetBlank(ParamDialogBulkConfirm::MIDIUM);
    // Names the threshold from the settings, not the sum that has been earned.
    param->SetText(ConstText::Format(eTextId::CLAN_SUPPORT_GET_GOLD_NOTIFICATION_INFO, ToStringCurrency(border)));
    // The tick goes into the save data, and CheckSupportGold stays silent as long as it is set
    // there. Taking the tick away stores false again.
    param->SetCheckBox(eTextId::NOT_DISPLAY_GOLD_UNTIL_RECEIVE, false, Bind(this, [this](bool isTicked) {
                           saveDataMgr->SetClanSupportGetManaChecked(isTicked);
                           saveDataMgr->Save();
                       }));
    param->SetTwoButtonParam(eTextId::CLOSE, nullptr, eTextId::GOTO_SUPPORT_SETTING,
                             Bind(this, [this] { viewMgr->ChangeView(eViewId::CLAN_SUPPORT); }));
    dialogMgr->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

void ViewClanTop::NotifyChangeView()
{
    // Ends what Begin started with the chat, so that it doesn't go on polling behind the next
    // screen.
    clanChat->ChatController()->EndChat();
    clanChat->StopPoling();
}

void ViewClanTop::FinishView()
{
    using enum eViewId;
    // A new screen that relies on the clan in ClanTempData has to be added to this list, or it
    // will find the store reset.
    switch (viewMgr->NextViewId()) {
    case CLAN_MEMBER_LIST:
    case CLAN_SUPPORT:
    case CLAN_BATTLE_TOP:
    case CLAN_BATTLE_RANKING:
    case SHOP:
    case CLAN_JOIN:   // they go on with what the store knows
        break;
    default:
        if (auto store = ClanTempData::Instance())
            store->ResetData();
    }
    callbackFinishView();
}
