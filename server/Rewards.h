// What a player is given: it goes to where his load answer tells of it.
#pragma once

#include "server/Players.h"

struct InventoryInfo;

namespace Rewards {

// False when he can't carry any more of it; then nothing has changed.
bool Give(Player& player, const InventoryInfo& reward);

// How much more of it he can carry
int RoomFor(const Player& player, const InventoryInfo& good);

// An item that he pays with. False when he hasn't got so many; then nothing has changed.
bool Take(Player& player, const InventoryInfo& item);

// How much of it he has now; -1 for what the game reckons by itself.
int StockOf(const Player& player, const InventoryInfo& good);

}
