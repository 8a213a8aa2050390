/*
 * Shows one clan with its members, taken from ClanTempData. Show decides whether it is the
 * player's own clan or another one, ShowList fills the screen to match, and the member list gets
 * Show as its callback, so the same view is filled again after a change. Whoever opens this screen
 * has to set SelectedClanId first, and for another clan OtherClanDetailInfo as well.
 */
#include "outgame/clan/ViewClanMemberList.h"

#include "data/ClanTempData.h"
#include "data/UserRecords.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/PartsClanGreeting.h"
#include "outgame/clan/PartsClanMemberListBase.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewClanMemberList, greeting, clanNameLabel, activityGuidelineLabel, joinConditionLabel, editButton,
          listNode)

void ViewClanMemberList::StartView()
{
    editButton->onClick = {Bind(this, &ViewClanMemberList::onClickEdit)};
    Show();
    callbackStartView();
}

void ViewClanMemberList::Show()
{
    auto user = UserData::Instance();
    auto store = ClanTempData::CreateInstance();
    // All three must hold: the store says he has joined, his own data agree, and the selected clan
    // is that very one. A member of clan 5 who looks at clan 8 fails the last test and gets the
    // clan from OtherClanDetailInfo.
    bool isMember = store->UserStatus == eUserClanJoinStatus::JOINING && user->IsInClan() &&
                    user->UserClan->ClanId == TempData::Instance()->SelectedClanId;
    // isOwn still holds the result of the previous Show. It is false on the first pass, so a
    // visitor of another clan isn't turned away here; it catches who was a member when the screen
    // was last filled.
    if (isOwn && !isMember)   // meanwhile he was sent away, or it is gone
        return viewMgr->ChangeView(eViewId::CLAN_JOIN);
    if (!isMember) {
        const OthersClanInfoDetail& other = *store->OtherClanDetailInfo;
        return ShowList(eClanRole::INVALID_VALUE, other.ClanInfo, other.clanMemberList);
    }
    // When his own record isn't in the member list he counts as a plain member. INVALID_VALUE must
    // not be used for that, since ShowList takes it as the sign of another clan.
    auto own = store->GetClanMemberInfo(user->UserInfo->ViewerId);
    ShowList(own ? own->Role : eClanRole::MEMBER, store->InfoData, store->MemberInfoList);
}

void ViewClanMemberList::ShowList(eClanRole role, Shared<ClanInfo> clan, const List<Shared<ClanMemberInfo>>& members)
{
    editButton->SetActive(role == eClanRole::LEADER);
    if (!clan)
        return;
    // Must be set before ShowInformation and the choice of the list below, which both read it.
    isOwn = role != eClanRole::INVALID_VALUE;
    ShowInformation(*clan);
    // Made once; later passes through Show initialize the same list again with fresh data.
    if (!memberList)
        memberList = resourceMgr->InstantiateAndGetComponent<PartsClanMemberListBase>(
            isOwn ? eResourceId::PARTS_OWN_CLAN_MEMBER_LIST : eResourceId::PARTS_OTHER_CLAN_MEMBER_LIST, listNode);
    memberList->Initialize(role, clan, members, Bind(this, &ViewClanMemberList::Show));
}

void ViewClanMemberList::ShowInformation(const ClanInfo& clan)
{
    if (isOwn)
        greeting->ShowOwn();
    else
        greeting->Show(clan);
    clanNameLabel->SetText(clan.ClanName);
    activityGuidelineLabel->SetText(ClanDefine::GetActivityGuidelineText(clan.Activity));
    joinConditionLabel->SetText(ClanDefine::GetClanConditionText(clan.JoinCondition));
}

void ViewClanMemberList::onClickEdit() { Dialogs::OpenEditClanSetting(Bind(this, &ViewClanMemberList::Change)); }

void ViewClanMemberList::Change(const ClanInformation& information)
{
    // The new settings aren't written into the store here. After the update the clan is read again
    // through UpdataClanInfo, and Show then draws what came back.
    apiMgr->AddClanUpdatePostParam({.clanId = ClanTempData::Instance()->InfoData->ClanId,
                                    .clanName = information.Name,
                                    .description = information.Information,
                                    .joinCondition = information.Condition,
                                    .activity = information.ActivityGuideline});
    Action<> show = Bind(this, &ViewClanMemberList::Show);
    apiMgr->Exec(Bind(this, [show] { ClanUtility::UpdataClanInfo(show); }), ClanUtility::ShowingNews(show));
}

// With a request pending he goes home, after a cancelled one to the search for clans. In other
// states, or with no store, ViewBase decides.
void ViewClanMemberList::OnBackKey()
{
    auto store = ClanTempData::Instance();
    if (store && store->UserStatus == eUserClanJoinStatus::REQUEST)
        viewMgr->ChangeView(eViewId::HOME);
    else if (store && store->UserStatus == eUserClanJoinStatus::CANCEL)
        viewMgr->ChangeView(eViewId::CLAN_JOIN);
    else
        ViewBase::OnBackKey();
}
