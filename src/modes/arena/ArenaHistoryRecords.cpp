/*
 * Lists the fields that the records of past fights read, with Optional around those that may be
 * missing, such as an emblem or the third result of a fight that ended after two battles.
 */
#include "modes/arena/ArenaHistoryRecords.h"

#include "data/UnitDataForView.h"
#include "data/UserRecords.h"

FIELDS(VersusResultDetail, LogId, IsChallenge, VsUserTeamLevel, VsUserName, WinOrLose, Optional(Emblem), UserArenaDeck,
       VsUserArenaDeck, DamageList)
FIELDS(GrandArenaHistoryInfo, LogId, VersusTime, IsChallenge, WinOrLose, Optional(Emblem), WinNumber, LoseNumber,
       OpponentUser)
FIELDS(GrandArenaDamageInfo, FirstResult, SecondResult, Optional(ThirdResult))
FIELDS(GrandArenaHistoryDetailInfo, LogId, IsChallenge, VsUserViewerId, VsUserTeamLevel, VsUserName, WinOrLose,
       Optional(Emblem), UserGrandArenaDeck, VsUserGrandArenaDeck, DamageList)
