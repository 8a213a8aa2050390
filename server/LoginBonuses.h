// The daily login bonus: a reward for each day on which the player comes, on cards of seven. It begins on his second day,
// and with it the welcome bonus, which fills one card, and the campaigns of the season.
#pragma once

#include "data/LoginBonusRecords.h"
#include "server/Api.h"

namespace LoginBonuses {

// What he gets today, given to him already. Nothing when he was here today.
LoginBonusList Today(Visit& visit);

bool HasComeBefore(const Player& player);   // on another day than his first one

}
