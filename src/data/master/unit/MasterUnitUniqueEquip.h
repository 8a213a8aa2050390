// The equipment that belongs to one unit alone, and its slot.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct UnitUniqueEquip {
    COLUMNS(
        int unit_id = 0, equip_slot = 0, equip_id = 0;
    )
    PRIMARY_KEY(unit_id)
};

}

class MasterUnitUniqueEquip final : public MasterTable<Master::UnitUniqueEquip> {
public:
    static inline int UNIQUE_EQUIP_SLOT_NUM = 0;   // how many slots there are

    void Setup();
    Row GetFromEquipId(int equipId);
};
