// Makes all that the program needs of one item: its pictures or figures, how they lie, and where it can be touched.
#pragma once

#include "tools/furniture/Camera.h"
#include "tools/furniture/Items.h"
#include "tools/furniture/Modeler.h"
#include "tools/furniture/Output.h"

// Where a thing looks on the floor: to the lower right or, mirrored, to the lower left. On walls: which one it hangs on
enum class Side { RIGHT, LEFT };

class Item {
public:
    Item(const Statement& source, const RoomItemRow& row, const Modeler::Parts& parts, const Scope& world,
         const Album& album);

    void Make(const Keep& keep) const;

private:
    struct Shape;
    struct Offset {
        int level, invert, originX, originY, originW, originH, resizeX, resizeY, resizeW, resizeH;
    };

    void MakeFurniture(const Keep& keep) const;
    void MakeTheme(const Keep& keep) const;
    void MakeHouse(const Keep& keep) const;
    void TakeOutside(const Statement& view, const Frame& frame, const std::vector<std::string>& places, bool withSky,
                     const Keep& keep) const;
    Offset MakePicture(const Shape& shape, int level, const Keep& keep) const;
    void MakeFigure(const Shape& shape, int level, const Keep& keep) const;
    void MakeThumbnail(const Shape& shape, int level, const Keep& keep) const;
    std::string Polygon(const Shape& shape) const;

    const Statement& source;
    const RoomItemRow row;
    const Modeler::Parts& parts;
    const Scope& world;
    const Album& album;
    int id;
    bool isRug, isFigure;
};
