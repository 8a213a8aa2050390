/*
 * Shows the cartoon pages in a web view and follows, through the page's messages, whether a detail
 * page is open. The back key uses that to choose between the list and leaving the view.
 */
#include "outgame/album/ViewCartoon.h"

#include "outgame/web/WebViewManager.h"
#include "outgame/web/WebViewScreen.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewCartoon, webViewScreen, reloadButton)

void ViewCartoon::StartView()
{
    reloadButton->onClick = {Bind(this, &ViewCartoon::onClickReload)};
    callbackStartView();
}

void ViewCartoon::FinishFadeIn()
{
    webViewMgr->OpenWebView(eUrlId::CARTOON, webViewScreen, "", Bind(this, &ViewCartoon::analyzePageMessage));
}

void ViewCartoon::analyzePageMessage(const std::string& message)
{
    // The second word begins with the first, so the first is compared whole.
    // "cartoonDetailData:p2" stores "p2".
    constexpr std::string_view DETAIL_PAGE = "cartoonDetail", DETAIL_PAGE_DATA = "cartoonDetailData:";
    if (message == DETAIL_PAGE)
        isPageTop = false;
    else if (message.starts_with(DETAIL_PAGE_DATA))
        pagerMessage = message.substr(DETAIL_PAGE_DATA.size());
}

void ViewCartoon::OnBackKey()
{
    // The exchange also marks the list as open, so a second press leaves the view unless another
    // detail page has been reported.
    if (std::exchange(isPageTop, true))
        viewMgr->ChangeViewReturn();
    else if (pagerMessage.empty())
        webViewMgr->ReloadTopPage();
    else
        webViewMgr->MoveUrl(eUrlId::CARTOON_PAGE, pagerMessage);
}

void ViewCartoon::onClickReload()
{
    constexpr float RELOAD_CANCEL_TIME = 2;
    if (!webViewMgr->IsOpenWebView())
        return;
    webViewScreen->Reload();
    // Two seconds without the button keep repeated taps from reloading again and again.
    reloadButton->SetEnabled(false);
    StartRoutine(Timer(RELOAD_CANCEL_TIME, Bind(this, [this] { reloadButton->SetEnabled(true); })));
}

void ViewCartoon::FinishView()
{
    webViewMgr->CloseWebView();
    callbackFinishView();
}
