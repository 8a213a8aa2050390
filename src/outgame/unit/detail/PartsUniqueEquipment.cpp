/*
 * Shows the unique equipment of one unit and carries out what its detail panel asks for. The
 * panel's buttons call back into the methods that open dialogs, and confirming there sends one of
 * two requests, for a piece already made or for one still to be crafted. A successful answer
 * starts the animation, which ends by telling the owner that the piece is worn. Initialize has to
 * come before the buttons are used, and ShowUnit before anything that reads the unit.
 */
#include "outgame/unit/detail/PartsUniqueEquipment.h"

#include "core/text/TextId.h"
#include "data/CurrencyRecords.h"
#include "data/ItemUtil.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"
#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "network/ApiManager.h"
#include "outgame/equipment/EnchantDialogs.h"
#include "outgame/equipment/EquipmentDialogs.h"
#include "outgame/equipment/EquipmentRequests.h"
#include "outgame/equipment/PartsEquipmentStatusGrid.h"
#include "outgame/unit/detail/EquipIcon.h"
#include "outgame/unit/detail/PartsEquipmentDetail.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "sound/SoundManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsUniqueEquipment, uniqueEquipment, levelLimitLabel, equipmentDetail, uniqueEquipAnimator,
       uniqueEquipParticle)

static constexpr int SLOT = 0;   // units have one place for it

void PartsUniqueEquipment::Initialize(Action<> changed, Action<> worn)
{
    onChanged = std::move(changed);
    onWorn = std::move(worn);
    // The two equip actions share one method; the bound bool says whether the piece is already
    // made.
    equipmentDetail->SetCallbackAction({.getItem = Bind(this, &PartsUniqueEquipment::OpenCraft),
                                        .requestEquipment = Bind(this, &PartsUniqueEquipment::OpenConfirm, true),
                                        .requestCraftEquipment = Bind(this, &PartsUniqueEquipment::OpenConfirm, false),
                                        .enhance = Bind(this, &PartsUniqueEquipment::OpenEnchant),
                                        .overLimit = Bind(this, &PartsUniqueEquipment::OpenLvLimitUp)});
}

void PartsUniqueEquipment::ShowUnit(int newUnitId)
{
    unitId = newUnitId;
    // This runs before the slots are read, so the icon, the label and the detail all work from its
    // result.
    UnitUtility::UpdateUnitEquipmentSlot(unitId);
    const List<EquipSlot>& slots = UnitUtility::OwnUnit(unitId).UniqueEquipSlot;
    uniqueEquipment->ShowUnique(unitId, SLOT);
    levelLimitLabel->SetActive(IsWorn());
    // A worn piece whose rank is still 0 is looked up as rank 1, because of the max.
    if (IsWorn())
        levelLimitLabel->SetText(
            eTextId::UNIQUE_EQUIP_LIMIT_LEVEL,
            masterDataMgr->masterUniqueEquipmentEnhanceData->LimitLevel(SLOT, std::max(slots[SLOT].Rank, 1)));
    equipmentDetail->SetItemId(unitId, SLOT, true);
}

void PartsUniqueEquipment::OpenCraft()
{
    // A unit without any unique slot has an empty list, so that is tested before the slot is
    // indexed. A filled slot opens nothing.
    const List<EquipSlot>& slots = UnitUtility::OwnUnit(unitId).UniqueEquipSlot;
    if (!slots.IsEmpty() && !slots[SLOT].IsSlot)
        Dialogs::OpenDialogEquipmentCraft(slots[SLOT].Id, unitId, true, onChanged);
}

bool PartsUniqueEquipment::IsWorn() const
{
    // An empty list counts as not worn. The order of the two tests matters, since indexing an
    // empty list would be out of range.
    const List<EquipSlot>& slots = UnitUtility::OwnUnit(unitId).UniqueEquipSlot;
    return !slots.IsEmpty() && slots[SLOT].IsSlot;
}

void PartsUniqueEquipment::OpenLvLimitUp()
{
    if (IsWorn())
        Dialogs::OpenUniqueEquipmentLvLimitUpConfirm(unitId, SLOT, onChanged);
}

void PartsUniqueEquipment::OpenEnchant()
{
    if (IsWorn())
        Dialogs::OpenUniqueEquipEnchant(unitId, SLOT, onChanged);
}

// What lies in the bag costs nothing more.
void PartsUniqueEquipment::OpenConfirm(bool isMade)
{
    // Gold is listed beside the materials under a key of its own, and a cost of 0 adds no entry.
    // For a piece already made, the list stays empty.
    constexpr int GOLD_KEY = 12, GOLD_ID = 94002;
    const Shared<UnitData>& unit = UserData::Instance()->UnitParameterDictionary[unitId]->UniqueData;
    const EquipSlot& slot = unit->UniqueEquipSlot[SLOT];
    Dictionary<int, InventoryData> needed;
    if (!isMade) {
        for (const auto& [id, count] : UnitUtility::CalcNeededItems(unitId, slot).value_or(UnitUtility::Materials()))
            needed.Add(id, {ItemUtil::DecisionItemType(id), id, count});
        if (int gold = UnitUtility::CalcNeededCraftCost(slot.Id))
            needed.Add(GOLD_KEY, {eInventoryType::Gold, GOLD_ID, gold});
    }
    // The skill and its level are read from the detail's grid, so the detail must already be
    // showing this unit.
    const PartsEquipmentStatusGrid& grid = *equipmentDetail->statusGrid;
    Dialogs::OpenUniqueEquipment(slot.Id, unit, needed, grid.EnhanceSkillId(), grid.EnhanceSkillLv(),
                                 isMade ? Bind(this, &PartsUniqueEquipment::requestUniqueEquipment)
                                        : Bind(this, &PartsUniqueEquipment::requestUniqueCraftAndEquipment));
}

void PartsUniqueEquipment::requestUniqueEquipment()
{
    if (isSending)
        return;
    // The request counts slots from 1, so slot 0 is sent as 1.
    apiMgr->AddUnitUniqueEquipPostParam({.unitId = unitId, .equipSlotNum = SLOT + 1});
    Send();
}

void PartsUniqueEquipment::requestUniqueCraftAndEquipment()
{
    if (isSending)
        return;
    // The recipe goes out as two lists: parts of type Item in one, everything else in the other.
    List<UserEquipParameterIdCount> equipment, items;
    for (const auto& part : UnitUtility::MakeCraftEquipList(UnitUtility::OwnUnit(unitId).UniqueEquipSlot[SLOT].Id))
        (ItemUtil::DecisionItemType(part.id) == eInventoryType::Item ? items : equipment).Add(part);
    apiMgr->AddUnitCraftEquipUniquePostParam(
        {.unitId = unitId, .equipSlotNum = SLOT + 1, .equipRecipeList = equipment, .itemRecipeList = items});
    Send();
}

void PartsUniqueEquipment::Send()
{
    // The flag is set before the request leaves, so a second confirmation returns early. A failure
    // clears it here; after a success the animation routine does.
    isSending = true;
    apiMgr->Exec(Bind(this, [this] { StartRoutine(playUniqueEquipmentAnimation()); }),
                 Bind(this, [this](int) { isSending = false; }));
}

// It comes out of the light. What it changes is told as soon as it lies there.
Routine PartsUniqueEquipment::playUniqueEquipmentAnimation()
{
    constexpr float UNTIL_IT_IS_THERE = 0.9f;
    // The block is in place before the flag is cleared, and it is lifted before onWorn runs.
    // onWorn follows after 0.9 seconds, without waiting for the animator or the particles to
    // finish.
    TouchBlock block;
    isSending = false;
    soundMgr->PlaySe(eSE::SYS_MAKE_EQUIPMENT_02);
    uniqueEquipment->ShowAsWorn();
    uniqueEquipAnimator->Play("UniqueEquipment_01_anime", 0, 0);
    uniqueEquipParticle->Play();
    co_await Seconds(UNTIL_IT_IS_THERE);
    block.Lift();
    onWorn();
}
