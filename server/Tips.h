// Which comics a player has read.
#pragma once

#include "engine/base/List.h"

class Player;

namespace Tips {

void Remember(Player& player, const List<int>& newlyRead);

}
