// How lists of units are sorted.
#pragma once

#include "core/Singleton.h"
#include "engine/base/Fields.h"

enum class eTextId : int;
enum class eUnitBattlePos : int;
enum class eUnitIconTopLeftSprite : int;
struct ShopItem;
struct UnitData;
struct UnitParameter;
namespace Master {
struct UnitData;
}

namespace UnitSort {

NAMED_ENUM(eSortType,
    LV, POWER, HP, ATK, MAGIC_ATK, DEF, MAGIC_DEF, RANK, RARETY, JAPANESE_SYLLABARY, AFFECTION_RANK, OBTAIN, PRICE,
    UNIQUE)
NAMED_ENUM(eSortOrderType, DESC, ASC)

// Whether units that were used in this mode stand apart.
NAMED_ENUM(ePriorityType, DISABLE = -1, USE, NOT_USE)
NAMED_ENUM(ePriorityItem, USED, UN_USED, KNOCKED_OUT, LV_SHORTAGE)

// What the player chooses
struct Order {
    eUnitBattlePos position;   // ALL, or only these
    eSortType type = eSortType::LV;
    eSortOrderType order = eSortOrderType::DESC;
    ePriorityType priority = ePriorityType::DISABLE;
};

using Units = Dictionary<int, Shared<UnitParameter>>;   // by a number of the caller's, mostly the unit's id
using States = Dictionary<ePriorityItem, List<int>>;    // the ids of the units in each state

// A descending list is exactly the ascending one backwards. `isKept`: the unit's own screens step through this list.
List<Units::Entry> SortUnit(const Order& order, const Units& units, const States* states = nullptr,
                            bool isKept = false);

// Units that reach less far come first.
bool IsBefore(const Master::UnitData& a, const Master::UnitData& b);

// The memories that a shop sells; the filter and the order in which units came go by the unit that each belongs to.
List<Shared<ShopItem>> SortMemoryPiece(const Order& order, const List<Shared<ShopItem>>& items);

// What a sort dialog offers
const List<eSortType>& SortTypes(bool isSupport = false);
inline List<ePriorityType> PrioritySortTypes() { return {ePriorityType::USE, ePriorityType::NOT_USE}; }
eTextId NameOfSortType(eSortType type);

// The value by which the list is sorted, as the units' plates and icons show it. Some show none.
std::string GetSortTypeParameterValueString(const UnitParameter& unit, eSortType type);
eUnitIconTopLeftSprite SortTypeToTopLeftSprite(eSortType type);
std::string GetUnitDataTopLeftSpriteValue(eUnitIconTopLeftSprite sprite, const Shared<UnitData>& unit);

}

// The last list that was shown
class UnitSortStorage : public Singleton<UnitSortStorage> {
public:
    ::List<int> List;   // of the units' ids
    UnitSort::eSortType SortType = UnitSort::eSortType::LV;
    UnitSort::eSortOrderType SortOrder = UnitSort::eSortOrderType::DESC;
};
