/*
 * Defines the Fields method of each clan record that has one, which names its members to a
 * FieldList and marks those that are optional. Records nest: ClanData holds a ClanInfo and the
 * members, and each member holds the units that he lends. OtherClanData is listed on top of
 * ClanData, so it names just its own two ids. ClanBattleSupportUnit and TowerExDispatchUnit also
 * derive from a record, but they list the inherited members themselves and leave out Hp and
 * Energy. Those two stay 0 there, which doesn't mean that the unit has fallen.
 */
#include "data/ClanRecords.h"

#include "data/UnitDataForView.h"
#include "data/UserRecords.h"

// The skin and the unique equipment are the only optional fields here. SkinData is a pointer that
// starts out null, so test it before use.
FIELDS(UnitDataForClanMember, UnitId, Position, Evolution, Level, PromotionLevel, DispatchCount, DispatchStatus,
       DispatchStartTime, CurrentDispatchBonus, Optional(SkinData), Optional(UniqueEquippedList))
FIELDS(ClanInfo, ClanId, LeaderViewerId, LeaderName, Optional(LeaderFavoriteUnit), ClanName, Description, JoinCondition,
       MemberNum, Activity, Optional(GradeRank), Optional(CurrentPeriodRanking))
FIELDS(ClanMemberInfo, ViewerId, Name, Optional(Emblem), Optional(Role), Level, Optional(FavoriteUnit),
       Optional(DispatchUnits), Optional(LastLoginTime), Optional(TotalPower))
FIELDS(ClanData, Optional(Detail), Optional(Members))
FIELDS_ON(ClanData, OtherClanData, Optional(InviteId), Optional(BlockId))
FIELDS(InviteClanDetail, ClanId, LeaderViewerId, InviteId, Optional(LeaderName), Optional(LeaderFavoriteUnit), ClanName,
       Description, InviteMessage, JoinCondition, Optional(MemberNum), Optional(GradeRank))
FIELDS(InvitedUserDetail, ViewerId, InviteId, UserName, FavoriteUnit, TeamLevel, UserLastLoginTime, Optional(Emblem))
FIELDS(JoinRequestUserInfo, ViewerId, Name, Level, Comment, FavoriteUnit, Optional(Emblem))
FIELDS(BlockUserDetail, BlockId, ClanName, TeamLevel, OwnerName, FavoriteUnit, OwnerLastLoginTime)
FIELDS(ClanDispatchUnit, OwnerViewerId, OwnerName, Enable, CurrentSupportUnit, Hp, Energy, UnitData)
FIELDS(ClanBattleSupportUnit, UnitData, Optional(CurrentSupportUnit), OwnerViewerId, OwnerName, Optional(RemainingCount))
FIELDS(TowerExDispatchUnit, OwnerViewerId, OwnerName, Enable, CurrentSupportUnit, UnitData)
FIELDS(ClanPoint, BeforePoint, AfterPoint, BeforeCount, AfterCount)
FIELDS(ClanSetting, MaxMemberNum, MaxLeaderNum, MaxSubLeaderNum, DispatchInterval, ChatNumPerTime, ChatMaxNum,
       ChatExpireSec, ChatPollingTime, GoldUnitPeriod, GoldBase, GoldRatePower, GoldPerDispatchCount,
       RejoinRestrictionTime, LikeReward, DailyLikeRewardLimit, BeLikedReward, DailyBeLikedRewardLimit,
       EquipmentRequestInterval, SearchClanDefaultActivity, SearchClanDefaultJoinCondition,
       SearchClanDefaultMemberConditionRange, NotifySupportGoldBorder, ClanActivityMax,
       Optional(RentalCostFixedBorderTeamLv), Optional(RentalCostRatePerTeamLv), Optional(RentalCostFixed))
