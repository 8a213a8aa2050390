// What the server tells of clans.
#pragma once

#include "engine/base/Fields.h"

struct EmblemData;
struct SkinData;
struct UnitData;
struct UnitDataForView;

// How the player stands to a clan
NAMED_ENUM(eUserClanJoinStatus, INVALID_VALUE = -1, NONE, REQUEST, JOINING, SECESSION, REJECTION, DELETE, CANCEL)
NAMED_ENUM(eClanRole, INVALID_VALUE = -1, MEMBER, SUB_LEADER = 30, LEADER = 40)

// Whom it takes in: everyone at once, whom its officers accept, or nobody
NAMED_ENUM(eClanJoinCondition, INVALID_VALUE = -1, CONDITION_NONE, EVERYONE, ONLY_INVITATION, DISABLE)
NAMED_ENUM(eClanSearchMemberRange, INVALID_VALUE = -1, CONDITION_NONE, UP_TO_TEN, UP_TO_TWENTY, MORE_THAN_TWENTY)

// What it is about
NAMED_ENUM(eClanActivityGuideline, INVALID_VALUE = -1, GUIDELINE_NONE, GUIDELINE_1, GUIDELINE_2, GUIDELINE_3, GUIDELINE_4,
           GUIDELINE_5, GUIDELINE_6, GUIDELINE_7, GUIDELINE_8, GUIDELINE_9, GUIDELINE_10, GUIDELINE_11, GUIDELINE_12,
           GUIDELINE_13, GUIDELINE_14, GUIDELINE_15, GUIDELINE_16, GUIDELINE_17)

NAMED_ENUM(eClanSupportUnitStatus, UNIT_SET, SUPPORT_ACTIVE, SUPPORT_END)

// A unit that a member lends to the clan
struct UnitDataForClanMember {
    void Fields(FieldList& list);

    int UnitId = 0;
    int Position = 0;   // an eClanSupportMemberType
    int Evolution = 0;
    int Level = 0;
    int PromotionLevel = 0;
    int DispatchCount = 0;    // how often it was borrowed
    int DispatchStatus = 0;   // an eClanSupportUnitStatus
    int DispatchStartTime = 0;
    int CurrentDispatchBonus = 0;   // the gold that it has earned
    Shared<::SkinData> SkinData;
    List<int> UniqueEquippedList;
};

struct ClanInfo {
    void Fields(FieldList& list);

    int ClanId = 0;
    int LeaderViewerId = 0;
    std::string LeaderName;
    Shared<UnitDataForView> LeaderFavoriteUnit;   // may be empty
    std::string ClanName, Description;
    eClanJoinCondition JoinCondition = eClanJoinCondition::INVALID_VALUE;
    int MemberNum = 0;
    eClanActivityGuideline Activity = eClanActivityGuideline::INVALID_VALUE;
    int GradeRank = 0;
    int CurrentPeriodRanking = 0;   // in the clan battle
};

struct ClanMemberInfo {
    void Fields(FieldList& list);

    int ViewerId = 0;
    std::string Name;
    Shared<EmblemData> Emblem;   // may be empty, like the unit
    eClanRole Role = eClanRole::INVALID_VALUE;
    int Level = 0;
    Shared<UnitDataForView> FavoriteUnit;
    List<Shared<UnitDataForClanMember>> DispatchUnits;   // that he lends
    int64_t LastLoginTime = 0;
    int TotalPower = 0;
};

struct ClanData {
    void Fields(FieldList& list);

    Shared<ClanInfo> Detail;
    List<Shared<ClanMemberInfo>> Members;
};

// Another clan, which may have invited the player
struct OtherClanData : ClanData {
    void Fields(FieldList& list);

    int InviteId = 0;   // 0: it has not
    int BlockId = 0;
};

// The same, as its list of members shows it
struct OthersClanInfoDetail {
    Shared<::ClanInfo> ClanInfo;
    int InviteId = 0;
    int BlockId = 0;
    int OwnerViewerId = 0;
    List<Shared<ClanMemberInfo>> clanMemberList;
};

// A clan that has invited the player
struct InviteClanDetail {
    void Fields(FieldList& list);

    int ClanId = 0;
    int LeaderViewerId = 0;
    int InviteId = 0;
    std::string LeaderName;
    Shared<UnitDataForView> LeaderFavoriteUnit;   // may be empty
    std::string ClanName, Description, InviteMessage;
    eClanJoinCondition JoinCondition = eClanJoinCondition::INVALID_VALUE;
    int MemberNum = 0;
    int GradeRank = 0;
};

// Somebody whom the player's clan has invited
struct InvitedUserDetail {
    void Fields(FieldList& list);

    int ViewerId = 0;
    int InviteId = 0;
    std::string UserName;
    Shared<UnitDataForView> FavoriteUnit;   // may be empty, like the emblem
    int TeamLevel = 0;
    int64_t UserLastLoginTime = 0;
    Shared<EmblemData> Emblem;
};

// Somebody who asks to be let into it
struct JoinRequestUserInfo {
    void Fields(FieldList& list);

    int ViewerId = 0;
    std::string Name;
    int Level = 0;
    std::string Comment;
    Shared<UnitDataForView> FavoriteUnit;   // may be empty, like the emblem
    Shared<EmblemData> Emblem;
};

// A row of a list of people, whatever the list tells of them
struct ClanMemberCommonInfo {
    int ViewerId = 0;
    std::string Name;
    int ClanId = 0;
    int Level = 0;
    int TotalPower = 0;
    eClanRole Role = eClanRole::INVALID_VALUE;
    int64_t LoginTime = 0;
    Shared<::UnitDataForView> UnitDataForView;
    Shared<EmblemData> Emblem;
    int InviteId = 0;

    // Where it comes from: one of them
    Shared<::ClanMemberInfo> ClanMemberInfo;
    Shared<JoinRequestUserInfo> ClanJoinRequestUser;
    Shared<InvitedUserDetail> ClanInvitedUser;
};

// Which clans the player looks for
struct SearchConditionOfClan {
    std::string Name;
    eClanJoinCondition Condition = eClanJoinCondition::CONDITION_NONE;
    eClanSearchMemberRange Member = eClanSearchMemberRange::CONDITION_NONE;
    eClanActivityGuideline ActivityGuideline = eClanActivityGuideline::GUIDELINE_NONE;
    bool IsNameSearch = false;
};

// Somebody whose invitations the player doesn't want
struct BlockUserDetail {
    void Fields(FieldList& list);

    int BlockId = 0;
    std::string ClanName;
    int TeamLevel = 0;
    std::string OwnerName;
    Shared<UnitDataForView> FavoriteUnit;   // may be empty
    int64_t OwnerLastLoginTime = 0;
};

// Another player's unit that can be borrowed, with the HP and TP that it has left
struct ClanDispatchUnit {
    void Fields(FieldList& list);

    int OwnerViewerId = 0;
    std::string OwnerName;
    int Enable = 0;               // 0: it can't be borrowed now
    int CurrentSupportUnit = 0;   // 1: it is, for this run
    int Hp = 0;
    int Energy = 0;
    Shared<::UnitData> UnitData;
};

// The same for clan battles and world raids, where it is always unharmed but can be borrowed only so often
struct ClanBattleSupportUnit : ClanDispatchUnit {
    void Fields(FieldList& list);

    int RemainingCount = 0;
};

// The same for the tower's extra floors, where it is always unharmed
struct TowerExDispatchUnit : ClanDispatchUnit {
    void Fields(FieldList& list);
};

// What a quest has earned him for the clan's battle
struct ClanPoint {
    void Fields(FieldList& list);

    int BeforePoint = 0, AfterPoint = 0;
    int BeforeCount = 0, AfterCount = 0;   // challenges
};

// How the server tunes clans. Times are in seconds.
struct ClanSetting {
    void Fields(FieldList& list);

    int MaxMemberNum = 0, MaxLeaderNum = 0, MaxSubLeaderNum = 0;
    int DispatchInterval = 0;   // before a lent unit may come back
    int ChatNumPerTime = 0, ChatMaxNum = 0, ChatExpireSec = 0;
    int ChatPollingTime = 0;    // 0: the chat doesn't ask for news

    // What a lent unit earns
    int GoldUnitPeriod = 0, GoldBase = 0;
    float GoldRatePower = 0;
    int GoldPerDispatchCount = 0;

    int RejoinRestrictionTime = 0;   // after leaving one
    int LikeReward = 0, DailyLikeRewardLimit = 0, BeLikedReward = 0, DailyBeLikedRewardLimit = 0;
    int EquipmentRequestInterval = 0;
    int SearchClanDefaultActivity = 0, SearchClanDefaultJoinCondition = 0, SearchClanDefaultMemberConditionRange = 0;
    int NotifySupportGoldBorder = 0;
    int ClanActivityMax = 0;

    // What borrowing costs: by the player's level, and the same for all from the border on. Rate 0: this rule is off.
    int RentalCostFixedBorderTeamLv = 0, RentalCostRatePerTeamLv = 0, RentalCostFixed = 0;
};

namespace ClanDefine {

// The places for units that are lent
NAMED_ENUM(eClanSupportMemberType,
    NONE, DUNGEON_SUPPORT_UNIT_1, DUNGEON_SUPPORT_UNIT_2, CLAN_BATTLE_SUPPORT_UNIT_1, CLAN_BATTLE_SUPPORT_UNIT_2)

NAMED_ENUM(eViewJoinClanTab, NONE, SEARCH, INVITES)

}
