#include "outgame/unit/ViewUnitTop.h"

#include "data/UnitUtility.h"
#include "outgame/party/PartsFilterlingButton.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/unit/UnitListPlate.h"
#include "player/TempData.h"
#include "ui/screen/ViewManager.h"

FIELDS_ON(ViewBase, ViewUnitTop, partsUnitPlateController, filterlingButton)

void ViewUnitTop::StartView()
{
    auto sorting = UnitSortStorage::CreateInstance();   // as the player left it
    partsUnitPlateController->onTapUnit = Bind(this, [this](int unitId) {
        TempData::Instance()->SelectedUnitId = unitId;
        viewMgr->ChangeView(eViewId::UNIT_DETAIL);
    });
    filterlingButton->sortCallback = Bind(partsUnitPlateController, &PartsUnitPlateController::Sort);
    filterlingButton->Init({eUnitBattlePos::ALL, sorting->SortType, sorting->SortOrder}, false, ePartyEdit::UNIT);
    filterlingButton->ForceCallbackExec();
    callbackStartView();
}

void ViewUnitTop::FinishFadeIn()
{
    tutorialMgr->SetTutorialButtonInfo(
        {TutorialDefine::SceneID::EQUIP_UNIT_LIST, partsUnitPlateController->TutorialUnitButton()});
}
