// The layers by which cameras tell what they draw.
#pragma once

#include <string_view>

namespace LayerDefine {

constexpr int LAYER_DEFAULT = 0;
constexpr int LAYER_UI = 5;
constexpr int LAYER_DIALOG = 9;
constexpr int LAYER_WORLDMAP = 10;
constexpr int LAYER_ADVENTURE = 11;   // what lies behind a story
constexpr int LAYER_ROOM = 12;
constexpr int LAYER_ROOM_PEOPLE = 13;   // who lives there, and what they say
constexpr int LAYER_ROOM_SIGNS = 14;    // grids and signs at the furniture, which aren't in the room's pictures
constexpr int LAYER_ROOM_HIDDEN = 15;   // furniture that is only there

// As assets and settings name them
constexpr struct {
    const char* name;
    int layer;
} NAMES[] = {
    {"Default", LAYER_DEFAULT},
    {"UI", LAYER_UI},
    {"UI_Dialog", LAYER_DIALOG},
    {"WorldMap", LAYER_WORLDMAP},
    {"Room", LAYER_ROOM},
};

// -1 for a name that no layer has
constexpr int IndexOf(std::string_view name)
{
    for (const auto& row : NAMES)
        if (name == row.name)
            return row.layer;
    return -1;
}

// "" for a layer without a name
constexpr const char* NameOf(int layer)
{
    for (const auto& row : NAMES)
        if (layer == row.layer)
            return row.name;
    return "";
}

}
