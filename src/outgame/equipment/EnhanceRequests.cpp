/*
 * Lists the fields of each enhancement request and answer, and writes the answers into UserData.
 * The answers that used materials share TakeEnhanced, while the one paid with jewels has its own
 * shorter path. In both, the new unit is stored before its equipment slots are worked out again.
 */
#include "outgame/equipment/EnhanceRequests.h"

#include "data/UnitData.h"
#include "network/Api.h"
#include "player/UserData.h"
#include "rules/UnitEquipment.h"

FIELDS(InventoryInfoPost, id, type, count)
FIELDS(EquipEnhancePostParam, unitId, equipSlotNum, itemList, currentEnhancementPt)
FIELDS(EquipEnhanceReceiveParam, UnitData, Optional(ItemData), Optional(UserGold), ItemList)
FIELDS(UniqueEquipEnhanceReceiveParam, UnitData, Optional(UserGold), ItemList)
FIELDS(AutomaticEquipEnhancePostParam, unitId, equipSlotNum, currentEnhancementPt, itemList, buyItemList)
FIELDS(AutomaticEquipEnhanceReceiveParam, UnitData, Optional(ItemList), Optional(UserGold))
FIELDS(EquipEnhanceMaxPostParam, unitId, equipSlotNum)
FIELDS(EquipEnhanceMaxReceiveParam, UnitData, UserJewel)

DEFINE_API(EquipEnhance)
DEFINE_API(UniqueEquipEnhance)
DEFINE_API(AutomaticEquipEnhance)
DEFINE_API(AutomaticEquipEnhanceUnique)
DEFINE_API(EquipEnhanceMax)

void AddEnhancement(const EquipEnhancePostParam& chosen, bool isUnique)
{
    // The unique request is a type of its own that only wraps the common one, hence the extra
    // braces.
    if (isUnique)
        ApiManager::Instance()->AddUniqueEquipEnhancePostParam({chosen});
    else
        ApiManager::Instance()->AddEquipEnhancePostParam(chosen);
}

List<InventoryInfo> GoodsOfNoKind(const List<InventoryInfo>& goods)
{
    // Filters a copy, because the automatic answer still passes its whole list as materials.
    List<InventoryInfo> items = goods;
    items.RemoveAll([](const InventoryInfo& good) { return good.Type != eInventoryType::INVALID_VALUE; });
    return items;
}

// The unit's badges ask what is left, so they come last.
static void TakeEnhanced(const Shared<UnitData>& unit, const List<InventoryInfo>& materials,
                         const Shared<UserGold>& gold, const List<InventoryInfo>& items)
{
    auto user = UserData::Instance();
    user->UpdateUnitParameter(unit);
    user->UpdateUserInventoryByList(materials);
    user->UpdateCurrencyAndInventory(gold, items);
    UnitUtility::UpdateUnitEquipmentSlot(unit->Id);
}

void EquipEnhanceReceiveParam::Apply() { TakeEnhanced(UnitData, ItemList, UserGold, ItemData); }
void UniqueEquipEnhanceReceiveParam::Apply() { TakeEnhanced(UnitData, ItemList, UserGold, {}); }

void AutomaticEquipEnhanceReceiveParam::Apply()
{
    // One list serves twice: whole as materials, and again as items, cut down to the entries whose
    // type is INVALID_VALUE.
    TakeEnhanced(UnitData, ItemList, UserGold, GoodsOfNoKind(ItemList));
}

void EquipEnhanceMaxReceiveParam::Apply()
{
    // Neither materials nor gold come with this answer, so the slots need not wait for them.
    auto user = UserData::Instance();
    user->UpdateUnitParameter(UnitData);
    UnitUtility::UpdateUnitEquipmentSlot(UnitData->Id);
    user->UpdateUserJewel(UserJewel);
}
