#include "ui/title/RegisterTitle.h"

#include "ui/title/PartsDialogDownloadSetting.h"
#include "ui/title/PartsDialogTitleAgreementConfirm.h"
#include "ui/title/PartsDialogTitleMenu.h"
#include "ui/title/PartsTitleUI.h"
#include "ui/title/ViewSplash.h"
#include "ui/title/ViewTitle.h"

void RegisterTitle()
{
    REGISTER(PartsDialogDownloadSetting);
    REGISTER(PartsDialogTitleAgreementConfirm);
    REGISTER(PartsDialogTitleMenu);
    REGISTER(PartsTitleUI);
    REGISTER(ViewSplash);
    REGISTER(ViewTitle);
}
