/*
 * Fills one web view with glossary pages: it opens on the page of all terms, and each tap on a tab
 * sends that view to another address.
 */
#include "outgame/album/ViewTermBook.h"

#include "outgame/web/WebViewManager.h"
#include "outgame/web/WebViewScreen.h"
#include "ui/header/FooterController.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(ViewBase, ViewTermBook, tabButtons, webViewScreen)

void ViewTermBook::StartView()
{
    webViewScreen->SetDepth(footerInstance->FooterPanelDepth() + 1);
    tabButtons->SetSelectedTab(0);
    tabButtons->SetTabButtonCallback(Bind(this, &ViewTermBook::onClickTabButton));
    webViewMgr->OpenWebView(eUrlId::TERM_BOOK_ALL, webViewScreen);
    callbackStartView();
}

void ViewTermBook::onClickTabButton(int targetIndex)
{
    // Tab 0 has no category of its own; tab 3 asks for category "3".
    if (targetIndex == 0)
        webViewMgr->ChangeUrl(eUrlId::TERM_BOOK_ALL);
    else
        webViewMgr->ChangeUrl(eUrlId::TERM_BOOK_CATEGORY, std::to_string(targetIndex));
}

void ViewTermBook::startSlideOut() { webViewMgr->CloseWebView(); }
