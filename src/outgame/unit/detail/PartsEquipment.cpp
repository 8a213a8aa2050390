#include "outgame/unit/detail/PartsEquipment.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "network/ApiManager.h"
#include "outgame/equipment/EquipmentDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "outgame/unit/GrowthRequests.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEquipment, rankLabel, slotParent, rankUpButton, rankUpButtonText)

using Status = UnitDefine::UnitEquipmentStatus;

void PartsEquipment::Initialize(Action<> onGrown, Action<bool> onPromotion, Action<> onBulkEquipment)
{
    callbackGrown = std::move(onGrown);
    startPromotion = std::move(onPromotion);
    startBulkEquipment = std::move(onBulkEquipment);
}

void PartsEquipment::ShowUnit(int newUnitId)
{
    unitId = newUnitId;
    const UnitData& unit = UnitUtility::OwnUnit(unitId);
    UnitUtility::UpdateUnitEquipmentSlot(unitId);
    UnitUtility::SetUnitRankLabel(*rankLabel, unit.PromotionLevel, true);
    for (int i = 0; i < unit.EquipSlot.Count(); i++) {
        ItemIcon& icon = slotIcons.At(i, slotParent);
        auto status = static_cast<Status>(unit.EquipSlot[i].Status);
        icon.IsInvalid = status != Status::EQUIPPED;
        icon.SetId(unit.EquipSlot[i].Id, eInventoryType::Equip);
        icon.SetLeftTopLabel(status == Status::CAN_EQUIP ? ConstText::Name(eTextId::UNIT_CAN_WEAR) : "");
        icon.SetButtonEnabled(true);
        icon.SetClickAction(Bind(this, [this, i](int, int) { OnTapSlot(i); }));
    }
    ShowRankUpButton();
}

// As soon as all that is missing can be put on, it leads right to the next rank.
void PartsEquipment::ShowRankUpButton()
{
    bool isHighest = UnitUtility::OwnUnit(unitId).PromotionLevel >= UnitUtility::GetUnitMaxRank(unitId);
    bool isAllWorn = UnitUtility::CalcNonEquipSlotCount(unitId) == 0;
    bool canRise = !isHighest && (isAllWorn || UnitUtility::CanRankup(unitId));
    rankUpButtonText->SetText(canRise || isAllWorn ? eTextId::DIALOG_CONFIRM_PROMOTION_TITLE : eTextId::BULK_EQUIPMENT);
    rankUpButton->SetEnabled(canRise || UnitUtility::IsBulkEquipment(unitId));
    rankUpButton->onClick = {canRise ? Bind(this, [this, isAllWorn] { startPromotion(!isAllWorn); }) : startBulkEquipment};
    rankUpButton->onDisabledClick = {Bind(this, [this, isHighest] {
        viewMgr->OpenNoticeWindow(isHighest ? eTextId::DIALOG_MAXRANK_MESSAGE : eTextId::NOTICE_DONT_HAVE_EQUIPMENT);
    })};
}

void PartsEquipment::SetTutorialButton()
{
    auto show = [this](TutorialDefine::SceneID scene, int slot) {
        const ItemIcon& icon = slotIcons.At(slot, slotParent);
        tutorialMgr->SetTutorialObject(scene, icon.sceneObject);
        tutorialMgr->SetTutorialButtonInfo({scene, icon.Button()});
    };
    show(TutorialDefine::SceneID::EQUIP_UNIT_DETAIL_SLOT_1, 0);
    show(TutorialDefine::SceneID::EQUIP_UNIT_DETAIL_SLOT_2, 2);
}

// Its step has brought the answers already. With the second piece the next step begins.
void PartsEquipment::PutOnInTutorial(int slot)
{
    bool isFirst = slot == 0;
    tutorialMgr->SetTutorialApiTask(TutorialDefine::eApiTask::UNIT_EQUIP, isFirst);
    if (isFirst)
        return callbackGrown();
    TutorialUtility::ExecTaskUpdateStep(Bind(this, [this] {
        callbackGrown();
        tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
    }));
}

void PartsEquipment::OnTapSlot(int slot)
{
    if (TutorialState::IsStartTutorial())
        return PutOnInTutorial(slot);
    const EquipSlot& place = UnitUtility::OwnUnit(unitId).EquipSlot[slot];
    auto piece = masterDataMgr->masterEquipmentData->Get(place.Id);
    switch (static_cast<Status>(place.Status)) {
    case Status::EQUIPPED:
        viewMgr->OpenNoticeWindow(piece->Name);
        break;
    case Status::CAN_EQUIP:
        apiMgr->AddUnitEquipPostParam({.unitId = unitId, .equipSlotNum = slot + 1});
        apiMgr->Exec(callbackGrown);
        break;
    case Status::LV_SHORTAGE:
    case Status::CAN_EQUIP_LV_SHORTAGE:
    case Status::CAN_CRAFT_LV_SHORTAGE:
        viewMgr->OpenNoticeWindow(eTextId::UNIT_WEARS_FROM_LEVEL, piece->Name, piece->RequireLevel);
        break;
    default:
        OpenCraft(place.Id);
    }
}

void PartsEquipment::OpenCraft(int equipmentId)
{
    for (const EquipSlot& slot : UnitUtility::OwnUnit(unitId).EquipSlot)
        if (slot.Id == equipmentId && !slot.IsSlot) {
            Dialogs::OpenDialogEquipmentCraft(equipmentId, unitId, false, Bind(this, [this] { ShowUnit(unitId); }));
            return;
        }
}
