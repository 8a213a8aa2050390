/*
 * Turns parameters into signed OAuth text. Sign orders its own copy of the parameters, joins them
 * with Form, and runs HMAC-SHA1 over the method, the address and that form. Header and Form write
 * the same kind of pairs for sending, both through Escape, while SplitForm takes a form apart
 * again. Nothing is kept between calls. Sign uses the address as it is given, so normalising it is
 * up to the caller.
 */
#include "outgame/account/SignedRequest.h"

#include "engine/base/Base64.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <openssl/evp.h>
#include <openssl/hmac.h>

// Whatever the language of the system is.
static bool IsPlain(char letter)
{
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') || (letter >= '0' && letter <= '9') ||
           letter == '-' || letter == '.' || letter == '_' || letter == '~';
}

std::string SignedRequest::Escape(std::string_view text)
{
    static constexpr char DIGITS[] = "0123456789ABCDEF";
    std::string escaped;
    for (char letter : text)
        if (IsPlain(letter))
            escaped += letter;
        else {
            // A char may be negative, and shifting it would then index before the start of DIGITS.
            // As an unsigned byte, 0xC3 gives 12 and 3, thus "%C3".
            auto byte = static_cast<unsigned char>(letter);
            escaped += {'%', DIGITS[byte >> 4], DIGITS[byte & 15]};
        }
    return escaped;
}

static int HexDigit(char letter)
{
    return letter >= '0' && letter <= '9'   ? letter - '0'
           : letter >= 'a' && letter <= 'f' ? letter - 'a' + 10
           : letter >= 'A' && letter <= 'F' ? letter - 'A' + 10
                                            : -1;
}

std::string SignedRequest::Unescape(std::string_view text)
{
    std::string plain;
    for (size_t i = 0; i < text.size(); i++) {
        // Both digits have to lie inside the text. Otherwise high or low is -1 and the "%" is
        // copied like any letter, so "100%" and "%zz" come through unchanged.
        int high = text[i] == '%' && i + 2 < text.size() ? HexDigit(text[i + 1]) : -1;
        int low = high >= 0 ? HexDigit(text[i + 2]) : -1;
        plain += low < 0 ? text[i] : static_cast<char>(high * 16 + low);
        i += low < 0 ? 0 : 2;
    }
    return plain;
}

std::string SignedRequest::Timestamp()
{
    std::chrono::duration<double> now = std::chrono::system_clock::now().time_since_epoch();
    return std::to_string(std::llrint(now.count()));
}

std::string SignedRequest::Form(const Parameters& parameters)
{
    std::string text;
    for (const auto& [name, value] : parameters)
        text += (text.empty() ? "" : "&") + Escape(name) + "=" + Escape(value);
    return text;
}

SignedRequest::Parameters SignedRequest::SplitForm(std::string_view text)
{
    Parameters parameters;
    while (!text.empty()) {
        std::string_view piece = text.substr(0, text.find('&'));
        // The 1 skips the "&". The last piece has none after it, and the minimum keeps the prefix
        // from being longer than the text.
        text.remove_prefix(std::min(piece.size() + 1, text.size()));
        if (size_t end = piece.find('='); end != piece.npos) {
            // The value ends at a second "=": of "sub=b=c" only "b" is kept.
            std::string_view value = piece.substr(end + 1);
            parameters.Add({std::string(piece.substr(0, end)), std::string(value.substr(0, value.find('=')))});
        }
    }
    return parameters;
}

std::string SignedRequest::Sign(const std::string& method, const std::string& address, const Parameters& parameters,
                                const std::string& consumerSecret, const std::string& tokenSecret)
{
    Parameters sorted = parameters;
    // Pairs compare by name and then by value, so a=1 goes before a=2 in whatever order the caller
    // has given them.
    sorted.Sort(std::less<>());
    // Values are escaped twice, once in Form and once as part of the whole: a space becomes "%20"
    // and then "%2520".
    std::string text = method + "&" + Escape(address) + "&" + Escape(Form(sorted));
    // The "&" stays even without a token secret: "key&1" and "" make the key "key%261&".
    std::string key = Escape(consumerSecret) + "&" + Escape(tokenSecret);
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (!HMAC(EVP_sha1(), key.data(), static_cast<int>(key.size()),
              reinterpret_cast<const unsigned char*>(text.data()), text.size(), digest, &size))
        throw std::runtime_error("HMAC-SHA1 is not available");
    return ToBase64({reinterpret_cast<const char*>(digest), size});
}

std::string SignedRequest::NormalizeUrl(const std::string& url)
{
    std::string normal = url.substr(0, url.find_first_of("?#"));
    size_t host = normal.find("://");
    host = host == normal.npos ? 0 : host + 3;
    // Only what comes before the path is put in lower case, since the case of a path matters.
    // Without a slash after the host, all of it is the server.
    size_t path = std::min(normal.find('/', host), normal.size());
    std::string server = LowerCase(normal.substr(0, path));
    std::string usualPort = server.starts_with("https:") ? ":443" : ":80";
    if (server.ends_with(usualPort))
        server.resize(server.size() - usualPort.size());
    return server + normal.substr(path);
}

std::string SignedRequest::Header(const Parameters& parameters)
{
    std::string text;
    for (const auto& [name, value] : parameters)
        text += (text.empty() ? "OAuth " : ",") + Escape(name) + "=\"" + Escape(value) + "\"";
    return text;
}
