// Signs the player in with the publishing partner's account, on the partner's own page.
#pragma once

#include "outgame/account/SocialServiceUtility.h"

class HttpRequest;
class TVLLogin;

class TVLLoginManager final : public Component {
public:
    enum TVLLoginError : int {
        ERROR_CANCELD,
        ERROR_IN_REQUEST_ACCESSTOKEN,
        ERROR_IN_RESPONSE_ACCESSTOKEN,
        ERROR_IN_REQUEST_USERINFO,
        ERROR_IN_RESPONSE_USERINFO,
        ERROR_IN_REQUEST_REQUESTTVLLOGINTOKEN,
        ERROR_IN_RESPONSE_REQUESTTVLLOGINTOKEN,
        ERROR_IN_AUTHORIZE,
    };

    // One at a time. The answer has the player's id as the partner knows it, or one of these errors.
    void Login(Action<SignInAnswer> answer);

private:
    void Start() override;
    Routine RequestPage();
    void Authorize();
    Routine GetUserInfo();
    Routine Send(Shared<HttpRequest> request);
    bool IsAnswered(HttpRequest& request, bool (TVLLogin::*parse)(const std::string&), TVLLoginError ofRequest,
                    TVLLoginError ofResponse);
    void Fail(TVLLoginError error, const std::string& message);

    Shared<TVLLogin> login;
    Action<SignInAnswer> onAnswer;
};
