// What people do with furniture, from content/furniture/people.uses. The motions of the figures and the records of the
// items are both made from it, so that nobody sits beside his chair.
#pragma once

#include "tools/drawing/Statement.h"

#include <array>

struct ItemUse {
    // One way to use it: a motion for its beginning, its middle and its end, with what is heard
    struct Way {
        std::array<std::string, 3> motions, sounds;
        int least = 1, most = 1;   // how often the middle repeats; `most` itself never comes unless both are equal
        int weight = 1;
    };

    int item = 0;
    Points cells;   // where people begin, from the item's left corner as one stands before it
    Point way;      // from there to where they are then, as the room shows it: to the right and up
    bool isFromBothSides = false;
    int words = -1;       // what they say as they begin
    std::string sounds;   // the cue sheet
    std::vector<int> effects;
    std::vector<Way> ways;

    int set = -1, role = -1;   // with other items
};

// Items that several people use together
struct TogetherUse {
    int id = 0;
    std::string music, sounds;
    std::vector<std::vector<int>> patterns;   // roles
    std::vector<ItemUse::Way> roles;
    std::vector<int> items;                   // by role
};

struct Uses {
    std::map<int, ItemUse> items;
    std::vector<TogetherUse> sets;

    explicit Uses(const std::filesystem::path& file);
};
