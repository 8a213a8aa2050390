// Who can be played, as the text of the master tables has them.
#pragma once

#include <filesystem>
#include <map>
#include <string>

struct UnitRow {
    std::string name;
    int rarity = 0, weapon = 0;   // its type
};
std::map<int, UnitRow> ReadUnits(const std::filesystem::path& path);
