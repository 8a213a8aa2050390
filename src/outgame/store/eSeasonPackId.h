// The season packs that the game knows by name.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eSeasonPackId,
    INVALID_VALUE = -1, DAILY_JEWEL_PACK = 9, TRAINING_PACK_WEEKLY = 15, TRAINING_PACK_MONTHLY = 18,
    GLOBAL_PACK_GODDESS_BLESSING = 521)
