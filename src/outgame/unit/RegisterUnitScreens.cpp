/*
 * Hands the classes of the unit screens, their dialogs, plates, list controllers and effects, to
 * REGISTER, one after another, in a single function without conditions or state of its own. Each
 * class is given by its bare name, so a header that declares it has to be included above. The
 * calls don't use each other's results.
 */
#include "outgame/unit/RegisterUnitScreens.h"

#include "engine/scene/Class.h"
#include "outgame/unit/PartsDialogBulkPromotionConfirmBig.h"
#include "outgame/unit/PartsDialogBulkSkillReinforce.h"
#include "outgame/unit/PartsDialogPromotionComplete.h"
#include "outgame/unit/PartsDialogRarityUpConfirm.h"
#include "outgame/unit/PartsDialogSkillDetail.h"
#include "outgame/unit/PartsDialogUnitRelease.h"
#include "outgame/unit/PartsFreeSkillList.h"
#include "outgame/unit/PartsPromotionItemScrollController.h"
#include "outgame/unit/PartsUnitPlateController.h"
#include "outgame/unit/PartsUnitSkinRadio.h"
#include "outgame/unit/PartsUnitStatusList.h"
#include "outgame/unit/UnitListPlate.h"
#include "outgame/unit/UnitStatusItems.h"
#include "outgame/unit/ViewUnitSkin.h"
#include "outgame/unit/ViewUnitTop.h"
#include "outgame/unit/detail/EquipIcon.h"
#include "outgame/unit/detail/PartsEquipAnim.h"
#include "outgame/unit/detail/PartsEquipment.h"
#include "outgame/unit/detail/PartsEquipmentDetail.h"
#include "outgame/unit/detail/PartsSkillupAnim.h"
#include "outgame/unit/detail/PartsUniqueEquipment.h"
#include "outgame/unit/detail/PartsUnitDetailStatusEvolution.h"
#include "outgame/unit/detail/PartsUnitSkillPlate.h"
#include "outgame/unit/detail/PartsUnitSkillUpDetail.h"
#include "outgame/unit/detail/PartsViewUnitDetailStatus.h"
#include "outgame/unit/detail/PartsViewUnitDetailTab.h"
#include "outgame/unit/detail/RecommendedLevelupEffect.h"
#include "outgame/unit/detail/UnitDetailEffectManager.h"
#include "outgame/unit/detail/UnitLvUpPlates.h"
#include "outgame/unit/detail/UnitLvup.h"
#include "outgame/unit/detail/UnitRarityUp.h"
#include "outgame/unit/detail/UnitSkill.h"
#include "outgame/unit/detail/ViewUnitDetail.h"

// A new class for these screens needs two things here: an include that brings its declaration, and
// a line in this list. Leaving out the line still compiles, so the omission shows itself only when
// the program runs.
void RegisterUnitScreens()
{
    // The names are in alphabetical order with capitals before small letters, which is why
    // UnitLvUpPlateScrollContentsController stands before UnitLvup. Keeping to it makes a missing
    // or doubled entry easy to spot.
    REGISTER(EquipIcon);
    // Some classes, like this one, have no include of the same name above, so look for the class
    // and not for a file called after it.
    REGISTER(PartsDialogBulkFreeSkillSelectBig);
    REGISTER(PartsDialogBulkPromotionConfirmBig);
    REGISTER(PartsDialogBulkSkillReinforce);
    REGISTER(PartsDialogPromotionComplete);
    REGISTER(PartsDialogRarityUpConfirm);
    REGISTER(PartsDialogSkillDetail);
    REGISTER(PartsDialogUnitRelease);
    REGISTER(PartsEquipAnim);
    REGISTER(PartsEquipment);
    REGISTER(PartsEquipmentDetail);
    REGISTER(PartsFreeSkillList);
    REGISTER(PartsFreeSkillListController);
    REGISTER(PartsItemDecidePlate);
    REGISTER(PartsPromotionCompleteListController);
    REGISTER(PartsPromotionCompletePlate);
    REGISTER(PartsPromotionItemPlate);
    REGISTER(PartsPromotionItemScrollController);
    REGISTER(PartsSkillupAnim);
    REGISTER(PartsSkillupAnimSingle);
    REGISTER(PartsUniqueEquipment);
    REGISTER(PartsUnitDetailStatusEvolution);
    REGISTER(PartsUnitPlateController);
    REGISTER(PartsUnitRarityUpStatusPlate);
    REGISTER(PartsUnitRarityUpStatusPlateController);
    REGISTER(PartsUnitSkillPlate);
    REGISTER(PartsUnitSkillUpDetail);
    REGISTER(PartsUnitSkinIconRadio);
    REGISTER(PartsUnitSkinRadio);
    REGISTER(PartsUnitSkinStillRadio);
    REGISTER(PartsUnitStatusItem);
    REGISTER(PartsUnitStatusItemController);
    REGISTER(PartsUnitStatusList);
    REGISTER(PartsUnitStatusPlate);
    REGISTER(PartsViewUnitDetailStatus);
    REGISTER(PartsViewUnitDetailTab);
    REGISTER(RecommendedLevelupEffect);
    REGISTER(UnitDetailEffectManager);
    // This and the next are two classes from the same header, and one doesn't stand in for the
    // other: the first is a single unit's plate, the second a whole line of the list, which
    // creates and fills such plates.
    REGISTER(UnitListPlate);
    REGISTER(UnitListPlates);
    REGISTER(UnitLvUpPlateScrollContentsController);
    REGISTER(UnitLvup);
    REGISTER(UnitRarityUp);
    REGISTER(UnitSkill);
    REGISTER(UnitStatusItemScrollController);
    REGISTER(ViewUnitDetail);
    REGISTER(ViewUnitSkin);
    REGISTER(ViewUnitTop);
}
