// What the program must know of how people use furniture, as text of its records.
#pragma once

#include "tools/Uses.h"
#include "tools/furniture/Items.h"
#include "tools/furniture/Kit.h"

std::string UseFieldsOf(const ItemUse& use, const RoomItemRow& row);   // of an item's setup record
void KeepUseRecords(const Uses& uses, const Kit& kit);                 // of all items, and of what belongs together
