// The levels to which ordinary equipment of each grade can be enhanced.
#pragma once

#include "data/master/inventory/InterfaceEquipmentEnhanceData.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct EquipmentEnhanceData {
    COLUMNS(
        int PromotionLevel = 0;   // the grade, from 1
        int COLUMN(equipment_enhance_level) EnhanceLevel = 0;
        int NeededPoint = 0;   // from the level below
        int TotalPoint = 0;    // from the beginning
    )
    PRIMARY_KEY(PromotionLevel, EnhanceLevel)
};

}

class MasterEquipmentEnhanceData final : public MasterTable<Master::EquipmentEnhanceData>,
                                         public InterfaceEquipmentEnhanceData {
public:
    MasterEquipmentEnhanceData() : InterfaceEquipmentEnhanceData(0) {}
    void Setup();
};
