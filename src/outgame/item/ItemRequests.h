// Selling what the player holds, and the books of all that he ever held.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CurrencyRecords.h"
#include "data/InventoryInfo.h"
#include "player/InventoryController.h"

struct SellItemPostParam {
    void Fields(FieldList& list);

    int itemType;         // an eInventoryType: Item or Equip
    int itemId;
    int itemNum;
    int currentItemNum;   // that he was shown
};
struct SellItemReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> ItemList, MaterialList, UserEquip;   // what is left, in the list of its kind
    List<InventoryInfo> ItemData;                            // whatever else has changed by it
    Shared<::UserGold> UserGold;
    int AddPresentCount = 0;
};

struct PictureBookPostParam {
    enum { MODE_ALL = 1, MODE_EQUIP_ONLY, MODE_EQUIP_NONE };
    void Fields(FieldList& list);

    int mode;
};
struct PictureBookReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfoShort> ItemList, UserEquip;   // 0 of what he has no longer
};
