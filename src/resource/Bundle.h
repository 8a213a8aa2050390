// A downloaded file that holds assets. It begins as text, so that `head` shows what is in it:
//
//     bundle
//     needs a/pictures_home.kesp               another bundle, which must be open, too
//     1843 templates/view/ViewHome.template    an asset: its size, and its place under content/
//
// After an empty line the assets follow, one after the other.
#pragma once

#include "engine/base/Dictionary.h"

#include <stdexcept>
#include <string>

struct BundleError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct Bundle {
    std::vector<std::string> needs;
    Dictionary<std::string, std::string> assets;

    static Bundle Read(std::string_view file);   // all its bytes; a damaged one is an error
    std::string Write() const;

    // What stands before the assets, for whoever puts them after it himself.
    using Sizes = std::vector<std::pair<std::string, size_t>>;
    static std::string Head(const std::vector<std::string>& needs, const Sizes& assets);
};
