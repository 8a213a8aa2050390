#include "tools/furniture/Item.h"

#include "tools/Files.h"
#include "tools/drawing/Format.h"
#include "tools/furniture/Figure.h"

#include <algorithm>

namespace fs = std::filesystem;

static constexpr int VERSION = 1;              // counted up when the same things give other pictures
static constexpr float ENLARGED = 1.035f;      // by this, the room shows pictures of what stands on the floor
static constexpr float SHADOW_REACH = 15;
static constexpr float WALL_ROW = 36 / RISE;   // how high a row of the wall is

std::string Album::Find(const Mesh& mesh, const std::string& how, const std::function<std::string()>& take) const
{
    fs::path path = folder / (Fingerprint(mesh.Bytes() + how, VERSION) + ".png");
    if (!fs::exists(path))
        WriteFile(path, take());
    return ReadText(path);
}

// A model with its place on the screen: 0,0 is where the program takes hold of it, the front corner of what it covers on
// the floor, or the upper end of what hangs on a wall.
struct Item::Shape {
    Side side;
    bool isMirrored;
    Modeler modeler;
    Camera::Ground ground = Camera::NONE;
    Vector hold;   // that place in the model

    Shape(const Item& item, int level, Side side) : side(side), modeler(item.parts)
    {
        float wide = float(item.row.width) * CELL, deep = float(item.row.height) * CELL;
        bool isOnWall = item.row.type == RoomItemRow::WALL;
        isMirrored = side == (isOnWall ? Side::RIGHT : Side::LEFT);
        // Things are written from left to right, as one stands before them.
        Place place = !isMirrored ? Place{{-1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {wide, 0, 0}}
                                          : Place{{0, -1, 0}, {1, 0, 0}, {0, 0, 1}, {0, wide, 0}};
        if (isOnWall)
            hold = place.Map({0, 0, float(item.row.height) * WALL_ROW});
        else
            hold = {isMirrored ? deep : wide, isMirrored ? wide : deep, 0};
        if (isOnWall)
            ground = isMirrored ? Camera::RIGHT_WALL : Camera::LEFT_WALL;
        else if (!item.isRug)
            ground = Camera::FLOOR;
        Scope scope{&item.world};
        scope.values["level"] = std::to_string(level);
        scope.values["wide"] = std::to_string(wide);
        scope.values["deep"] = std::to_string(deep);
        modeler.Build(item.source.inner, scope, place);
    }
    const char* Name() const { return side == Side::RIGHT ? "right" : "left"; }
};

Item::Item(const Statement& source, const RoomItemRow& row, const Modeler::Parts& parts, const Scope& world,
           const Album& album)
    : source(source), row(row), parts(parts), world(world), album(album), id(std::stoi(source.words.at(1))),
      isRug(std::ranges::count(source.words, "rug")), isFigure(std::ranges::count(source.words, "figure"))
{
}

void Item::Make(const Keep& keep) const
{
    if (row.type == RoomItemRow::FLOOR || row.type == RoomItemRow::WALL)
        MakeFurniture(keep);
    else if (row.type == RoomItemRow::BACKGROUND)
        MakeHouse(keep);
    else if (row.type != RoomItemRow::NONE)
        MakeTheme(keep);
    else
        throw DrawingError(source.place + ": the table room_item has no such item, or not where it goes");
}

// On the floor a picture's lower middle is its hold; on a wall it is the middle of the side where the hold is.
Item::Offset Item::MakePicture(const Shape& shape, int level, const Keep& keep) const
{
    bool isOnWall = row.type == RoomItemRow::WALL;
    float unit = isOnWall ? 1 : ENLARGED;   // of the picture, in the room
    ScreenPoint hold = ToScreen(shape.hold);
    Camera camera(shape.modeler.mesh, "room", shape.ground);
    Camera::Edges edges = camera.Around();
    float reach = isRug ? 2 : SHADOW_REACH;
    int left = int(std::floor((edges.left - hold.x - reach) / unit)),
        right = int(std::ceil((edges.right - hold.x + reach) / unit)),
        top = int(std::floor((edges.top - hold.y - reach) / unit)),
        bottom = int(std::ceil((edges.bottom - hold.y + reach) / unit));
    if (isOnWall)   // it ends where the wall does
        (shape.isMirrored ? right : left) = 0;
    int wide = right - left, high = bottom - top;
    Frame frame{hold.x + float(left) * unit, hold.y + float(top) * unit, int(float(wide) * DENSITY),
                int(float(high) * DENSITY), DENSITY / unit};
    std::string how = Format("%g %g %d %d %d", frame.left, frame.top, frame.width, frame.height, int(shape.ground));
    keep(Format("pictures/furniture/%d_%d_back%s%s.png", id, level, isRug ? "" : "_", isRug ? "" : shape.Name()),
         album.Find(shape.modeler.mesh, how, [&] { return camera.Take(frame).EncodePng(); }));

    int invert = isRug ? 0 : shape.side == Side::RIGHT ? 1 : 2;
    if (!isOnWall) {
        int half = std::max(-left, right);
        return {level, invert, 0, 0, half * 2, -top, left + half, 0, wide, high};
    }
    int half = std::max(-top, bottom);
    return {level, invert, 0, 0, wide, half * 2, 0, top + half, wide, high};
}

static void AddHull(std::vector<ScreenPoint>& hull, size_t first, ScreenPoint point)
{
    auto isOutside = [&] {
        ScreenPoint a = hull[hull.size() - 2], b = hull.back();
        return (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x) > 0;
    };
    while (hull.size() >= first + 2 && !isOutside())
        hull.pop_back();
    hull.push_back(point);
}

// Around all that it shows, without corners that hardly count
std::string Item::Polygon(const Shape& shape) const
{
    ScreenPoint hold = ToScreen(shape.hold);
    std::vector<ScreenPoint> points, hull;
    for (const Mesh::Triangle& triangle : shape.modeler.mesh.triangles)
        for (int corner : triangle.corners) {
            ScreenPoint point = ToScreen(shape.modeler.mesh.corners[size_t(corner)].at);
            points.push_back({std::round((point.x - hold.x) / 2) * 2, std::round((hold.y - point.y) / 2) * 2});
        }
    auto isBefore = [](ScreenPoint a, ScreenPoint b) { return a.x != b.x ? a.x < b.x : a.y < b.y; };
    std::ranges::sort(points, isBefore);
    for (ScreenPoint point : points)
        AddHull(hull, 0, point);
    size_t upper = hull.size() - 1;
    for (size_t i = points.size() - 1; i-- > 0;)
        AddHull(hull, upper, points[i]);
    hull.pop_back();
    for (size_t i = 0; i < hull.size() && hull.size() > 4;) {
        ScreenPoint a = hull[(i + hull.size() - 1) % hull.size()], b = hull[i], c = hull[(i + 1) % hull.size()];
        float area = std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)), base = std::hypot(c.x - a.x, c.y - a.y);
        if (area < 3 * base)
            hull.erase(hull.begin() + long(i));
        else
            i++;
    }
    std::string text;
    for (ScreenPoint point : hull)
        text += Format("%s[%g, %g]", text.empty() ? "" : ", ", point.x, point.y);
    return text;
}

void Item::MakeThumbnail(const Shape& shape, int level, const Keep& keep) const
{
    Camera camera(shape.modeler.mesh, "room", Camera::NONE);
    Camera::Edges edges = camera.Around();
    float wide = edges.right - edges.left + 4, high = edges.bottom - edges.top + 4;
    auto take = [&](int width, int height, float most) {
        float density = std::min({float(width) / wide, float(height) / high, most});
        Frame frame{(edges.left + edges.right - float(width) / density) / 2,
                    (edges.top + edges.bottom - float(height) / density) / 2, width, height, density};
        return album.Find(shape.modeler.mesh, Format("thumbnail %d %d", width, height),
                          [&] { return camera.Take(frame).EncodePng(); });
    };
    keep(Format("pictures/furniture/%d_%d_thumbnail.png", id, level), take(200, 120, 1.6f));
    if (level == 1)
        keep(Format("pictures/icon_room_item_%d.png", id), take(128, 128, 2.2f));
}

void Item::MakeFurniture(const Keep& keep) const
{
    std::string offsets, polygons;
    for (int level = 1; level <= row.maxLevel; level++) {
        for (Side side : {Side::RIGHT, Side::LEFT}) {
            if (isRug && side == Side::LEFT)
                continue;
            Shape shape(*this, level, side);
            if (isFigure)
                MakeFigure(shape, level, keep);
            else {
                Offset o = MakePicture(shape, level, keep);
                offsets += Format("%s\n    {\"level\": %d, \"invert\": %d, \"originX\": %d, \"originY\": %d, \"originW\": %d, "
                                  "\"originH\": %d, \"resizeX\": %d, \"resizeY\": %d, \"resizeW\": %d, \"resizeH\": %d}",
                                  offsets.empty() ? "" : ",", o.level, o.invert, o.originX, o.originY, o.originW,
                                  o.originH, o.resizeX, o.resizeY, o.resizeW, o.resizeH);
            }
            if (side == Side::RIGHT)   // the room mirrors it for the other one
                polygons += Format("%s\n    {\"level\": %d, \"pointArray\": [", polygons.empty() ? "" : ",", level) +
                            Polygon(shape) + "]}";
            if (side == Side::RIGHT)
                MakeThumbnail(shape, level, keep);
        }
    }
    auto flag = [](bool is) { return is ? "true" : "false"; };
    keep(Format("data/RoomItemSetupData/setup_%d.json", id),
         Format("{\"drawParts\": 0, \"isRug\": %s,\n\"basePartsData\": {\"isExist\": true, \"isSkeleton\": %s, "
                "\"isReverse\": %s},\n\"touchAnimeMax\": %d,\n\"offsetList\": [", flag(isRug), flag(isFigure), flag(!isRug),
                int(CountTouchMotions(source))) +
             offsets + "],\n\"collisionList\": [" + polygons + "]}\n");
}

void Item::MakeFigure(const Shape& shape, int level, const Keep& keep) const
{
    std::string place = Format("roomitem/%06d%02d_bundle/back_%s", id, level, shape.Name());
    Figure figure = DrawFigure(shape.modeler, source, shape.ground, shape.hold, shape.isMirrored);
    keep(place + ".json", figure.list);
    keep(place + ".png", album.Find(shape.modeler.mesh, Format("figure %d", int(shape.ground)) + figure.list,
                                    [&] { return figure.take(); }));
}

// The whole floor, or both walls, as large as the room shows them; 0,0 is the room's far corner.
void Item::MakeTheme(const Keep& keep) const
{
    Modeler modeler(parts);
    modeler.Build(source.inner, world, {});
    if (modeler.mesh.triangles.empty())
        return;
    bool isFloor = row.type == RoomItemRow::FLOOR_THEME;
    constexpr float density = 1.5f;
    Frame frame = isFloor ? Frame{-524, 0, int(1048 * density), int(524 * density), density}
                          : Frame{-520, -252, int(1040 * density), int(520 * density), density};
    keep(Format("pictures/furniture/%d_1_back.png", id), album.Find(modeler.mesh, isFloor ? "floor" : "wall", [&] {
        return Camera(modeler.mesh, "room", Camera::NONE).Take(frame, 0).EncodePng();
    }));
    Camera::Edges edges = {-524, -252, 524, 524};
    for (auto [name, width, height] : {std::tuple(Format("furniture/%d_1_thumbnail", id), 200, 120),
                                       std::tuple(Format("icon_room_item_%d", id), 128, 128)}) {
        float small = float(width) / (edges.right - edges.left);
        Frame view{edges.left, (isFloor ? 262 : 8) - float(height) / small / 2, width, height, small};
        keep("pictures/" + name + ".png", album.Find(modeler.mesh, Format("theme %d", width), [&] {
            return Camera(modeler.mesh, "room", Camera::NONE).Take(view, 0).EncodePng();
        }));
    }
}

// Seen from its first floor; 0,0 is the far corner of the room.
void Item::MakeHouse(const Keep& keep) const
{
    static constexpr struct {
        const char *view, *file;
        float x, y, wide, high;   // its middle from the room's, and its size
        float density;
    } PICTURES[] = {
        {"land", "bg", 0, 414, 2196, 2719, 0.7f},
        {"first", "outerwall01", -37, 223, 1650, 1641, 1},
        {"second", "outerwall02", -37, -120, 1650, 1641, 1},
        {"third", "outerwall03", -37, -466, 1650, 1641, 1},
        {"pole", "polel", -546, 114, 73, 292, 1.5f},
        {"pole", "poler", 547, 114, 73, 292, 1.5f},
        {"roof", "roof", -1, 554, 1675, 840, 1},
    };
    std::string hours;
    for (const Statement& line : source.inner)
        if (line.words[0] == "sky")   // a plain picture for each hour
            for (size_t i = 1; i < line.words.size(); i++)
                hours += Format("%s{\"id\": %s, \"isAnime\": false}", i > 1 ? ", " : "", line.words[i].c_str());
    bool isHouse = hours.empty();
    if (isHouse)
        hours = "{\"id\": 0, \"isAnime\": false}, {\"id\": 0, \"isAnime\": false}, {\"id\": 0, \"isAnime\": false}";
    keep(Format("data/RoomItemBackgroundData/background_%d.json", id),
         Format("{\"isHouse\": %s, \"idArray\": [", isHouse ? "true" : "false") + hours + "]}\n");
    for (const auto& picture : PICTURES) {
        const Statement* view = nullptr;
        for (const Statement& line : source.inner)
            if (line.words[0] == "view" && line.words.at(1) == picture.view)
                view = &line;
        if (!view)
            continue;
        Frame frame{picture.x - picture.wide / 2, 256 - picture.y - picture.high / 2, int(picture.wide * picture.density),
                    int(picture.high * picture.density), picture.density};
        for (auto [hour, name] : {std::pair("day", "daytime"), {"evening", "evening"}, {"night", "night"}}) {
            Modeler modeler(parts);
            Scope scope{&world};
            scope.values["hour"] = hour;
            modeler.Build(view->inner, scope, {});
            auto take = [&, hour = hour] {
                Camera camera(modeler.mesh, hour, Camera::NONE);
                Picture taken = camera.Take(frame, 0);
                if (view->words[1] == "land")
                    camera.FillSky(taken);
                return taken.EncodePng();
            };
            keep(Format("pictures/furniture/%06d%s_%s.png", id, picture.file, name),
                 album.Find(modeler.mesh, Format("%s %s", picture.file, hour), take));
        }
    }
}
