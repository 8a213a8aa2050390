/*
 * Reads the playable units from a text of tables into a map by unit id. A missing file ends like
 * one without units, with an exception.
 */
#include "tools/Units.h"

#include "engine/base/Text.h"

#include <fstream>

// The table `unit_data` of a text of tables, whose columns are parted by "|"
std::map<int, UnitRow> ReadUnits(const std::filesystem::path& path)
{
    std::map<int, UnitRow> units;
    std::ifstream file(path);
    bool isTable = false;
    for (std::string line; std::getline(file, line);) {
        if (line.empty())
            isTable = false;
        else if (line == "unit_data")
            isTable = true;
        int unit;
        UnitRow row;
        char name[64];
        // Only lines with all four values count, which passes over the line of column names.
        // "100101 | Ann | 3 | 1 |" gives unit 100101 rarity 3 and weapon 1. The width 63 leaves
        // room for the closing zero.
        if (isTable && sscanf(line.c_str(), "%d |%63[^|]| %d | %d |", &unit, name, &row.rarity, &row.weapon) == 4) {
            row.name = Trim(name);
            units[unit] = row;
        }
    }
    if (units.empty())
        throw std::runtime_error(path.string() + ": it has no table unit_data with unit_id, unit_name, rarity and "
                                                 "motion_type");
    return units;
}
