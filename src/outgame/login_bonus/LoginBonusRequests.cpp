/*
 * Sets up the race's call with the fields of its request and answer.
 */
#include "outgame/login_bonus/LoginBonusRequests.h"

#include "network/Api.h"

FIELDS(AnniversaryLoginBonusCharaSelectDataPostParam, fortuneId, unitId)
OPTIONAL_FIELDS(AnniversaryLoginBonusCharaSelectDataReceiveParam, RewardList)

DEFINE_API(AnniversaryLoginBonusCharaSelectData)
