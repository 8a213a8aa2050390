#include "tools/furniture/Item.h"

#include "tools/drawing/Format.h"
#include "tools/furniture/Figure.h"

#include <algorithm>
#include <map>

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
    while (hull.size() > 4) {   // the corner that takes least away goes first
        std::vector<float> areas;
        for (size_t i = 0; i < hull.size(); i++) {
            ScreenPoint a = hull[(i + hull.size() - 1) % hull.size()], b = hull[i], c = hull[(i + 1) % hull.size()];
            areas.push_back(std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)));
        }
        auto least = std::ranges::min_element(areas);
        if (*least > 60)
            break;
        hull.erase(hull.begin() + (least - areas.begin()));
    }
    std::string text;
    for (ScreenPoint point : hull)
        text += Format("%s[%g, %g]", text.empty() ? "" : ", ", point.x, point.y);
    return text;
}

// Icons of all kinds of things lie on such a tile.
static void PutOnTile(Picture& picture)
{
    constexpr Vector EDGE = {0.86f, 0.66f, 0.42f}, UPPER = {1, 0.97f, 0.9f}, LOWER = {1, 0.86f, 0.62f};
    auto inside = [&](float x, float y, float margin, float below,
                      float round) {   // 0 to 1: a square with round corners
        float half = float(picture.width) / 2 - margin;
        float dx = std::abs(x - float(picture.width) / 2) - half + round,
              dy = std::abs(y + below / 2 - float(picture.height) / 2) - half + below / 2 + round;
        float out = std::hypot(std::max(dx, 0.0f), std::max(dy, 0.0f)) + std::min(std::max(dx, dy), 0.0f) - round;
        return std::clamp(0.5f - out, 0.0f, 1.0f);
    };
    for (int y = 0; y < picture.height; y++)
        for (int x = 0; x < picture.width; x++) {
            uint32_t& pixel = picture.pixels[size_t(y) * picture.width + x];
            float px = float(x) + 0.5f, py = float(y) + 0.5f, cover = float(pixel >> 24) / 255;
            float tile = inside(px, py, 5, 0, 18), alpha = cover + tile * (1 - cover);
            Vector face = Mix(UPPER, LOWER, py / float(picture.height));
            Vector behind =
                Mix(EDGE, face, inside(px, py, 8.5f, 4, 15)) * (tile * (1 - cover) / std::max(alpha, 0.001f));
            auto mix = [&](int shift, float color) {
                float own = float(pixel >> shift & 255) * cover / std::max(alpha, 0.001f);
                return uint32_t(std::min(own + color * 255, 255.0f) + 0.5f) << shift;
            };
            pixel = mix(0, behind.x) | mix(8, behind.y) | mix(16, behind.z) | uint32_t(alpha * 255 + 0.5f) << 24;
        }
}

void Item::MakeThumbnail(const Shape& shape, int level, const Keep& keep) const
{
    Camera camera(shape.modeler.mesh, "room", Camera::NONE);
    Camera::Edges edges = camera.Around();
    float wide = edges.right - edges.left + 4, high = edges.bottom - edges.top + 4;
    auto take = [&](int width, int height, float margin, float most) {
        float density = std::min({(float(width) - margin) / wide, (float(height) - margin) / high, most});
        Frame frame{(edges.left + edges.right - float(width) / density) / 2,
                    (edges.top + edges.bottom - float(height) / density) / 2, width, height, density};
        return album.Find(shape.modeler.mesh, Format("thumbnail %d %d", width, height), [&] {
            Picture picture = camera.Take(frame);
            if (margin > 0)
                PutOnTile(picture);
            return picture.EncodePng();
        });
    };
    keep(Format("pictures/furniture/%d_%d_thumbnail.png", id, level), take(200, 120, 0, 1.6f));
    if (level == 1)
        keep(Format("pictures/icon_room_item_%d.png", id), take(128, 128, 22, 2));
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
                offsets +=
                    Format("%s\n    {\"level\": %d, \"invert\": %d, \"originX\": %d, \"originY\": %d, \"originW\": %d, "
                           "\"originH\": %d, \"resizeX\": %d, \"resizeY\": %d, \"resizeW\": %d, \"resizeH\": %d}",
                           offsets.empty() ? "" : ",", o.level, o.invert, o.originX, o.originY, o.originW, o.originH,
                           o.resizeX, o.resizeY, o.resizeW, o.resizeH);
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
                "\"isReverse\": %s},\n\"touchAnimeMax\": %d,\n\"offsetList\": [",
                flag(isRug), flag(isFigure), flag(!isRug), int(CountTouchMotions(source))) +
             offsets + "],\n\"collisionList\": [" + polygons + "]}\n");
}

void Item::MakeFigure(const Shape& shape, int level, const Keep& keep) const
{
    KeepFigure(DrawFigure(shape.modeler, source, shape.ground, shape.hold, shape.isMirrored), shape.modeler,
               Format("roomitem/%06d%02d_bundle/back_%s", id, level, shape.Name()), album, keep);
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
        keep("pictures/" + name + ".png", album.Find(modeler.mesh, Format("theme %d", width), [&, width = width] {
            Picture picture = Camera(modeler.mesh, "room", Camera::NONE).Take(view, 0);
            if (width == 128)
                PutOnTile(picture);
            return picture.EncodePng();
        }));
    }
}

// One picture for each hour, with the sky behind it when nothing else is
void Item::TakeOutside(const Statement& view, const Frame& frame, const std::vector<std::string>& places, bool withSky,
                       const Keep& keep) const
{
    static constexpr const char* HOURS[] = {"day", "evening", "night"};
    for (size_t i = 0; i < places.size(); i++) {
        Modeler modeler(parts);
        Scope scope{&world};
        scope.values["hour"] = HOURS[i];
        modeler.Build(view.inner, scope, {});
        auto take = [&] {
            Camera camera(modeler.mesh, HOURS[i], Camera::NONE);
            Picture taken = camera.Take(frame, 0);
            if (withSky)
                camera.FillSky(taken);
            camera.AddHalos(taken, frame);
            return taken.EncodePng();
        };
        std::string how = Format("%s %g %g %d %d", HOURS[i], frame.left, frame.top, frame.width, frame.height);
        keep("pictures/" + places[i] + ".png", album.Find(modeler.mesh, how, take));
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
    std::map<std::string, const Statement*> views;
    std::string hours;
    for (const Statement& line : source.inner)
        if (line.words[0] == "view")
            views[line.words.at(1)] = &line;
    bool isHouse = !views.contains("sky");
    std::vector<std::string> skies;   // numbered as the other backgrounds are
    for (int hour = 0; hour < 3; hour++) {
        int number = isHouse ? 0 : 530000 + id * 10 + hour + 1;
        hours += Format("%s{\"id\": %d, \"isAnime\": false}", hour ? ", " : "", number);
        skies.push_back(Format("backgrounds/bg_%d", number));
    }
    keep(Format("data/RoomItemBackgroundData/background_%d.json", id),
         Format("{\"isHouse\": %s, \"idArray\": [", isHouse ? "true" : "false") + hours + "]}\n");
    if (!isHouse)
        return TakeOutside(*views["sky"], {-768, -576, 1536, 1152, 1}, skies, true, keep);
    for (const auto& picture : PICTURES) {
        Frame frame{picture.x - picture.wide / 2, 256 - picture.y - picture.high / 2,
                    int(picture.wide * picture.density), int(picture.high * picture.density), picture.density};
        std::vector<std::string> places;
        for (const char* hour : {"daytime", "evening", "night"})
            places.push_back(Format("furniture/%06d%s_%s", id, picture.file, hour));
        if (views.contains(picture.view))
            TakeOutside(*views[picture.view], frame, places, picture.view == std::string("land"), keep);
    }
}
