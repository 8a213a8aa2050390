// The treasure boxes that an enemy leaves.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eBattleTreasureBoxType, INVALID_VALUE, Wood, Copper, Silver, Red, SpinSilver, SpinRed)
