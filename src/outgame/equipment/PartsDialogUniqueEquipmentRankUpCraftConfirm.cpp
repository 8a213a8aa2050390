/*
 * Asks whether a missing material shall be made, with one icon for what is used up, one for what
 * comes out, and a sentence naming both. The opener carries ids and counts in a parameter object,
 * from which InitializeParam fills the dialog. Nothing is calculated or crafted here; OK merely
 * runs the caller's callback.
 */
#include "outgame/equipment/PartsDialogUniqueEquipmentRankUpCraftConfirm.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "outgame/equipment/EquipmentDialogs.h"
#include "outgame/item/ItemIcon.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogUniqueEquipmentRankUpCraftConfirm, materialItemIcon, craftItemicon, infoLabel)

ParamUniqueEquipmentRankUpCraftConfirm::ParamUniqueEquipmentRankUpCraftConfirm()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_UNIQUE_EQUIPMENT_RANK_UP_CRAFT_CONFIRM)
{
}

// Both counts are totals and not amounts for a single piece: if one piece takes 3 and 6 are made,
// the caller passes 18 and 6.
void Dialogs::OpenUniqueEquipmentRankUpCraftConfirm(int materialItemId, int materialItemCount, int craftItemId,
                                                    int craftItemCount, Action<> onOkCallback)
{
    auto param = MakeShared<ParamUniqueEquipmentRankUpCraftConfirm>();
    param->MaterialItemId = materialItemId;
    param->MaterialItemCount = materialItemCount;
    param->CraftItemId = craftItemId;
    param->CraftItemCount = craftItemCount;
    param->SetTitle(eTextId::UNIQUE_RANKUP_MATERIAL_CRAFT_TITLE);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onOkCallback));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::UNIQUE_EQUIPMENT_RANK_UP_CRAFT_CONFIRM, param);
}

void PartsDialogUniqueEquipmentRankUpCraftConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamUniqueEquipmentRankUpCraftConfirm>();
    // Fills an icon and also returns the item's name, which the sentence below needs. Both ids are
    // treated as equipment.
    auto show = [](ItemIcon& icon, int id, int count) {
        icon.SetId(id, eInventoryType::Equip);
        icon.SetMode(ItemIcon::Mode::ONLY_POSSESSION_NUMBER);
        // The place for the possession number holds the amount of this craft, not the player's
        // stock.
        icon.SetPossessionNum(count);
        auto equipment = MasterDataManager::Instance()->masterEquipmentData->Get(id);
        // Without master data the name is empty, and the dialog still opens.
        return equipment ? equipment->Name : std::string();
    };
    std::string material = show(*materialItemIcon, param->MaterialItemId, param->MaterialItemCount);
    std::string made = show(*craftItemicon, param->CraftItemId, param->CraftItemCount);
    infoLabel->SetText(eTextId::UNIQUE_RANKUP_MATERIAL_CRAFT_INFO, material, param->MaterialItemCount, made,
                       param->CraftItemCount);
}
