// A unit in the player's own logs of clan battles.
#pragma once

#include "data/UnitData.h"

struct MyLogUnitData {
    void Fields(FieldList& list);

    int UnitId = 0;   // 0: nobody stood there
    int UnitRarity = 0;
    int UnitLevel = 0;
    int PromotionLevel = 0;
    int Damage = 0;
    Shared<::SkinData> SkinData;   // may be empty
    List<EquipSlot> UniqueEquipSlot;
    int ViewerId = 0;   // of its owner
};
