// How all clans of the server stand in a clan battle: those that players belong to, by what they have fought, and the ones that
// fill the ranking, by content/people/rival_clans.json and the clock.
#pragma once

#include "modes/clan_battle/ranking/ClanRankingRequests.h"
#include "server/MasterBook.h"

struct ClanScore {
    int clanId;
    int64_t score;
    int rank;   // equal ones share it
};

namespace ClanRivals {

inline bool IsOneOfThem(int clanId) { return clanId < 0; }

// The best first, and `first` before others with the same score. Period 0 is the whole battle.
List<ClanScore> Standing(DBProxy& database, MasterBook& book, int battleId, int period, int64_t now, int first = 0);

ClanStanding Describe(int clanId);   // a rival

}
