/*
 * Names the fields that invitation requests and their answers carry, registers the requests, and
 * files answers in ClanTempData. Paged lists are appended to the store, so whoever asks for a
 * first page clears the list before asking, or old entries stay in front. The members in a
 * ClanDetail answer replace those of the last one instead.
 */
#include "outgame/clan/ClanInviteRequests.h"

#include "data/ClanTempData.h"
#include "network/Api.h"
#include "player/UserData.h"

FIELDS(ClanDetailPostParam, clanId, page)
FIELDS(ClanDetailReceiveParam, Member, OwnerViewerId, InviteId, BlockId)
FIELDS(ClanInvitePostParam, invitedViewerId, inviteMessage)
FIELDS(ClanInviteCancelPostParam, inviteId)
FIELDS(ClanInviteBlockPostParam, inviteId)
FIELDS(ClanInviteUnblockPostParam, blockId)
FIELDS(ClanInviteRejectPostParam, inviteId)
FIELDS(UserInviteClanListPostParam, page)
FIELDS(UserInviteClanListReceiveParam, List)
FIELDS(ClanInvitedUserListPostParam, clanId, page, oldestTime)
FIELDS(ClanInvitedUserListReceiveParam, List, OldestTime)
FIELDS(ClanBlockListPostParam, page)
FIELDS(ClanBlockListReceiveParam, List)
FIELDS(ClanInvitePermissionPostParam, inviteAcceptFlag)

DEFINE_API(ClanDetail)
DEFINE_API(ClanInvite)
DEFINE_API(ClanInviteCancel)
DEFINE_API(ClanInviteBlock)
DEFINE_API(ClanInviteUnblock)
DEFINE_API(ClanInviteReject)
DEFINE_API(UserInviteClanList)
DEFINE_API(ClanInvitedUserList)
DEFINE_API(ClanBlockList)
DEFINE_API(ClanInvitePermission)

void ClanDetailReceiveParam::Apply() { ClanTempData::CreateInstance()->ClanDetailMemberInfo = Member; }

// Lists come page by page. The screen empties them before the first.
void UserInviteClanListReceiveParam::Apply()
{
    auto store = ClanTempData::CreateInstance();
    store->InviteClanList.AddRange(List);
    // Counts the whole store, not just this page: one clan on page 0 and none on page 1 still give
    // 1, so the player keeps his mark.
    UserData::Instance()->SetHaveClanInvitation(store->InviteClanList.Count());   // the last page may be empty
}
void ClanInvitedUserListReceiveParam::Apply() { ClanTempData::CreateInstance()->ClanInvitedUserList.AddRange(List); }
void ClanBlockListReceiveParam::Apply() { ClanTempData::CreateInstance()->BlockUserDetailList.AddRange(List); }
