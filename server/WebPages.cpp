/*
 * Finds the content for a web address: a picture by its exact name, a page also by the nearest
 * address above it.
 */
#include "server/WebPages.h"

#include "engine/scene/Assets.h"

// Nothing that leads out of the folder
static bool IsPlainPlace(const std::string& address)
{
    // No dot is allowed, so ".." can't occur; that is why Find cuts off ".png" first.
    return address.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789_/") == address.npos;
}

std::optional<std::string> WebPages::Find(std::string address)
{
    if (address.starts_with("/pictures/") && address.ends_with(".png")) {
        bool isPlain = IsPlainPlace(address.substr(0, address.size() - 4));
        return isPlain ? Assets::ReadContent(address.substr(1)) : std::nullopt;
    }
    for (; address.size() > 1; address.resize(address.rfind('/')))
        if (IsPlainPlace(address))
            if (auto page = Assets::ReadContent("pages" + address + ".html"))
                return page;
    return std::nullopt;
}
