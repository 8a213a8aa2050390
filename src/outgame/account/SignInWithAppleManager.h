// Signs the player in with the other account that has a page of its own: the game's server has that page.
#pragma once

#include "outgame/account/SocialServiceUtility.h"

class SignInWithAppleManager final : public Component {
public:
    static void AddLaunchSettings();
    static const std::string& CallbackUrl();   // the page ends there; nobody ever loads it

    void Login(Action<SignInAnswer> answer);

    // The player's id at that service; empty when the address has none.
    static std::string ParsingAuthorizeResponce(const std::string& callbackUrl);

private:
    void Start() override;
};
