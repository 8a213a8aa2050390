// Making equipment, and what becomes of that which belongs to one unit alone: it is put on, and rises in rank.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CurrencyRecords.h"
#include "data/InventoryInfo.h"

// It lies in the bag,
struct UnitUniqueEquipPostParam {
    void Fields(FieldList& list);

    int unitId;
    int equipSlotNum;   // from 1
};
struct UnitUniqueEquipReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    InventoryInfo EquipData;   // what is left of the piece
};

// or it is made, and put on at once.
struct UnitCraftEquipUniquePostParam {
    void Fields(FieldList& list);

    int unitId;
    int equipSlotNum;
    List<UserEquipParameterIdCount> equipRecipeList, itemRecipeList;   // what it uses up
};
struct UnitCraftEquipUniqueReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    List<InventoryInfo> EquipList, ItemData;   // what is left of them
    Shared<::UserGold> UserGold;
};

struct UniqueEquipRankupPostParam {
    void Fields(FieldList& list);

    int unitId;
    int equipSlotNum;                                                  // from 1
    List<UserEquipParameterIdCount> equipRecipeList, itemRecipeList;   // what it uses up
    int currentRank;
};
struct UniqueEquipRankupReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    Shared<::UserGold> UserGold;
    List<InventoryInfo> EquipList, ItemList;   // what is left of them
};

// All that the player holds
struct EquipGetListPostParam {};
struct EquipGetListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> UserEquip;
};

// Making a piece out of others. That for one unit alone may also take items.
struct EquipCraftPostParam {
    void Fields(FieldList& list);

    int equipId;
    List<UserEquipParameterIdCount> equipRecipeList;
    int currentEquipNum;
};
struct EquipCraftReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> EquipList, ItemData;
    Shared<::UserGold> UserGold;
};

struct UniqueEquipCraftPostParam {
    void Fields(FieldList& list);

    int equipId;
    List<UserEquipParameterIdCount> equipRecipeList, itemRecipeList;
    int currentEquipNum;
};
struct UniqueEquipCraftReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> EquipList, ItemList;
    Shared<::UserGold> UserGold;
};
