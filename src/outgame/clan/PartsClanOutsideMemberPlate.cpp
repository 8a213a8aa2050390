/*
 * Fills the plate of a player found by search, invited or asking to join, and wires its buttons to
 * the requests that fit the list it stands in. Init stores the player and the callback first,
 * since the texts, the favourite unit and the click handlers read both from the members.
 * Cancelling, refusing and approving run alike: add a post parameter, Exec it, then tell the
 * result in a dialog whose closing leads to updateView. Inviting is left to a confirm dialog that
 * gets the same callback.
 */
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTime.h"
#include "data/ClanTempData.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/FavoriteUnitIcon.h"
#include "outgame/clan/PartsClanOutsideMemberList.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/UserUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanOutsideMemberPlate, unitIconNode, userInfo, commentLabel, userProfileButton, inviteButton,
       inviteReleaseButton, inviteApprovalButton, inviteRefuseButton)

using ClanDefine::eClanMemberViewType;

void PartsClanOutsideMemberPlate::Init(const ClanMemberCommonInfo& info, eClanMemberViewType viewType, Action<> update)
{
    player = info;
    updateView = std::move(update);
    userInfo->SetEmblemAndUserName(player.Name, player.Emblem);
    userInfo->SetUserLevel(player.Level);
    // The label holds the words of a join request or else the time of the last login. With no
    // request and a LoginTime of 0 there is neither, so it is hidden and the text set below isn't
    // seen.
    commentLabel->SetActive(player.ClanJoinRequestUser || player.LoginTime > 0);
    if (player.ClanJoinRequestUser)
        commentLabel->SetText(player.ClanJoinRequestUser->Comment);
    else
        commentLabel->SetText(eTextId::LAST_LOGIN_FORMAT,
                              UserUtil::CalcTimeExpressionForLoginTime(DateTime(player.LoginTime)));
    ShowFavorite();
    ShowButtons(viewType);
}

void PartsClanOutsideMemberPlate::ShowFavorite()
{
    // unitIcon isn't among the FIELDS, so it has to go through ShowFavoriteUnit before its button
    // can be given a handler.
    ShowFavoriteUnit(unitIcon, unitIconNode, player.UnitDataForView, player.ViewerId);
    auto openProfile = Bind(this, [this] { Dialogs::OpenUserInfoDialog(this, player.ViewerId, false); });
    unitIcon->ButtonObject()->onClick = {openProfile};
    userProfileButton->onClick = {openProfile};
}

void PartsClanOutsideMemberPlate::ShowButtons(eClanMemberViewType viewType)
{
    using enum eClanMemberViewType;
    // Both kinds of search get the same buttons. A viewType that none of these comparisons names
    // leaves the five buttons hidden.
    bool isSearch = viewType == SEARCH_PLAYER_LEVEL_LIST || viewType == SEARCH_PLAYER_ID_LIST;
    userProfileButton->SetActive(isSearch);
    inviteButton->SetActive(isSearch);
    inviteReleaseButton->SetActive(viewType == INVITED_PLAYER_LIST);
    inviteApprovalButton->SetActive(viewType == JOIN_REQUEST_LIST);
    inviteRefuseButton->SetActive(viewType == JOIN_REQUEST_LIST);
    // The handlers are set whatever the view type, as SetActive above decides which can be
    // clicked. They are assigned, not added, so a second Init replaces them and one click doesn't
    // act twice.
    inviteButton->onClick = {
        Bind(this, [this] { Dialogs::OpenClanInviteConfirm(player.ViewerId, player.Name, updateView); })};
    inviteReleaseButton->onClick = {Bind(this, &PartsClanOutsideMemberPlate::CancelInvitation)};
    inviteApprovalButton->onClick = {Bind(this, &PartsClanOutsideMemberPlate::Approve)};
    inviteRefuseButton->onClick = {Bind(this, &PartsClanOutsideMemberPlate::Refuse)};
}

void PartsClanOutsideMemberPlate::Tell(eTextId title, eTextId message, Action<> onClose)
{
    dialogMgr->OpenFrontSubmit(ConstText::Name(title), ConstText::Format(message, player.Name),
                               {.onClose = std::move(onClose), .isBlue = true});
}

// Then the list alone is out of date.
Action<int> PartsClanOutsideMemberPlate::UnlessAnswered()
{
    // These three codes mean the matter was settled in the meantime: he has joined a clan, or the
    // join request was already rejected or cancelled. Refreshing the view is enough then; other
    // codes go to the common error handling.
    return Bind(this, [this](int resultCode) {
        if (resultCode == ClanUtility::RC_JOINED_CLAN_ALREADY ||
            resultCode == ClanUtility::RC_CLAN_JOIN_REQUEST_REJECT_ALREADY ||
            resultCode == ClanUtility::RC_CLAN_JOIN_REQUEST_CANCEL_ALREADY)
            updateView();
        else
            ClanUtility::OnErrorClanApiRequest(resultCode);
    });
}

void PartsClanOutsideMemberPlate::CancelInvitation()
{
    // An invitation is named by its own InviteId, a join request by the player's ViewerId together
    // with the clan's id.
    apiMgr->AddClanInviteCancelPostParam({.inviteId = player.InviteId});
    apiMgr->Exec(
        Bind(this, [this] { Tell(eTextId::INVITE_CANCEL_CONFIRM, eTextId::INVITE_CANCEL_CONFIRM_TEXT, updateView); }),
        UnlessAnswered());
}

void PartsClanOutsideMemberPlate::Refuse()
{
    apiMgr->AddClanJoinRequestRejectPostParam({player.ViewerId, ClanTempData::Instance()->InfoData->ClanId});
    apiMgr->Exec(
        Bind(this,
             [this] { Tell(eTextId::DIALOG_CONFIRM_SCREEN_TITLE, eTextId::CLAN_JOINING_REQUEST_REJECT, updateView); }),
        UnlessAnswered());
}

void PartsClanOutsideMemberPlate::Approve()
{
    apiMgr->AddClanJoinRequestAcceptPostParam({player.ViewerId, ClanTempData::Instance()->InfoData->ClanId});
    apiMgr->Exec(Bind(this,
                      [this] {
                          // An approval changes the clan as well as the list, so closing this
                          // dialog goes through UpdataClanInfo, which is handed updateView,
                          // instead of calling updateView directly.
                          Tell(eTextId::DIALOG_CONFIRM_SCREEN_TITLE, eTextId::CLAN_JOINING_REQUEST_APPROVE,
                               Bind(this, [this] { ClanUtility::UpdataClanInfo(updateView); }));
                      }),
                 UnlessAnswered());
}
