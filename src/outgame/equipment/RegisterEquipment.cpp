#include "outgame/equipment/RegisterEquipment.h"

#include "outgame/equipment/PartsDialogUniqueEquipmentConfirm.h"
#include "outgame/equipment/PartsDialogUniqueEquipmentRankUpConfirm.h"
#include "outgame/equipment/PartsDialogUniqueEquipmentRankUpCraftConfirm.h"
#include "outgame/equipment/PartsEquipmentCraft.h"
#include "outgame/equipment/PartsEquipmentStatusGrid.h"

void RegisterEquipment()
{
    REGISTER(PartsDialogUniqueEquipmentConfirm);
    REGISTER(PartsDialogUniqueEquipmentRankUpConfirm);
    REGISTER(PartsDialogUniqueEquipmentRankUpCraftConfirm);
    REGISTER(PartsEquipmentCraft);
    REGISTER(PartsEquipmentStatusGrid);
    REGISTER(PartsItemIconUniqueEquipment);
    REGISTER(PartsUniqueEquipmentLvLimitUpIconListController);
}
