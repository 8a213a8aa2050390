/*
 * Asks for confirmation before pieces, items and gold are used up. Each opener works out a
 * CraftPlan or is given one, puts it into a param with its texts and opens the common big dialog;
 * InitializeParam then shows what the param holds. Nothing is used up here: that is left to the
 * onOk of whoever opens it.
 */
#include "outgame/unit/PartsDialogBulkPromotionConfirmBig.h"

#include "core/text/TextId.h"
#include "data/eInventoryType.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/unit/PartsPromotionItemScrollController.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "resource/ResourceId.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogBulkPromotionConfirmBig, headerLabel, beforeRank, afterRank, subjectTexture, rankObject,
       promotionItemController)

ParamDialogBulkPromotionConfirmBig::ParamDialogBulkPromotionConfirmBig(const UnitUtility::CraftPlan& needed)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_PROMOTION_CONFIRM_BIG), Needed(needed)
{
}

using Confirm = ParamDialogBulkPromotionConfirmBig;

// Sets what all four dialogs have. Subject and NewRank keep their defaults, empty and 0, unless
// the opener fills them in before it calls Open.
static Shared<Confirm> MakeConfirm(eTextId title, eTextId header, const UnitUtility::CraftPlan& needed)
{
    auto param = MakeShared<Confirm>(needed);
    param->SetTitle(title);
    param->HeaderText = header;
    return param;
}

static void Open(const Shared<Confirm>& param, Action<> onOk)
{
    // Cancel has no action of its own; only OK leads to onOk.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onOk));
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_PROMOTION_CONFIRM, param);
}

static Shared<Confirm> MakeConfirmOfAll(eTextId title, eTextId header, const UnitData& unit)
{
    // Worked out from the unit as it is at this moment, and not updated while the dialog is open.
    UnitUtility::BulkEquipment bulk = UnitUtility::CalcBulkEquipment(unit.Id, true);
    auto param = MakeConfirm(title, header, {bulk.materials, bulk.gold});
    param->Subject = ResourceDefine::GetRewardIconTexture(unit.Id, eInventoryType::Unit, unit.UnitRarity);
    return param;
}

void Dialogs::OpenBulkEquipment(int unitId, Action<> onOk)
{
    Open(MakeConfirmOfAll(eTextId::BULK_EQUIP_CONFIRM, eTextId::BULK_EQUIP_ITEM_CONFIRM, UnitUtility::OwnUnit(unitId)),
         std::move(onOk));
}

void Dialogs::OpenBulkEquipPromotion(int unitId, Action<> onOk)
{
    const UnitData& unit = UnitUtility::OwnUnit(unitId);
    auto param =
        MakeConfirmOfAll(eTextId::DIALOG_CONFIRM_PROMOTION_TITLE, eTextId::DIALOG_PROMOTION_CONFIRM_SUB_TEXT, unit);
    // Has to be set before Open. A unit of rank 2 gets 3 here, and the dialog shows 2 and 3.
    param->NewRank = unit.PromotionLevel + 1;
    Open(param, std::move(onOk));
}

void Dialogs::OpenBulkCraftEquip(int unitId, int slot, Action<> onOk)
{
    // This slot is an index into the unit's list and counts from 0, while the equipSlotNum of
    // UnitEquipPostParam counts from 1. It must be within the list.
    const EquipSlot& place = UnitUtility::OwnUnit(unitId).EquipSlot[slot];
    auto materials = UnitUtility::CalcNeededItems(unitId, place);
    // If no materials can be worked out, the dialog lists none but still has the cost of the
    // craft.
    auto param =
        MakeConfirm(eTextId::DIALOG_CONFIRM_EQUIPMENT_TITLE, eTextId::DIALOG_CRAFT_EQUIPMENT_MAIN_TEXT,
                    {materials.value_or(UnitUtility::Materials()), UnitUtility::CalcNeededCraftCost(place.Id)});
    param->Subject = ResourceDefine::GetRewardIconTexture(place.Id, eInventoryType::Equip);
    Open(param, std::move(onOk));
}

void Dialogs::OpenRecommendedEnhance(const UnitUtility::CraftPlan& needed, Action<> onOk)
{
    // Concerns neither a single piece nor a new rank, so the picture and the ranks stay hidden.
    Open(MakeConfirm(eTextId::RECOMMENDED_ENHANCE_CONFIRM_TITLE, eTextId::RECOMMENDED_ENHANCE_CONFIRM, needed),
         std::move(onOk));
}

void PartsDialogBulkPromotionConfirmBig::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<Confirm>();
    // A param of another type leaves the dialog as it is.
    if (!param)
        return;
    headerLabel->SetText(param->HeaderText.text);
    subjectTexture->SetActive(bool(param->Subject));
    subjectTexture->SetMainTexture(param->Subject);
    // Without a new rank the labels below get -1 and 0, but rankObject is switched off.
    rankObject->SetActive(param->NewRank > 0);
    beforeRank->SetTextNum(param->NewRank - 1);
    afterRank->SetTextNum(param->NewRank);
    promotionItemController->InitPromotionItemList(param->Needed);
}

// The list has to be sorted above the dialog that holds it, whenever that moves.
void PartsDialogBulkPromotionConfirmBig::SetDepth(int depth) { promotionItemController->SetSortOrder(depth + 1); }
