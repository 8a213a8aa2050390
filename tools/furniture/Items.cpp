/*
 * Joins two tables into one record for each item id: room_item gives type and highest level,
 * room_setup the size in cells; an id found in only one keeps the defaults for the rest.
 */
#include "tools/furniture/Items.h"

#include "tools/Tables.h"

std::map<int, RoomItemRow> ReadRoomItems(const std::filesystem::path& folder)
{
    std::map<int, RoomItemRow> items;
    ForRows(folder, "room_item", [&](TableRow& row) {
        RoomItemRow& item = items[std::stoi(row["id"])];
        item.type = RoomItemRow::Type(std::stoi(row["item_type"]));
        item.maxLevel = std::stoi(row["max_level"]);
    });
    ForRows(folder, "room_setup", [&](TableRow& row) {
        RoomItemRow& item = items[std::stoi(row["room_item_id"])];
        item.width = std::stoi(row["grid_width"]);
        item.height = std::stoi(row["grid_height"]);
    });
    return items;
}
