// By how much each level of enhancement raises the values of equipment: value x (level + EnhanceLvOffset), rounded up.
#pragma once

#include "data/master/StatusValues.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct InterfaceEquipmentEnhanceRate : StatusValues {
    COLUMNS_ON(StatusValues,
        int COLUMN(equipment_id) Id = 0;
    )
    PRIMARY_KEY(Id)

    virtual ~InterfaceEquipmentEnhanceRate() = default;
    virtual int EnhanceLvOffset() const = 0;
};

}
