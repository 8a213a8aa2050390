/*
 * Sorts by giving each item a key made of a name and five numbers, chosen by sort type and tab.
 * The keys are sorted together with the items' indexes, and the list is then rebuilt from those.
 * The sorted ids also go into UnitSortStorage, if there is one.
 */
#include "outgame/item/ItemListSort.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "engine/base/Text.h"
#include "rules/UnitSort.h"

#include <algorithm>
#include <array>

namespace {

struct ItemSortKey {
    std::string name;
    std::array<int, 5> numbers{};

    // Compares the name first, then the numbers from left to right, so the order of the members is
    // part of the sorting. Numbers left out are 0.
    auto operator<=>(const ItemSortKey&) const = default;
};

}

// The fifth digit from the right tells the kind: 3 and 4 are parts of equipment, which come last.
static ItemSortKey KeyOf(const ItemListSort::SortItemParam& item, ItemListSort::eSortType type, bool isEquip)
{
    using enum ItemListSort::eSortType;
    // For id 134567 the kind is 3 and the place 4567.
    int id = item.ItemId, kind = id % 100000 / 10000, place = id % 10000;
    switch (type) {
    case POSSESSION:
        // With equal counts, the place goes before the kind, so equipment 104567 and its part
        // 134567 stand next to each other.
        return {"", {item.Possession, isEquip ? place : id, kind}};
    case RARITY:
        return {"", {item.Rarity, isEquip ? place : id, kind}};
    case ITEM_TYPE:
        if (!isEquip)
            return {"", {item.ItemType, id}};
        // False sorts before true, so in ascending order kind 4 follows whole equipment and kind 3
        // is last. Whole pieces are grouped by their hundreds and tens digits, 56 for 104567;
        // parts go by place alone.
        return {"", {kind == 3, kind == 4, kind == 3 || kind == 4 ? 0 : id % 1000 / 10, place, kind}};
    case JAPANESE_SYLLABARY: {
        auto row = MasterDataManager::Instance()->masterItemData->Get(id);
        // Only materials are sorted by name. All others share one empty key and keep the order
        // they came in.
        bool hasName = row && item.FilterType == ItemListSort::eItemFilterType::UNIT_MATERIAL;
        return {hasName ? LowerCase(row->Name) : "", {}};
    }
    }
    return {"", {id}};
}

List<ItemListSort::SortItemParam> ItemListSort::SortItemList(eSortType type, UnitSort::eSortOrderType order,
                                                             const List<SortItemParam>& items, eTabIndex tab)
{
    std::vector<std::pair<ItemSortKey, int>> keys;
    for (int i = 0; i < items.Count(); i++)
        keys.push_back({KeyOf(items[i], type, tab == eTabIndex::EQUIP), i});
    // The index settles ties, so equal keys keep their given order. Reversing for DESC turns the
    // ties round as well.
    std::ranges::sort(keys);
    if (order == UnitSort::eSortOrderType::DESC)
        std::ranges::reverse(keys);

    List<SortItemParam> sorted;
    for (const auto& [key, index] : keys)
        sorted.Add(items[index]);
    if (auto storage = UnitSortStorage::Instance()) {
        storage->List.Clear();
        for (const SortItemParam& item : sorted)
            storage->List.Add(item.ItemId);
    }
    return sorted;
}

eTextId ItemListSort::NameOfSortType(eSortType type)
{
    // Must follow the order of eSortType, whose value is the index.
    constexpr eTextId NAMES[] = {eTextId::TITLE_POSESSION, eTextId::KIND_OF_ITEM, eTextId::RARE_LEVEL,
                                 eTextId::DIALOG_UNIT_SORT_TYPE_JAPANESE_SYLLABARY};
    return NAMES[static_cast<int>(type)];
}

ItemListSort::eItemFilterType ItemListSort::GetEquipmentTypeForSortFilter(int equipId)
{
    using enum eItemFilterType;
    // For 134567 the digit is 3, a blueprint. An id of one digit has no second one and gives NONE.
    switch (std::to_string(equipId).substr(1, 1)[0]) {
    case '0': return EQUIPMENT;
    case '1': return BLUEPRINT;
    case '2': return FRAGMENT;
    case '3': return BLUEPRINT;
    default:  return NONE;
    }
}
