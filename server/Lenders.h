// Whom the others of a player's clan lend him for a battle.
#pragma once

#include "data/ClanRecords.h"

struct Visit;

namespace Lenders {

enum class Purpose { DUNGEON, BATTLES };   // those of the clan and of the tower

List<Shared<ClanDispatchUnit>> Of(Visit& visit, Purpose purpose);   // unharmed

// He takes one along: he pays with gold, and whoever lends it hears of it. Refused when he can't afford it.
void Rent(Visit& visit, const ClanDispatchUnit& unit);

}
