// Making equipment, and raising the rank of that which belongs to one unit alone.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CurrencyRecords.h"
#include "data/InventoryInfo.h"

struct UniqueEquipRankupPostParam {
    void Fields(FieldList& list);

    int unit_id;
    int equip_slot_num;                                                    // from 1
    List<UserEquipParameterIdCount> equip_recipe_list, item_recipe_list;   // what it uses up
    int current_rank;
};
struct UniqueEquipRankupReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    Shared<::UserGold> UserGold;
    List<InventoryInfo> EquipList, ItemList;   // what is left of them
};

// Making a piece out of others. That for one unit alone may also take items.
struct EquipCraftPostParam {
    void Fields(FieldList& list);

    int equip_id;
    List<UserEquipParameterIdCount> equip_recipe_list;
    int current_equip_num;
};
struct EquipCraftReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> EquipList, ItemData;
    Shared<::UserGold> UserGold;
};

struct UniqueEquipCraftPostParam {
    void Fields(FieldList& list);

    int equip_id;
    List<UserEquipParameterIdCount> equip_recipe_list, item_recipe_list;
    int current_equip_num;
};
struct UniqueEquipCraftReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> EquipList, ItemList;
    Shared<::UserGold> UserGold;
};
