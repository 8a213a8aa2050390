/*
 * Builds addresses with the encoded text in their query and opens them in the browser. The share
 * functions use the same builders that can be called alone, so an address can be checked without
 * opening anything. The servers are launch settings, read anew for each address.
 */
#include "core/device/SNSShare.h"

#include "engine/app/Application.h"
#include "engine/app/LaunchSettings.h"
#include "engine/base/Text.h"
#include "engine/text/Unicode.h"

#include <cstring>

static LaunchSetting<std::string> twitterServer("twitter-server", "https://twitter.com", "where texts are shared");
static LaunchSetting<std::string> lineServer("line-server", "https://line.me", "where messages are shared");

void SNSShare::AddLaunchSettings()
{
    LaunchSettings::Add(twitterServer);
    LaunchSettings::Add(lineServer);
}

// As browsers send forms
static std::string Encode(const std::string& text)
{
    std::string encoded;
    // Bytes from 0x80 on are never taken as letters, so UTF-8 goes out byte by byte: "é" becomes
    // %C3%A9. The unsigned type keeps the shift and the index within 0 to 15.
    for (unsigned char byte : text)
        if (byte < 0x80 && (isalnum(byte) || strchr("-_.", byte)))
            encoded += static_cast<char>(byte);
        else if (byte == ' ')
            encoded += '+';
        else
            (encoded += '%') += {"0123456789ABCDEF"[byte >> 4], "0123456789ABCDEF"[byte & 15]};
    return encoded;
}

static std::string Tweeted(const std::string& text) { return *twitterServer + "/intent/tweet?text=" + Encode(text); }

std::string SNSShare::twitterUrl(const std::string& text, const std::string& url, const std::string& texttap,
                                 const std::string& tags)
{
    // The first "#" is written here and the others by ReplaceAll, so "a b" becomes "#a #b".
    return Tweeted(text + "\n" + url + "\n" + texttap + "\n#" + ReplaceAll(tags, " ", " #"));
}

std::string SNSShare::TwitterUrlWithImage(const std::string& text, const std::string& url, const std::string& tags)
{
    constexpr int LONGEST = 140;
    std::string all = text + " " + url + " #" + ReplaceAll(tags, ",", " #") + " ";
    // Measured before encoding, as %0A would count three times; exactly 140 still passes.
    return Utf16Length(all) > LONGEST ? "" : Tweeted(all);
}

void SNSShare::TwitterShare(const std::string& text, const std::string& url, const std::string& texttap,
                            const std::string& tags)
{
    Application::OpenURL(twitterUrl(text, url, texttap, tags));
}

void SNSShare::TwitterShareWithImage(const std::string& text, const std::string& url, const std::string& tags)
{
    // A text that is too long opens nothing, and the caller isn't told.
    if (std::string address = TwitterUrlWithImage(text, url, tags); !address.empty())
        Application::OpenURL(address);
}

void SNSShare::LineShare(const std::string& text, const std::string& url, const std::string& texttap)
{
    Application::OpenURL(*lineServer + "/R/msg/text/?" + Encode(text + "\n" + url + "\n" + texttap));
}
