#include "outgame/unit/RegisterUnitScreens.h"

#include "engine/scene/Class.h"
#include "outgame/unit/PartsDialogBulkSkillReinforce.h"
#include "outgame/unit/PartsDialogRarityUpConfirm.h"
#include "outgame/unit/PartsDialogSkillDetail.h"
#include "outgame/unit/PartsEquipment.h"
#include "outgame/unit/PartsFreeSkillList.h"
#include "outgame/unit/UnitListPlate.h"
#include "outgame/unit/ViewUnitDetail.h"
#include "outgame/unit/ViewUnitTop.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "ui/dialog/DialogSamples.h"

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
    REGISTER(ViewUnitDetail);
    REGISTER(ViewUnitTop);
    SAMPLE_DIALOG(OpenRarityUpConfirm(100101, nullptr));
    SAMPLE_DIALOG(OpenSkillDetail(1001002, 12));
    SAMPLE_DIALOG(OpenFreeSkillSelect(100101, eSkillLocationCategory::FREE_SKILL_1, nullptr));
}
