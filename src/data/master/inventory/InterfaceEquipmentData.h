// What equipment is, be it the ordinary kind or the kind that belongs to one unit alone.
#pragma once

#include "data/master/StatusValues.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct InterfaceEquipmentData : StatusValues {
    COLUMNS_ON(StatusValues,
        int COLUMN(equipment_id) Id = 0;
        std::string COLUMN(equipment_name) Name, Description;
        int PromotionLevel = 0;   // its grade, from 1
        int COLUMN(craft_flg) CraftFlag = 0;
        int COLUMN(equipment_enhance_point) EnhancementPoint = 0;   // which it gives when others are enhanced with it
        int COLUMN(sale_price) SellPrice = 0;
        int RequireLevel = 0;     // of the unit that wears it
        int EnableDonation = 0;   // above 0: clan members may be asked for it
    )
    PRIMARY_KEY(Id)

    virtual ~InterfaceEquipmentData() = default;
    virtual bool IsUnique() const = 0;
    virtual bool IsEnableCraft() const = 0;
};

}
