// Who fights for the player in the battle that TempData has prepared: the party that he chose for it, with the unit that
// somebody lends him, or those whom a story or a replay brings along.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/base/Shared.h"

struct UnitParameter;

List<Shared<UnitParameter>> PartyOfBattle();
