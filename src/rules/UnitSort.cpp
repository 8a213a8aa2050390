/*
 * Sorts the player's units and a shop's memories, and supplies the names, sprites and texts that
 * go with a sort type. SortUnit filters by position, gives the remaining units a group and a key,
 * sorts upwards and turns the result round for a descending order; on request it also keeps the
 * order in UnitSortStorage. SortMemoryPiece works on items and reaches their units through the
 * master data, for one sort type through SortUnit itself. SORT_TYPES ties a sort type to its name
 * and sprite, and the sprite in turn selects the value shown.
 */
#include "rules/UnitSort.h"

#include "core/text/TextId.h"
#include "data/ShopRecords.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitRarity.h"
#include "engine/base/Text.h"
#include "player/UserData.h"
#include "rules/eUnitIcon.h"

using namespace UnitSort;
using UnitEntry = Units::Entry;

// The level is kept by character, so the unit's id is turned into the character's id first.
static int BondLevel(const UnitData& unit)
{
    return UserData::Instance()->CharaParameterDictionary[UnitUtility::GetCharaId(unit.Id)]->LoveLevel;
}

// By what a list is sorted: all values in turn, and the id last, so that no two units are equal.
struct SortKey {
    std::string text;
    int64_t values[4] = {};

    // Members are compared in the order of their declaration, so text has to stay above values. Of
    // two units of level 50 with 3 and 5 stars, {50, 3, ...} comes before {50, 5, ...} whatever
    // their ranks are.
    auto operator<=>(const SortKey&) const = default;
};

static SortKey KeyOf(const UnitParameter& parameter, eSortType type)
{
    const UnitData& unit = *parameter.UniqueData;
    switch (type) {
    case eSortType::POWER:              return {"", {unit.Power, unit.Id}};
    case eSortType::HP:                 return {"", {unit.TotalHp(), unit.Id}};
    case eSortType::ATK:                return {"", {unit.TotalAtk(), unit.Id}};
    case eSortType::MAGIC_ATK:          return {"", {unit.TotalMagicAtk(), unit.Id}};
    case eSortType::DEF:                return {"", {unit.TotalDef(), unit.Id}};
    case eSortType::MAGIC_DEF:          return {"", {unit.TotalMagicDef(), unit.Id}};
    case eSortType::RANK:               return {"", {unit.PromotionLevel, unit.Id}};
    case eSortType::RARETY:             return {"", {unit.UnitRarity, unit.Id}};
    case eSortType::JAPANESE_SYLLABARY: return {LowerCase(parameter.MasterData->Kana), {unit.Id}};
    case eSortType::AFFECTION_RANK:     return {"", {BondLevel(unit), unit.Id}};
    case eSortType::OBTAIN:             return {"", {unit.GetTime, unit.Id}};
    // LV ends here, and so do PRICE and UNIQUE, which have no key of their own for units.
    default:                            return {"", {unit.UnitLevel, unit.UnitRarity, unit.PromotionLevel, unit.Id}};
    }
}

// In ascending order: too weak, fallen, not used yet, used. A lent unit never counts as used.
static int GroupOf(int unitId, const States& states)
{
    auto isIn = [&](ePriorityItem state) {
        const List<int>* ids = states.TryGet(state);
        return ids && ids->Contains(unitId);
    };
    // A missing state counts as an empty list. Being too weak matters only for units that don't
    // count as used: one of the player's own that is in both USED and LV_SHORTAGE gets 3, or 1 if
    // it has fallen.
    if (unitId == UnitDefine::DISPATCH_UNIT_ID || !isIn(ePriorityItem::USED))
        return isIn(ePriorityItem::LV_SHORTAGE) ? 0 : 2;
    return isIn(ePriorityItem::KNOCKED_OUT) ? 1 : 3;
}

template <class T>
static void Reverse(List<T>& list)
{
    for (int i = 0, j = list.Count() - 1; i < j; i++, j--)
        std::swap(list[i], list[j]);
}

List<UnitEntry> UnitSort::SortUnit(const Order& order, const Units& units, const States* states, bool isKept)
{
    struct Item {
        UnitEntry entry;
        int group;
        SortKey key;
    };
    List<Item> items;
    // Without states, or with another priority, every unit gets group 0 and the key alone decides.
    bool isGrouped = order.priority == ePriorityType::USE && states;
    // Group and key are worked out once for each unit here, so that the comparisons don't repeat
    // the lookups.
    for (const UnitEntry& entry : units) {
        const UnitParameter& unit = *entry.value;
        if (order.position == eUnitBattlePos::ALL ||
            order.position == UnitUtility::GetUnitPosType(static_cast<float>(unit.MasterData->SearchAreaWidth)))
            items.Add({entry, isGrouped ? GroupOf(unit.UniqueData->Id, *states) : 0, KeyOf(unit, order.type)});
    }
    // The group outweighs the key. The reversal below turns the groups too, so a descending list
    // runs 3, 2, 1, 0: used units first, too weak ones last.
    items.Sort([](const Item& a, const Item& b) { return a.group != b.group ? a.group < b.group : a.key < b.key; });
    if (order.order == eSortOrderType::DESC)
        Reverse(items);

    List<UnitEntry> sorted;
    for (const Item& item : items)
        sorted.Add(item.entry);
    // What is stored are the caller's keys, not the units, and they replace the former list.
    // Without a storage this step is left out and the sorted list is still returned.
    if (auto storage = isKept ? UnitSortStorage::Instance() : nullptr) {
        storage->List.Clear();
        for (const UnitEntry& entry : sorted)
            storage->List.Add(entry.key);
        storage->SortType = order.type;
        storage->SortOrder = order.order;
    }
    return sorted;
}

bool UnitSort::IsBefore(const Master::UnitData& a, const Master::UnitData& b)
{
    // Pairs compare the width first; the id settles equal widths, so different units never tie.
    return std::pair(a.SearchAreaWidth, a.UnitId) < std::pair(b.SearchAreaWidth, b.UnitId);
}

static int MemoryOf(int unitId)
{
    // Takes the item from the first rarity row, so a unit that is asked for needs at least one
    // such row.
    return MasterDataManager::Instance()->masterUnitRarity->GetListWithUnitId(unitId)[0]->unit_material_id;
}

static int IndexOfItem(const List<Shared<ShopItem>>& items, int itemId)
{
    for (int i = 0; i < items.Count(); i++)
        if (items[i]->ItemId == itemId)
            return i;
    return -1;
}

// Leaves out the memories of all units that stand elsewhere.
static void FilterMemories(List<Shared<ShopItem>>& items, eUnitBattlePos position)
{
    // Goes through the units rather than the items, so an item that belongs to none of the
    // playable units is kept.
    for (auto unit : MasterDataManager::Instance()->masterUnitData->dictionary()) {
        bool isPlayable = UnitUtility::IsUnitTypePersonOnly(unit->UnitId) &&
                          UnitUtility::GetClassId(unit->UnitId) == 1 && unit->Rarity >= 1 && unit->CutIn1 != 0;
        if (!isPlayable || UnitUtility::GetUnitPosType(static_cast<float>(unit->SearchAreaWidth)) == position)
            continue;
        if (int i = IndexOfItem(items, MemoryOf(unit->UnitId)); i >= 0)
            items.RemoveAt(i);
    }
}

// In the order in which their units came; those of units whom the player hasn't got stay behind them.
static List<Shared<ShopItem>> SortedByUnits(List<Shared<ShopItem>> items)
{
    Order byTime{eUnitBattlePos::ALL, eSortType::OBTAIN, eSortOrderType::ASC};
    List<Shared<ShopItem>> sorted;
    // Found items move from this function's own copy to the sorted list, so what is left at the
    // end matched no unit of the player's. Items A, B, C with the units of C and A obtained in
    // that order give C, A, B.
    for (const UnitEntry& unit : UnitSort::SortUnit(byTime, UserData::Instance()->UnitParameterDictionary)) {
        int i = UnitUtility::GetClassId(unit.key) == 1 ? IndexOfItem(items, MemoryOf(unit.key)) : -1;
        if (i < 0)
            continue;
        sorted.Add(items[i]);
        items.RemoveAt(i);
    }
    sorted.AddRange(items);
    return sorted;
}

List<Shared<ShopItem>> UnitSort::SortMemoryPiece(const Order& order, const List<Shared<ShopItem>>& items)
{
    // The sorting and filtering work on a copy, so the caller's list keeps its order.
    List<Shared<ShopItem>> sorted = items;
    if (order.position != eUnitBattlePos::ALL)
        FilterMemories(sorted, order.position);

    auto nameOf = [](const Shared<ShopItem>& item) {
        return LowerCase(MasterDataManager::Instance()->masterItemData->Get(item->ItemId)->Name);
    };
    if (order.type == eSortType::JAPANESE_SYLLABARY)
        sorted.Sort([&](const auto& a, const auto& b) { return nameOf(a) < nameOf(b); });
    else if (order.type == eSortType::PRICE)
        sorted.Sort([](const auto& a, const auto& b) { return a->Price->CurrencyNum < b->Price->CurrencyNum; });
    else if (order.type == eSortType::OBTAIN)
        sorted = SortedByUnits(sorted);
    // This applies to every type, also to one without a branch above, whose items then stand in
    // the given order backwards. For OBTAIN, the memories without a unit of the player's come
    // first after the reversal.
    if (order.order == eSortOrderType::DESC)
        Reverse(sorted);
    return sorted;
}

const List<eSortType>& UnitSort::SortTypes(bool isSupport)
{
    using enum eSortType;
    // Both lists are static so that the returned reference stays valid. The one for support units
    // is the same without AFFECTION_RANK.
    static const List<eSortType> own{LV, POWER, RANK, RARETY, ATK, MAGIC_ATK, DEF, MAGIC_DEF, HP, AFFECTION_RANK,
                                     JAPANESE_SYLLABARY};
    static const List<eSortType> support{LV,  POWER,     RANK, RARETY, ATK, MAGIC_ATK,
                                         DEF, MAGIC_DEF, HP,   JAPANESE_SYLLABARY};
    return isSupport ? support : own;
}

// In the order of eSortType
static constexpr struct {
    eTextId name;
    eUnitIconTopLeftSprite sprite;
} SORT_TYPES[] = {
    {eTextId::DIALOG_UNIT_SORT_TYPE_LEVEL, eUnitIconTopLeftSprite::LEVEL},
    {eTextId::DIALOG_UNIT_SORT_TYPE_POWER, eUnitIconTopLeftSprite::POWER},
    {eTextId::DIALOG_UNIT_SORT_TYPE_HP, eUnitIconTopLeftSprite::HP},
    {eTextId::DIALOG_UNIT_SORT_TYPE_ATK, eUnitIconTopLeftSprite::PHY_OFF},
    {eTextId::DIALOG_UNIT_SORT_TYPE_MAGIC_ATK, eUnitIconTopLeftSprite::MAG_OFF},
    {eTextId::DIALOG_UNIT_SORT_TYPE_DEF, eUnitIconTopLeftSprite::PHY_DEF},
    {eTextId::DIALOG_UNIT_SORT_TYPE_MAGIC_DEF, eUnitIconTopLeftSprite::MAG_DEF},
    {eTextId::DIALOG_UNIT_SORT_TYPE_RANK, eUnitIconTopLeftSprite::RANK},
    {eTextId::DIALOG_UNIT_SORT_TYPE_RARETY, eUnitIconTopLeftSprite::NONE},
    {eTextId::DIALOG_UNIT_SORT_TYPE_JAPANESE_SYLLABARY, eUnitIconTopLeftSprite::NAME},
    {eTextId::DIALOG_UNIT_SORT_TYPE_AFFECTION_RANK, eUnitIconTopLeftSprite::LOVE},
    {eTextId::DIALOG_UNIT_SORT_TYPE_OBTAIN, eUnitIconTopLeftSprite::NONE},
    {eTextId::DIALOG_UNIT_SORT_TYPE_PRICE, eUnitIconTopLeftSprite::NONE},
    {eTextId::NONE, eUnitIconTopLeftSprite::NONE},
};

// The enum's value is the row, with no range check: MAGIC_ATK is 4 and finds the fifth row. A new
// sort type therefore needs its row at the same place in the table.
eTextId UnitSort::NameOfSortType(eSortType type) { return SORT_TYPES[static_cast<int>(type)].name; }
eUnitIconTopLeftSprite UnitSort::SortTypeToTopLeftSprite(eSortType type)
{
    return SORT_TYPES[static_cast<int>(type)].sprite;
}

std::string UnitSort::GetSortTypeParameterValueString(const UnitParameter& unit, eSortType type)
{
    // These types can't be left to their sprites: RANK's would give the number, while RARETY's is
    // NONE and LOVE has no case in the function below, so both would give an empty text.
    switch (type) {
    case eSortType::RANK:           return "";   // its plate shows the rank anyway
    case eSortType::RARETY:         return std::to_string(unit.UniqueData->PromotionLevel);
    case eSortType::AFFECTION_RANK: return std::to_string(BondLevel(*unit.UniqueData));
    default: break;
    }
    return GetUnitDataTopLeftSpriteValue(SortTypeToTopLeftSprite(type), unit.UniqueData);
}

std::string UnitSort::GetUnitDataTopLeftSpriteValue(eUnitIconTopLeftSprite sprite, const Shared<UnitData>& unit)
{
    if (!unit)
        return "";
    auto& units = *MasterDataManager::Instance()->masterUnitData;
    switch (sprite) {
    case eUnitIconTopLeftSprite::LEVEL:   return std::to_string(unit->UnitLevel);
    case eUnitIconTopLeftSprite::POWER:   return std::to_string(unit->Power);
    case eUnitIconTopLeftSprite::HP:      return std::to_string(unit->TotalHp());
    case eUnitIconTopLeftSprite::PHY_OFF: return std::to_string(unit->TotalAtk());
    case eUnitIconTopLeftSprite::PHY_DEF: return std::to_string(unit->TotalDef());
    case eUnitIconTopLeftSprite::MAG_OFF: return std::to_string(unit->TotalMagicAtk());
    case eUnitIconTopLeftSprite::MAG_DEF: return std::to_string(unit->TotalMagicDef());
    // The text shown is UnitName, while the sorting goes by Kana.
    case eUnitIconTopLeftSprite::NAME:    return units.Get(unit->Id)->UnitName;
    case eUnitIconTopLeftSprite::RANGE:   return std::to_string(units.Get(unit->Id)->SearchAreaWidth);
    case eUnitIconTopLeftSprite::RANK:    return std::to_string(unit->PromotionLevel);
    default:                              return "";
    }
}
