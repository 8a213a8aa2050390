// What other players see of a unit.
#pragma once

#include "data/UnitData.h"

struct UnitDataForView {
    void Fields(FieldList& list);

    int Id = 0;
    int UnitLevel = 0;
    int UnitRarity = 0;
    int PromotionLevel = -1;   // an ePromotionLevel
    int Power = 0;
    Shared<::SkinData> SkinData;   // may be empty
    List<EquipSlot> UniqueEquipSlot;
};
