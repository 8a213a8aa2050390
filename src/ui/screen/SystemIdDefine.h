// What the game's features and areas are called, and which ids they have.
#pragma once

#include "ui/screen/eSystemId.h"

enum class eTextId : int;

namespace SystemIdDefine {

// A thousandth of an area's id, but for the last two.
NAMED_ENUM(AreaType,
    NONE, NORMAL = 11, HARD = 12, UNIQUE_EQUIP = 18, RIZUZUZ_NORMAL = 100, RIZUZUZ_HARD = 200, RUPEE = 21001, EXP = 21002)

constexpr int AREA_ID_DEFAULT_MIN = 11001;
constexpr int AREA_ID_DEFAULT_MAX = 11999;
constexpr int AREA_ID_ELITE_MIN = 12001;
constexpr int AREA_ID_ELITE_MAX = 12999;
constexpr int AREA_ID_UNIQUE_EQUIP = 18001;
constexpr int AREA_ID_RUPEE = 21001;
constexpr int AREA_ID_EXP = 21002;

// The names of the features. Some have none, others share one.
const Dictionary<eSystemId, eTextId>& SystemIdTextDictionary();

}
