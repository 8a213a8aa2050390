/*
 * Opens the result of a round and holds back the button that leads on. Initialize builds the
 * result page and must come before Show, because startShow plays that page. When the page has
 * finished, its callback brings up the button, which returns to the previous view.
 */
#include "modes/pct/DialogMinigamePctResult.h"

#include "engine/ui/UIPanel.h"
#include "modes/pct/PartsMinigamePctResultMain.h"
#include "modes/pct/PctDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(DialogBase, DialogMinigamePctResult, nextButton, buttons)

void Dialogs::OpenMinigamePctResult(int point, const PctFinishReceiveParam& receiveParam, int maxCombo,
                                    const List<PctGradeInfo>& gradeInfoList, int cakeLevel)
{
    // The cast is to a reference, so a dialog of another type under this id would throw.
    auto& dialog =
        dynamic_cast<DialogMinigamePctResult&>(*DialogManager::Instance()->Open(eDialogId::MINIGAME_PCT_RESULT));
    dialog.Initialize(point, receiveParam, maxCombo, gradeInfoList, cakeLevel);
    dialog.Show();
}

void DialogMinigamePctResult::Init()
{
    // The back key doesn't close the dialog, so nobody skips the page with it.
    SetIsCloseBackKey(false);
    nextButton->onClick = {Bind(viewMgr, &ViewManager::ChangeViewReturn)};
}

// The way on lies before all of the page.
void DialogMinigamePctResult::SetDepth(int depth)
{
    constexpr int BEFORE_PAGE = 8;
    DialogBase::SetDepth(depth);
    buttons->SetDepth(depth + BEFORE_PAGE);
    buttons->SetSortingOrder(depth + BEFORE_PAGE);
}

void DialogMinigamePctResult::Initialize(int point, const PctFinishReceiveParam& receiveParam, int maxCombo,
                                         const List<PctGradeInfo>& gradeInfoList, int cakeLevel)
{
    // A page from an earlier call is destroyed first, otherwise two would lie on top of each
    // other.
    if (resultMain)
        resultMain->sceneObject->Destroy();
    resultMain = resourceMgr->InstantiateAndGetComponent<PartsMinigamePctResultMain>(eResourceId::ANIM_PCT_RESULT_MAIN,
                                                                                     MainObj());
    // The new page takes over the dialog's layer with its children.
    resultMain->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
    resultMain->Initialize(point, receiveParam, maxCombo, gradeInfoList, cakeLevel);
    resultMain->SetDepth(Depth());
    nextButton->SetActive(false);
}

void DialogMinigamePctResult::startShow()
{
    resultMain->Show(Bind(this, [this] { nextButton->SetActive(true); }));
}
