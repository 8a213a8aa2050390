// Lets in whoever signs his requests as outgame/account/SignedRequest.h does: with the game's own key, in time, and
// each only once. Gives out the tokens that a sign-in takes, each with the secret that the next request is signed with.
#pragma once

#include "outgame/account/SignedRequest.h"

#include <map>
#include <stdexcept>

// A request, as the other services see it
struct OutsideRequest {
    std::string path;
    std::string address;         // with the path, without what follows a "?"
    std::string authorization;   // the header
    SignedRequest::Parameters parameters;   // of the address and of a form
    std::string text, picture;   // of a form in parts; nobody signs these
};

class SignedDoor {
public:
    struct Refusal : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    struct Token {
        std::string name, secret;
        std::string account;                                // whose it is, once that is known
        std::map<std::string, std::string> verifiers = {};  // that somebody has allowed it: to his account
    };
    // Answers what has been signed, by name. A Refusal says what is wrong; it names no secret.
    std::map<std::string, std::string> Check(const OutsideRequest& request, const std::string& key,
                                             const std::string& secret);

    Token& Give(const std::string& account = "");
    Token* Find(const std::string& name);
    Token Exchange(const std::string& name, const std::string& verifier);   // for one that is his; only once

private:
    void CheckIsNew(const std::string& timestamp, const std::string& nonce);

    std::map<std::string, Token> tokens;
    std::map<std::string, int64_t> nonces;   // and when they came
};
