/*
 * Names the fields of lent units and of the clan settings for reading and writing records.
 */
#include "outgame/clan/ClanRecords.h"

#include "unit/UnitData.h"

// The names are also the keys in the server's JSON, turned to snake case: UnitId is read from
// unit_id. Renaming a member here therefore changes what is looked for in the answer.
FIELDS(UnitDataForClanMember, UnitId, Position, Evolution, Level, PromotionLevel, DispatchCount, DispatchStatus,
       DispatchStartTime, CurrentDispatchBonus, Optional(SkinData), Optional(UniqueEquippedList))
FIELDS(ClanDispatchUnit, OwnerViewerId, OwnerName, Enable, CurrentSupportUnit, Hp, Energy, UnitData)
FIELDS(ClanSetting, MaxMemberNum, MaxLeaderNum, MaxSubLeaderNum, DispatchInterval, ChatNumPerTime, ChatMaxNum,
       ChatExpireSec, ChatPollingTime, GoldUnitPeriod, GoldBase, GoldRatePower, GoldPerDispatchCount,
       RejoinRestrictionTime, LikeReward, DailyLikeRewardLimit, BeLikedReward, DailyBeLikedRewardLimit,
       EquipmentRequestInterval, SearchClanDefaultActivity, SearchClanDefaultJoinCondition,
       SearchClanDefaultMemberConditionRange, NotifySupportGoldBorder, ClanActivityMax,
       Optional(RentalCostFixedBorderTeamLv), Optional(RentalCostRatePerTeamLv), Optional(RentalCostFixed))
