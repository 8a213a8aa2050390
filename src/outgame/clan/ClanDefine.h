// What the screens of clans show, and how they look for players.
#pragma once

#include "engine/base/Fields.h"

namespace ClanDefine {

NAMED_ENUM(eClanMemberViewType, NONE, OWN_CLAN_LEADER, OWN_CLAN_SUB_LEADER, OWN_CLAN_MEMBER, OTHERS_CLAN, JOIN_REQUEST_LIST,
           INVITED_PLAYER_LIST, SEARCH_PLAYER_LEVEL_LIST, SEARCH_PLAYER_ID_LIST)
NAMED_ENUM(eClanPlayerSearchCondition, PLAYER_ID, PLAYER_LEVEL_BAND)

}
