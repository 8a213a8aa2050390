/*
 * Shows help pages of the gold shop in a web view inside a full-size dialog. The web view follows
 * the dialog: it is cleared on initialising, opened when showing has finished and closed when
 * hiding starts. A change of tab only changes its URL.
 */
#include "outgame/store/PartsGoldShopHelp.h"

#include "core/text/TextId.h"
#include "outgame/web/WebViewManager.h"
#include "outgame/web/WebViewScreen.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsGoldShopHelp, tabObject, webViewScreen)

void Dialogs::OpenGoldShopHelpDialog()
{
    // The content is a web page, so without a connection the dialog isn't opened at all.
    if (WebViewManager::Instance()->IsDisconnectNetwork())
        return;
    auto param = MakeShared<ParamDialogCommonAbstract>(eResourceId::PARTS_DIALOG_GOLD_SHOP_HELP);
    param->SetTitle(eTextId::GOLD_SHOP_HISTORY_TITLE);
    param->SetTitleAlignment(eDialogAlignmentType::CENTER);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::GOLD_SHOP_HELP, param);
}

// Tabs count from 0 and pages from 1, so tab 0 asks for page "1".
static std::string PageOf(int tab) { return std::to_string(tab + 1); }

void PartsGoldShopHelp::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    tabObject->SetTabButtonCallback(
        Bind(this, [this](int tab) { webViewMgr->ChangeUrl(eUrlId::GOLD_SHOP_ADDITION_ITEM, PageOf(tab)); }));
    webViewScreen->Clear();
}

void PartsGoldShopHelp::SetDepth(int depth) { webViewScreen->SetDepth(depth + 1); }
// Has to select the same tab whose page FinishShow opens, here 0 for both.
void PartsGoldShopHelp::StartShow() { tabObject->SetSelectedTab(0); }

void PartsGoldShopHelp::FinishShow()
{
    webViewMgr->OpenWebView(eUrlId::GOLD_SHOP_ADDITION_ITEM, webViewScreen, PageOf(0));
}

void PartsGoldShopHelp::StartHide() { webViewMgr->CloseWebView(); }
