// Asks about invitations: those that the player's clan sends, and those that he gets.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/ClanRecords.h"

struct ClanDetailPostParam {
    void Fields(FieldList& list);

    int clanId;
    int page;
};
struct ClanDetailReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<ClanMemberInfo>> Member;
    int OwnerViewerId = 0;
    int InviteId = 0;
    int BlockId = 0;
};

struct ClanInvitePostParam {
    void Fields(FieldList& list);

    int invitedViewerId;
    std::string inviteMessage;
};
struct ClanInviteReceiveParam : BaseReceiveParam {};
struct ClanInviteCancelPostParam {
    void Fields(FieldList& list);

    int inviteId;
};
struct ClanInviteCancelReceiveParam : BaseReceiveParam {};

// The player doesn't want to hear from this clan again.
struct ClanInviteBlockPostParam {
    void Fields(FieldList& list);

    int inviteId;
};
struct ClanInviteBlockReceiveParam : BaseReceiveParam {};
struct ClanInviteUnblockPostParam {
    void Fields(FieldList& list);

    int blockId;
};
struct ClanInviteUnblockReceiveParam : BaseReceiveParam {};
struct ClanInviteRejectPostParam {
    void Fields(FieldList& list);

    int inviteId;
};
struct ClanInviteRejectReceiveParam : BaseReceiveParam {};

// The clans that invite him
struct UserInviteClanListPostParam {
    void Fields(FieldList& list);

    int page;
};
struct UserInviteClanListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    ::List<Shared<InviteClanDetail>> List;
};

// Whom his clan invites
struct ClanInvitedUserListPostParam {
    void Fields(FieldList& list);

    int clanId;
    int page;
    int64_t oldestTime;   // of the pages before; 0 for the first
};
struct ClanInvitedUserListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    ::List<Shared<InvitedUserDetail>> List;
    int64_t OldestTime = 0;
};

struct ClanBlockListPostParam {
    void Fields(FieldList& list);

    int page;
};
struct ClanBlockListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    ::List<BlockUserDetail> List;
};

struct ClanInvitePermissionPostParam {
    void Fields(FieldList& list);

    int inviteAcceptFlag;   // 0: clans may invite him
};
struct ClanInvitePermissionReceiveParam : BaseReceiveParam {};
