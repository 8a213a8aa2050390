// The equipment that any unit can wear.
#pragma once

#include "data/master/inventory/InterfaceEquipmentData.h"

namespace Master {

struct EquipmentData final : InterfaceEquipmentData {
    bool IsUnique() const override { return false; }
    bool IsEnableCraft() const override { return CraftFlag > 0; }
};

}

class MasterEquipmentData final : public MasterTable<Master::EquipmentData> {};
