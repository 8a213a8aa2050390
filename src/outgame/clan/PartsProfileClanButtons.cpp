/*
 * Puts one of two buttons on a player's profile: recruit, for a clan officer, or remove, for a
 * leader who came from his member list. Which of them is possible depends on whether Initialize
 * was given an onRemove callback. Recruiting is judged by a result code that comes with the
 * profile; a disabled button explains the obstacle when it is clicked, and one that is merely
 * waiting for a time enables itself when that time comes.
 */
#include "outgame/clan/PartsProfileClanButtons.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UserRecords.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/profile/ProfileRecords.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsProfileClanButtons, recruitButton, removeButton)

// What the server says of an invitation before it is sent
enum {
    // These values are compared with ClanInviteResultCode from the profile, so they have to match
    // what the server sends.
    CAN_INVITE = 0,
    NOT_ACCEPT_INVITE = 3400,
    ALREADY_INVITED = 3402,
    BLOCKED = 3404,
    NOT_INVITATION_TIME = 3405,
    INVITATION_OVERFLOW = 3410,
};

void PartsProfileClanButtons::Initialize(const ProfileDataForView& profile, Action<> onRemove)
{
    // Must come first: a wait begun for an earlier profile would otherwise enable the button for
    // this one.
    StopRoutine(waiting);
    onRemoveCallback = std::move(onRemove);
    // Asks the member and not the parameter, which has just been moved from.
    bool isOfficer = profile.IsClanLeaderOrSubLeader(), isFromClan = bool(onRemoveCallback);
    recruitButton->SetActive(isOfficer && !isFromClan);
    // Removing is for the leader alone, not for his deputies, and needs a player who is still in a
    // clan.
    removeButton->SetActive(profile.OwnClanRole == eClanRole::LEADER && isFromClan && profile.IsClanJoin());
    // ID and name are copied into the handler, because the profile is a reference that may be gone
    // by the time of the click.
    removeButton->onClick = {Bind(
        this, [this, id = profile.UserInfo.ViewerId, name = profile.UserInfo.UserName] { onClickRemove(id, name); })};
    if (isOfficer && !isFromClan)
        SetUpInvitation(profile);
}

void PartsProfileClanButtons::SetUpInvitation(const ProfileDataForView& profile)
{
    int code = profile.ClanInviteResultCode;
    int64_t from = profile.InviteEnableTime;
    bool isInClan = profile.IsClanJoin();
    int clanLevel = masterDataMgr->masterContentReleaseData->GetContentReleaseTeamLevel(int(eSystemId::CLAN));
    // The server's code isn't enough: a player who is in a clan, or whose level is below the one
    // that unlocks clans, can't be invited either.
    recruitButton->SetEnabled(code == CAN_INVITE && !isInClan && profile.UserInfo.TeamLevel >= clanLevel);
    recruitButton->onClick = {Bind(
        this, [this, id = profile.UserInfo.ViewerId, name = profile.UserInfo.UserName] { onClickRecruit(id, name); })};
    // The handler keeps the code, the time and the membership as they are now, so that it can
    // explain later why the button was disabled.
    recruitButton->onDisabledClick = {
        Bind(this, [this, code, from, isInClan] { onClickDisabledRecruit(code, from, isInClan); })};
    // Waiting makes sense when time is the obstacle. For a player who is in a clan the button
    // would stay disabled anyway.
    if (code == NOT_INVITATION_TIME && !isInClan)
        waiting =
            UserData::Instance()->TimeData.StartTimeLeft(this, from, Bind(this, [this](TimeUtil::TimeLeftParam left) {
                                                             if (left.isEnd)
                                                                 recruitButton->SetEnabled(true);
                                                         }));
}

void PartsProfileClanButtons::onClickRecruit(int viewerId, const std::string& name)
{
    dialogMgr->CloseOne();
    Dialogs::OpenClanInviteConfirm(viewerId, name, nullptr);
}

static void TellWaitingTime(int64_t from)
{
    auto left = UserData::Instance()->TimeData.GetTimeLeft(from);
    auto views = ViewManager::Instance();
    // The notice knows no days, so they are turned into hours: 1 day, 3 hours and 20 minutes
    // become 27 hours and 20 minutes. Under one hour, the minutes stand alone.
    int hours = left.day * 24 + left.hour;
    if (hours < 1)
        views->OpenNoticeWindow(eTextId::NOTICE_MESSAGE_NOT_INVITATION_TIME_MINUTES, left.minute);
    else
        views->OpenNoticeWindow(eTextId::NOTICE_MESSAGE_NOT_INVITATION_TIME_HOURS, hours, left.minute);
}

void PartsProfileClanButtons::onClickDisabledRecruit(int resultCode, int64_t from, bool isInClan)
{
    switch (resultCode) {
    // The server had no objection, so the button was disabled by one of the two local checks: the
    // player is in a clan, or else his level is too low.
    case CAN_INVITE:
        return viewMgr->OpenNoticeWindow(isInClan ? eTextId::CLAN_JOIN_ALREADY : eTextId::CLAN_LOCKED_MESSAGE);
    case NOT_ACCEPT_INVITE:
        return viewMgr->OpenNoticeWindow(eTextId::NOTICE_MESSAGE_NOT_ACCEPT_INVITE);
    case ALREADY_INVITED:
        return viewMgr->OpenNoticeWindow(eTextId::NOTICE_MESSAGE_ALREADY_INVITED);
    case BLOCKED:
        return viewMgr->OpenNoticeWindow(eTextId::NOTICE_MESSAGE_BLOCKED);
    case NOT_INVITATION_TIME:
        return TellWaitingTime(from);
    // Here the player can do something about it, so he gets a question that leads to his member
    // list instead of a mere notice.
    case INVITATION_OVERFLOW:   // he can make room among those of his clan
        return dialogMgr->OpenConfirm(DialogConfirm::eType::CLAN_INVITATION_OVERFLOW, &ViewUtil::JumpToClanMemberList);
    }
}

void PartsProfileClanButtons::onClickRemove(int viewerId, const std::string& name)
{
    // Prepared first, as the request inside the confirmation needs it as its success handler.
    auto tell = Bind(this, [this, name] {
        dialogMgr->OpenSubmit(ConstText::Name(eTextId::CLAN_REMOVE_TITLE),
                              ConstText::Format(eTextId::CLAN_REMOVE_RESULT, name),
                              {.onClose = Bind(this, [this] {
                                   // The profile is closed before the callback runs, since it
                                   // still shows the player as a member. Both wait until the
                                   // message about the removal has been closed.
                                   dialogMgr->ForceCloseOne(eDialogId::USER_PROFILE);
                                   onRemoveCallback();
                               })});
    });
    dialogMgr->OpenConfirm(ConstText::Name(eTextId::CLAN_REMOVE_TITLE),
                           ConstText::Format(eTextId::CLAN_REMOVE_CONFIRM, name), Bind(this, [this, viewerId, tell] {
                               // The clan is taken from the player's own data and not from the
                               // profile: he can remove people from his own clan alone.
                               apiMgr->AddClanRemovePostParam(
                                   {.clanId = UserData::Instance()->UserClan->ClanId, .removeViewerId = viewerId});
                               apiMgr->Exec(tell);
                           }));
}
