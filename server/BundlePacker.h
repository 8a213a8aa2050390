// Works out which content goes into which bundle: each resource that isn't part of the program into its own, with what
// it needs. The templates that it is made of lie in the same bundle, pictures in bundles that others can share.
#pragma once

#include "server/FileParts.h"

#include <map>

struct PackedBundle {
    std::string category;   // when the client fetches it
    FileParts content;
};

// By their file names: "a/templates_viewhome.kesp". The folders are those of the written and of the built content.
std::map<std::string, PackedBundle> PackBundles(const std::string& contentFolder, const std::string& builtFolder);
