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

// A unit that a member lends to the clan
struct UnitDataForClanMember {
    void Fields(FieldList& list);

    int UnitId = 0;
    int Position = 0;   // an eClanSupportMemberType
    int Evolution = 0;
    int Level = 0;
    int PromotionLevel = 0;
    int DispatchCount = 0;    // how often it was borrowed
    int DispatchStatus = 0;   // 0: set, 1: lent, 2: ended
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
    int JoinCondition = -1;
    int MemberNum = 0;
    int Activity = -1;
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
    List<ClanMemberInfo> Members;
};

// Another clan, which may have invited the player
struct OtherClanData : ClanData {
    void Fields(FieldList& list);

    int InviteId = 0;   // 0: it has not
    int BlockId = 0;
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

}
