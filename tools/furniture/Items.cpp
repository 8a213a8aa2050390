#include "tools/furniture/Items.h"

#include "engine/base/Text.h"

#include <fstream>
#include <functional>
#include <sstream>
#include <vector>

namespace fs = std::filesystem;

static std::vector<std::string> Columns(const std::string& line)
{
    std::vector<std::string> columns;
    std::istringstream cells(line);
    for (std::string cell; std::getline(cells, cell, '|');)
        columns.push_back(std::string(Trim(cell)));
    return columns;
}

using Row = std::map<std::string, std::string>;

// Each row of a table, in all files of the folder
static void ForRows(const fs::path& folder, const std::string& table, const std::function<void(Row&)>& use)
{
    for (const auto& entry : fs::directory_iterator(folder)) {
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
                Row row;
                for (size_t i = 0; i < std::min(cells.size(), names.size()); i++)
                    row[names[i]] = cells[i];
                use(row);
            }
        }
    }
}

std::map<int, RoomItemRow> ReadRoomItems(const fs::path& folder)
{
    std::map<int, RoomItemRow> items;
    ForRows(folder, "room_item", [&](Row& row) {
        RoomItemRow& item = items[std::stoi(row["id"])];
        item.type = RoomItemRow::Type(std::stoi(row["item_type"]));
        item.maxLevel = std::stoi(row["max_level"]);
    });
    ForRows(folder, "room_setup", [&](Row& row) {
        RoomItemRow& item = items[std::stoi(row["room_item_id"])];
        item.width = std::stoi(row["grid_width"]);
        item.height = std::stoi(row["grid_height"]);
    });
    return items;
}
