// How the equipment of one unit grows. Its levels begin with 1, where nothing is added yet.
#pragma once

#include "data/master/inventory/InterfaceEquipmentEnhanceRate.h"

namespace Master {

struct UniqueEquipmentEnhanceRate final : InterfaceEquipmentEnhanceRate {
    int EnhanceLvOffset() const override { return -1; }
};

}

class MasterUniqueEquipmentEnhanceRate final : public MasterTable<Master::UniqueEquipmentEnhanceRate> {};
