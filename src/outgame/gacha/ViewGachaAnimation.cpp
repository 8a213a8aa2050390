#include "outgame/gacha/ViewGachaAnimation.h"

#include "engine/ui/UIPanel.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewGachaAnimation, skipButtonPanel, skipButton)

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
    if (std::exchange(isChangeView, true))
        return;
    skipButtonPanel->SetActive(false);
    viewMgr->StopBgm();
    viewMgr->ChangeView(eViewId::GACHA_RESULT_PREMIUM, true);
}
