// The maps that the areas lie on.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eWorldMapType, INVALID_VALUE = -1, NONE, WORLD_MAP_1 = 101, WORLD_MAP_2, WORLD_MAP_EVENT = 201)
