// Where what the tool makes goes.
#pragma once

#include "tools/furniture/Mesh.h"

#include <filesystem>
#include <functional>

// Takes a finished file with its place under content/.
using Keep = std::function<void(const std::string& place, const std::string& bytes)>;

// Pictures that were taken before, also by other builds
struct Album {
    std::filesystem::path folder;
    std::string Find(const Mesh& mesh, const std::string& how, const std::function<std::string()>& take) const;
};
