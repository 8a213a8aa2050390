/*
 * Puts one of two web pages into a full-size dialog, chosen by its tab. FinishShow loads the first
 * tab's page, selectTab changes it, and StartHide closes the web view as soon as the dialog begins
 * to go.
 */
#include "outgame/support/PartsDialogAgreement.h"

#include "core/text/TextId.h"
#include "outgame/support/SupportDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "outgame/web/WebViewScreen.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsDialogAgreement, tabObject, webViewScreen)

void Dialogs::OpenAgreement(Action<> callbackClose)
{
    if (WebViewManager::Instance()->IsDisconnectNetwork())
        return;
    auto param = MakeShared<ParamDialogCommonAbstract>(eResourceId::PARTS_DIALOG_SUPPORT_AGREEMENT);
    param->SetTitle(eTextId::DIALOG_USER_POLICY_AND_RIGHTS_EXPRESSION);
    param->SetOneButtonParam(eTextId::OK, false, std::move(callbackClose));
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::SUPPORT_AGREEMENT, param);
}

void PartsDialogAgreement::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    tabObject->SetTabButtonCallback(Bind(this, &PartsDialogAgreement::selectTab));
    tabObject->SetSelectedTab(0);
    webViewScreen->Clear();
}

// The page takes the depth next above the dialog's, so a dialog at 10 has its page at 11.
void PartsDialogAgreement::SetDepth(int depth) { webViewScreen->SetDepth(depth + 1); }

void PartsDialogAgreement::FinishShow() { selectTab(0); }
void PartsDialogAgreement::StartHide() { webViewMgr->CloseWebView(); }

void PartsDialogAgreement::selectTab(int tab)
{
    eUrlId page = tab == 0 ? eUrlId::TAVERNEL_TERM_OF_SERVICE : eUrlId::COPYRIGHT;
    // A view that is already open is sent to the other page; only without one is a new view opened
    // in webViewScreen.
    if (webViewMgr->IsOpenWebView())
        webViewMgr->ChangeUrl(page);
    else
        webViewMgr->OpenWebView(page, webViewScreen);
}
