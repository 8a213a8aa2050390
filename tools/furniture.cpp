// Makes the rooms' furniture of solid things written as text: tools/furniture CONTENT TO CACHE [NUMBER...], where
// CONTENT holds furniture/ and master/, and TO gets pictures, figures and records; or only those of the items with
// these numbers. content/furniture/KIT.md tells how to write them.
#include "tools/Files.h"
#include "tools/drawing/Format.h"
#include "tools/drawing/OutputFiles.h"
#include "tools/furniture/Figure.h"
#include "tools/furniture/Item.h"
#include "tools/furniture/Themes.h"
#include "tools/furniture/UseRecords.h"

#include <algorithm>
#include <iostream>
#include <mutex>

namespace fs = std::filesystem;

// picture NAME WIDTH HEIGHT: what its lines hold, as large as it fits in; or, with `zoom`, what is seen around x,y
static void MakePicture(const Statement& source, const Modeler& modeler, const Kit& kit)
{
    Edges edges = modeler.mesh.Around();
    Frame frame;
    frame.width = std::stoi(source.words.at(2)), frame.height = std::stoi(source.words.at(3));
    // The 4 leaves two units free on each side, and the smaller scale fits both ways: 96 by 46
    // units in 200 by 200 pixels give 2 and 4, so 2 is taken.
    float wide = float(frame.width) / (edges.right - edges.left + 4),
          high = float(frame.height) / (edges.bottom - edges.top + 4);
    frame.density = float(source.Option("zoom", std::min(wide, high)));
    ScreenPoint middle = {(edges.left + edges.right) / 2, (edges.top + edges.bottom) / 2};
    // A point moves the middle even without `zoom`; the scale is then still the one that fits
    // everything.
    if (!source.points.empty())
        middle = {float(source.points[0].x), float(source.points[0].y)};
    frame.left = middle.x - float(frame.width) / frame.density / 2;
    frame.top = middle.y - float(frame.height) / frame.density / 2;
    // Holds all that is set in the frame, so the text and the mesh together tell one picture from
    // another. The function below refers to locals and mustn't be called after MakePicture has
    // returned.
    std::string how = Format("picture %g %g %g %d %d", frame.left, frame.top, frame.density, frame.width, frame.height);
    kit.KeepPicture("pictures/" + source.words[1], modeler.mesh, how,
                    [&] { return Camera(modeler.mesh, "room", Camera::NONE).Take(frame).EncodePng(); });
}

// The cells of the grid: lines around each, or a soft field in it
static void MakeTiles(const Kit& kit)
{
    constexpr int SIZE = 64;
    for (bool isSoft : {false, true}) {
        Picture tile(SIZE, SIZE);
        for (int y = 0; y < SIZE; y++)
            for (int x = 0; x < SIZE; x++) {
                // Distance to the nearest side: 0 at the border, 31 in the middle.
                int edge = std::min({x, y, SIZE - 1 - x, SIZE - 1 - y});
                // The soft tile rises from 40 at the border to 170 at distance 9; at distance 5 it
                // has 100. The other has a rim three pixels wide.
                int alpha = isSoft ? std::clamp(edge * 20, 40, 170) : edge < 3 ? 140 : 24;
                // Alpha is the highest byte; the lower three stay white.
                tile.pixels[size_t(y * SIZE + x)] = 0xffffffu | uint32_t(alpha) << 24;
            }
        kit.keep(isSoft ? "pictures/furniture/tile_blur.png" : "pictures/furniture/tile_wire.png", tile.EncodePng());
    }
}

// What the files hold: parts, which items may be as well, and what pictures are taken of
struct Workshop {
    // `parts` and `wanted` point into this tree, so a copy of the workshop would still point into
    // the first one.
    Statement root;
    Scope world;
    Modeler::Parts parts;
    std::vector<const Statement*> wanted;

    Workshop(const fs::path& folder, const std::set<std::string>& names) : root(ReadDrawings(folder, ".furniture"))
    {
        static const std::set<std::string> KINDS = {"part", "item", "picture", "figure"};
        for (const Statement& statement : root.inner) {
            // ReadDrawing never adds a statement without words, so there is a first one.
            const std::string& kind = statement.words[0];
            if (kind == "set") {
                for (const auto& [name, text] : statement.options)
                    world.values[name] = world.Evaluate(text);
                continue;
            }
            if (!KINDS.contains(kind) || statement.words.size() < 2)
                throw DrawingError(statement.place + ": here stand only parts, items, pictures, figures and what is " +
                                   "set for all of them");
            // Items, pictures and figures can't share a name with a part or each other, because
            // all go into one map.
            if (!parts.emplace(statement.words[1], &statement).second)
                throw DrawingError(statement.place + ": there is another '" + statement.words[1] + "'");
            // The numbers on the command line narrow only what is made. Everything is still known
            // as a part, so a chosen item can be built from others.
            if (kind != "part" && (names.empty() || names.contains(statement.words[1])))
                wanted.push_back(&statement);
        }
    }
};

static void MakeOne(const Statement& source, const std::map<int, RoomItemRow>& rows, const Kit& kit)
{
    if (source.words[0] == "item") {
        auto row = rows.find(std::stoi(source.words[1]));
        // A missing row counts as NONE, whose case throws, so the cases after it can use
        // `row->second`.
        switch (row == rows.end() ? RoomItemRow::NONE : row->second.type) {
        case RoomItemRow::NONE:
            throw DrawingError(source.place + ": the table room_item has no such item, or not where it goes");
        case RoomItemRow::FLOOR:
        case RoomItemRow::WALL:
            return Item(source, row->second, kit).Make();
        case RoomItemRow::BACKGROUND:
            return MakeBackground(source, kit);
        default:
            return MakeTheme(source, row->second.type == RoomItemRow::FLOOR_THEME, kit);
        }
    }
    Modeler modeler(kit.parts);
    modeler.Build(source.inner, kit.world, {});
    if (source.words[0] == "picture")
        MakePicture(source, modeler, kit);
    else
        KeepFigure(DrawFigure(modeler, source, Camera::NONE, {}, false), modeler, source.words[1], kit);
}

static void MakeAll(const fs::path& content, const fs::path& to, const fs::path& cache,
                    const std::set<std::string>& names)
{
    Workshop workshop(content / "furniture", names);
    std::map<int, RoomItemRow> rows = ReadRoomItems(content / "master");
    OutputFiles output;
    // OutputFiles::Write adds to its set without a lock of its own, so writes go one at a time.
    std::mutex lock;
    Uses uses(content / "furniture" / "people.uses");
    Kit kit{workshop.parts, workshop.world, {cache}, uses, [&](const std::string& place, const std::string& bytes) {
                std::lock_guard guard(lock);
                output.Write(to / place, bytes);
            }};
    // Made on every run and through `keep`, so that the tiles count as written and outlast the
    // clean-up below.
    MakeTiles(kit);
    RunAll(workshop.wanted.size(), [&](size_t i) { MakeOne(*workshop.wanted[i], rows, kit); });
    KeepUseRecords(uses, kit);
    // With numbers given, `output` knows only some of the files, and cleaning up would delete the
    // rest, which are still wanted.
    if (names.empty())
        for (const char* folder :
             {"pictures/furniture", "data/RoomItemSetupData", "data/RoomItemBackgroundData", "data/RoomSyncData", "roomitem",
              "roomeffect"})
            if (fs::exists(to / folder))
                output.RemoveOthers(to / folder);
}

int main(int count, char** arguments)
{
    if (count < 4) {
        std::cerr << "tools/furniture CONTENT TO CACHE [NUMBER...]\n";
        return 2;
    }
    try {
        // Three paths alone leave the set empty, which means everything.
        MakeAll(arguments[1], arguments[2], arguments[3], {arguments + 4, arguments + count});
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
