/*
 * Finds what an id stands for by asking the master tables in turn, and falls back to the next
 * table when one has no row. The kind of an equipment id and the amounts to choose from are worked
 * out from the number alone.
 */
#include "data/ItemUtil.h"

#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentCraft.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/inventory/MasterUniqueEquipmentCraft.h"
#include "data/master/inventory/MasterUniqueEquipmentData.h"

Ref<const Master::InterfaceEquipmentData> ItemUtil::GetEquipmentData(int id)
{
    auto master = MasterDataManager::Instance();
    if (auto equipment = master->masterEquipmentData->Get(id))
        return equipment;
    // The last table asked, so its empty answer is the caller's, who must test for it.
    return master->masterUniqueEquipmentData->Get(id);
}

Ref<const Master::InterfaceEquipmentCraft> ItemUtil::GetEquipmentCraft(int id)
{
    auto master = MasterDataManager::Instance();
    if (auto recipe = master->masterEquipmentCraft->Get(id))
        return recipe;
    return master->masterUniqueEquipmentCraft->Get(id);
}

eInventoryType ItemUtil::DecisionItemType(int id)
{
    // Items are asked first: an id in both tables would count as an item.
    if (MasterDataManager::Instance()->masterItemData->HasKey(id))
        return eInventoryType::Item;
    return GetEquipmentData(id) ? eInventoryType::Equip : eInventoryType::INVALID_VALUE;
}

ItemUtil::eEquipItemType ItemUtil::GetEquipmentDataType(int equipId)
{
    constexpr int LAST_EQUIPMENT = 109999, LAST_FRAGMENT = 119999;
    // The higher limit must be tested first. 109999 is EQUIPMENT, 110000 FRAGMENT and 120000
    // BLUEPRINT; no table confirms that the id exists.
    return equipId > LAST_FRAGMENT    ? eEquipItemType::BLUEPRINT
           : equipId > LAST_EQUIPMENT ? eEquipItemType::FRAGMENT
                                      : eEquipItemType::EQUIPMENT;
}

List<int> ItemUtil::GetActiveNumbers(int possession)
{
    constexpr int ITEM_QUANTITY_NUMBERS[] = {1,  2,  3,  4,  5,  6,  7,  8,   9,   10,  15,  20,  30,  40, 50,
                                             60, 70, 80, 90, 100, 200, 300, 400, 500, 600, 700, 800, 900, 999};
    List<int> numbers;
    // Strictly less, so that the amount added at the end isn't there twice: 12 gives 1 to 10, then
    // 12. For 0 the list is just 0.
    for (int number : ITEM_QUANTITY_NUMBERS)
        if (number < possession)
            numbers.Add(number);
    numbers.Add(possession);
    return numbers;
}
