// What goes on when the player comes to a unit's screen.
#include "outgame/unit/detail/PartsEquipment.h"
#include "outgame/unit/detail/PartsUniqueEquipment.h"
#include "outgame/unit/detail/UnitRarityUp.h"
#include "outgame/unit/detail/ViewUnitDetail.h"
#include "player/TempData.h"
#include "rules/TutorialState.h"

void ViewUnitDetail::FinishFadeIn()
{
    if (TutorialState::IsStartTutorial())
        partsEquipment->SetTutorialButton();
    if (TempData::Instance()->IsFromMainQuest)
        GoOnLooking();
    TempData::Instance()->IsFromMainQuest = false;   // by then the dialogs have asked it
}

// Who has fought for something is back where he looked for it.
void ViewUnitDetail::GoOnLooking()
{
    if (status == eUnitDetailStatus::EVOLUTION)
        partsRarityUp->OpenDialogHowToGet();
    else if (status == eUnitDetailStatus::EQUIPMENTS)
        partsEquipment->OpenCraft(TempData::Instance()->SelectedItemId);
    else if (left == eUnitDetailStatus::UNIQUE_EQUIP_RANKUP)
        partsUniqueEquipment->OpenLvLimitUp();
    else if (status == eUnitDetailStatus::UNIQUE_EQUIPMENT)
        partsUniqueEquipment->OpenCraft();
}
