/*
 * Makes what the room needs for one piece of furniture: pictures or moving figures, thumbnails,
 * and a setup list. Make goes through levels and sides and builds a Shape for each, which is the
 * model put in its place together with its hold. MakePicture and MakeFigure store what it looks
 * like, and Polygon gives its outline. Offsets and polygons gather as text on the way, and the
 * list is written once at the end, when it is known whether anything has a front.
 */
#include "tools/furniture/Item.h"

#include "tools/drawing/Format.h"
#include "tools/furniture/Figure.h"
#include "tools/furniture/Hull.h"
#include "tools/furniture/Thumbnails.h"
#include "tools/furniture/UseRecords.h"

static constexpr float ENLARGED = 1.035f;   // by this, the room shows pictures of what stands on the floor
static constexpr float SHADOW_REACH = 15;
static constexpr float WALL_ROW = 36 / RISE;   // how high a row of the wall is

// A model with its place on the screen: 0,0 is where the program takes hold of it, the front corner of what it covers
// on the floor, or the upper end of what hangs on a wall.
struct Item::Shape {
    Side side;
    bool isMirrored;
    Modeler modeler;
    Camera::Ground ground = Camera::NONE;
    Vector hold;   // that place in the model

    // What fills up is shown full, but in the room.
    Shape(const Item& item, const std::vector<Statement>& source, int level, Side side, const char* stock = "max")
        : side(side), modeler(item.kit.parts)
    {
        float wide = float(item.row.width) * CELL, deep = float(item.row.height) * CELL;
        bool isOnWall = item.row.type == RoomItemRow::WALL;
        // Wall and floor are opposite here: on a wall the right side is the mirrored one, on the
        // floor the left.
        isMirrored = side == (isOnWall ? Side::RIGHT : Side::LEFT);
        // Things are written from left to right, as one stands before them.
        Place place = !isMirrored ? Place{{-1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {wide, 0, 0}}
                                  : Place{{0, -1, 0}, {1, 0, 0}, {0, 0, 1}, {0, wide, 0}};
        if (isOnWall)
            hold = place.Map({0, 0, float(item.row.height) * WALL_ROW});
        else
            hold = {isMirrored ? deep : wide, isMirrored ? wide : deep, 0};
        // A rug keeps NONE, as it lies flat and gets no shadow.
        if (isOnWall)
            ground = isMirrored ? Camera::RIGHT_WALL : Camera::LEFT_WALL;
        else if (!item.isRug)
            ground = Camera::FLOOR;
        // These values must be there before Build, which reads the source with them.
        Scope scope{&item.kit.world};
        scope.values["level"] = std::to_string(level);
        scope.values["stock"] = stock;
        modeler.Build(source, scope, place);
    }
    const char* Name() const { return side == Side::RIGHT ? "right" : "left"; }
};

static bool FillsUp(const Statement& source)
{
    // Searches the inner lines at any depth for a "when" that names "max".
    return std::ranges::any_of(source.inner, [](const Statement& line) {
        return (line.words[0] == "when" && std::ranges::count(line.words, "max")) || FillsUp(line);
    });
}

// The second word is the number of the item, and std::stoi throws if it isn't one. "rug" and
// "figure" may stand anywhere in the line.
Item::Item(const Statement& source, const RoomItemRow& row, const Kit& kit)
    : source(source), row(row), kit(kit), id(std::stoi(source.words.at(1))),
      isRug(std::ranges::count(source.words, "rug")), isFigure(std::ranges::count(source.words, "figure")),
      fillsUp(FillsUp(source))
{
}

static std::string OffsetText(int level, int invert, int originW, int originH, int x, int y, int width, int height)
{
    return Format("\n    {\"level\": %d, \"invert\": %d, \"originX\": 0, \"originY\": 0, \"originW\": %d, "
                  "\"originH\": %d, \"resizeX\": %d, \"resizeY\": %d, \"resizeW\": %d, \"resizeH\": %d}",
                  level, invert, originW, originH, x, y, width, height);
}

// On the floor a picture's lower middle is its hold; on a wall it is the middle of the side where the hold is.
// What lies before people has the frame of the whole.
std::string Item::MakePicture(const Shape& shape, int level, const Mesh* front) const
{
    bool isOnWall = row.type == RoomItemRow::WALL;
    // The room enlarges what stands on the floor, so its picture is made smaller by the same
    // factor. On a wall sizes stay.
    float unit = isOnWall ? 1 : ENLARGED;   // of the picture, in the room
    ScreenPoint hold = ToScreen(shape.hold);
    const Mesh& mesh = shape.modeler.mesh;
    Edges edges = mesh.Around();
    float reach = isRug ? 2 : SHADOW_REACH;
    // Counted from the hold in units of the room, and rounded outwards so that nothing is cut off
    // at the edges.
    int left = int(std::floor((edges.left - hold.x - reach) / unit)),
        right = int(std::ceil((edges.right - hold.x + reach) / unit)),
        top = int(std::floor((edges.top - hold.y - reach) / unit)),
        bottom = int(std::ceil((edges.bottom - hold.y + reach) / unit));
    if (isOnWall)   // it ends where the wall does
        (shape.isMirrored ? right : left) = 0;
    int wide = right - left, high = bottom - top;
    // Size and density make up for each other: 100 wide covers 103.5 of the model on the floor,
    // with as many pixels as 100 need.
    Frame frame{hold.x + float(left) * unit, hold.y + float(top) * unit, int(float(wide) * DENSITY),
                int(float(high) * DENSITY), DENSITY / unit};
    // Together with the mesh this tells pictures apart: the same model in another frame or on
    // another ground is another picture.
    std::string how = Format("%g %g %d %d %d", frame.left, frame.top, frame.width, frame.height, int(shape.ground));
    const Mesh& shown = front ? *front : mesh;
    kit.KeepPicture(Format("pictures/furniture/%d_%d_%s%s%s", id, level, front ? "front" : "back", isRug ? "" : "_",
                           isRug ? "" : shape.Name()),
                    shown, how + (front ? " front" : ""), [&] {
                        return Camera(shown, "room", front ? Camera::NONE : shape.ground).Take(frame).EncodePng();
                    });

    int invert = isRug ? 0 : shape.side == Side::RIGHT ? 1 : 2;
    if (!isOnWall) {
        // The origin is widened evenly so that the hold is in its middle. From -30 to 50, half is
        // 50: the origin is 100 wide, and the picture begins at 20 and is 80 wide.
        int half = std::max(-left, right);
        return OffsetText(level, invert, half * 2, -top, left + half, 0, wide, high);
    }
    // The same from top to bottom: from -10 to 60 the origin is 120 high, and the picture begins
    // at 50.
    int half = std::max(-top, bottom);
    return OffsetText(level, invert, wide, half * 2, 0, top + half, wide, high);
}

void Item::MakeFigure(int level, Side side) const
{
    // What fills up has its bones and motions from the empty state; "half" and "max" are just
    // other looks of what stands still.
    Shape first(*this, source.inner, level, side, fillsUp ? "empty" : "max"),
        half(*this, source.inner, level, side, "half"), full(*this, source.inner, level, side);
    std::vector<FigureSkin> skins;
    // "empty" has no look of its own, since the figure is drawn from that model already.
    if (fillsUp)
        skins = {{"empty", nullptr}, {"half", &half.modeler}, {"max", &full.modeler}};
    KeepFigure(DrawFigure(first.modeler, source, first.ground, first.hold, first.isMirrored, skins), first.modeler,
               Format("roomitem/%06d%02d_bundle/back_%s", id, level, first.Name()), kit);
}

std::string Item::Polygon(const Shape& shape) const
{
    ScreenPoint hold = ToScreen(shape.hold);
    std::vector<ScreenPoint> points;
    for (const Mesh::Triangle& triangle : shape.modeler.mesh.triangles)
        for (int corner : triangle.corners) {
            ScreenPoint point = ToScreen(shape.modeler.mesh.corners[size_t(corner)].at);
            // Rounded to even numbers, so that corners lying close together become one: 2.9 gives
            // 2, and 3.1 gives 4. Here y grows upwards from the hold.
            points.push_back({std::round((point.x - hold.x) / 2) * 2, std::round((hold.y - point.y) / 2) * 2});
        }
    std::string text;
    for (ScreenPoint point : HullAround(points))
        text += Format("%s[%g, %g]", text.empty() ? "" : ", ", point.x, point.y);
    return text;
}

void Item::Make() const
{
    std::string offsets, polygons;
    bool hasFront = false;
    for (int level = 1; level <= row.maxLevel; level++) {
        for (Side side : {Side::RIGHT, Side::LEFT}) {
            // A rug has one picture for both sides.
            if (isRug && side == Side::LEFT)
                continue;
            // Figures need this shape as well: the polygon, the thumbnails and the frame of the
            // front come from it.
            Shape shape(*this, source.inner, level, side);
            if (isFigure)
                MakeFigure(level, side);
            else
                offsets += (offsets.empty() ? "" : ",") + MakePicture(shape, level, nullptr);
            for (const Statement& front : source.inner)
                if (front.words[0] == "front") {
                    Shape before(*this, front.inner, level, side);
                    std::string offset = MakePicture(shape, level, &before.modeler.mesh);
                    // Otherwise the whole has already added the same offset, since both have one
                    // frame. A figure has no such entry yet.
                    if (isFigure)
                        offsets += (offsets.empty() ? "" : ",") + offset;
                    hasFront = true;
                }
            if (side == Side::RIGHT)   // the room mirrors it for the other one
                polygons += Format("%s\n    {\"level\": %d, \"pointArray\": [", polygons.empty() ? "" : ",", level) +
                            Polygon(shape) + "]}";
            if (side == Side::RIGHT)
                KeepThumbnails(shape.modeler.mesh, id, level, kit);
        }
    }
    auto flag = [](bool is) { return is ? "true" : "false"; };
    // Items without a record of use simply get no further fields.
    auto use = kit.uses.items.find(id);
    kit.keep(Format("data/RoomItemSetupData/setup_%d.json", id),
             Format("{\"drawParts\": %d, \"isRug\": %s,\n\"basePartsData\": {\"isExist\": true, \"isSkeleton\": %s, "
                    "\"isReverse\": %s},\n\"frontPartsData\": {\"isExist\": %s, \"isReverse\": true},\n"
                    "\"touchAnimeMax\": %d,\n\"offsetList\": [",
                    hasFront ? 2 : 0, flag(isRug), flag(isFigure), flag(!isRug), flag(hasFront),
                    int(CountTouchMotions(source))) +
                 offsets + "],\n\"collisionList\": [" + polygons + "]" +
                 (use == kit.uses.items.end() ? "" : UseFieldsOf(use->second, row)) + "}\n");
}
