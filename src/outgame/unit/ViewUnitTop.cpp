#include "outgame/unit/ViewUnitTop.h"

#include "modes/quest/where/PartsDialogBulkRarityUpHowtogetBig.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/unit/PartsUnitPlateController.h"
#include "player/TempData.h"
#include "rules/eUnitDetailStatus.h"
#include "ui/screen/UserNotices.h"

FIELDS_ON(ViewBase, ViewUnitTop, partsUnitPlateController)

void ViewUnitTop::StartView()
{
    UnitSortStorage::CreateInstance();
    partsUnitPlateController->Init();
    callbackStartView();
}

void ViewUnitTop::FinishFadeIn()
{
    if (TutorialState::IsStartTutorial())
        tutorialMgr->SetTutorialButtonInfo(
            {TutorialDefine::SceneID::EQUIP_UNIT_LIST, partsUnitPlateController->TutorialUnitButton()});
    else if (std::exchange(TempData::Instance()->IsFromMainQuest, false))
        GoOnLooking();
    else
        UserUtil::OpenMaintenanceAnnounceDialog(nullptr);
}

// Who has fought for somebody's memories is back where he looked for them.
void ViewUnitTop::GoOnLooking()
{
    auto temp = TempData::Instance();
    auto status = eUnitDetailStatus(temp->PreviousUnitDetailStatus);
    if (status == eUnitDetailStatus::UNIT_RELEASE) {
        temp->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::EQUIPMENTS);
        Dialogs::OpenHowToGet(temp->SelectedItemId, temp->SelectedItemNecessaryNum,
                              {.updateDisp = Bind(partsUnitPlateController, &PartsUnitPlateController::Sort)});
    }
    Dialogs::CheckAndOpenContentRelease(nullptr);
}
