// Makes all that the program needs of a piece of furniture: its pictures or figures, how they lie, and where it can be
// touched.
#pragma once

#include "tools/furniture/Items.h"
#include "tools/furniture/Kit.h"

// Where a thing looks on the floor: to the lower right or, mirrored, to the lower left. On walls: which one it hangs on
enum class Side { RIGHT, LEFT };

class Item {
public:
    Item(const Statement& source, const RoomItemRow& row, const Kit& kit);
    void Make() const;

private:
    struct Shape;
    std::string MakePicture(const Shape& shape, int level, const Mesh* front) const;   // answers how it lies
    void MakeFigure(int level, Side side) const;
    std::string Polygon(const Shape& shape) const;

    const Statement& source;
    const RoomItemRow& row;
    const Kit& kit;
    int id;
    bool isRug, isFigure, fillsUp;
};
