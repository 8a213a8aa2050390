/*
 * Opens the presentation of a draw and changes to the result once it ends or is skipped. Without a
 * presentation, the change starts as soon as the screen has faded in.
 */
#include "outgame/gacha/ViewGachaAnimation.h"

#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewGachaAnimation, skipButtonPanel, skipButton, curtain)

void ViewGachaAnimation::StartView()
{
    callbackStartView();
    hasPresentation =
        Dialogs::OpenGachaAnimation(Bind(this, &ViewGachaAnimation::skipExec), skipButton, skipButtonPanel);
}

void ViewGachaAnimation::FinishFadeIn()
{
    if (!hasPresentation)
        skipExec();
}

void ViewGachaAnimation::skipExec()
{
    // Skipping and the natural end may both arrive here; only the first one changes the view.
    if (std::exchange(isChangeView, true))
        return;
    skipButtonPanel->SetActive(false);
    viewMgr->StopBgm();
    Ref<UIPanel> panel = curtain->sceneObject->GetComponent<UIPanel>();
    // The curtain takes over the depth of the skip panel, which was in front, so that it covers
    // the same things. The view changes only when the curtain has finished.
    panel->SetDepth(skipButtonPanel->Depth());
    panel->SetSortingOrder(skipButtonPanel->SortingOrder());
    curtain->SetOnFinished(Bind(this, [this] { viewMgr->ChangeView(eViewId::GACHA_RESULT_PREMIUM, true); }));
    curtain->SetActive(true);
}
