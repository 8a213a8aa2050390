// Characters who come to a player.
#pragma once

#include "data/UnitData.h"
#include "server/Api.h"

// As he is when he has just come. Null: he has been there before.
Shared<UnitData> Welcome(Visit& visit, int unitId);
