// How ordinary equipment grows.
#pragma once

#include "data/master/inventory/InterfaceEquipmentEnhanceRate.h"

namespace Master {

// An offset of 0 leaves a level as it is; unique equipment has -1 in its place.
struct EquipmentEnhanceRate final : InterfaceEquipmentEnhanceRate {
    int EnhanceLvOffset() const override { return 0; }
};

}

class MasterEquipmentEnhanceRate final : public MasterTable<Master::EquipmentEnhanceRate> {};
