// How lists of units are sorted.
#pragma once

#include "engine/base/Fields.h"

namespace UnitSort {

NAMED_ENUM(eSortType,
    LV, POWER, HP, ATK, MAGIC_ATK, DEF, MAGIC_DEF, RANK, RARETY, JAPANESE_SYLLABARY, AFFECTION_RANK, OBTAIN, PRICE,
    UNIQUE)
NAMED_ENUM(eSortOrderType, DESC, ASC)

// Whether units that were used in this mode stand apart.
NAMED_ENUM(ePriorityType, DISABLE = -1, USE, NOT_USE)
NAMED_ENUM(ePriorityItem, USED, UN_USED, KNOCKED_OUT, LV_SHORTAGE)

}
