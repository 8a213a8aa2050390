// What it takes to make a piece of equipment, or to raise its rank: gold, and up to ten materials.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct InterfaceEquipmentCraft {
    COLUMNS(
        int CraftedCost = 0;
        List<int> ConsumeNum = List<int>(10);
    )

    virtual ~InterfaceEquipmentCraft() = default;
    virtual int GetEquipmentType(int index) const = 0;   // an eInventoryType

    int GetCraftCost() const { return CraftedCost; }
    int GetConditionEquipmentCount() const   // the first empty place ends the list
    {
        int count = 0;
        while (count < MaterialIds().Count() && MaterialIds()[count] > 0)
            count++;
        return count;
    }
    int GetConditionEquipmentId(int index) const { return HasMaterial(index) ? MaterialIds()[index] : 0; }
    int GetConditionConsumeNum(int index) const { return HasMaterial(index) ? ConsumeNum[index] : 0; }
    int GetConsumeNumByItemId(int itemId) const { return GetConditionConsumeNum(MaterialIds().IndexOf(itemId)); }

protected:
    virtual const List<int>& MaterialIds() const = 0;

private:
    bool HasMaterial(int index) const { return index >= 0 && index < GetConditionEquipmentCount(); }
};

}
