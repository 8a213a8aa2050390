/*
 * Lists the fields by which a clan's card and the clan's facts travel, and defines the requests
 * that fetch the card and store it.
 */
#include "outgame/profilecard/ClanCardRequests.h"

#include "network/Api.h"

FIELDS(ClanProfileCardDisplayStatus, level, member)
FIELDS(ClanProfileCardSetting, unitId, skin, background, dispStatus, inviteComment, comment)
FIELDS(ClanProfileCardClanInfo, ClanName, ClanBattleId, Period, Rank, GradeRank, Level, MemberNum, JoinCondition, Activity)
FIELDS(ProfileMakerGetClanProfileReceiveParam, Optional(Profile), Clan)
FIELDS(ProfileMakerSetClanProfilePostParam, profile)

DEFINE_API(ProfileMakerGetClanProfile)
DEFINE_API(ProfileMakerSetClanProfile)
