// The other players of this server. They come from content/people/ and have pieces of their own, as everybody; what a
// piece doesn't say is the sample player's. Nobody can sign in as one of them.
#pragma once

#include "data/ClanRecords.h"
#include "server/Players.h"

struct UnitDataForView;

namespace People {

constexpr int FIRST_VIEWER_ID = 90'000'001;   // below those of who signs up

inline bool IsOneOfThem(int viewerId) { return viewerId < Players::FIRST_VIEWER_ID; }

// Writes them into the server's books, unless they stand there as the text has them. It takes a moment, so they come
// when somebody first asks for clans or people.
void MoveIn(DBProxy& database);
void MoveIn(DBProxy& database, const std::string& people);   // others, written as in people.json

// What others see of a player, be it a real one or one of them
struct Portrait {
    UserInfo user;
    Shared<UnitDataForView> favorite;   // empty when he has none
    int totalPower = 0;
    List<Shared<UnitDataForClanMember>> lentUnits;
};
Portrait PortraitOf(const Player& player);

// When he was last here: each has his own hours.
int64_t LastLogin(int viewerId, int64_t now);

}
