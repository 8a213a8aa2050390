/*
 * Walks the master tables and joins each row with the player's stock of it. The equipment tab
 * takes ordinary and unique equipment, while the other tabs share the item table and choose from
 * it by type and time. Every row then passes through AddEntry, which drops what the box shouldn't
 * show and merges event tickets. The result is in table order; sorting is a separate step.
 */
#include "outgame/item/ItemInventoryList.h"

#include "core/time/TimeUtil.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/inventory/MasterUniqueEquipmentData.h"
#include "player/UserData.h"
#include "ui/util/RewardIcons.h"

using namespace ItemListSort;

static bool IsDisplayItem(const Master::ItemData& item, eTabIndex tab, bool isAlbum, int64_t now)
{
    using enum eItemType;
    auto type = eItemType(item.Type);
    // The equipment tab never gets here, so this is the tab of materials, which no time limit
    // touches.
    if (tab != eTabIndex::ITEM)
        return type == Material;
    for (eItemType other : {Tutorial, TreasureBox, SpecialCurrency, Material, Currency, Minigame})
        if (type == other)
            return false;
    // Event items skip the time check, so the album also lists those whose time is over.
    return type == Event ? isAlbum : TimeUtil::IsWithinTheTimeLimit(now, item.StartTime, item.EndTime);
}

// Tickets of all events look alike, and stand for each other.
static bool IsKnownTicket(List<SortItemParam>& list, const SortItemParam& entry)
{
    if (eItemType(entry.ItemType) != eItemType::Event)
        return false;
    for (SortItemParam& known : list)
        if (known.ItemId == entry.ItemId) {
            // One ticket that the player has is enough to mark the shared entry. Its count and
            // time stay those of the ticket met first.
            known.Entry |= entry.Entry;
            return true;
        }
    return false;
}

static void AddEntry(List<SortItemParam>& list, SortItemParam entry, eInventoryType type, bool isAlbum)
{
    const InventoryData* stock = UserData::Instance()->SearchInventory(type, entry.ItemId);
    // The box needs a stock above 0. The album also takes rows without stock, and a stock of 0
    // still marks the entry as once owned.
    if (!isAlbum && (!stock || stock->Stock <= 0))
        return;
    if (stock) {
        entry.Possession = stock->Stock;
        entry.CreateTime = stock->CreateTime;
        entry.Entry = true;
    }
    // The stock is looked up by the real id, so the id may change only after that. It must change
    // before IsKnownTicket, which finds equal tickets by this common id.
    if (eItemType(entry.ItemType) == eItemType::Event)
        entry.ItemId = ResourceDefine::CalcRewardIconId(entry.ItemId);
    if (!IsKnownTicket(list, entry))
        list.Add(entry);
}

List<SortItemParam> ItemListSort::CreateInventoryList(eTabIndex tab, bool isAlbum, int64_t nowUnixTime)
{
    // Stands in for PromotionLevel with unique equipment, so that sorting by rarity has a value
    // for it.
    constexpr int UNIQUE_RARITY = 11;
    using enum eItemFilterType;
    auto master = MasterDataManager::Instance();
    List<SortItemParam> list;
    if (tab == eTabIndex::EQUIP) {
        auto add = [&](int id, int rarity) {
            AddEntry(list, {.ItemId = id, .Rarity = rarity, .FilterType = EQUIPMENT}, eInventoryType::Equip, isAlbum);
        };
        for (auto equipment : master->masterEquipmentData->dictionary())
            add(equipment->Id, equipment->PromotionLevel);
        for (auto equipment : master->masterUniqueEquipmentData->dictionary())
            add(equipment->Id, UNIQUE_RARITY);
        return list;
    }
    bool isItem = tab == eTabIndex::ITEM;
    // Materials all get rarity -1 and type 0, so sorting them by either falls back to the id.
    for (auto item : master->masterItemData->dictionary())
        if (IsDisplayItem(*item, tab, isAlbum, nowUnixTime))
            AddEntry(list,
                     {.ItemId = item->Id,
                      .Rarity = isItem ? item->PromotionLevel : -1,
                      .FilterType = isItem ? ITEM : UNIT_MATERIAL,
                      .ItemType = isItem ? item->Type : 0},
                     eInventoryType::Item, isAlbum);
    return list;
}
