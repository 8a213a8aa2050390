// What the master tables say of the rooms' items.
#pragma once

#include <filesystem>
#include <map>

struct RoomItemRow {
    enum Type { NONE, FLOOR, WALL, FLOOR_THEME, WALL_THEME, BACKGROUND };
    Type type = NONE;
    int maxLevel = 1;
    int width = 0, height = 0;   // in cells
};
std::map<int, RoomItemRow> ReadRoomItems(const std::filesystem::path& folder);
