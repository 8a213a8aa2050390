// Asks for the player's clan and for others: finding one, joining, founding, and who belongs to it.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/ClanRecords.h"
#include "data/InventoryInfo.h"
#include "player/InventoryController.h"

struct UserGold;
struct UserStaminaInfo;

struct ClanInfoPostParam {
    void Fields(FieldList& list);

    // He is told of his equipment once, until he comes from the title again.
    static ClanInfoPostParam Of(int clanId);

    int clanId;         // 0: the player's own
    int getUserEquip;   // 1: he hasn't been told of his equipment since the title
};
struct ClanInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<ClanData> Clan;   // empty without one
    eUserClanJoinStatus ClanStatus = eUserClanJoinStatus::INVALID_VALUE;
    List<InventoryInfoShort> UserEquip;   // what there is of it
    int HaveJoinRequest = 0;
    int UnreadLikedCount = 0;
    int IsEquipRequestFinishChecked = 0;
    int AddPresentCount = 0;
    Shared<::UserGold> UserGold;
    int64_t LatestRequestTime = 0;   // for equipment
    int CurrentPeriodRanking = 0, LastTotalRanking = 0, GradeRank = 0, ClanPoint = 0, RemainingCount = 0;
};

struct OtherClanInfoPostParam {
    void Fields(FieldList& list);

    int clanId;
};
struct OtherClanInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<OtherClanData> Clan;
};

// The texts of a clan come from its leader.
struct ClanCreatePostParam {
    void Fields(FieldList& list);

    std::string clanName, description;
    eClanJoinCondition joinCondition;
    eClanActivityGuideline activity;
};
struct ClanCreateReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int ClanId = 0;
    eUserClanJoinStatus ClanStatus = eUserClanJoinStatus::INVALID_VALUE;
};

struct ClanUpdatePostParam {
    void Fields(FieldList& list);

    int clanId;
    std::string clanName, description;
    eClanJoinCondition joinCondition;
    eClanActivityGuideline activity;
};
struct ClanUpdateReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<ClanInfo> Clan;
};

// Only the leader ends it, by leaving; the others go on without who leaves.
struct ClanBreakUpPostParam {
    void Fields(FieldList& list);

    int clanId;
};
struct ClanBreakUpReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int AddPresentCount = 0;
};
struct ClanLeavePostParam {
    void Fields(FieldList& list);

    int clanId;
};
struct ClanLeaveReceiveParam : ClanBreakUpReceiveParam {};

// He is in, or waits for its officers: the status tells.
struct ClanJoinPostParam {
    void Fields(FieldList& list);

    int clanId;
    int fromInvite;   // 1: it has invited him
};
struct ClanJoinReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    eUserClanJoinStatus ClanStatus = eUserClanJoinStatus::INVALID_VALUE;
};
struct ClanJoinRequestCancelPostParam {
    void Fields(FieldList& list);

    int clanId;
};
struct ClanJoinRequestCancelReceiveParam : BaseReceiveParam {};

struct ClanRemovePostParam {
    void Fields(FieldList& list);

    int clanId;
    int removeViewerId;
};
struct ClanRemoveReceiveParam : BaseReceiveParam {};

struct ClanSearchPostParam {
    void Fields(FieldList& list);

    std::string clanName;   // empty: any
    eClanJoinCondition joinCondition;
    eClanSearchMemberRange memberConditionRange;
    eClanActivityGuideline activity;
};
struct ClanSearchReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    ::List<Shared<ClanInfo>> List;
};

struct ClanSearchUserPostParam {
    void Fields(FieldList& list);

    int levelGroupId;
};
struct ClanSearchUserReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<Shared<ClanMemberInfo>> SearchUserList;
};

struct ClanJoinRequestListPostParam {
    void Fields(FieldList& list);

    int clanId;
    int page;
    int64_t oldestTime;   // of the pages before; 0 for the first
};
struct ClanJoinRequestListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    ::List<Shared<JoinRequestUserInfo>> List;
    int64_t OldestTime = 0;
};

struct ClanJoinRequestAcceptPostParam {
    void Fields(FieldList& list);

    int requestViewerId;
    int clanId;
};
struct ClanJoinRequestAcceptReceiveParam : BaseReceiveParam {};
struct ClanJoinRequestRejectPostParam {
    void Fields(FieldList& list);

    int requestViewerId;
    int clanId;
};
struct ClanJoinRequestRejectReceiveParam : BaseReceiveParam {};

struct ClanSetDispatchStatusPostParam {
    void Fields(FieldList& list);

    int clanId;
    int unitId;
    int position;   // an eClanSupportMemberType
    int action;     // an eClanSupportUnitStatus
};
struct ClanSetDispatchStatusReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<UnitDataForClanMember>> DispatchUnits;   // that the player lends now
    Shared<InventoryInfo> DispatchTimeBonus, DispatchCountBonus;
    int AddPresentCount = 0;
};

struct RoleInfo {
    void Fields(FieldList& list);

    int viewerId = 0;
    eClanRole roleId = eClanRole::MEMBER;
};

// Who hands over the lead names himself first, as a member, and then the new leader.
struct ChangeRolePostParam {
    void Fields(FieldList& list);

    List<RoleInfo> roleInfo;
};
struct ChangeRoleReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<Shared<ClanMemberInfo>> Members;
};

struct ClanLikePostParam {
    void Fields(FieldList& list);

    int clanId;
    int targetViewerId;
};
struct ClanLikeReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<UserStaminaInfo> StaminaInfo;   // empty when there was nothing for it
};

struct CheckExistClanPostParam {};
struct CheckExistClanReceiveParam : BaseReceiveParam {};
