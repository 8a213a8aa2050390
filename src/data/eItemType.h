// What an item is good for: the type in its master row.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eItemType,
    INVALID_VALUE = -1, Experience = 1, Cashing, Enhancement, Stamina, Ticket, TreasureBox, Gift, GachaTicket,
    UnlockClass, SpecialCurrency, Material, Currency, Event, UniqueEnhancement, UniqueEquipCraft, Minigame,
    Tutorial = 99)
