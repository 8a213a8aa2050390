/*
 * Starts the list of units, then decides what the player meets once the fade-in is over. One of
 * four ways is taken, in this order: the first tutorial, the return from a quest, the explanation
 * of memories, or the maintenance announcement. The return reads what was left in TempData, and
 * the explanation marks itself as done in the save data.
 */
#include "outgame/unit/ViewUnitTop.h"

#include "engine/scene/World.h"
#include "modes/quest/where/PartsDialogBulkRarityUpHowtogetBig.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/unit/PartsUnitPlateController.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/eUnitDetailStatus.h"
#include "ui/screen/UserNotices.h"
#include "ui/widget/PartsStarControl.h"

FIELDS_ON(ViewBase, ViewUnitTop, partsUnitPlateController)

void ViewUnitTop::StartView()
{
    UnitSortStorage::CreateInstance();
    partsUnitPlateController->Init();
    callbackStartView();
}

void ViewUnitTop::FinishFadeIn()
{
    using enum TutorialDefine::UnitContentID;
    PartsStarControl::StartTiming = World::Current().UnscaledTime();
    // The tutorial comes first and leaves IsFromMainQuest untouched. Otherwise std::exchange
    // clears the flag while reading it, so one return from a quest is answered once. Without a
    // unit button the explanation of memories is put off, and its mark stays unset.
    if (TutorialState::IsStartTutorial())
        tutorialMgr->SetTutorialButtonInfo(
            {TutorialDefine::SceneID::EQUIP_UNIT_LIST, partsUnitPlateController->TutorialUnitButton()});
    else if (std::exchange(TempData::Instance()->IsFromMainQuest, false))
        GoOnLooking();
    else if (!saveDataMgr->GetUnitContentRelease(MEMORY_PIECE) && partsUnitPlateController->TutorialUnitButton())
        ExplainMemories();
    else
        UserUtil::OpenMaintenanceAnnounceDialog(nullptr);
}

// The first time that somebody can come. The player is shown how to call her.
void ViewUnitTop::ExplainMemories()
{
    tutorialMgr->UnitMemoryPieceTutorialEntry(TutorialDefine::CommonTutorialStep::START);
    tutorialMgr->SetTutorialButtonInfo({.SceneId = TutorialDefine::SceneID::UNLOCK_UNIT_SELECT_UNIT,
                                        .Button = partsUnitPlateController->TutorialUnitButton(),
                                        .IsDisabled = true});
    // Saved at once, so that the next fade-in doesn't choose this way again.
    saveDataMgr->SetUnitContentRelease(TutorialDefine::UnitContentID::MEMORY_PIECE, true);
    saveDataMgr->Save();
}

// Who has fought for somebody's memories is back where he looked for them.
void ViewUnitTop::GoOnLooking()
{
    auto temp = TempData::Instance();
    auto status = eUnitDetailStatus(temp->PreviousUnitDetailStatus);
    if (status == eUnitDetailStatus::UNIT_RELEASE) {
        // Put back before the dialog opens; otherwise the next return from a quest would open it
        // again.
        temp->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::EQUIPMENTS);
        Dialogs::OpenHowToGet(temp->SelectedItemId, temp->SelectedItemNecessaryNum,
                              {.updateDisp = Bind(partsUnitPlateController, &PartsUnitPlateController::Sort)});
    }
    // Runs whether or not the dialog above was opened. The check for released contents is handed
    // over as a callback.
    ShopUtility::OpenLimitedShopIfOpen(Bind(this, [] { Dialogs::CheckAndOpenContentRelease(nullptr); }));
}
