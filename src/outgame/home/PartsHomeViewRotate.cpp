#include "outgame/home/PartsHomeViewRotate.h"

#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsHomeViewRotate, buttonViewModeMask, hideViewNode, touchObject)

void PartsHomeViewRotate::Init()
{
    FindManagers();
    buttonViewModeMask->onClick = {Bind(this, &PartsHomeViewRotate::OnClickViewModeMask)};
    buttonViewModeMask->SetActive(false);
    isRun = false;
}

void PartsHomeViewRotate::SetViewMode(bool on)
{
    isRun = on;
    viewMgr->Header()->SetActive(!on);
    viewMgr->Footer()->SetActive(!on);
    hideViewNode->SetActive(!on);
    touchObject->SetActive(!on);
    buttonViewModeMask->SetActive(on);
}
