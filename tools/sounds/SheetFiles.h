// Cue sheets made of their recipes, and files that are only made when the cache doesn't hold them.
#pragma once

#include "tools/sounds/Recipe.h"

#include <filesystem>

// `heard` gets what each cue plays.
CueSheetWriter MakeSheet(const std::string& name, std::vector<CueRecipe> recipes,
                         const std::function<void(const Cue&, const std::vector<float>&)>& heard = nullptr);

// Counted up when the same recipes would give other sounds.
constexpr int SOUNDS_VERSION = 2;

class FileCache {
public:
    explicit FileCache(const std::filesystem::path& folder) : folder(folder) {}

    // `make` answers the bytes of all targets. The fingerprint is that of whatever they are made of.
    void Provide(const std::vector<std::filesystem::path>& targets, const std::string& fingerprint,
                 const std::function<std::vector<std::string>()>& make) const;

private:
    std::filesystem::path folder;
};
