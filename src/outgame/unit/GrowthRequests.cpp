/*
 * Lists the fields of the growth requests and their answers, and applies each answer to the
 * player's data. The server does the reckoning: units and stocks come as they are afterwards and
 * are stored, not worked out here. The unit is stored before its equipment slots are refreshed,
 * because the refresh is given no more than an id.
 */
#include "outgame/unit/GrowthRequests.h"

#include "data/UnitData.h"
#include "network/Api.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "rules/UnitAnswers.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitNotification.h"

FIELDS(ItemInfo, ItemId, ItemNum, CurrentNum)
FIELDS(UseExpItemPostParam, itemList, unitId)
FIELDS(UseExpItemReceiveParam, ItemData, UnitData)

FIELDS(UnitEquipPostParam, unitId, equipSlotNum)
FIELDS(UnitEquipReceiveParam, UnitData, EquipData)
FIELDS(UnitCraftEquipPostParam, unitId, equipSlotNum, equipRecipeList, itemList)
FIELDS(UnitCraftEquipReceiveParam, UnitData, EquipList, ItemData, Optional(UserGold))
FIELDS(UnitMultiEquipPostParam, unitId, equipSlotNumList, equipRecipeList, itemList)
FIELDS(UnitMultiEquipReceiveParam, UnitData, EquipList, ItemData, Optional(UserGold))
FIELDS(AutomaticEnhancePostParam, unitId, itemList, equipRecipeList, equipSlotNumList, skillLevelupList)
FIELDS(AutomaticEnhanceReceiveParam, UnitData, Optional(EquipList), Optional(ItemData), Optional(UserGold))
FIELDS(UnitPromotionPostParam, unitId, currentPromotionLevel)
FIELDS(UnitPromotionReceiveParam, UnitData, RefundItems, Optional(AddPresentCount))
FIELDS(UnitEquipPromotionPostParam, unitId, equipRecipeList, itemList)
FIELDS(UnitEquipPromotionReceiveParam, UnitData, RefundItems, EquipList, ItemData, Optional(UserGold),
       Optional(AddPresentCount))
FIELDS(UnitEvolutionPostParam, unitId, currentUnitRarity)
FIELDS(UnitEvolutionReceiveParam, UnitDataList, Optional(UserGold), Optional(ItemData))

FIELDS(SkillLevelUpPostParam, unitId, skillLevelupList)
FIELDS(SkillLevelUpReceiveParam, UnitData, Optional(UserGold), Optional(ItemData))
FIELDS(SkillSetFreePostParam, unitId, location, originUnitId, originLocation)
FIELDS(SkillSetFreeReceiveParam, UnitData)
FIELDS(SkillRemoveFreePostParam, unitId, location)
FIELDS(SkillRemoveFreeReceiveParam, UnitData)

List<ItemInfo> ItemsToUse(const Dictionary<int, int>& counts)
{
    // With 48 held, {20001: 2} becomes {20001, 2, 48}. CurrentNum is the stock at this moment, so
    // the list has to be made before an answer changes it.
    List<ItemInfo> items;
    for (const auto& [itemId, count] : counts)
        items.Add({itemId, count, UserData::Instance()->SearchPossession(eInventoryType::Item, itemId)});
    return items;
}

DEFINE_API(UseExpItem)
DEFINE_API(UnitEquip)
DEFINE_API(UnitCraftEquip)
DEFINE_API(UnitMultiEquip)
DEFINE_API(AutomaticEnhance)
DEFINE_API(UnitPromotion)
DEFINE_API(UnitEquipPromotion)
DEFINE_API(UnitEvolution)
DEFINE_API(SkillLevelUp)
DEFINE_API(SkillSetFree)
DEFINE_API(SkillRemoveFree)

void UseExpItemReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->UpdateUnitParameter(UnitData);
    // Finds the unit by its id, so the new data must have been stored by now.
    UnitUtility::UpdateUnitEquipmentSlot(UnitData->Id);
    user->UpdateUserInventoryByList(ItemData);
}

void UnitEquipReceiveParam::Apply() { TaskImplUtility::CommonUnitEquipTask({UnitData, EquipData}); }

// What was used up may have been wanted by other units, too.
void UnitGrowthReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->UpdateUnitParameter(UnitData);
    user->UpdateUserInventoryByList(eInventoryType::Item, ItemData);
    user->UpdateUserInventoryByList(eInventoryType::Equip, EquipList);
    user->UpdateCurrencyAndAddInventory(UserGold, {});
    // Comes last, so that the slots of all units are judged by the stocks stored above.
    UnitUtility::UpdateAllUnitEquipmentSlot();
}

void UnitPromotionReceiveParam::Apply()
{
    auto user = UserData::Instance();
    // A plain promotion lists no EquipList, ItemData or UserGold among its fields, so these are
    // still empty here. UnitEquipPromotionReceiveParam shares this method and does fill them.
    UnitGrowthReceiveParam::Apply();
    // This number is added to the count, unlike the stocks, which are replaced; applying an answer
    // twice would count the presents twice.
    user->PresentInfo->AddPresentCount(AddPresentCount);
    // Follows the growth's own lists, so for an item that is in both, the stock given with the
    // refund is the one that stays.
    user->UpdateUserInventoryByList(eInventoryType::Item, RefundItems);
}

void UnitEvolutionReceiveParam::Apply()
{
    auto user = UserData::Instance();
    // One request can change several units, since the forms of a character come together.
    for (const Shared<::UnitData>& unit : UnitDataList)
        user->UpdateUnitParameter(unit);
    user->UpdateCurrencyAndInventory(UserGold, ItemData);
}

void SkillLevelUpReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->UpdateUnitParameter(UnitData);
    // The unit is dereferenced here and below, so the answer must bring one.
    UnitUtility::CheckSkillNoticeInfo(*UnitData);
    UnitUtility::UpdateUnitEquipmentSlot(UnitData->Id);
    user->UpdateCurrencyAndInventory(UserGold, ItemData);
}

void SkillSetFreeReceiveParam::Apply()
{
    // Serves the removal of a skill, too. Neither uses anything up, so there are no stocks or gold
    // to update.
    UserData::Instance()->UpdateUnitParameter(UnitData);
    UnitUtility::UpdateUnitEquipmentSlot(UnitData->Id);
}
