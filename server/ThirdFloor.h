// The room's third floor opens with the quest that brings the player to its level, with a party of its own.
#pragma once

#include "player/ReleaseContentData.h"
#include "server/Api.h"

namespace ThirdFloor {

List<ReleaseContentData> OpenBetween(int levelBefore, int level, Visit& visit);   // what the game is told of it, if it opens

}
