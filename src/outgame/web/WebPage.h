// What a page of the game's web shows, read from its HTML: headings, texts, links and pictures, one below the other.
// Scripts and styles are left out.
#pragma once

#include "engine/base/List.h"

#include <string>

struct WebBlock {
    enum eKind { TEXT, HEADING, LINK, PICTURE, MESSAGE };   // the last is for the game: <meta name="message" content="...">

    eKind kind = TEXT;
    std::string text;      // with the markup of labels
    std::string address;   // where a link leads, or the picture lies; as it stands in the page
    int height = 0;        // of a picture; 0: its own
};

List<WebBlock> ReadWebPage(std::string_view html);

// What a link on a page means: relative ones begin where the page lies.
std::string ResolveWebAddress(const std::string& page, const std::string& link);
std::string WithoutQuery(const std::string& address);   // which may hold secrets, for logs and messages
bool IsWebAddress(const std::string& link);   // of any server, not of a file or a program
