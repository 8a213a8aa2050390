// What a reward, a material or a stock consists of.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eInventoryType,
    INVALID_VALUE = -1, TreasureBox, Unit, Item, EquipEnchant, Equip, TeamExp, Stamina, RoomItem, Jewel, Design = 10,
    Piece, Gold, ArenaBattleNumber, GrandArenaBattleNumber, Emblem, RoomItemLevelUp = 901, Other = 999)
