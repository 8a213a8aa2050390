// What a player is given: it goes to where his load answer tells of it.
#pragma once

#include "server/Players.h"

struct InventoryInfo;

namespace Rewards {

// False when he can't carry any more of it; then nothing has changed.
bool Give(Player& player, const InventoryInfo& reward);

}
