/*
 * Makes the web dialogs, their manager and screen known by REGISTER, and tells the screens how to
 * ask for an open page.
 */
#include "outgame/web/RegisterWeb.h"

#include "outgame/web/PartsDialogWebInformation.h"
#include "outgame/web/PartsDialogWebView.h"
#include "outgame/web/WebViewManager.h"
#include "outgame/web/WebViewScreen.h"
#include "ui/screen/ScreenQuestions.h"

void RegisterWeb()
{
    REGISTER(PartsDialogWebInformation);
    REGISTER(PartsDialogWebView);
    REGISTER(WebViewManager);
    REGISTER(WebViewScreen);
    WebViewManager::AddLaunchSettings();
    // Answers false while there is no manager, so it may be asked at any time.
    ScreenQuestions::IsOpenWebView = [] {
        auto web = WebViewManager::Instance();
        return web && web->IsOpenWebView();
    };
}
