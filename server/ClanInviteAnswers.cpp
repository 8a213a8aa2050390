// Invitations to clans, of those who send them and of those who get them.
#include "data/UnitDataForView.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "outgame/profile/ProfileRecords.h"
#include "server/Clans.h"

// The clan comes from Require and so from who asks; the request has no say in it. Require runs
// before Clans::Invite begins, so the role is settled before the invitation is looked at.
static void Invite(Visit& visit, const ClanInvitePostParam& request)
{
    Clans clans(visit);
    clans.Invite(clans.Require(eClanRole::SUB_LEADER), request.invitedViewerId, request.inviteMessage);
}

static void Cancel(Visit& visit, const ClanInviteCancelPostParam& request)
{
    Clans clans(visit);
    // The id from the request counts only together with this clan: Clans::Cancel looks for an open
    // invitation that has both.
    clans.Cancel(clans.Require(eClanRole::SUB_LEADER), request.inviteId);
}

// These three need no role in a clan. Clans matches the id with the player who asks, so he can
// answer just his own invitations and lift just his own blocks.
static void Decline(Visit& visit, const ClanInviteRejectPostParam& request) { Clans(visit).Decline(request.inviteId); }
static void Block(Visit& visit, const ClanInviteBlockPostParam& request) { Clans(visit).Block(request.inviteId); }
static void Unblock(Visit& visit, const ClanInviteUnblockPostParam& request) { Clans(visit).Unblock(request.blockId); }

// Only the id and the message come from the invitation. The rest is read from the clan at this
// moment, so the player sees its present leader, number of members and condition, and not those
// from when he was invited.
static UserInviteClanListReceiveParam ListInvitations(Visit& visit, const UserInviteClanListPostParam& request)
{
    Clans clans(visit);
    UserInviteClanListReceiveParam answer;
    for (const Clans::Invitation& invitation : clans.InvitationsTo(visit.player.viewerId, request.page)) {
        Shared<ClanInfo> clan = clans.Describe(invitation.clanId);
        auto row = MakeShared<InviteClanDetail>();
        row->ClanId = clan->ClanId;
        row->LeaderViewerId = clan->LeaderViewerId;
        row->InviteId = invitation.id;
        row->LeaderName = clan->LeaderName;
        row->LeaderFavoriteUnit = clan->LeaderFavoriteUnit;
        row->ClanName = clan->ClanName;
        row->Description = clan->Description;
        row->InviteMessage = invitation.message;
        row->JoinCondition = clan->JoinCondition;
        row->MemberNum = clan->MemberNum;
        answer.List.Add(row);
    }
    return answer;
}

static ClanInvitedUserListReceiveParam ListInvited(Visit& visit, const ClanInvitedUserListPostParam& request)
{
    Clans clans(visit);
    int clanId = clans.Require(eClanRole::SUB_LEADER);
    ClanInvitedUserListReceiveParam answer;
    // The first request brings 0 and gets the present time back. If the client sends that with the
    // following pages, they all look at the same set. Otherwise an invitation sent in between
    // would push the last of the 20 rows on page 0 to page 1, where it would show twice.
    answer.OldestTime = request.oldestTime ? request.oldestTime : visit.time;
    for (const Clans::Invitation& invitation : clans.InvitationsOf(clanId, request.page, answer.OldestTime)) {
        // He is described without a role, as he is only invited; the row doesn't tell one either.
        ClanMemberInfo person = clans.Describe(invitation.viewerId, eClanRole::INVALID_VALUE);
        auto row = MakeShared<InvitedUserDetail>();
        row->ViewerId = invitation.viewerId;
        row->InviteId = invitation.id;
        row->UserName = person.Name;
        row->FavoriteUnit = person.FavoriteUnit;
        row->TeamLevel = person.Level;
        row->UserLastLoginTime = person.LastLoginTime;
        row->Emblem = person.Emblem;
        answer.List.Add(row);
    }
    return answer;
}

// The clans that he doesn't want to hear from
static ClanBlockListReceiveParam ListBlocked(Visit& visit, const ClanBlockListPostParam& request)
{
    Clans clans(visit);
    ClanBlockListReceiveParam answer;
    // The id of the block goes into the row, because lifting the block asks for it.
    for (auto [blockId, clanId] : clans.BlockedClans(request.page)) {
        Shared<ClanInfo> clan = clans.Describe(clanId);
        // Level and last login of the leader are taken from his description as a member, so a
        // second lookup follows that of the clan.
        ClanMemberInfo leader = clans.Describe(clan->LeaderViewerId, eClanRole::LEADER);
        answer.List.Add({blockId, clan->ClanName, leader.Level, leader.Name, leader.FavoriteUnit, leader.LastLoginTime});
    }
    return answer;
}

// Beside the members it tells how the asking player stands to this clan: the ids of his open
// invitation from it and of his block against it, each 0 if there is none. With them he can answer
// or unblock from here.
static ClanDetailReceiveParam TellMembers(Visit& visit, const ClanDetailPostParam& request)
{
    Clans clans(visit);
    ClanDetailReceiveParam answer;
    answer.OwnerViewerId = clans.Describe(request.clanId)->LeaderViewerId;
    answer.InviteId = clans.InvitationFrom(request.clanId);
    answer.BlockId = clans.BlockOf(request.clanId);
    // Further pages get an empty list of members, while the three ids are still filled in.
    if (request.page == 0)   // a clan fits into one
        for (int viewerId : clans.MembersOf(request.clanId))
            answer.Member.Add(MakeShared<ClanMemberInfo>(clans.Describe(viewerId, clans.RoleOf(viewerId))));
    return answer;
}

// Whatever isn't 0 turns invitations off, which is how MayInvite and FreePlayers read the flag.
// The whole profile is read and written back, so that its other fields stay as they are.
static void Permit(Visit& visit, const ClanInvitePermissionPostParam& request)
{
    auto player = visit.player.Read<Profile>();
    player.userInfo.InviteAcceptFlag = request.inviteAcceptFlag != 0;
    visit.player.Write(player);
}

// An officer looks for one player by his number.
static ProfileSearchUserReceiveParam FindPlayer(Visit& visit, const ProfileSearchUserPostParam& request)
{
    Clans clans(visit);
    // Has to come before the rest, as MayInvite takes it for granted that the player exists.
    std::optional<Player> player = visit.players.FindByViewerId(request.targetViewerId);
    if (!player)
        throw Refusal("There is no player with this ID.");
    ClanMemberInfo person = clans.Describe(request.targetViewerId, eClanRole::INVALID_VALUE);
    ProfileSearchUserReceiveParam answer;
    answer.UserInfo = MakeShared<SearchUserInfo>();
    answer.UserInfo->ViewerId = person.ViewerId;
    answer.UserInfo->UserName = person.Name;
    answer.UserInfo->UserComment = player->Read<Profile>().userInfo.UserComment;
    answer.UserInfo->TeamLevel = person.Level;
    answer.UserInfo->LastLoginTime = person.LastLoginTime;
    answer.FavoriteUnit = person.FavoriteUnit;
    answer.IsClanJoin = clans.ClanOf(person.ViewerId) != 0;
    // Stays 0 if MayInvite finds an obstacle before it looks at earlier invitations, or if there
    // were none.
    int64_t from = 0;
    // Here the code is sent as part of the answer instead of being thrown as in Clans::Invite, so
    // the player is shown even if he can't be invited. MayInvite doesn't look at whether he is in
    // a clan; IsClanJoin tells that.
    answer.ClanInviteErrorCode = clans.MayInvite(clans.ClanOf(visit.player.viewerId), person.ViewerId, &from);
    answer.InviteEnableTime = static_cast<int>(from);
    return answer;
}

// Two of the lists are easily confused: invited_clan_list has the invitations that a player got,
// invite_user_list those that a clan has sent.
void AddClanInviteAnswers(Api& api)
{
    api.Add("clan/invite", Invite);
    api.Add("clan/cancel_invite", Cancel);
    api.Add("clan/reject_invite", Decline);
    api.Add("clan/block_invite", Block);
    api.Add("clan/cancel_block_invite", Unblock);
    api.Add("clan/block_list", ListBlocked);
    api.Add("clan/detail", TellMembers);
    api.Add("clan/invited_clan_list", ListInvitations);
    api.Add("clan/invite_user_list", ListInvited);
    api.Add("clan/update_invite_accept_flag", Permit);
    api.Add("profile/search_user", FindPlayer);
}
