/*
 * Starts the screen of lent characters. StartView has the clan's data refreshed first, and Begin
 * goes on from there: it checks the membership, fills greeting and plates, sets the buttons and
 * reports the start last. If the player is no longer a member, it changes the view instead and
 * reports nothing.
 */
#include "outgame/clan/support/ViewClanSupportSetting.h"

#include "data/ClanTempData.h"
#include "data/eSystemId.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/PartsClanGreeting.h"
#include "outgame/clan/support/ClanSupportUnitPlate.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewClanSupportSetting, greeting, plates, howToButton, helpButton, shopButton)

void ViewClanSupportSetting::StartView() { ClanUtility::UpdataClanInfo(Bind(this, &ViewClanSupportSetting::Begin)); }

void ViewClanSupportSetting::Begin()
{
    if (ClanTempData::Instance()->UserStatus != eUserClanJoinStatus::JOINING)   // meanwhile he was sent away
        return viewMgr->ChangeForceView(eViewId::CLAN_JOIN);
    greeting->ShowOwn();
    // Places count from 1, the list from 0: plates[0] gets place 1. The order of the list
    // therefore decides what each plate shows.
    for (int i = 0; i < plates.Count(); i++)
        plates[i]->Init(i + 1);
    howToButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::CLAN, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::CLAN); }};
    shopButton->onClick = {[] { ViewUtil::ChangeToShop(eSystemId::EXPEDITION_SHOP); }};
    callbackStartView();
}
