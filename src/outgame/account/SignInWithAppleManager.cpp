/*
 * Signs the player in on a page of the game's server and reads his id from the address where that
 * page ends. Start hands SocialServiceUtility a small service object that forwards to Login. Login
 * opens the page through SignInPage and turns its three outcomes into one SignInAnswer, with
 * either an account id or an error.
 */
#include "outgame/account/SignInWithAppleManager.h"

#include "core/device/CustomPreference.h"
#include "engine/app/LaunchSettings.h"
#include "outgame/account/SignInPage.h"
#include "outgame/account/SignedRequest.h"
#include "outgame/web/WebPage.h"
#include "outgame/web/WebViewManager.h"

static LaunchSetting<std::string> siwaCallbackUrl("siwa-callback", "https://starloom.invalid/siwa",
                                              "the address at which the server's own sign-in page ends");

void SignInWithAppleManager::AddLaunchSettings() { LaunchSettings::Add(siwaCallbackUrl); }
const std::string& SignInWithAppleManager::CallbackUrl() { return *siwaCallbackUrl; }

struct SignInWithAppleService : SignInService {
    explicit SignInWithAppleService(Ref<SignInWithAppleManager> manager) : manager(manager) {}
    void SignIn(Action<SignInAnswer> answer) override { manager->Login(std::move(answer)); }
    Ref<SignInWithAppleManager> manager;
};

void SignInWithAppleManager::Start()
{
    // SocialServiceUtility has to be a component of the same object, as the service is handed to
    // it here.
    GetComponent<SocialServiceUtility>()->SetService(SocialServiceUtility::ACCOUNT_TYPE::SIGN_IN_WITH_APPLE,
                                                     MakeShared<SignInWithAppleService>(Ref(this)));
}

std::string SignInWithAppleManager::ParsingAuthorizeResponce(const std::string& url)
{
    std::string user;
    // Splits what follows the question mark: ?state=1&sub=42 gives 42, and of several sub values
    // the last one counts. Without a question mark find returns npos, and npos + 1 wraps to 0, so
    // the whole address is split instead.
    for (const auto& [name, value] : SignedRequest::SplitForm(std::string_view(url).substr(url.find('?') + 1)))
        if (name == "sub")
            user = value;
    return user;
}

void SignInWithAppleManager::Login(Action<SignInAnswer> answer)
{
    Action<const std::string&> onError = Bind(this, [answer](const std::string& error) {
        answer(SignInAnswer{.accountId = "", .error = error});
    });
    SignInPage::Open(eUrlId::SIWA_AUTH_INDEX, CustomPreference::GetApplicationServerURL() + "siwa/index", CallbackUrl(),
                     {.onEnd = Bind(this,
                                    [answer, onError](const std::string& url) {
                                        std::string user = ParsingAuthorizeResponce(url);
                                        // An address with no id, or an empty one, counts as an
                                        // error. The message names the address without its query,
                                        // so the values in it stay out of the error text.
                                        if (user.empty())
                                            onError(WithoutQuery(url));
                                        else
                                            answer(SignInAnswer{.accountId = user});
                                    }),
                      .onError = onError,
                      .onCancel = Bind(this, [onError] { onError("login canceled."); })});
}
