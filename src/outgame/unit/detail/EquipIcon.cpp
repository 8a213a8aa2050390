/*
 * Paints one equipment slot from the unit's data. Show and ShowUnique pick the slot and add stars
 * or a level, while ShowState turns the slot's status into colours, badges and the resting or
 * ready animation. ShowAsWorn skips the data and paints the piece already shown as if it were
 * worn.
 */
#include "outgame/unit/detail/EquipIcon.h"

#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterUniqueEquipmentData.h"
#include "engine/animator/Animator.h"
#include "engine/ui/UISprite.h"
#include "outgame/item/ItemIcon.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"

FIELDS(EquipIcon, EquipImage, BlankBadgeSprite, AvailableBadgeSprite, noticeIcon, animator)

void EquipIcon::Show(int unitId, int slotIndex)
{
    const EquipSlot& slot = UnitUtility::OwnUnit(unitId).EquipSlot[slotIndex];
    ShowState(slot, UnitUtility::IsObtainEquipment(unitId, slot.Id));
    // A piece that isn't worn has a highest level of 0, so the comparison below keeps the notice
    // off for it.
    int highest = slot.IsSlot ? UnitUtility::EnhanceLevelMax(slot.Id) : 0;
    EquipImage->SetStar(slot.EnhancementLevel, highest);
    noticeIcon->SetActive(slot.EnhancementLevel < highest &&
                          UserData::Instance()->IsEquipEnhanceSlot(unitId, slotIndex, false));
}

void EquipIcon::ShowUnique(int unitId, int slotIndex)
{
    const List<EquipSlot>& slots = UnitUtility::OwnUnit(unitId).UniqueEquipSlot;
    EquipImage->SetMode(ItemIcon::Mode::NONE);
    noticeIcon->SetActive(false);
    // The index is checked first, because a unit may have fewer unique slots than the screen has
    // icons. Null then leads to the lock below, as does a piece that is only planned.
    auto equipment = slotIndex < slots.Count()
                         ? MasterDataManager::Instance()->masterUniqueEquipmentData->Get(slots[slotIndex].Id)
                         : nullptr;
    if (!equipment || equipment->IsPlannedRelease()) {
        ShowState({.Id = UnitDefine::UNKNOWN_EQUIPMENT_ID,
                   .Status = static_cast<int>(UnitDefine::UnitEquipmentStatus::UNKNOWN)},
                  false);
        EquipImage->SetLockUnique();
        return;
    }
    const EquipSlot& slot = slots[slotIndex];
    ShowState(slot, UnitUtility::IsObtainUniqueEquipment(unitId, slot.Id));
    if (slot.IsSlot)
        EquipImage->SetLevel(slot.EnhancementLevel);
}

void EquipIcon::ShowState(const EquipSlot& slot, bool isObtainable)
{
    using enum UnitDefine::UnitEquipmentStatus;
    auto status = UnitDefine::UnitEquipmentStatus(slot.Status);
    bool isMissing = status == NO_POSSESION || status == NO_POSSESION_CANNOT_CRAFT;
    // Gold counts even for a piece that can be equipped. With 500 gold and a cost of 800,
    // CAN_EQUIP still gives the white badge and "Rest".
    bool isReady = (status == CAN_EQUIP || status == CAN_CRAFT) &&
                   UserData::Instance()->TotalGold() >= UnitUtility::CalcNeededCraftCost(slot.Id);
    EquipImage->IsInvalid = status != EQUIPPED;
    EquipImage->SetId(slot.Id, eInventoryType::Equip);
    // What is left are the statuses where the piece is held or can be made. Missing pieces get the
    // other badge instead, and that one only if they can be obtained.
    BlankBadgeSprite->SetActive(status != EQUIPPED && status != UNKNOWN && status != RANK_SHORTAGE && !isMissing);
    BlankBadgeSprite->SetSpriteName(isReady ? "common_icon_equip_yellow" : "common_icon_equip_white");
    AvailableBadgeSprite->SetActive(isMissing && isObtainable);
    animator->Play(isReady ? "Ready" : "Rest");
}

void EquipIcon::ShowAsWorn()
{
    EquipImage->IsInvalid = false;
    // The same id is set again after IsInvalid has changed, in the same order as in ShowState.
    EquipImage->SetId(EquipImage->Id(), eInventoryType::Equip);
    BlankBadgeSprite->SetActive(false);
    AvailableBadgeSprite->SetActive(false);
    PlayEquipTween();
}

void EquipIcon::PlayEquipTween() { animator->Play("EquipTween", 0, 0); }
