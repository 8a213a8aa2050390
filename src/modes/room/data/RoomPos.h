// A cell of the floor's or of the walls' grid.
#pragma once

#include "engine/base/Fields.h"

struct RoomPos {
    int x = 0, y = 0;

    void Fields(FieldList& list);

    constexpr void Reset() { x = y = -1; }
    constexpr void Set(int newX, int newY) { *this = {newX, newY}; }
    constexpr RoomPos CalcPlus(int dx, int dy) const { return {x + dx, y + dy}; }
    // One coordinate of -1 is enough, so {-1, 4} is as invalid as what Reset leaves. Other cells
    // off the grid, such as {-2, 0}, pass here, and the grid's bounds need a test of their own.
    constexpr bool IsInvalid() const { return x == -1 || y == -1; }

    constexpr RoomPos operator+(RoomPos o) const { return {x + o.x, y + o.y}; }
    constexpr RoomPos operator-(RoomPos o) const { return {x - o.x, y - o.y}; }
    constexpr bool operator==(const RoomPos&) const = default;

    std::string ToString() const { return "[x]" + std::to_string(x) + "[y]" + std::to_string(y); }
};
