/*
 * Names the fields by which the profile card's messages are written and read, and defines the two
 * calls that fetch the card and store it.
 */
#include "outgame/profilecard/ProfileCardRequests.h"

#include "network/Api.h"

FIELDS(MyProfileCardDisplayStatus, ViewerId, Level, Power, ClanBattle, Arena, GrandArena, Tower)
FIELDS(MyProfileCardSetting, UnitId, Skin, Optional(EmblemId), Background, DispStatus, Comment)
FIELDS(MyProfileCardScore, TotalPower, ClanBattleId, ClanBattleScore, ArenaRank, GrandArenaRank,
       Optional(TowerClearedFloorNum), Optional(TowerClearedExQuestCount), ClanId, Optional(EmblemIdList))
FIELDS(ProfileMakerGetMyProfileReceiveParam, Optional(Profile), Score)
FIELDS(ProfileMakerSetMyProfilePostParam, profile)

DEFINE_API(ProfileMakerGetMyProfile)
DEFINE_API(ProfileMakerSetMyProfile)
