#include "outgame/unit/RegisterUnitScreens.h"

#include "engine/scene/Class.h"
#include "outgame/unit/PartsDialogBulkSkillReinforce.h"
#include "outgame/unit/PartsDialogRarityUpConfirm.h"
#include "outgame/unit/PartsDialogSkillDetail.h"
#include "outgame/unit/PartsEquipment.h"
#include "outgame/unit/PartsFreeSkillList.h"
#include "outgame/unit/UnitListPlate.h"
#include "outgame/unit/UnitRarityUp.h"
#include "outgame/unit/ViewUnitDetail.h"
#include "outgame/unit/ViewUnitTop.h"

void RegisterUnitScreens()
{
    REGISTER(PartsDialogBulkFreeSkillSelectBig);
    REGISTER(PartsDialogBulkSkillReinforce);
    REGISTER(PartsDialogRarityUpConfirm);
    REGISTER(PartsDialogSkillDetail);
    REGISTER(PartsEquipment);
    REGISTER(PartsFreeSkillList);
    REGISTER(PartsFreeSkillListController);
    REGISTER(PartsUnitPlateController);
    REGISTER(PartsUnitRarityUpStatusPlate);
    REGISTER(PartsUnitRarityUpStatusPlateController);
    REGISTER(UnitListPlate);
    REGISTER(UnitRarityUp);
    REGISTER(ViewUnitDetail);
    REGISTER(ViewUnitTop);
}
