// One sign-in with the publishing partner's account. Three signed requests frame the page on which the player allows
// it: the first brings a token for that page, the second changes it for one that may ask who he is, the third asks.
//
// Nothing of this is written down anywhere, and no message has a token in it.
#pragma once

#include "engine/net/HttpRequest.h"
#include "outgame/account/SignedRequest.h"

class TVLLogin {
public:
    static void AddLaunchSettings();
    static const std::string& CallbackUrl();   // the page ends there; nobody ever loads it
    static std::string ApiBase();              // without a slash at the end
    static const std::string& ConsumerKey();   // as whom the partner knows the game
    static const std::string& ConsumerSecret();

    TVLLogin();   // with the game's own key and secret

    HttpRequest RequestRequestToken() const;
    HttpRequest RequestAccessToken() const;
    HttpRequest RequestUserInfo() const;
    std::string ApiAuthorize() const { return ApiBase() + apiPathAuthorize; }

    // Each takes what the partner has answered; false when it can't be used.
    bool ParsingResponceRequestToken(const std::string& body);
    bool ParsingAuthorizeResponce(const std::string& callbackUrl);
    bool ParsingResponseAccessToken(const std::string& body);
    bool ParsingResponseGetUserInfo(const std::string& body);

    const std::string& UserId() const { return userId; }

    std::string CreateAuthorization(const std::string& url, const std::string& callbackUrl = "",
                                    const SignedRequest::Parameters& formData = {}) const;

private:
    HttpRequest RequestPost(const std::string& url, const std::string& callbackUrl = "",
                            const SignedRequest::Parameters& formData = {}) const;
    bool IsToken() const { return !token.empty() && !tokenSecret.empty(); }

    std::string consumerKey, consumerSecret;
    std::string token, tokenSecret;   // for the page, then for the second request, then for the third
    std::string verifier;             // that the player has allowed it
    std::string apiPathAuthorize, apiPathGetUserInfo;
    std::string userId;
};
