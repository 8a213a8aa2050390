// Numbers that describe players.
#pragma once

#include "engine/base/Fields.h"

namespace UserDefine {

constexpr int BIRTHDAY_DIGIT = 100;   // month x 100 + day, year x 100 + month
constexpr int INVALID_USER_ID = 0;
constexpr int NPC_VIEWER_ID_MIN = 999000001;
constexpr int INVALID_EMBLEM_ID = 0;

// The ages by which purchases are limited
constexpr int PAYMENT_LIMIT_LEVEL_1 = 16;
constexpr int PAYMENT_LIMIT_LEVEL_2 = 19;
constexpr int PAYMENT_LIMIT_LEVEL_3 = 20;

// Of what there is a limit
NAMED_ENUM(eLimitType,
    ITEM, MATERIAL, EQUIPMENT, GOLD, ARENA_COIN, GRAND_ARENA_COIN, EXPEDITION_COIN, JEWEL, FREE_JEWEL)

}
