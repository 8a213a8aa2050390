/*
 * Asks whether an ordinary piece shall go to its top level for jewels. The opener compares the
 * cost with the jewels held and chooses the right button: it either runs the caller's doEnchant or
 * leads to the purchase of jewels. InitializeParam then shows the piece before and after, with the
 * cost beside what is held. The request itself is left to the caller.
 */
#include "outgame/equipment/PartsDialogEquipEnchantJewel.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ItemUtil.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "outgame/equipment/EnchantDialogs.h"
#include "outgame/equipment/PartsEquipEnchantItemIcon.h"
#include "outgame/equipment/PartsEquipmentStatusGrid.h"
#include "outgame/store/StoreDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogEquipEnchantJewel, itemNameLabel, useJewelLabel, possessionJewelLabel, beforeIcon, afterIcon,
       statusGrid)

ParamDialogEquipEnchantJewel::ParamDialogEquipEnchantJewel()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_EQUIP_ENCHANT_JEWEL)
{
}

void Dialogs::OpenEquipEnchantJewel(int equipId, int baseLevel, int lvMax, int cost, Action<> doEnchant)
{
    auto param = MakeShared<ParamDialogEquipEnchantJewel>();
    param->SetTitle(eTextId::DIALOG_CONFIRM_EQUIPMENT_ENCHANT_TITLE);
    param->EquipId = equipId;
    param->BaseLevel = baseLevel;
    param->LevelMax = lvMax;
    param->Cost = cost;
    // Exactly enough will do: 500 held for a cost of 500 gives the OK button. With 499, doEnchant
    // is dropped, so buying jewels does not enhance the piece by itself.
    if (UserData::Instance()->TotalJewelNum() < cost) {
        param->SetAlert(eTextId::JEWEL_SHORTAGE);
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::BUY_JEWEL,
                                 Bind(DialogManager::Instance(), [] { Dialogs::OpenChargesJewel(); }));
    } else {
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(doEnchant));
    }
    DialogManager::Instance()->OpenBigCommon(eDialogId::UNIT_EQUIP_ENCHANT_JEWEL, param);
}

void PartsDialogEquipEnchantJewel::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogEquipEnchantJewel>();
    int64_t held = UserData::Instance()->TotalJewelNum();
    itemNameLabel->SetText(ItemUtil::GetEquipmentData(param->EquipId)->Name);
    beforeIcon->SetItemIcon(param->EquipId, false);
    beforeIcon->SetStar(param->BaseLevel, param->BaseLevel, param->LevelMax);
    afterIcon->SetItemIcon(param->EquipId, false);
    // All three values are the top level, so the piece is shown as already having its stars, with
    // none marked as new.
    afterIcon->SetStar(param->LevelMax, param->LevelMax, param->LevelMax);
    statusGrid->SetEquipItemStatus(param->EquipId, param->BaseLevel, param->LevelMax);
    useJewelLabel->SetTextCurrency(param->Cost);
    // The same comparison as in the opener, so the alert colour goes together with the button for
    // buying.
    possessionJewelLabel->SetTextCurrency(held, held < param->Cost ? eColorGradation::Alert : eColorGradation::NONE);
}
