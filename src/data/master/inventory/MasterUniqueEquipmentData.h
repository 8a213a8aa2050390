// The equipment that belongs to one unit alone.
#pragma once

#include "data/master/inventory/InterfaceEquipmentData.h"

namespace Master {

struct UniqueEquipmentData final : InterfaceEquipmentData {
    bool IsUnique() const override { return true; }
    bool IsEnableCraft() const override { return CraftFlag == 1; }
    bool IsPlannedRelease() const { return CraftFlag == 2; }   // not there yet
    bool IsPurchasablePiece() const { return CraftFlag > 0; }
};

}

class MasterUniqueEquipmentData final : public MasterTable<Master::UniqueEquipmentData> {};
