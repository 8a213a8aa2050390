/*
 * Finds a named table in the text files of a folder and hands each of its rows to a callback, as a
 * map from column to cell. A line with the table's name begins it, the next line names the
 * columns, and an empty line ends it.
 */
#include "tools/Tables.h"

#include "engine/base/Text.h"

#include <fstream>
#include <sstream>
#include <vector>

static std::vector<std::string> Columns(const std::string& line)
{
    // "1 | Ann |" gives "1" and "Ann": a bar at the end adds no empty cell.
    std::vector<std::string> columns;
    std::istringstream cells(line);
    for (std::string cell; std::getline(cells, cell, '|');)
        columns.push_back(std::string(Trim(cell)));
    return columns;
}

void ForRows(const std::filesystem::path& folder, const std::string& table, const std::function<void(TableRow&)>& use)
{
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        std::ifstream file(entry.path());
        std::vector<std::string> names;
        bool isTable = false;
        for (std::string line; std::getline(file, line);) {
            if (line.empty() || line == table) {
                isTable = !line.empty();
                names.clear();
            } else if (isTable && names.empty())
                names = Columns(line);
            else if (isTable && line[0] != '#') {
                std::vector<std::string> cells = Columns(line);
                TableRow row;
                // A short row lacks its last columns in the map, and cells beyond the named
                // columns are dropped.
                for (size_t i = 0; i < std::min(cells.size(), names.size()); i++)
                    row[names[i]] = cells[i];
                use(row);
            }
        }
    }
}
