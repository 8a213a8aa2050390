/*
 * Names the fields of login bonuses; in the list of bonuses, Lottery, Adv and Countdown are
 * optional, the others required.
 */
#include "data/LoginBonusRecords.h"

FIELDS(LoginBonusData, CampaignId, TotalCount, CountNum, Type, RewardType, RewardId, RewardCount, Optional(LotteryType))
FIELDS(LoginBonusList, First, Normal, Campaign, Optional(Lottery), Optional(Adv), Optional(Countdown))
FIELDS(AnniversaryLoginBonusInfo, FortuneId, Rank, Seed, UnitList)
FIELDS(AnniversaryLoginBonusRewardList, Type, Id, Received)
