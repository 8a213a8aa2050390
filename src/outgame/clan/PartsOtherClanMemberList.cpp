/*
 * Runs the buttons under the member list of a clan that the player is looking at from outside:
 * join or ask to join, refuse an invitation, and withdraw a request. Initialize reads the
 * invitation and the player's status from ClanTempData and sets the buttons by them. A click then
 * goes through a confirmation to a request and from there to a closing message. The invitation ID
 * is shared by these steps, and 0 stands for no invitation.
 */
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/PartsClanMemberListBase.h"
#include "outgame/home/ViewUtil.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsClanMemberListBase, PartsOtherClanMemberList, joinButton, refuseButton, requestCancelButton,
          joinButtonLabel)

void PartsOtherClanMemberList::Initialize(eClanRole role, Shared<ClanInfo> clan,
                                          const List<Shared<ClanMemberInfo>>& members, Action<> refresh)
{
    // Comes first because WhyClosed, used further down, reads clanInfo, which isn't set in this
    // method.
    PartsClanMemberListBase::Initialize(role, clan, members, std::move(refresh));
    auto store = ClanTempData::Instance();
    invitedId = store->OtherClanDetailInfo->InviteId;
    // An invitation opens the direct way even into a clan that otherwise wants a request. The flag
    // chooses the words on the button and in the confirmation.
    isJoinEveryoneOrInvited = clan->JoinCondition == eClanJoinCondition::EVERYONE || invitedId != 0;
    bool isWaiting = store->UserStatus == eUserClanJoinStatus::REQUEST;
    // Join and cancel exclude each other: while a request is pending there is nothing more to ask
    // for, so cancel takes the place of join.
    joinButton->SetActive(!isWaiting);
    joinButtonLabel->SetText(isJoinEveryoneOrInvited ? eTextId::CLAN_JOIN_BUTTON : eTextId::CLAN_JOIN_REQUEST_BUTTON);
    // Needs invitedId from above, since WhyClosed takes it into account.
    joinButton->SetEnabled(WhyClosed() == eTextId::NONE && ClanUtility::CheckClanLeaveTime());
    joinButton->onClick = {Bind(this, &PartsOtherClanMemberList::onClickJoinClan)};
    // A disabled button runs the same handler, which makes the same checks again and tells the
    // player what is in his way.
    joinButton->onDisabledClick = joinButton->onClick;
    refuseButton->SetActive(invitedId != 0);
    refuseButton->onClick = {Bind(this, &PartsOtherClanMemberList::onClickRefuseButton)};
    requestCancelButton->SetActive(isWaiting);
    requestCancelButton->onClick = {Bind(this, &PartsOtherClanMemberList::onClickRequestCancelButton)};
}

eTextId PartsOtherClanMemberList::WhyClosed() const
{
    // An invitation lifts the clan's closed setting, but not the limit on members below. With a
    // limit of 30, a clan of 29 is open and one of 30 is full, even to somebody invited.
    if (clanInfo->JoinCondition == eClanJoinCondition::DISABLE && invitedId == 0)
        return eTextId::CANT_JOIN_CLAN_SETTING;
    bool isFull = clanInfo->MemberNum >= UserData::Instance()->InitSettingParameter->ClanSetting->MaxMemberNum;
    return isFull ? eTextId::CANT_JOIN_CLAN_UPPER_LIMIT : eTextId::NONE;
}

void PartsOtherClanMemberList::onClickJoinClan()
{
    // The clan's own obstacles are told before the player's waiting time. If both apply, he hears
    // of the clan's.
    if (eTextId reason = WhyClosed(); reason != eTextId::NONE)
        return viewMgr->OpenNoticeWindow(reason);
    if (!ClanUtility::CheckClanLeaveTime())
        return ClanUtility::OpenAvailableTimeNotice(false);
    eTextId title = isJoinEveryoneOrInvited ? eTextId::CLAN_JOIN_CONFIRM_DIALOG_TITLE
                                            : eTextId::CLAN_JOIN_REQUEST_CONFIRM_DIALOG_TITLE;
    eTextId message = isJoinEveryoneOrInvited ? eTextId::CLAN_JOIN_CONFIRM_DIALOG_MESSAGE
                                              : eTextId::CLAN_JOIN_REQUEST_CONFIRM_DIALOG_MESSAGE;
    dialogMgr->OpenConfirm(ConstText::Name(title), ConstText::Format(message, clanInfo->ClanName),
                           Bind(this, &PartsOtherClanMemberList::Join));
}

// What the clan is like may have changed since he looked at it: the answer tells whether he is in.
void PartsOtherClanMemberList::Join()
{
    // The server is told whether an invitation is being used, as that may let him in where others
    // have to ask.
    apiMgr->AddClanJoinPostParam({.clanId = clanInfo->ClanId, .fromInvite = invitedId != 0});
    apiMgr->Exec(Bind(this,
                      [this] {
                          // Read from the status after the request and not from
                          // isJoinEveryoneOrInvited. A player who confirmed a direct join can thus
                          // still end with the message about a request.
                          bool isIn = ClanTempData::Instance()->UserStatus == eUserClanJoinStatus::JOINING;
                          dialogMgr->OpenSubmit(
                              ConstText::Name(isIn ? eTextId::CLAN_JOIN_FINISH_DIALOG_TITLE
                                                   : eTextId::CLAN_JOIN_REQUEST_FINISH_DIALOG_TITLE),
                              ConstText::Format(isIn ? eTextId::CLAN_JOIN_FINISH_DIALOG_MESSAGE
                                                     : eTextId::CLAN_JOIN_REQUEST_FINISH_DIALOG_MESSAGE,
                                                clanInfo->ClanName),
                              {.onClose = [] { ViewUtil::ChangeToClanTop(); }, .isBlue = true});
                      }),
                 &ClanUtility::OnErrorClanApiRequest);
}

void PartsOtherClanMemberList::onClickRefuseButton()
{
    // A copy, so that the question and the closing message name the same leader, whatever happens
    // to clanInfo in between.
    std::string leader = clanInfo->LeaderName;
    // Made ahead of the question, because the confirmation hands it on as the success handler of
    // the request.
    auto tell = Bind(this, [this, leader] {
        dialogMgr->OpenSubmit(ConstText::Name(eTextId::CLAN_INVITE_REFUSE_FINISH_DIALOG_TITLE),
                              ConstText::Format(eTextId::CLAN_INVITE_REFUSE_FINISH_DIALOG_MESSAGE, leader),
                              {.onClose = Bind(viewMgr, &ViewManager::ChangeViewReturn)});
    });
    dialogMgr->OpenConfirm(ConstText::Name(eTextId::CLAN_INVITE_REFUSE_CONFIRM_DIALOG_TITLE),
                           ConstText::Format(eTextId::CLAN_INVITE_REFUSE_CONFIRM_DIALOG_MESSAGE, leader),
                           Bind(this, [this, tell] {
                               // Rejecting goes by the ID of the invitation, while joining and
                               // cancelling go by that of the clan.
                               apiMgr->AddClanInviteRejectPostParam({.inviteId = invitedId});
                               apiMgr->Exec(tell, &ClanUtility::OnErrorClanApiRequest);
                           }));
}

// Meanwhile its officers may have answered. Then the clan's way tells him how he stands.
static void OnCancelRefused(int resultCode)
{
    // This code means that there is no request left to cancel, so the player is moved on instead
    // of being shown an error. Other codes take the usual way.
    if (resultCode == ClanUtility::RC_CLAN_JOIN_REQUEST_CANCEL_ALREADY)
        ViewUtil::ChangeToClanTop();
    else
        ClanUtility::OnErrorClanApiRequest(resultCode);
}

void PartsOtherClanMemberList::onClickRequestCancelButton()
{
    std::string clan = clanInfo->ClanName;
    auto tell = Bind(this, [this, clan] {
        // The clan's data are asked for again once this message is closed, with refreshAction
        // passed along, since the buttons still show a pending request until then.
        dialogMgr->OpenSubmit(
            ConstText::Name(eTextId::CLAN_JOIN_REQUEST_CANCEL_FINISH_DIALOG_TITLE),
            ConstText::Format(eTextId::CLAN_JOIN_REQUEST_CANCEL_FINISH_DIALOG_MESSAGE, clan),
            {.onClose = Bind(this, [this] { ClanUtility::UpdataClanInfo(refreshAction); }), .isBlue = true});
    });
    dialogMgr->OpenConfirm(ConstText::Name(eTextId::CLAN_JOIN_REQUEST_CANCEL_CONFIRM_DIALOG_TITLE),
                           ConstText::Format(eTextId::CLAN_JOIN_REQUEST_CANCEL_CONFIRM_DIALOG_MESSAGE, clan),
                           Bind(this, [this, tell] {
                               apiMgr->AddClanJoinRequestCancelPostParam({.clanId = clanInfo->ClanId});
                               // Has its own error handler, unlike joining and refusing, because
                               // of the one code that is no real failure here.
                               apiMgr->Exec(tell, &OnCancelRefused);
                           }));
}
