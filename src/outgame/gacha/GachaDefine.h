// The kinds of gacha.
#pragma once

#include "engine/base/Fields.h"

namespace GachaDefine {

constexpr int GACHA_TYPE_UP_LIMIT = 10000;   // each type has so many ids, from its own number on

// MAX also stands for none
NAMED_ENUM(eGachaType, NONE, NORMAL = 10000, PLATINUM = 20000, PICKUP = 30000, ANNIVERSARY = 40000, FESTIVAL = 50000,
           START_DASH = 60000, LEGEND = 70000, MAX = 80000)

}
