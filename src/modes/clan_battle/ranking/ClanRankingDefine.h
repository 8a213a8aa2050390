// Which ranking of a clan battle is shown.
#pragma once

#include "engine/base/Fields.h"

namespace ClanBattleDefine {

NAMED_ENUM(eClanBattleRankingType, INVALID = -1, ALL_CLAN_RANKING, IN_CLAN, IN_CLAN_MONSTER)
NAMED_ENUM(eClanBattleRankingMonth, INVALID = -1, CUR_MONTH, LAST_MONTH)
NAMED_ENUM(eInClanMonsterType, INVALID = -1, ONE, TWO, THREE, FOUR, FIVE, ALL)

constexpr int RANKING_REQUEST_NUM_PER_ONCE = 10;   // clans of a page
constexpr int FIRST_PAGE_VALUE = 0;
constexpr int PERIOD_TOTAL_NUMBER = 0;             // the whole battle, among its periods

}
