// Hands a text to a social network: the network's page for writing opens in the browser, with the text in it. What
// becomes of it there nobody tells.
#pragma once

#include <string>

namespace SNSShare {

// Tags are words between spaces. The lines stand below each other.
void TwitterShare(const std::string& text, const std::string& url, const std::string& texttap, const std::string& tags);
void LineShare(const std::string& text, const std::string& url, const std::string& texttap);

// Here the tags are words between commas. More than 140 characters aren't shared. The page takes no picture along; the
// player can add it there.
void TwitterShareWithImage(const std::string& text, const std::string& url, const std::string& tags);

// The addresses that they open; "" for a text that is too long.
std::string twitterUrl(const std::string& text, const std::string& url, const std::string& texttap,
                       const std::string& tags);
std::string TwitterUrlWithImage(const std::string& text, const std::string& url, const std::string& tags);

void AddLaunchSettings();

}
