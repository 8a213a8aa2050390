#include "outgame/web/RegisterWeb.h"

#include "outgame/web/PartsDialogWebInformation.h"
#include "outgame/web/PartsDialogWebView.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "outgame/web/WebViewScreen.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/screen/ScreenQuestions.h"

void RegisterWeb()
{
    REGISTER(PartsDialogWebInformation);
    REGISTER(PartsDialogWebView);
    REGISTER(WebViewManager);
    REGISTER(WebViewScreen);
    WebViewManager::AddLaunchSettings();
    ScreenQuestions::IsOpenWebView = [] {
        auto web = WebViewManager::Instance();
        return web && web->IsOpenWebView();
    };
    SAMPLE_DIALOG(OpenWebInformation());
    SAMPLE_DIALOG(OpenWebView(eUrlId::HELP_MENU));
    SAMPLE_DIALOG(OpenWebView(eUrlId::USER_POLICY_FIRST_VIEW));
    SAMPLE_DIALOG(OpenWebViewHalf(eUrlId::INFORMATION_SEASON_PACK, "1"));
}
