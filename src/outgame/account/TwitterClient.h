// Posts short messages, with or without a picture, in the name of a player who has allowed it: he signs in on a page in
// his own browser and brings back the number that it shows.
//
// What goes wrong changes nothing and tells nobody. The token stays in a file of its own, which only the player can
// read.
#pragma once

#include "engine/net/HttpRequest.h"
#include "engine/scene/Component.h"
#include "outgame/account/SignedRequest.h"

namespace Quendo {

class TwitterClient final : public Component {
public:
    static constexpr int MAX_TWEET_TEXT_LENGTH = 140;   // in UTF-16 units

    static void AddLaunchSettings();
    static const std::string& ConsumerKey();
    static const std::string& ConsumerSecret();

    void GetRequestToken();   // opens the page
    void GetAccessToken(const std::string& pin);
    void PostTweet(const std::string& text, const std::string& pictureFile = "");

    struct User {
        void Fields(FieldList& list);
        std::string userId, screenName, accessToken, accessTokenSecret;
    };
    const std::string& ScreenName() const { return user.screenName; }   // empty until he has allowed it
    std::string AuthorizationPage() const;   // empty until it can be opened

private:
    void Wake() override { LoadUserInfo(); }
    void LoadUserInfo();
    void SaveUserInfo();
    Routine coGetRequestToken();
    Routine coGetAccessToken(std::string pin);
    Routine coPostTweet(std::string text);
    Routine coPostTweetWithImage(std::string text, std::string pictureFile);

    // With the signature, which covers the secrets and what is signed beside the parameters of the header.
    static std::string MakeHeader(const std::string& url, const std::string& token, const std::string& tokenSecret,
                                  const SignedRequest::Parameters& inHeader,
                                  const SignedRequest::Parameters& beside);

    std::string reqToken, reqTokenSecret;
    User user;
};

}
