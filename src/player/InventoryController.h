// How many of each item and each equipment the player has. Designs and pieces of equipment count as equipment. What he
// had once stays known, and all is listed in the order in which it first came.
#pragma once

#include "data/CurrencyRecords.h"
#include "data/eInventoryType.h"
#include "engine/base/Dictionary.h"

enum class eItemType : int;

struct InventoryData {
    eInventoryType Type = eInventoryType::INVALID_VALUE;
    int Id = 0;
    int Stock = 0;
    int64_t CreateTime = 0;   // when it first came; 0 if that wasn't told
};

// A stock as some answers report it
struct InventoryInfoShort {
    void Fields(FieldList& list);

    int Id = 0;
    int Stock = 0;
    int64_t CreateTime = 0;
};

// A number of items that a request uses up
struct ItemListRequest {
    void Fields(FieldList& list);

    int item_type = 0;   // an eItemType
    int item_id = 0;
    int item_num = 0;
};

class InventoryController {
public:
    const InventoryData* SearchInventory(eInventoryType type, int id) const;   // null if he never had one
    int SearchPossession(eInventoryType type, int id) const;                   // how many he has
    bool HasBefore(eInventoryType type, int id) const { return SearchInventory(type, id); }
    bool HasAny(eInventoryType type) const;   // of that type
    Dictionary<int, int> ListUpPossession(eInventoryType type) const;   // by id; 0 for what is used up
    void InventoryForEach(eInventoryType type, const std::function<void(const InventoryData&)>& action) const;

    List<UserItemParameter> ListUpExpItems() const;
    List<UserItemParameter> ListUpStrengthenItems(bool isNeedTutorialItem) const;
    List<ItemListRequest> SearchChargeItems() const;
    bool IsTutorialEquipEnhanceFinish() const;   // the item for it is used up

protected:
    // Other types are ignored.
    void UpdateUserInventory(eInventoryType type, int id, int setNumber, int64_t createTime);
    void AddUserInventory(eInventoryType type, int id, int count, int limit);   // stays between 0 and the limit

private:
    using Stocks = Dictionary<int, InventoryData>;
    const Stocks* Find(eInventoryType type) const;
    InventoryData* EntryOf(eInventoryType type, int id, int64_t createTime);

    Stocks itemDictionary, equipDictionary;
};
