/*
 * Builds the signed requests of the partner's sign-in and reads their answers; sending them is
 * left to the caller. The order is fixed: request token, the partner's page, access token, user
 * info. Each parsing method stores the token, secret, verifier or path that the next request
 * needs, so a step must have succeeded before the next one is built. Only the last step sets the
 * user id.
 */
#include "outgame/account/TVLLogin.h"

#include "core/device/CustomPreference.h"
#include "core/util/Cryptographer.h"
#include "engine/app/LaunchSettings.h"
#include "engine/base/Format.h"
#include "engine/base/ParseJson.h"
#include "engine/base/Text.h"

using nlohmann::json;

static LaunchSetting<std::string> apiBase("tavernel-api", "", "where the partner's sign-in answers; else the API does");
static LaunchSetting<std::string> callbackUrl("tavernel-callback", "https://starloom.invalid/tavernel",
                                              "the address at which the partner's sign-in page ends");
static LaunchSetting<std::string> consumerKeySetting("tavernel-key",
                                                     "5ca1ab1e0ddba11c0ffee0decade0facade0bead0cafe0d1ce0f1eece0b0",
                                                     "as whom the partner knows the game");
static LaunchSetting<std::string> consumerSecretSetting(
    "tavernel-secret", "0b5dd441c00f54a24a1a938ff37fcb98b717fb8ddadc1af5515d8ba3ca92",
    "proves it to him; both ends need the same");

void TVLLogin::AddLaunchSettings()
{
    for (AnyLaunchSetting* setting : {&apiBase, &callbackUrl, &consumerKeySetting, &consumerSecretSetting})
        LaunchSettings::Add(*setting);
}

const std::string& TVLLogin::CallbackUrl() { return *callbackUrl; }
const std::string& TVLLogin::ConsumerKey() { return *consumerKeySetting; }
const std::string& TVLLogin::ConsumerSecret() { return *consumerSecretSetting; }

std::string TVLLogin::ApiBase()
{
    std::string base = *apiBase;
    if (base.empty())
        base = CustomPreference::GetApplicationServerURL();
    while (base.ends_with('/'))
        base.pop_back();
    return base;
}

TVLLogin::TVLLogin() : consumerKey(*consumerKeySetting), consumerSecret(*consumerSecretSetting) {}

std::string TVLLogin::CreateAuthorization(const std::string& url, const std::string& callback,
                                          const SignedRequest::Parameters& formData) const
{
    // 16 random bytes, each written as two hex digits, make 32 characters. A fresh nonce for each
    // request tells apart two that are sent within the same second.
    std::string nonce;
    for (char byte : Cryptographer::RandomBytes(16))
        nonce += Format("{0:X2}", static_cast<unsigned char>(byte));
    SignedRequest::Parameters protocol = {{"oauth_consumer_key", consumerKey}};
    // Before the first answer there is no token, and the parameter is left out instead of being
    // sent empty.
    if (!token.empty())
        protocol.Add({"oauth_token", token});
    protocol.Add({"oauth_signature_method", "HMAC-SHA1"});
    protocol.Add({"oauth_timestamp", SignedRequest::Timestamp()});
    protocol.Add({"oauth_nonce", nonce});
    if (!callback.empty())
        protocol.Add({"oauth_callback", callback});
    // The signature covers the form data as well, but these travel in the body; the header gets
    // only the protocol's own parameters.
    SignedRequest::Parameters all = protocol;
    all.AddRange(formData);
    // Added last, since a signature can't cover itself. "POST" has to match the method that
    // RequestPost uses. Until the first answer tokenSecret is empty, and the consumer's secret
    // alone signs.
    protocol.Add({"oauth_signature", SignedRequest::Sign("POST", url, all, consumerSecret, tokenSecret)});
    return SignedRequest::Header(protocol);
}

HttpRequest TVLLogin::RequestPost(const std::string& url, const std::string& callback,
                                  const SignedRequest::Parameters& formData) const
{
    // The same url and formData are signed and sent. Changing one of them on the way would make
    // the signature wrong.
    return HttpRequest::Post(url,
                             {{"Content-Type", "application/x-www-form-urlencoded"},
                              {"Authorization", CreateAuthorization(url, callback, formData)}},
                             SignedRequest::Form(formData));
}

HttpRequest TVLLogin::RequestRequestToken() const
{
    // The first request alone names the callback address, to which the partner's page returns.
    return RequestPost(ApiBase() + "/partners/v1/request_tokens", CallbackUrl());
}

HttpRequest TVLLogin::RequestAccessToken() const
{
    // Needs the verifier from ParsingAuthorizeResponce. As form data it goes into the body and is
    // signed with the rest.
    return RequestPost(ApiBase() + "/partners/v1/access_tokens", "", {{"oauth_verifier", verifier}});
}

// The path comes from the answer with the access token, so that one must have been read before.
HttpRequest TVLLogin::RequestUserInfo() const { return RequestPost(ApiBase() + apiPathGetUserInfo); }

// Nothing for what is no answer, or an error.
static json TryParseResponse(const std::string& body)
{
    json answer = ParseJson(body);
    // The order matters: the class is looked up only in an object that has one. "[]" fails at the
    // first check and "{}" at the second.
    bool isUsable = answer.is_object() && answer.contains("__class__") && answer["__class__"] != "error";
    return isUsable ? answer : json();
}

static std::string TextOf(const json& answer, const char* name)
{
    auto member = answer.find(name);
    // What isn't text is written as JSON: the number 42 becomes "42" and true becomes "true",
    // which IsTrue can read.
    return member == answer.end() || member->is_null() ? ""
           : member->is_string()                       ? member->get<std::string>()
                                                       : member->dump();
}

// It continues the partner's own address. Anything but a path could turn that into somebody else's.
static std::string GetLink(const json& answer, const char* name)
{
    // The default covers an answer without links. The next line asks again for an object, because
    // value throws on anything else, such as "__links__": 7.
    json link = answer.value(json::json_pointer("/__links__"), json());
    link = link.is_object() ? link.value(name, json()) : json();
    std::string path = link.is_object() ? TextOf(link, "href") : "";
    return path.starts_with('/') ? path : "";
}

static bool IsTrue(const std::string& text)
{
    // Accepts "true" in any case and any number but 0. Text that is no number counts as 0, thus as
    // false.
    return LowerCase(text) == "true" || ParseFloat(text).value_or(0) != 0;
}

bool TVLLogin::ParsingResponceRequestToken(const std::string& body)
{
    json answer = TryParseResponse(body);
    std::string link = answer.is_null() ? "" : GetLink(answer, "authorize");
    // Left before anything is stored, so an answer without a usable link keeps the earlier state.
    if (link.empty())
        return false;
    apiPathAuthorize = link;
    token = TextOf(answer, "oauth_token");
    tokenSecret = TextOf(answer, "oauth_token_secret");
    // Token, secret and path have been replaced by now even if this is false, so the caller must
    // go by the result and not by what is stored.
    return IsToken() && IsTrue(TextOf(answer, "oauth_callback_confirmed"));
}

// It may also name a user. Anybody can write such an address, so only the signed answer to the third request is
// believed.
bool TVLLogin::ParsingAuthorizeResponce(const std::string& url)
{
    std::string allowed, proof;
    for (const auto& [name, value] : SignedRequest::SplitForm(std::string_view(url).substr(url.find('?') + 1)))
        if (name == "oauth_token")
            allowed = value;
        else if (name == "oauth_verifier")
            proof = value;
    if (allowed.empty() || proof.empty())
        return false;
    // tokenSecret stays the one from the first answer and signs the request for the access token.
    token = allowed;
    verifier = proof;
    return true;
}

bool TVLLogin::ParsingResponseAccessToken(const std::string& body)
{
    json answer = TryParseResponse(body);
    std::string link = answer.is_null() ? "" : GetLink(answer, "user");
    if (link.empty())
        return false;
    apiPathGetUserInfo = link;
    // The access token and its secret take the place of the earlier pair, and RequestUserInfo is
    // signed with them.
    token = TextOf(answer, "oauth_token");
    tokenSecret = TextOf(answer, "oauth_token_secret");
    return IsToken();
}

bool TVLLogin::ParsingResponseGetUserInfo(const std::string& body)
{
    json answer = TryParseResponse(body);
    // An unusable answer empties the id, so none is left over from an earlier sign-in.
    userId = answer.is_null() ? "" : TextOf(answer, "user_id");
    return !userId.empty();
}
