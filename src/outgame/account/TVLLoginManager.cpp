/*
 * Runs one sign-in as a chain of coroutines and page callbacks: RequestPage fetches a token,
 * Authorize opens the page with it, and GetUserInfo fetches the second token and then the id. The
 * steps share login, which takes in each answer and builds the next request from it, so their
 * order can't change. A step that fails ends the chain through Fail, and the last step hands the
 * id to the same onAnswer.
 */
#include "outgame/account/TVLLoginManager.h"

#include "engine/app/Clock.h"
#include "network/NetworkUI.h"
#include "outgame/account/SignInPage.h"
#include "outgame/account/TVLLogin.h"
#include "outgame/web/WebPage.h"
#include "outgame/web/WebViewManager.h"

static constexpr float PATIENCE = 30;   // in seconds: whoever waits longer must be able to try again

struct TavernelService : SignInService {
    explicit TavernelService(Ref<TVLLoginManager> manager) : manager(manager) {}
    void SignIn(Action<SignInAnswer> answer) override { manager->Login(std::move(answer)); }
    Ref<TVLLoginManager> manager;
};

void TVLLoginManager::Start()
{
    GetComponent<SocialServiceUtility>()->SetService(SocialServiceUtility::ACCOUNT_TYPE::TAVERNEL,
                                                     MakeShared<TavernelService>(Ref(this)));
}

void TVLLoginManager::Login(Action<SignInAnswer> answer)
{
    // A fresh login drops the tokens of an earlier try. The steps read login and onAnswer from the
    // members, so the next call has to wait until this one is answered.
    login = MakeShared<TVLLogin>();
    onAnswer = std::move(answer);
    StartRoutine(RequestPage());
}

void TVLLoginManager::Fail(TVLLoginError error, const std::string& message)
{
    onAnswer(SignInAnswer{.accountId = "", .errorCode = error, .error = message});
}

// Nothing can be touched meanwhile.
Routine TVLLoginManager::Send(Shared<HttpRequest> request)
{
    NetworkUI::StartLoading();
    // The first Update comes a frame later, and the loop ends once it returns true or the time is
    // over. A request begun at 100 is given up at 130, and IsAnswered then turns it into an error.
    double deadline = Clock::Now() + PATIENCE;
    do
        co_await NextFrame();
    while (!request->Update() && Clock::Now() < deadline);
    NetworkUI::StopLoading();
}

bool TVLLoginManager::IsAnswered(HttpRequest& request, bool (TVLLogin::*parse)(const std::string&),
                                 TVLLoginError ofRequest, TVLLoginError ofResponse)
{
    // The body is parsed only when the request was ok. For the first request, a body that can't be
    // used gives ofResponse, there 6, and a request that wasn't ok gives ofRequest, there 5.
    if (request.IsOk() && (login.Get()->*parse)(request.Body()))
        return true;
    TVLLoginError error = request.IsOk() ? ofResponse : ofRequest;
    std::string reason = request ? "no answer in time" : request.Error();
    Fail(error, "error : " + reason + "\nError ResponseCode = " + std::to_string(request.Status()) +
                    "\nError occurred at " + std::to_string(error));
    return false;
}

Routine TVLLoginManager::RequestPage()
{
    auto request = MakeShared<HttpRequest>(login->RequestRequestToken());
    co_await Send(request);
    if (IsAnswered(*request, &TVLLogin::ParsingResponceRequestToken, ERROR_IN_REQUEST_REQUESTTVLLOGINTOKEN,
                   ERROR_IN_RESPONSE_REQUESTTVLLOGINTOKEN))
        Authorize();
}

void TVLLoginManager::Authorize()
{
    SignInPage::Open(eUrlId::TAVERNEL_LOGIN_URL, login->ApiAuthorize(), TVLLogin::CallbackUrl(),
                     {.onEnd = Bind(this,
                                    [this](const std::string& url) {
                                        // What the partner hands back is in the query of this
                                        // address, so a failure reports the address without it.
                                        if (login->ParsingAuthorizeResponce(url))
                                            StartRoutine(GetUserInfo());
                                        else
                                            Fail(ERROR_IN_AUTHORIZE, WithoutQuery(url));
                                    }),
                      .onError = Bind(this, &TVLLoginManager::Fail, ERROR_IN_AUTHORIZE),
                      .onCancel = Bind(this, [this] { Fail(ERROR_CANCELD, "login canceled."); })});
}

Routine TVLLoginManager::GetUserInfo()
{
    auto access = MakeShared<HttpRequest>(login->RequestAccessToken());
    co_await Send(access);
    if (!IsAnswered(*access, &TVLLogin::ParsingResponseAccessToken, ERROR_IN_REQUEST_ACCESSTOKEN,
                    ERROR_IN_RESPONSE_ACCESSTOKEN))
        co_return;
    // Built only now, because it is signed with the token that ParsingResponseAccessToken has just
    // stored.
    auto user = MakeShared<HttpRequest>(login->RequestUserInfo());
    co_await Send(user);
    if (IsAnswered(*user, &TVLLogin::ParsingResponseGetUserInfo, ERROR_IN_REQUEST_USERINFO,
                   ERROR_IN_RESPONSE_USERINFO))
        onAnswer(SignInAnswer{.accountId = login->UserId()});
}
