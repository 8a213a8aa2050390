/*
 * Plays the web side of two outside sign-ins, so that a player can pick one of the known accounts
 * on a page. For the partner it follows OAuth 1.0: the game gets a request token, opens the page
 * with it, brings back the verifier of the chosen link, exchanges both for an access token and
 * asks with that who the user is. The page for Sign in with Apple needs no such steps, as its
 * links carry the result. The tokens live in door, and one lock covers both pages and the answers.
 */
#include "server/SignInPages.h"

#include "core/util/Cryptographer.h"
#include "engine/base/Text.h"
#include "outgame/account/SignInWithAppleManager.h"
#include "outgame/account/TVLLogin.h"

#include <nlohmann/json.hpp>

using nlohmann::json;
using ACCOUNT_TYPE = OutsideAccounts::ACCOUNT_TYPE;

static constexpr char AUTHORIZE[] = "/partners/v1/authorize?oauth_token=", USER[] = "/partners/v1/me/subscription";

std::string WebText(const std::string& text)
{
    // The ampersand goes first, in the innermost call. Otherwise the one in a new "&lt;" would be
    // replaced again, and the page would show the letters &lt; instead of <.
    return ReplaceAll(ReplaceAll(ReplaceAll(ReplaceAll(text, "&", "&amp;"), "<", "&lt;"), ">", "&gt;"), "\"", "&quot;");
}

// The title is escaped here, but lines goes in as it is, so callers must hand over finished HTML.
std::string WebPageWith(const std::string& title, const std::string& lines)
{
    return "<!DOCTYPE html>\n<html>\n<head><meta charset=\"utf-8\"></head>\n<body>\n<h2>" + WebText(title) + "</h2>\n" +
           lines + "</body>\n</html>\n";
}

std::string WebLink(const std::string& address, const std::string& text)
{
    return "<a href=\"" + WebText(address) + "\">" + WebText(text) + "</a>\n";
}

SignInPages::SignInPages(Api& api)
    : api(api), partnersAccounts(api.AccountsAt(ACCOUNT_TYPE::TAVERNEL)),
      siwaAccounts(api.AccountsAt(ACCOUNT_TYPE::SIGN_IN_WITH_APPLE))
{
}

std::string SignInPages::Answer(const OutsideRequest& request, int64_t time)
{
    std::lock_guard guard(lock);
    auto signedValues = door.Check(request, TVLLogin::ConsumerKey(), TVLLogin::ConsumerSecret());
    const std::string& token = signedValues["oauth_token"];
    auto tell = [](const SignedDoor::Token& given, const char* link, const std::string& address) {
        return json{{"__class__", "token"},
                    {"__links__", {{link, {{"href", address}}}}},
                    {"oauth_token", given.name},
                    {"oauth_token_secret", given.secret}};
    };
    // A request token is given only if the callback is the very address that the game uses.
    if (request.path == "/partners/v1/request_tokens" && signedValues["oauth_callback"] == TVLLogin::CallbackUrl()) {
        const SignedDoor::Token& given = door.Give();
        json answer = tell(given, "authorize", AUTHORIZE + given.name);
        answer["oauth_callback_confirmed"] = true;
        return answer.dump();
    }
    // The verifier stands for the account picked on the page, and the exchange turns it into a
    // token that can ask for the user.
    if (request.path == "/partners/v1/access_tokens")
        return tell(door.Exchange(token, signedValues["oauth_verifier"]), "user", USER).dump();
    const SignedDoor::Token* access = door.Find(token);
    // A token without an account is still waiting for the choice, so it can't tell who the user is
    // and is refused like an unknown one.
    if (request.path != USER || !access || access->account.empty())
        throw SignedDoor::Refusal("this isn't allowed");
    return json{{"__class__", "user"}, {"user_id", api.SignIn(ACCOUNT_TYPE::TAVERNEL, access->account, time)}}.dump();
}

std::string SignInPages::ShowPartnersPage(const std::string& name)
{
    std::lock_guard guard(lock);
    // Points to the token that door keeps, so the verifiers added below are there when Answer
    // exchanges it.
    SignedDoor::Token* token = door.Find(name);
    if (!token || !token->account.empty())
        return WebPageWith("Tavernel", "<p>This page is no longer valid. Please close it and try again.</p>\n");
    std::string lines = "<p>Starloom Ovrel wants to know who you are. Which account do you use?</p>\n";
    for (const OutsideAccounts::Account& account : partnersAccounts) {
        // Each account gets a new verifier of its own. The link he follows brings back just that
        // one, and by it the exchange knows whom he chose.
        std::string verifier = Cryptographer::generateGuid();
        token->verifiers[verifier] = account.id;
        lines +=
            WebLink(TVLLogin::CallbackUrl() + "?oauth_token=" + name + "&oauth_verifier=" + verifier, account.person);
    }
    return WebPageWith("Tavernel", lines);
}

std::string SignInPages::ShowSiwaPage(int64_t time)
{
    std::lock_guard guard(lock);
    std::string lines = "<p>Which account do you use?</p>\n";
    for (const OutsideAccounts::Account& account : siwaAccounts)
        lines += WebLink(SignInWithAppleManager::CallbackUrl() +
                             "?sub=" + api.SignIn(ACCOUNT_TYPE::SIGN_IN_WITH_APPLE, account.id, time),
                         account.person);
    return WebPageWith("Sign In", lines);
}
