/*
 * Lists the fields of the two tips requests and defines both calls.
 */
#include "outgame/album/TipsRequests.h"

#include "network/Api.h"

FIELDS(GetTipsListReceiveParam, TipsIdList)
FIELDS(AddUserTipsPostParam, tipsIdList)

DEFINE_API(GetTipsList)
DEFINE_API(AddUserTips)
