/*
 * Shows the equipment of a unit's rank and carries out what the player does with it. Tapping an
 * icon selects a slot, and the detail panel calls back here to equip, craft, enhance or look for
 * the piece in that slot. Requests go through Send, and the owner is told by actions.onWorn when
 * they succeed. ShowUnit repaints everything from the unit's data. Initialize has to come before
 * it, because the rank button takes over one of the actions.
 */
#include "outgame/unit/detail/PartsEquipment.h"

#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "engine/particle/ParticleSystem.h"
#include "network/ApiManager.h"
#include "outgame/equipment/EnchantDialogs.h"
#include "outgame/equipment/EquipmentDialogs.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "outgame/unit/GrowthRequests.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "outgame/unit/detail/EquipIcon.h"
#include "outgame/unit/detail/PartsEquipmentDetail.h"
#include "outgame/unit/detail/UnitDetailEffectManager.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEquipment, unitRankLabel, equipmentList, cursorNode, equipmentDetail, rankUpButton, rankUpButtonText,
       rankupableEffect, rankupNoticeIcon)

void PartsEquipment::Wake()
{
    UnitDetailPart::Wake();
    for (int i = 0; i < equipmentList.Count(); i++) {
        equipmentList[i]->EquipImage->SetButtonEnabled(true);
        // i is captured by value, so each icon keeps its own slot number. The item values passed
        // by the icon aren't needed.
        equipmentList[i]->EquipImage->SetClickAction(Bind(this, [this, i](int, int) { SetEquipmentDetail(i); }));
    }
}

void PartsEquipment::Initialize(Ref<UnitDetailEffectManager> effects, Actions newActions)
{
    effectManager = effects;
    actions = std::move(newActions);
    equipmentDetail->SetCallbackAction(
        {.getItem = Bind(this,
                         [this] {
                             // The slot is looked up at the time of the tap, so these callbacks
                             // stay right when another unit or slot is shown later.
                             int equipmentId = UnitUtility::OwnUnit(unitId).EquipSlot[selectSlotId].Id;
                             Dialogs::OpenDialogEquipmentCraft(equipmentId, unitId, false, actions.onChanged);
                         }),
         .requestEquipment = Bind(this, &PartsEquipment::requestEquipment),
         .requestCraftEquipment = Bind(this,
                                       [this] {
                                           Dialogs::OpenBulkCraftEquip(
                                               unitId, selectSlotId,
                                               Bind(this, &PartsEquipment::requestCraftAndEquipment));
                                       }),
         .enhance = Bind(this, [this] { OpenEnchant(selectSlotId); })});
}

void PartsEquipment::ShowUnit(int newUnitId)
{
    unitId = newUnitId;
    // Comes first, because the icons, the detail panel and the rank button below all read the
    // slots.
    UnitUtility::UpdateUnitEquipmentSlot(unitId);
    const UnitData& unit = UnitUtility::OwnUnit(unitId);
    UnitUtility::SetUnitRankLabel(*unitRankLabel, unit.PromotionLevel, true);
    for (int i = 0; i < equipmentList.Count(); i++)
        equipmentList[i]->Show(unitId, i);
    // The selected slot is kept over a repaint, so the player stays at the same place after
    // putting something on or turning to another unit.
    SetEquipmentDetail(selectSlotId);
    ShowRankUpButton();
}

void PartsEquipment::SetEquipmentDetail(int slot)
{
    selectSlotId = slot;
    cursorNode->SetPosition(equipmentList[slot]->sceneObject->Position());
    equipmentDetail->SetItemId(unitId, slot, false);
}

// As soon as all that is missing can be put on, it leads right to the next rank.
void PartsEquipment::ShowRankUpButton()
{
    bool isHighest = UnitUtility::OwnUnit(unitId).PromotionLevel >= UnitUtility::GetUnitMaxRank(unitId);
    bool isAllWorn = UnitUtility::CalcNonEquipSlotCount(unitId) == 0;
    // Rising doesn't need all pieces to be worn already: CanRankup is enough. At the highest rank
    // neither counts.
    bool canRise = !isHighest && (isAllWorn || UnitUtility::CanRankup(unitId));
    bool canWearMore = UnitUtility::IsBulkEquipment(unitId);
    // With everything worn at the highest rank the button still speaks of promotion, although
    // canRise is false.
    rankUpButtonText->SetText(canRise || isAllWorn ? eTextId::DIALOG_CONFIRM_PROMOTION_TITLE : eTextId::BULK_EQUIPMENT);
    rankupNoticeIcon->SetActive(canWearMore && !canRise);
    rankupableEffect->SetActive(canRise);
    if (canRise)
        rankupableEffect->Play();
    rankUpButton->SetEnabled(canRise || canWearMore);
    // The argument tells whether pieces still have to be put on first: with no empty slot it is
    // false, with one slot empty and CanRankup true it is true.
    rankUpButton->onClick = {canRise ? Bind(this, [this, isAllWorn] { actions.startPromotion(!isAllWorn); })
                                     : actions.startBulkEquipment};
    // The reason is worked out at the tap and not here, so it follows the gold and slots of that
    // moment.
    rankUpButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(ReasonNotToRise()); })};
}

eTextId PartsEquipment::ReasonNotToRise() const
{
    const UnitData& unit = UnitUtility::OwnUnit(unitId);
    if (unit.PromotionLevel >= UnitUtility::GetUnitMaxRank(unitId))
        return eTextId::DIALOG_MAXRANK_MESSAGE;
    // Adds up the craft cost of the empty slots. Costs of 300 and 500 with 700 gold give the
    // notice about gold; with 800 gold the missing equipment is named instead. A slot that lacks
    // unit level ends the search at once and goes before both.
    int cost = 0;
    for (const EquipSlot& slot : unit.EquipSlot) {
        if (slot.Status == static_cast<int>(UnitDefine::UnitEquipmentStatus::LV_SHORTAGE))
            return eTextId::NOTICE_UNIT_LV_SHORTAGE;
        cost += slot.IsSlot ? 0 : UnitUtility::CalcNeededCraftCost(slot.Id);
    }
    return UserData::Instance()->TotalGold() < cost ? eTextId::NOTICE_GOLD_SHORTAGE
                                                    : eTextId::NOTICE_DONT_HAVE_EQUIPMENT;
}

void PartsEquipment::requestEquipment()
{
    // The tutorial goes its own way and doesn't add this request.
    if (TutorialState::IsStartTutorial())
        return PutOnInTutorial();
    if (isSending)
        return;
    // The server counts slots from 1, the list here from 0: the first slot is sent as 1.
    apiMgr->AddUnitEquipPostParam({.unitId = unitId, .equipSlotNum = selectSlotId + 1});
    Send();
}

void PartsEquipment::requestCraftAndEquipment()
{
    const EquipSlot& slot = UnitUtility::OwnUnit(unitId).EquipSlot[selectSlotId];
    // Besides the slot, the request carries the recipes for the piece and the items to be used up
    // for it, both worked out from the slot selected now.
    apiMgr->AddUnitCraftEquipPostParam({.unitId = unitId,
                                        .equipSlotNum = selectSlotId + 1,
                                        .equipRecipeList = UnitUtility::MakeCraftEquipList(slot.Id),
                                        .itemList = ItemsToUse(UnitUtility::CalcPortionInfo(unitId, selectSlotId))});
    Send();
}

void PartsEquipment::Send()
{
    // Set before Exec, so that an answer clears it and not the other way round. Both answers must
    // clear it, or requestEquipment would stay blocked after a failure.
    isSending = true;
    apiMgr->Exec(Bind(this, [this] {
                     // Cleared before onWorn, so that whatever the owner does there finds the way
                     // free for a new request.
                     isSending = false;
                     actions.onWorn();
                 }),
                 Bind(this, [this](int) { isSending = false; }));
}

void PartsEquipment::SetTutorialButton()
{
    using enum TutorialDefine::SceneID;
    // Registers two buttons for one piece: its icon to choose it, then the button of the detail
    // panel to put it on. That second button is the same for both pieces, under different scene
    // ids.
    auto show = [this](TutorialDefine::SceneID choose, TutorialDefine::SceneID putOn, int slot) {
        const ItemIcon& icon = *equipmentList[slot]->EquipImage;
        tutorialMgr->SetTutorialObject(choose, icon.sceneObject);
        tutorialMgr->SetTutorialButtonInfo({choose, icon.Button()});
        tutorialMgr->SetTutorialButtonInfo({putOn, equipmentDetail->equipmentContentsButton});
    };
    show(EQUIP_UNIT_DETAIL_SLOT_1, EQUIP_UNIT_DETAIL_EXEC_1, 0);
    // The second piece lies in the third slot, index 2, not in the one next to the first.
    show(EQUIP_UNIT_DETAIL_SLOT_2, EQUIP_UNIT_DETAIL_EXEC_2, 2);
}

// Its step has brought the answers already. With the second piece the next step begins.
void PartsEquipment::PutOnInTutorial()
{
    // Slot 0 is taken as the first piece, and any other slot as the second.
    bool isFirst = selectSlotId == 0;
    tutorialMgr->SetTutorialApiTask(TutorialDefine::eApiTask::UNIT_EQUIP, isFirst);
    if (isFirst)
        return actions.onWorn();
    TutorialUtility::ExecTaskUpdateStep(Bind(this, [this] {
        // The owner hears of the worn piece before the tutorial's next command runs.
        actions.onWorn();
        tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
    }));
}

void PartsEquipment::OpenCraft(int equipmentId)
{
    const List<EquipSlot>& slots = UnitUtility::OwnUnit(unitId).EquipSlot;
    // The same equipment may belong to several slots, so worn ones are passed over and the first
    // empty one is taken. If none fits, nothing opens.
    for (int i = 0; i < slots.Count(); i++)
        if (slots[i].Id == equipmentId && !slots[i].IsSlot) {
            SetEquipmentDetail(i);
            Dialogs::OpenDialogEquipmentCraft(equipmentId, unitId, false, actions.onChanged);
            return;
        }
}

void PartsEquipment::OpenEnchant(int slot)
{
    const List<EquipSlot>& slots = UnitUtility::OwnUnit(unitId).EquipSlot;
    // The slot may come from outside, so its range is checked before the list is read. An empty
    // slot has nothing to enhance.
    if (slot < 0 || slot >= slots.Count() || !slots[slot].IsSlot)
        return;
    // Selecting it first keeps the cursor and the detail panel on the piece that the dialog is
    // about.
    SetEquipmentDetail(slot);
    Dialogs::OpenEquipEnchant(unitId, slot, actions.onChanged);
}

void PartsEquipment::SetTutorialEnhanceButton(int slot)
{
    // The slot has to be selected first, because what the panel's button does depends on the piece
    // shown there.
    SetEquipmentDetail(slot);
    tutorialMgr->SetTutorialButtonInfo(
        {TutorialDefine::SceneID::ENHANCE_EQUIP_BUTTON, equipmentDetail->equipmentContentsButton});
}

void PartsEquipment::PlayEquipmentAnimation(const List<int>& slots, Vector3 unitPosition)
{
    // The slots are used as indices without a check, so they must be valid for equipmentList.
    for (int slot : slots) {
        Ref<SceneObject> icon = equipmentList[slot]->sceneObject;
        equipmentList[slot]->PlayEquipTween();
        effectManager->Play(UnitDetailEffectManager::eEffectId::IconChange, icon);
        effectManager->PlayLevelUpEffect3(icon->Position(), unitPosition);
    }
}

void PartsEquipment::PlayRankUpAnimation(Vector3 unitPosition)
{
    List<int> all;
    for (int i = 0; i < equipmentList.Count(); i++) {
        // A promotion can start with slots still empty, so every icon is first painted as worn,
        // without asking the unit's data.
        equipmentList[i]->ShowAsWorn();
        all.Add(i);
    }
    PlayEquipmentAnimation(all, unitPosition);
}
