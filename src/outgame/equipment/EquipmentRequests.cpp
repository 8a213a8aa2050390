/*
 * Lists the fields of the requests for making, wearing and ranking up equipment, and writes their
 * answers into UserData. Where a unit comes with the answer it is stored first, then the stocks,
 * and after them the slots that depend on both. The making of pieces shares TakeCrafted; a rank up
 * needs more steps and goes its own way.
 */
#include "outgame/equipment/EquipmentRequests.h"

#include "data/UnitData.h"
#include "network/Api.h"
#include "outgame/equipment/EnhanceRequests.h"
#include "player/UserData.h"
#include "rules/UnitAnswers.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitNotification.h"

FIELDS(UnitUniqueEquipPostParam, unitId, equipSlotNum)
FIELDS(UnitUniqueEquipReceiveParam, UnitData, EquipData)
FIELDS(UnitCraftEquipUniquePostParam, unitId, equipSlotNum, equipRecipeList, itemRecipeList)
FIELDS(UnitCraftEquipUniqueReceiveParam, UnitData, EquipList, ItemData, Optional(UserGold))
FIELDS(UniqueEquipRankupPostParam, unitId, equipSlotNum, equipRecipeList, itemRecipeList, currentRank)
FIELDS(UniqueEquipRankupReceiveParam, UnitData, Optional(UserGold), EquipList, Optional(ItemList))
FIELDS(EquipGetListReceiveParam, UserEquip)
FIELDS(EquipCraftPostParam, equipId, equipRecipeList, currentEquipNum)
FIELDS(EquipCraftReceiveParam, EquipList, Optional(ItemData), Optional(UserGold))
FIELDS(UniqueEquipCraftPostParam, equipId, equipRecipeList, itemRecipeList, currentEquipNum)
FIELDS(UniqueEquipCraftReceiveParam, EquipList, Optional(ItemList), Optional(UserGold))

DEFINE_API(EquipCraft)
DEFINE_API(EquipGetList)
DEFINE_API(UniqueEquipCraft)
DEFINE_API(UniqueEquipRankup)
DEFINE_API(UnitUniqueEquip)
DEFINE_API(UnitCraftEquipUnique)

void EquipGetListReceiveParam::Apply()
{
    // Entries of other kinds are dropped from the answer itself, so they cannot overwrite the
    // stock of an item.
    UserEquip.RemoveAll([](const InventoryInfo& held) { return held.Type != eInventoryType::Equip; });
    UserData::Instance()->UpdateUserInventoryByList(UserEquip);
}

static void TakeCrafted(const List<InventoryInfo>& equipment, const Shared<UserGold>& gold,
                        const List<InventoryInfo>& items)
{
    auto user = UserData::Instance();
    user->UpdateUserInventoryByList(eInventoryType::Equip, equipment);
    // Any unit may have been waiting for a piece that was made or used up, so all are worked out
    // again, and only after the new stocks are in.
    UnitUtility::UpdateAllUnitEquipmentSlot();
    user->UpdateCurrencyAndInventory(gold, items);
}

void EquipCraftReceiveParam::Apply() { TakeCrafted(EquipList, UserGold, ItemData); }
void UniqueEquipCraftReceiveParam::Apply() { TakeCrafted(EquipList, UserGold, ItemList); }

void UnitUniqueEquipReceiveParam::Apply() { TaskImplUtility::CommonUnitEquipTask({UnitData, EquipData}); }

void UnitCraftEquipUniqueReceiveParam::Apply()
{
    // This has to precede TakeCrafted, which works out the slots from the stored units.
    UserData::Instance()->UpdateUnitParameter(UnitData);
    TakeCrafted(EquipList, UserGold, ItemData);
}

void UniqueEquipRankupReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->UpdateUnitParameter(UnitData);
    user->UpdateUserInventoryByList(eInventoryType::Equip, EquipList);
    // Here the entries count by their own type. Those without one are picked out below and booked
    // as items: {20001, stock 1} becomes an item, while {100012, type 4} stays equipment.
    user->UpdateUserInventoryByList(ItemList);
    UnitUtility::UpdateAllUnitEquipmentSlot();
    // Only this unit has changed in rank, so only its notification is renewed.
    UnitUtility::UpdateUnitNotification(UnitDefine::UnitNotificationType::LEVEL_UP, UnitData->Id);
    user->UpdateCurrencyAndInventory(UserGold, GoodsOfNoKind(ItemList));
}
