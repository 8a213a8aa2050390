// What the screens of clans show, how they look for players, and the words for what a clan is like.
#pragma once

#include "data/ClanRecords.h"

namespace ClanDefine {

NAMED_ENUM(eClanMemberViewType, NONE, OWN_CLAN_LEADER, OWN_CLAN_SUB_LEADER, OWN_CLAN_MEMBER, OTHERS_CLAN,
           JOIN_REQUEST_LIST, INVITED_PLAYER_LIST, SEARCH_PLAYER_LEVEL_LIST, SEARCH_PLAYER_ID_LIST)
NAMED_ENUM(eClanPlayerSearchCondition, PLAYER_ID, PLAYER_LEVEL_BAND)
NAMED_ENUM(eClanMemberSortType, ROLE, PLAYER_LEVEL, POWER, LOGIN_TIME)

// For a value that has none: ""
std::string GetClanConditionText(eClanJoinCondition condition);
std::string GetMemberConditionText(eClanSearchMemberRange range);
std::string GetActivityGuidelineText(eClanActivityGuideline guideline);

// Those that the server offers, in their order; first the word for any of them, for searches
List<std::string> GetActivityGuidelineTextArray(bool withNone);

bool IsNameLongEnough(const std::string& clanName);

}
