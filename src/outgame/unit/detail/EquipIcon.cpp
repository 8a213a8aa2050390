#include "outgame/unit/detail/EquipIcon.h"

#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "engine/animator/Animator.h"
#include "engine/ui/UISprite.h"
#include "outgame/item/ItemIcon.h"
#include "player/UserData.h"
#include "rules/UnitEquipment.h"

FIELDS(EquipIcon, EquipImage, BlankBadgeSprite, AvailableBadgeSprite, animator)

void EquipIcon::Show(int unitId, const EquipSlot& slot)
{
    using enum UnitDefine::UnitEquipmentStatus;
    auto status = UnitDefine::UnitEquipmentStatus(slot.Status);
    bool isMissing = status == NO_POSSESION || status == NO_POSSESION_CANNOT_CRAFT;
    bool isReady = (status == CAN_EQUIP || status == CAN_CRAFT) &&
                   UserData::Instance()->TotalGold() >= UnitUtility::CalcNeededCraftCost(slot.Id);
    EquipImage->IsInvalid = status != EQUIPPED;
    EquipImage->SetId(slot.Id, eInventoryType::Equip);
    EquipImage->SetStar(slot.EnhancementLevel, status == EQUIPPED ? UnitUtility::EnhanceLevelMax(slot.Id) : 0);
    BlankBadgeSprite->SetActive(status != EQUIPPED && status != UNKNOWN && !isMissing);
    BlankBadgeSprite->SetSpriteName(isReady ? "common_icon_equip_yellow" : "common_icon_equip_white");
    AvailableBadgeSprite->SetActive(isMissing && UnitUtility::IsObtainEquipment(unitId, slot.Id));
    animator->Play(isReady ? "Ready" : "Rest");
}

void EquipIcon::ShowAsWorn()
{
    EquipImage->IsInvalid = false;
    EquipImage->SetId(EquipImage->Id(), eInventoryType::Equip);
    BlankBadgeSprite->SetActive(false);
    AvailableBadgeSprite->SetActive(false);
    PlayEquipTween();
}

void EquipIcon::PlayEquipTween() { animator->Play("EquipTween", 0, 0); }
