/*
 * Leads to the two lists of the jukebox and marks what is new in each. StartView binds the
 * buttons, and ShowNews sets the icons and reports the start, either at once or when the server's
 * answer has come.
 */
#include "outgame/jukebox/ViewJukeboxTop.h"

#include "outgame/home/ViewUtil.h"
#include "outgame/jukebox/JukeboxHelp.h"
#include "outgame/jukebox/JukeboxShop.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "sound/JukeboxUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewJukeboxTop, changeMusicButton, purchaseMusicButton, howToButton, helpButton, changeNewIcon,
          purchaseNewIcon)

// Who comes back from a list knows what the server would say.
void ViewJukeboxTop::StartView()
{
    changeMusicButton->onClick = {[] { ViewUtil::ChangeToJukeboxChangeList(); }};
    purchaseMusicButton->onClick = {[] { ViewUtil::ChangeToJukeboxPurchaseList(); }};
    BindJukeboxHelp(*howToButton, *helpButton);
    eViewId before = viewMgr->BeforeViewId();
    if (before == eViewId::JUKEBOX_CHANGE_LIST || before == eViewId::JUKEBOX_PURCHAES_LIST)
        ShowNews();
    else
        JukeboxUtil::GetJukeboxTop(Bind(this, &ViewJukeboxTop::ShowNews));
}

// Reports the start only after the icons are set. On the path through the server, the view
// therefore hasn't started until the callback arrives.
void ViewJukeboxTop::ShowNews()
{
    changeNewIcon->SetActive(JukeboxUtil::IsShowNewChangeButton());
    purchaseNewIcon->SetActive(JukeboxUtil::IsShowNewPurchaseButton());
    callbackStartView();
}

void ViewJukeboxTop::FinishFadeIn()
{
    // The base's step is called by its qualified name in a lambda. A bound pointer to the virtual
    // method would lead back to this override, and round again.
    TutorialUtility::CheckAndStartTutorialDialog(eTutorialId::JUKEBOX, Bind(this, [this] { ViewBase::FinishFadeIn(); }));
}
