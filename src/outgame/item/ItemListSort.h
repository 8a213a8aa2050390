// How lists of items and equipment are sorted.
#pragma once

#include "engine/base/Fields.h"

enum class eTextId : int;
namespace UnitSort {
enum class eSortOrderType : int;
}

namespace ItemListSort {

enum class eItemFilterType { NONE, EQUIPMENT, BLUEPRINT, UNIT_MATERIAL, ITEM, FRAGMENT };
enum class eTabIndex { ITEM, EQUIP, MEMORY_PIECE };   // of the item box
NAMED_ENUM(eSortType, POSSESSION, ITEM_TYPE, RARITY, JAPANESE_SYLLABARY)

struct SortItemParam {
    int ItemId = 0;
    int Possession = 0;
    int Rarity = 0;
    int64_t CreateTime = 0;
    eItemFilterType FilterType = eItemFilterType::NONE;
    int ItemType = 0;     // an eItemType; 0 for equipment
    bool Entry = false;   // the player has it, or once had
};

// Pieces of equipment are told apart by parts of their ids, so their tab has an order of its own. The ids are kept for
// those who step through the list.
List<SortItemParam> SortItemList(eSortType type, UnitSort::eSortOrderType order, const List<SortItemParam>& items,
                                 eTabIndex tab);
eTextId NameOfSortType(eSortType type);

// By the second digit of its id. Lists tell fragments and blueprints apart the other way round than ItemUtil does.
eItemFilterType GetEquipmentTypeForSortFilter(int equipId);

}
