/*
 * Reads the pairs once and searches them from the front, so the first of equal keys counts.
 */
#include "core/device/ProjectPrefs.h"

#include "engine/base/Json.h"
#include "engine/scene/Assets.h"

#include <filesystem>

FIELDS(ProjectPrefs::KeyValuePair, key, value)
FIELDS(ProjectPrefs, prefs)

const ProjectPrefs& ProjectPrefs::Instance()
{
    static const ProjectPrefs instance = [] {
        ProjectPrefs read;
        std::string path = Assets::ContentFolder() + "/_ProjectPrefs.json";
        // A file that doesn't exist leaves the list empty, and IsReady false. One that can't be
        // read as JSON throws, and the next call of Instance tries again.
        if (std::filesystem::exists(path) && !FromJson(Assets::ReadFile(path), read))
            throw std::runtime_error("'" + path + R"(' must hold {"prefs": [{"key": "...", "value": "..."}, ...]})");
        return read;
    }();
    return instance;
}

std::string ProjectPrefs::GetString(const std::string& key, const std::string& otherwise) const
{
    for (const KeyValuePair& pair : prefs)
        if (pair.key == key)
            return pair.value;
    return otherwise;
}
