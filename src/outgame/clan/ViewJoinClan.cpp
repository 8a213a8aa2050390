/*
 * Runs the screen on which a player without a clan searches for one, answers invitations or founds
 * his own. StartView prepares the search conditions and asks for the first page of invitations;
 * Begin then creates both pages and selects one. After the fade-in the player hears what became of
 * his request or his former clan. ClanTab in ClanTempData outlives the screen on the way to a
 * clan's member list, and by it the screen knows on return which page and which search to go on
 * with.
 */
#include "outgame/clan/ViewJoinClan.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "outgame/clan/ClanInvites.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanSearch.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(ViewBase, ViewJoinClan, tabObject, objectNode, invitationNoticeBadge, organizationButton, howToButton,
          helpButton)

using ClanDefine::eViewJoinClanTab;

// Who comes back from a clan that he has looked at goes on with the same search; anybody else begins anew.
static void BeginSearch(ClanTempData& store)
{
    const Shared<ClanSetting>& setting = UserData::Instance()->InitSettingParameter->ClanSetting;
    // NONE marks a fresh visit, since FinishView puts it there unless he goes on to look at a
    // clan. Without settings from the server the conditions stay as they are.
    if (store.ClanTab != eViewJoinClanTab::NONE || !setting)
        return;
    store.ClanSearchCondition = {"", eClanJoinCondition(setting->SearchClanDefaultJoinCondition),
                                 eClanSearchMemberRange(setting->SearchClanDefaultMemberConditionRange),
                                 eClanActivityGuideline(setting->SearchClanDefaultActivity)};
}

void ViewJoinClan::StartView()
{
    auto store = ClanTempData::CreateInstance();
    BeginSearch(*store);
    // Emptied before the first page is requested, so invitations from an earlier visit don't
    // remain in the list.
    store->InviteClanList.Clear();
    BindButtons();
    apiMgr->AddUserInviteClanListPostParam({.page = 0});
    apiMgr->Exec(Bind(this, &ViewJoinClan::Begin));
}

void ViewJoinClan::BindButtons()
{
    // The buttons count from 0 and the enum values used here from 1: button 0 gives 1 and button 1
    // gives 2. selectTab makes the way back to the button's index.
    tabObject->SetTabButtonCallback(Bind(this, [this](int tab) { selectTab(eViewJoinClanTab(tab + 1)); }));
    // Disabled while the time after leaving a clan hasn't run out; a tap then opens the notice
    // about it instead of the dialog.
    organizationButton->SetEnabled(ClanUtility::CheckClanLeaveTime());
    organizationButton->onClick = {
        Bind(this, [this] { Dialogs::OpenClanOrganization(Bind(this, &ViewJoinClan::organize)); })};
    organizationButton->onDisabledClick = {[] { ClanUtility::OpenAvailableTimeNotice(true); }};
    howToButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::CLAN, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::JOIN_CLAN); }};
}

void ViewJoinClan::Begin()
{
    updateInvitationNoticeBadge();
    searchObject =
        resourceMgr->InstantiateAndGetComponent<ClanSearch>(eResourceId::VIEW_JOIN_CLAN_SEARCH_TAB, objectNode);
    invitesObject =
        resourceMgr->InstantiateAndGetComponent<ClanInvites>(eResourceId::VIEW_JOIN_CLAN_INVITES_TAB, objectNode);
    bool isBack = viewMgr->BeforeViewId() == eViewId::CLAN_MEMBER_LIST;
    // Has to be read before selectTab, which overwrites ClanTab. The invitations come up again
    // only for who left from them to look at a clan; in other cases the search is selected.
    bool wasAtInvites = ClanTempData::Instance()->ClanTab == eViewJoinClanTab::INVITES;
    selectTab(isBack && wasAtInvites ? eViewJoinClanTab::INVITES : eViewJoinClanTab::SEARCH);
    callbackStartView();
}

void ViewJoinClan::selectTab(eViewJoinClanTab tab)
{
    bool isSearch = tab == eViewJoinClanTab::SEARCH;
    tabObject->SetSelectedTab(isSearch ? 0 : 1);
    // Both pages exist from Begin on and are only switched on and off. The one selected is
    // initialized anew at each change, with the badge's update as its callback, so an answered
    // invitation can take the badge away.
    searchObject->SetActive(isSearch);
    invitesObject->SetActive(!isSearch);
    ClanTempData::Instance()->ClanTab = tab;
    Action<> onUpdated = Bind(this, &ViewJoinClan::updateInvitationNoticeBadge);
    if (isSearch)
        searchObject->Initialize(onUpdated);
    else
        invitesObject->Initialize(onUpdated);
}

void ViewJoinClan::updateInvitationNoticeBadge()
{
    invitationNoticeBadge->SetActive(UserData::Instance()->HaveClanInvitation);
}

void ViewJoinClan::FinishFadeIn()
{
    TellWhatBecame();
    TutorialUtility::CheckAndStartTutorialDialog(eTutorialId::CLAN, Bind(viewMgr, &ViewManager::PlayNaviVoice));
}

void ViewJoinClan::TellWhatBecame()
{
    auto store = ClanTempData::Instance();
    switch (store->UserStatus) {
    case eUserClanJoinStatus::REQUEST:
        return Dialogs::OpenClanJoinConfirm(store->InfoData, eClanJoinState::WAIT);
    case eUserClanJoinStatus::REJECTION:
        // The rejection is forgotten in the dialog's callback and not before. CreateInstance
        // serves there because the store may be gone by the time it runs.
        return dialogMgr->OpenFrontSubmit(DialogSubmit::eType::CLAN_JOIN_REQUEST_REJECTED, [] {
            ClanTempData::CreateInstance()->UserStatus = eUserClanJoinStatus::NONE;
        });
    case eUserClanJoinStatus::DELETE:
        return TellOfLoss(eTextId::CLAN_DELETED);
    case eUserClanJoinStatus::SECESSION:
        // A clan id other than 0 means that his own data still hold the clan. Once they are
        // cleared the same status says nothing more, so the message isn't repeated.
        if (UserData::Instance()->UserClan->ClanId != 0)   // he doesn't know of it yet
            TellOfLoss(eTextId::CLAN_EXPELLED);
        return;
    default:
        return;
    }
}

void ViewJoinClan::TellOfLoss(eTextId message)
{
    // Both the user's clan data and the store are renewed before the message opens, so the state
    // is right whether or not he has closed it.
    ClanUtility::DeleteClanData();
    ClanTempData::Init();   // this screen goes on with it
    dialogMgr->OpenFrontSubmit(ConstText::Name(eTextId::DIALOG_CONFIRM_SCREEN_TITLE), ConstText::Name(message));
}

void ViewJoinClan::organize(const ClanInformation& info)
{
    apiMgr->AddClanCreatePostParam({.clanName = info.Name,
                                    .description = info.Information,
                                    .joinCondition = info.Condition,
                                    .activity = info.ActivityGuideline});
    // The name is copied into the callback, since the referenced info needn't exist any more when
    // the answer arrives. The change to the new clan's screen waits until he closes the message.
    apiMgr->Exec(Bind(this, [this, name = info.Name] {
        dialogMgr->OpenSubmit(ConstText::Name(eTextId::CLAN_ORGANIZED_DIALOG_TITLE),
                              ConstText::Format(eTextId::CLAN_ORGANIZED_DIALOG_MESSAGE, name),
                              {.onClose = [] { ViewUtil::ChangeToClanTop(); }});
    }));
}

void ViewJoinClan::OnBackKey()
{
    eViewId before = viewMgr->BeforeViewId();
    bool isFromClan = before == eViewId::CLAN_MEMBER_LIST || before == eViewId::CLAN_TOP;
    // With no clan and no request left, going back to a clan screen would make no sense, so he
    // goes home.
    if (isFromClan && ClanTempData::Instance()->UserStatus == eUserClanJoinStatus::NONE)
        viewMgr->ChangeView(eViewId::HOME);
    else
        ViewBase::OnBackKey();
}

void ViewJoinClan::FinishView()
{
    // The tab is kept on the way to the member list alone; BeginSearch and Begin depend on this to
    // tell a return from a new visit.
    if (viewMgr->NextViewId() != eViewId::CLAN_MEMBER_LIST)
        if (auto store = ClanTempData::Instance())
            store->ClanTab = eViewJoinClanTab::NONE;
    callbackFinishView();
}
