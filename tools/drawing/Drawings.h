// All drawings of a folder: their parts, what is set for all of them, and the pictures and figures that they ask for.
#pragma once

#include "tools/drawing/Drawer.h"

#include <vector>

class Drawings {
public:
    explicit Drawings(const std::filesystem::path& folder);
    Drawings(const Drawings&) = delete;

    Parts parts;
    Scope world;
    std::vector<const Statement*> pictures;

private:
    Statement root;
};
