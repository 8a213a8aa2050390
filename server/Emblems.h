// Emblems that a player has earned. Missions bring them.
#pragma once

#include "server/Api.h"

namespace Emblems {

bool IsOwned(const Player& player, int emblemId);

}
