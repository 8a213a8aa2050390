// Equipment that a unit wears gets better: materials bring points and cost gold, or jewels take it to the top at once.
// The server says what has become of the unit, and what is left of all that it took.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CurrencyRecords.h"
#include "data/InventoryInfo.h"
#include "data/ShopRecords.h"

struct InventoryInfoPost {
    InventoryInfoPost() = default;
    InventoryInfoPost(int id, eInventoryType type, int count) : id(id), type(static_cast<int>(type)), count(count) {}
    void Fields(FieldList& list);

    int id = 0;
    int type = 0;   // an eInventoryType, but sent as a plain number
    int count = 0;
};

List<InventoryInfo> GoodsOfNoKind(const List<InventoryInfo>& goods);   // answers mean items by them

struct EquipEnhancePostParam {
    void Fields(FieldList& list);

    int unitId;
    int equipSlotNum;   // from 1
    List<InventoryInfoPost> itemList;
    int currentEnhancementPt;   // without them
};
struct EquipEnhanceReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    List<InventoryInfo> ItemData;
    Shared<::UserGold> UserGold;
    List<InventoryInfo> ItemList;   // what is left of the materials
};

// The same for what belongs to one unit alone
struct UniqueEquipEnhancePostParam : EquipEnhancePostParam {};
struct UniqueEquipEnhanceReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    Shared<::UserGold> UserGold;
    List<InventoryInfo> ItemList;
};
void AddEnhancement(const EquipEnhancePostParam& chosen, bool isUnique);   // to what is sent next

// Missing materials are bought on the way.
struct AutomaticEquipEnhancePostParam {
    void Fields(FieldList& list);

    int unitId;
    int equipSlotNum;
    int currentEnhancementPt;
    List<InventoryInfoPost> itemList;
    List<ShopBuyInfo> buyItemList;
};
struct AutomaticEquipEnhanceReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    List<InventoryInfo> ItemList;
    Shared<::UserGold> UserGold;
};
struct AutomaticEquipEnhanceUniquePostParam : AutomaticEquipEnhancePostParam {};
struct AutomaticEquipEnhanceUniqueReceiveParam : AutomaticEquipEnhanceReceiveParam {};

struct EquipEnhanceMaxPostParam {
    void Fields(FieldList& list);

    int unitId;
    int equipSlotNum;
};
struct EquipEnhanceMaxReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    Shared<::UserJewel> UserJewel;
};
