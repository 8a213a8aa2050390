#include "outgame/account/SignInPage.h"

#include "core/device/DeviceManager.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "ui/dialog/DialogManager.h"

// The answer may begin another sign-in, so nothing of this one is left by then. Below the page lies the choice of a
// service: there he can try again.
static void Close()
{
    WebViewManager::Instance()->UnRegisterCallback();
    DialogManager::Instance()->ForceCloseOne(eDialogId::WEB_VIEW);
}

void SignInPage::Open(eUrlId page, const std::string& url, const std::string& callbackUrl, const Answers& answers)
{
    if (!DeviceManager::IsReachability())
        return answers.onError("there is no network");
    auto web = WebViewManager::Instance();
    web->SetOnHookedPattern(callbackUrl);
    web->SetOnHookedCallback(Bind(web, [answers](const std::string& address) {
        Close();
        answers.onEnd(address);
    }));
    web->SetOnErrorCallback(Bind(web, [answers](const std::string& error) {
        if (DeviceManager::IsReachability())
            return;   // the page says so itself, and the player closes it
        Close();
        answers.onError(error);
    }));
    constexpr bool CLOSES_ON_BACK_KEY = false;
    Dialogs::OpenWebView(page, Bind(web, [answers] {
                             WebViewManager::Instance()->UnRegisterCallback();
                             answers.onCancel();
                         }),
                         CLOSES_ON_BACK_KEY, url);
}
