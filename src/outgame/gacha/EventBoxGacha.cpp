/*
 * Binds the box gacha's records to their field names; those in Optional may be missing.
 */
#include "outgame/gacha/EventBoxGacha.h"

FIELDS(EventBoxGachaSet, BoxSetId, Optional(Step), RewardType, RewardId, RewardCount, InboxCount,
       Optional(RemainInboxCount), ResetTarget, DispGroup, Optional(OddsFile))
FIELDS(EventGachaInfo, GachaStep, BoxSetList)
FIELDS(EventBoxGachaHitRewardInfo, BoxSetId, HitRewardCount)
