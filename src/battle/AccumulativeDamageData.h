// Damage that grows with each hit of one unit on another. Whom it hits keeps this record for each such attacker.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eAccumulativeDamageType, FIXED = 1, PERCENTAGE)

struct AccumulativeDamageData {
    eAccumulativeDamageType AccumulativeDamageType{};
    float FixedValue = 0;        // added for each hit that was counted
    float PercentageValue = 0;   // or so much of the damage
    int DamagedCount = 0;
    int CountLimit = 0;   // hits beyond it don't count

    int TakeBonus(int damage);   // what this hit gets from those before; then it counts, too
};
