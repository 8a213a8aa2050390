/*
 * Gathers the REGISTER calls for the equipment parts in a single function, so that its caller
 * needs one call and none of the headers below. Dialogs, icons, scroll controllers, plates and the
 * status grid are all named here, while the function itself creates and configures nothing.
 */
#include "outgame/equipment/RegisterEquipment.h"

#include "outgame/equipment/EquipmentRankUpUiAnimation.h"
#include "outgame/equipment/PartsDialogBulkEquipEnchantConfirmBig.h"
#include "outgame/equipment/PartsDialogEquipEnchant.h"
#include "outgame/equipment/PartsDialogEquipEnchantJewel.h"
#include "outgame/equipment/PartsDialogUniqueEquipmentConfirm.h"
#include "outgame/equipment/PartsDialogUniqueEquipmentRankUpConfirm.h"
#include "outgame/equipment/PartsDialogUniqueEquipmentRankUpCraftConfirm.h"
#include "outgame/equipment/PartsEquipEnchantItemIcon.h"
#include "outgame/equipment/PartsEquipmentConsumeIcon.h"
#include "outgame/equipment/PartsEquipmentCraft.h"
#include "outgame/equipment/PartsEquipmentIconController.h"
#include "outgame/equipment/PartsEquipmentStatusGrid.h"

void RegisterEquipment()
{
    // Kept in alphabetical order, which makes a missing or double entry easy to spot.
    REGISTER(EquipmentRankUpUiAnimation);
    REGISTER(PartsDialogBulkEquipEnchantConfirmBig);
    REGISTER(PartsDialogEquipEnchant);
    REGISTER(PartsDialogEquipEnchantJewel);
    REGISTER(PartsDialogUniqueEquipmentConfirm);
    REGISTER(PartsDialogUniqueEquipmentRankUpConfirm);
    REGISTER(PartsDialogUniqueEquipmentRankUpCraftConfirm);
    REGISTER(PartsEquipEnchantItemIcon);
    REGISTER(PartsEquipEnchantItemIconAnimationStar);
    REGISTER(PartsEquipEnchantMaterialPlate);
    REGISTER(PartsEquipEnchantMaterialScrollController);
    REGISTER(PartsEquipmentConsumeIcon);
    REGISTER(PartsEquipmentConsumeIconController);
    REGISTER(PartsEquipmentCraft);
    REGISTER(PartsEquipmentCraftItemPlate);
    // A header can bring more than one class: this one and PartsEquipmentItemIcon share theirs, so
    // there are more entries than includes.
    REGISTER(PartsEquipmentIconController);
    REGISTER(PartsEquipmentItemIcon);
    REGISTER(PartsEquipmentStatusGrid);
    REGISTER(PartsItemIconUniqueEquipment);
    REGISTER(PartsUniqueEquipmentLvLimitUpIconListController);
}
