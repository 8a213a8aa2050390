/*
 * Keeps the player's stocks in two dictionaries, one of items and one of equipment, and answers
 * questions about them. Readers get their dictionary from Find; the two writers go through
 * EntryOf, which makes an entry at stock 0 when there is none yet. No entry is removed here, so a
 * stock of 0 means used up and a missing entry means that he never had one. The lists by kind look
 * up each item's type in the master data, which must be there before they are asked for.
 */
#include "player/InventoryController.h"

#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"

#include <algorithm>

FIELDS(InventoryInfoShort, Id, Stock, CreateTime)
FIELDS(ItemListRequest, item_type, item_id, item_num)

static constexpr int TUTORIAL_ENHANCE_ITEM_ID = 99001;

// INVALID_VALUE for an item that the master data doesn't know
static eItemType KindOf(int itemId)
{
    auto item = MasterDataManager::Instance()->masterItemData->Get(itemId);
    return item ? eItemType(item->Type) : eItemType::INVALID_VALUE;
}

const InventoryController::Stocks* InventoryController::Find(eInventoryType type) const
{
    // Design and Piece give null too, so a reader must ask for Equip; only EntryOf translates
    // them.
    return type == eInventoryType::Item ? &itemDictionary : type == eInventoryType::Equip ? &equipDictionary : nullptr;
}

const InventoryData* InventoryController::SearchInventory(eInventoryType type, int id) const
{
    const Stocks* stocks = Find(type);
    return stocks ? stocks->TryGet(id) : nullptr;
}

int InventoryController::SearchPossession(eInventoryType type, int id) const
{
    const InventoryData* found = SearchInventory(type, id);
    return found ? found->Stock : 0;
}

void InventoryController::InventoryForEach(eInventoryType type,
                                           const std::function<void(const InventoryData&)>& action) const
{
    if (const Stocks* stocks = Find(type))
        for (const auto& [id, entry] : *stocks)
            action(entry);
}

bool InventoryController::HasAny(eInventoryType type) const
{
    bool hasAny = false;
    // Entries at 0 remain after use, so the mere presence of an entry proves nothing here.
    InventoryForEach(type, [&](const InventoryData& entry) { hasAny |= entry.Stock > 0; });
    return hasAny;
}

Dictionary<int, int> InventoryController::ListUpPossession(eInventoryType type) const
{
    Dictionary<int, int> stocks;
    InventoryForEach(type, [&](const InventoryData& entry) { stocks.Add(entry.Id, entry.Stock); });
    return stocks;
}

List<UserItemParameter> InventoryController::ListUpExpItems() const
{
    List<UserItemParameter> items;
    // Items at stock 0 are listed too, unlike in SearchChargeItems.
    for (const auto& [id, entry] : itemDictionary)
        if (KindOf(id) == eItemType::Experience)
            items.Add({id, entry.Stock});
    return items;
}

List<UserItemParameter> InventoryController::ListUpStrengthenItems(bool isNeedTutorialItem) const
{
    List<UserItemParameter> items;
    for (const auto& [id, entry] : itemDictionary) {
        eItemType kind = KindOf(id);
        if (kind == eItemType::Enhancement || (isNeedTutorialItem && kind == eItemType::Tutorial))
            items.Add({id, entry.Stock});
    }
    return items;
}

List<ItemListRequest> InventoryController::SearchChargeItems() const
{
    List<ItemListRequest> items;
    // The stock is tested first, which spares the look into the master data for items that are
    // used up.
    for (const auto& [id, entry] : itemDictionary)
        if (entry.Stock > 0 && KindOf(id) == eItemType::Cashing)
            items.Add({static_cast<int>(eItemType::Cashing), id, entry.Stock});
    return items;
}

bool InventoryController::IsTutorialEquipEnhanceFinish() const
{
    // A missing entry counts as 0 as well, so this is also true before the item was ever given.
    return SearchPossession(eInventoryType::Item, TUTORIAL_ENHANCE_ITEM_ID) == 0;
}

// Designs and pieces lie with the equipment.
InventoryData* InventoryController::EntryOf(eInventoryType type, int id, int64_t createTime)
{
    if (type == eInventoryType::Design || type == eInventoryType::Piece)
        type = eInventoryType::Equip;
    // Find is const for the readers' sake. The dictionaries belong to this object, which isn't
    // const here, so the cast is allowed.
    auto stocks = const_cast<Stocks*>(Find(type));
    if (!stocks)
        return nullptr;
    InventoryData* known = stocks->TryGet(id);
    // createTime goes only into a new entry; a known one keeps the time of its first arrival. The
    // pointer leads into the dictionary, so what the caller writes through it is kept.
    return known ? known : &stocks->Add(id, {type, id, 0, createTime});
}

void InventoryController::UpdateUserInventory(eInventoryType type, int id, int setNumber, int64_t createTime)
{
    if (InventoryData* entry = EntryOf(type, id, createTime))
        entry->Stock = setNumber;
}

void InventoryController::AddUserInventory(eInventoryType type, int id, int count, int limit)
{
    // Added in 64 bits, so the sum can't overflow before it is clamped. With a limit of 999, 990 +
    // 20 gives 999, and 5 - 8 gives 0.
    if (InventoryData* entry = EntryOf(type, id, 0))
        entry->Stock = static_cast<int>(std::clamp<int64_t>(int64_t(entry->Stock) + count, 0, limit));
}
