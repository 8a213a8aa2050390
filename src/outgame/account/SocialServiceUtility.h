// The outside accounts to which a player can link his game data: signs him in, and remembers the ids for this run.
//
// Who signs in is asked to by a SignInService, one for each kind of account. Where this system has none, everybody stays
// signed out.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/scene/Component.h"
#include "network/QuendoNetworkDefine.h"

struct SignInAnswer {
    std::string accountId;   // empty when the player didn't sign in
    int errorCode = 0;
    std::string error = {};
};

class SignInService {
public:
    virtual ~SignInService() = default;

    virtual void SignIn(Action<SignInAnswer> answer) = 0;   // which may come much later, or never
    virtual void SignOut() {}
};

class SocialServiceUtility final : public Component {
public:
    using ACCOUNT_TYPE = QuendoNetworkDefine::ACCOUNT_TYPE;
    static constexpr ACCOUNT_TYPE PLATFORM = ACCOUNT_TYPE::GOOGLE_PLAY;   // the game service of this system

    static std::string GetSocialServiceName();
    void SetService(ACCOUNT_TYPE account, Shared<SignInService> service) { services.Set(account, service); }

    // The callback comes once, with whether he is signed in; not at all while another sign-in is running, or when the
    // service hasn't answered for half a minute: then a message says so.
    void SignIn(Action<bool> callback) { Begin(PLATFORM, callback); }
    void FbSignIn(Action<bool> callback) { Begin(ACCOUNT_TYPE::FACEBOOK, callback); }
    void SignInWithAppleSignIn(Action<bool> callback) { Begin(ACCOUNT_TYPE::SIGN_IN_WITH_APPLE, callback); }
    void TvlSignIn(Action<bool, int, std::string> callback);   // with the error's code and text
    bool IsRunning() const { return running != ACCOUNT_TYPE::NONE; }
    void SetIgnorSocialServiceNoResponseErrorPopup(bool ignore) { ignorSocialTimeoutError = ignore; }

    void SignOut(ACCOUNT_TYPE account = PLATFORM);   // not during a sign-in
    std::string AccountId(ACCOUNT_TYPE account = PLATFORM) const { return accountIds.Get(account, ""); }
    bool IsLoggedIn(ACCOUNT_TYPE account = PLATFORM) const { return !AccountId(account).empty(); }

private:
    void Start() override;
    void Begin(ACCOUNT_TYPE account, Action<bool> callback);
    void Begin(ACCOUNT_TYPE account, Action<bool, int, std::string> callback);
    void Finish(int number, const SignInAnswer& answer, const Action<bool, int, std::string>& callback);
    Routine WatchTime(int number);
    void OpenSocialServiceNoResponseErrorPopup();

    Dictionary<ACCOUNT_TYPE, Shared<SignInService>> services;
    Dictionary<ACCOUNT_TYPE, std::string> accountIds;
    ACCOUNT_TYPE running = ACCOUNT_TYPE::NONE;
    int signInCount = 0;   // by which a late answer is recognised
    bool ignorSocialTimeoutError = false;
};
