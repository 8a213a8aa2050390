// Units grow by experience from sweets, by what they wear, and in rank once they wear all that belongs to theirs.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/InventoryInfo.h"

struct ItemInfo {
    void Fields(FieldList& list);

    int ItemId = 0;
    int ItemNum = 0;      // that are used
    int CurrentNum = 0;   // that the player has
};

struct UseExpItemPostParam {
    void Fields(FieldList& list);

    List<ItemInfo> itemList;
    int unitId;
};
struct UseExpItemReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> ItemData;   // what is left
    Shared<::UnitData> UnitData;
};

struct UnitEquipPostParam {
    void Fields(FieldList& list);

    int unitId;
    int equipSlotNum;   // from 1
};
struct UnitEquipReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    InventoryInfo EquipData;   // what is left of the piece
};

struct UnitPromotionPostParam {
    void Fields(FieldList& list);

    int unitId;
    int currentPromotionLevel;
};
struct UnitPromotionReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    List<InventoryInfo> RefundItems;   // for enhanced pieces that it leaves behind: what there is of them now
    int AddPresentCount = 0;
};
