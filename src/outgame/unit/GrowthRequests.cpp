#include "outgame/unit/GrowthRequests.h"

#include "data/UnitData.h"
#include "network/Api.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "rules/UnitAnswers.h"
#include "rules/UnitEquipment.h"

FIELDS(ItemInfo, ItemId, ItemNum, CurrentNum)
FIELDS(UseExpItemPostParam, itemList, unitId)
FIELDS(UseExpItemReceiveParam, ItemData, UnitData)

FIELDS(UnitEquipPostParam, unitId, equipSlotNum)
FIELDS(UnitEquipReceiveParam, UnitData, EquipData)
FIELDS(UnitPromotionPostParam, unitId, currentPromotionLevel)
FIELDS(UnitPromotionReceiveParam, UnitData, RefundItems, Optional(AddPresentCount))

DEFINE_API(UseExpItem)
DEFINE_API(UnitEquip)
DEFINE_API(UnitPromotion)

void UseExpItemReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->UpdateUnitParameter(UnitData);
    UnitUtility::UpdateUnitEquipmentSlot(UnitData->Id);
    user->UpdateUserInventoryByList(ItemData);
}

void UnitEquipReceiveParam::Apply() { TaskImplUtility::CommonUnitEquipTask({UnitData, EquipData}); }

void UnitPromotionReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->UpdateUnitParameter(UnitData);
    user->PresentInfo->AddPresentCount(AddPresentCount);
    user->UpdateUserInventoryByList(eInventoryType::Item, RefundItems);
    UnitUtility::UpdateUnitEquipmentSlot(UnitData->Id);
}
