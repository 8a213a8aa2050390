// What prices are paid in. Coins are items of the same id.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eCurrencyId,
    INVALID_VALUE = -1,
    DungeonCoin = 90002, ArenaCoin, GrandArenaCoin, MemoryPieceCoin, ClanCoin, RoomCoin, CounterStopCoin,
    AllJewel = 91000, PaidJewel, FreeJewel,
    GoldIdAll = 94000, GoldIdPay, GoldIdFree)
