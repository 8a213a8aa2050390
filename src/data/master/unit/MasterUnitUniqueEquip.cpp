/*
 * Counts the distinct slots into a static that all instances share, and searches the rows for a
 * piece of equipment.
 */
#include "data/master/unit/MasterUnitUniqueEquip.h"

void MasterUnitUniqueEquip::Setup()
{
    HashSet<int> slots;
    for (auto row : dictionary())
        slots.Add(row->equip_slot);
    UNIQUE_EQUIP_SLOT_NUM = slots.Count();
}

MasterUnitUniqueEquip::Row MasterUnitUniqueEquip::GetFromEquipId(int equipId)
{
    // The table is keyed by unit, so an equipment id needs a walk through the rows.
    for (auto row : dictionary())
        if (row->equip_id == equipId)
            return row;
    return nullptr;
}
