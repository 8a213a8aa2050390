/*
 * Shows the news as a dialog with three tabs above one web view. The dialog clears the web view
 * when it is set up, opens the first page once it is fully shown, and closes the page as it starts
 * to hide. In between, a tab only changes the address through the shared web view manager.
 */
#include "outgame/web/PartsDialogWebInformation.h"

#include "core/text/TextId.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "outgame/web/WebViewScreen.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsDialogWebInformation, InfomationTab, webViewScreen)

void Dialogs::OpenWebInformation(Action<> finishHideCallback)
{
    if (WebViewManager::Instance()->IsDisconnectNetwork())
        return;
    auto param = MakeShared<ParamDialogCommonAbstract>(eResourceId::PARTS_DIALOG_WEB_INFORMATION);
    param->SetTitle(eTextId::NOTICE);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    param->FinishHideCallback = std::move(finishHideCallback);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::WEB_INFORMATION, param);
}

void PartsDialogWebInformation::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    // Choosing a tab before FinishShow loads nothing, because ChangeUrl returns while no page is
    // open.
    InfomationTab->SetTabButtonCallback(Bind(this, &PartsDialogWebInformation::OnTab));
    webViewScreen->Clear();
}

void PartsDialogWebInformation::SetDepth(int depth) { webViewScreen->SetDepth(depth + 1); }

void PartsDialogWebInformation::StartShow() { InfomationTab->SetSelectedTab(0); }
void PartsDialogWebInformation::FinishShow() { webViewMgr->OpenWebView(eUrlId::INFORMATION_UPDATE, webViewScreen); }
void PartsDialogWebInformation::StartHide() { webViewMgr->CloseWebView(); }

void PartsDialogWebInformation::OnTab(int tab)
{
    // In the order of the tabs: 0 is updates, 1 events and 2 bugs. The tab is used as the index
    // directly, so another tab needs another entry.
    constexpr eUrlId PAGES[] = {eUrlId::INFORMATION_UPDATE, eUrlId::INFORMATION_EVENT, eUrlId::INFORMATION_BUGS};
    webViewMgr->ChangeUrl(PAGES[tab]);
}
