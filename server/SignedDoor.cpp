/*
 * Checks signed requests and keeps the tokens of a sign-in, all in memory. Check puts the
 * parameters of the request and of its header together, signs them again with the secrets it knows
 * and compares; only then does it note the nonce. Give makes a token, somebody's consent is put
 * into its verifiers, and Exchange turns it into a new one that belongs to an account. Whatever
 * fails throws a Refusal.
 */
#include "server/SignedDoor.h"

#include "core/util/Cryptographer.h"
#include "engine/base/Text.h"

#include <cstdlib>

// Name="value",name="value". The web server has unescaped some of it already, so that a value may have any sign but a
// quotation mark.
static SignedRequest::Parameters ReadHeader(std::string_view header)
{
    constexpr std::string_view BEGINNING = "OAuth ", ASSIGNMENT = "=\"";
    if (!header.starts_with(BEGINNING))
        throw SignedDoor::Refusal("the request isn't signed");
    header.remove_prefix(BEGINNING.size());
    SignedRequest::Parameters parameters;
    // From a="1", b="2" the first turn takes a and 1, then skips the quotation mark, comma and
    // space, so that header begins with b. A value without a closing mark runs to the end.
    for (size_t name; (name = header.find(ASSIGNMENT)) != header.npos;) {
        std::string_view value = header.substr(name + ASSIGNMENT.size());
        size_t end = std::min(value.find('"'), value.size());
        parameters.Add(
            {SignedRequest::Unescape(Trim(header.substr(0, name))), SignedRequest::Unescape(value.substr(0, end))});
        header = value.substr(std::min(value.find_first_not_of("\", ", end), value.size()));
    }
    return parameters;
}

std::map<std::string, std::string> SignedDoor::Check(const OutsideRequest& request, const std::string& key,
                                                     const std::string& secret)
{
    SignedRequest::Parameters all = request.parameters;
    std::string signature;
    for (const auto& parameter : ReadHeader(request.authorization))
        if (parameter.first == "oauth_signature")
            signature = parameter.second;
        else
            all.Add(parameter);
    // A name may come once only, even with the same value. Looking up a missing name below adds an
    // empty entry here, which is why the signature is made from all.
    std::map<std::string, std::string> known;
    for (const auto& [name, value] : all)
        if (!known.emplace(name, value).second)
            throw Refusal(name + " is there twice");

    const Token* token = Find(known["oauth_token"]);
    if (known["oauth_consumer_key"] != key || known["oauth_signature_method"] != "HMAC-SHA1")
        throw Refusal("nobody is known by this key");
    // No token at all is fine: that is how a sign-in begins.
    if (!token && !known["oauth_token"].empty())
        throw Refusal("the token isn't valid any more");
    if (signature != SignedRequest::Sign("POST", request.address, all, secret, token ? token->secret : ""))
        throw Refusal("the signature is wrong");
    // Last, so that a request with a wrong signature doesn't use up the nonce of a right one.
    CheckIsNew(known["oauth_timestamp"], known["oauth_nonce"]);
    return known;
}

void SignedDoor::CheckIsNew(const std::string& timestamp, const std::string& nonce)
{
    constexpr int64_t TOLERANCE = 300;
    int64_t now = ParseLong(SignedRequest::Timestamp()).value_or(0);
    // A timestamp that isn't a number counts as 0 and is therefore far too old.
    if (std::llabs(now - ParseLong(timestamp).value_or(0)) > TOLERANCE)
        throw Refusal("the request is too old, or of the future");
    // A request stamped 1300 that comes at 1000 is good until 1600. Its nonce is forgotten only
    // after 1600, when the timestamp alone refuses it.
    std::erase_if(nonces, [now](const auto& used) { return used.second < now - 2 * TOLERANCE; });
    if (nonce.empty() || !nonces.emplace(nonce, now).second)
        throw Refusal("the request has come before");
}

SignedDoor::Token& SignedDoor::Give(const std::string& account)
{
    std::string name = Cryptographer::generateGuid();
    return tokens[name] = {name, Cryptographer::generateGuid(), account};
}

SignedDoor::Token* SignedDoor::Find(const std::string& name)
{
    auto token = tokens.find(name);
    return token == tokens.end() ? nullptr : &token->second;
}

SignedDoor::Token SignedDoor::Exchange(const std::string& name, const std::string& verifier)
{
    Token* token = Find(name);
    auto allowed = token ? token->verifiers.find(verifier) : std::map<std::string, std::string>::iterator();
    if (!token || allowed == token->verifiers.end())
        throw Refusal("nobody has allowed this");
    // Copied first, because erase() destroys the token and the verifiers that allowed points into.
    std::string account = allowed->second;
    tokens.erase(name);
    return Give(account);
}
