#include "outgame/unit/PartsDialogBulkPromotionConfirmBig.h"

#include "core/text/TextId.h"
#include "data/ItemUtil.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogBulkPromotionConfirmBig, headerLabel, goldCostLabel, goldTotalLabel, lines)

ParamDialogBulkPromotionConfirmBig::ParamDialogBulkPromotionConfirmBig(const UnitUtility::CraftPlan& needed)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_PROMOTION_CONFIRM_BIG), Needed(needed)
{
}

static void OpenConfirm(eTextId title, eTextId header, const UnitUtility::CraftPlan& needed, Action<> onOk)
{
    auto param = MakeShared<ParamDialogBulkPromotionConfirmBig>(needed);
    param->SetTitle(title);
    param->HeaderText = header;
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onOk));
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_PROMOTION_CONFIRM, param);
}

static UnitUtility::CraftPlan AllEquipmentOf(int unitId)
{
    UnitUtility::BulkEquipment bulk = UnitUtility::CalcBulkEquipment(unitId, true);
    return {bulk.materials, bulk.gold};
}

void Dialogs::OpenBulkEquipment(int unitId, Action<> onOk)
{
    OpenConfirm(eTextId::BULK_EQUIP_CONFIRM, eTextId::BULK_EQUIP_ITEM_CONFIRM, AllEquipmentOf(unitId), std::move(onOk));
}

void Dialogs::OpenBulkEquipPromotion(int unitId, Action<> onOk)
{
    OpenConfirm(eTextId::DIALOG_CONFIRM_PROMOTION_TITLE, eTextId::DIALOG_PROMOTION_CONFIRM_SUB_TEXT,
                AllEquipmentOf(unitId), std::move(onOk));
}

void Dialogs::OpenBulkCraftEquip(int unitId, int slot, Action<> onOk)
{
    const EquipSlot& place = UnitUtility::OwnUnit(unitId).EquipSlot[slot];
    auto materials = UnitUtility::CalcNeededItems(unitId, place);
    OpenConfirm(eTextId::DIALOG_CONFIRM_EQUIPMENT_TITLE, eTextId::DIALOG_CRAFT_EQUIPMENT_MAIN_TEXT,
                {materials.value_or(UnitUtility::Materials()), UnitUtility::CalcNeededCraftCost(place.Id)},
                std::move(onOk));
}

void Dialogs::OpenRecommendedEnhance(const UnitUtility::CraftPlan& needed, Action<> onOk)
{
    OpenConfirm(eTextId::RECOMMENDED_ENHANCE_CONFIRM_TITLE, eTextId::RECOMMENDED_ENHANCE_CONFIRM, needed,
                std::move(onOk));
}

// Items come before equipment.
void PartsDialogBulkPromotionConfirmBig::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    constexpr int ICONS_IN_A_LINE = 8;
    auto param = given.As<ParamDialogBulkPromotionConfirmBig>();
    if (!param)
        return;
    auto user = UserData::Instance();
    headerLabel->SetText(param->HeaderText.text);
    goldCostLabel->SetTextCurrency(param->Needed.gold);
    goldTotalLabel->SetTextCurrency(user->TotalGold() - user->SkillupCost);

    icons.Resize(lines.Count());
    int place = 0;
    for (eInventoryType type : {eInventoryType::Item, eInventoryType::Equip})
        for (const auto& [id, count] : param->Needed.materials)
            if (ItemUtil::DecisionItemType(id) == type && place < ICONS_IN_A_LINE * lines.Count()) {
                int line = place / ICONS_IN_A_LINE;
                ItemIcon& icon = icons[line].At(place++ % ICONS_IN_A_LINE, lines[line]);
                icon.SetId(id, type);
                icon.SetMode(ItemIcon::Mode::ONLY_USE_NUMBER);
                icon.SetUseNum(count);
            }
    for (int i = 0; i < lines.Count(); i++)
        icons[i].HideFrom(std::max(0, place - i * ICONS_IN_A_LINE));
}
