// Makes the rooms' furniture of solid things written as text: tools/furniture CONTENT TO CACHE [NUMBER...], where
// CONTENT holds furniture/ and master/, and TO gets pictures, figures and records; or only those of the items with
// these numbers. content/furniture/KIT.md tells how to write them.
#include "tools/Files.h"
#include "tools/drawing/OutputFiles.h"
#include "tools/furniture/Figure.h"
#include "tools/furniture/Item.h"

#include <algorithm>
#include <iostream>
#include <mutex>

namespace fs = std::filesystem;

static Statement ReadAll(const fs::path& folder)
{
    std::vector<fs::path> files;
    for (const auto& entry : fs::directory_iterator(folder))
        if (entry.path().extension() == ".furniture")
            files.push_back(entry.path());
    std::ranges::sort(files);
    Statement root;
    for (const fs::path& file : files)
        ReadDrawing(file, root);
    return root;
}

// picture NAME WIDTH HEIGHT: what its lines hold, as large as it fits in
static void MakePicture(const Statement& source, const Modeler& modeler, const Album& album, const Keep& keep)
{
    int width = std::stoi(source.words.at(2)), height = std::stoi(source.words.at(3));
    keep("pictures/furniture/" + source.words[1] + ".png",
         album.Find(modeler.mesh, source.words[2] + " " + source.words[3], [&] {
             Camera camera(modeler.mesh, "room", Camera::NONE);
             Camera::Edges edges = camera.Around();
             float density = std::min(float(width) / (edges.right - edges.left + 4),
                                      float(height) / (edges.bottom - edges.top + 4));
             Frame frame{(edges.left + edges.right - float(width) / density) / 2,
                         (edges.top + edges.bottom - float(height) / density) / 2, width, height, density};
             return camera.Take(frame).EncodePng();
         }));
}

// The cells of the grid: lines around each, or a soft field in it
static void MakeTiles(const Keep& keep)
{
    constexpr int SIZE = 64;
    for (bool isSoft : {false, true}) {
        Picture tile(SIZE, SIZE);
        for (int y = 0; y < SIZE; y++)
            for (int x = 0; x < SIZE; x++) {
                int edge = std::min({x, y, SIZE - 1 - x, SIZE - 1 - y});
                int alpha = isSoft ? std::clamp(edge * 20, 40, 170) : edge < 2 ? 150 : 26;
                tile.pixels[size_t(y * SIZE + x)] = 0xffffffu | uint32_t(alpha) << 24;
            }
        keep(isSoft ? "pictures/furniture/tile_blur.png" : "pictures/furniture/tile_wire.png", tile.EncodePng());
    }
}

static void MakeAll(const fs::path& content, const fs::path& to, const fs::path& cache,
                    const std::set<std::string>& wanted)
{
    Statement root = ReadAll(content / "furniture");
    std::map<int, RoomItemRow> rows = ReadRoomItems(content / "master");
    Scope world;
    Modeler::Parts parts;
    std::vector<const Statement*> items;
    for (const Statement& statement : root.inner) {
        const std::string& kind = statement.words[0];
        if (kind == "set")
            for (const auto& [name, text] : statement.options)
                world.values[name] = world.Evaluate(text);
        else if (kind == "part" && statement.words.size() > 1)
            parts[statement.words[1]] = &statement;
        else if ((kind != "item" && kind != "picture" && kind != "figure") || statement.words.size() < 2)
            throw DrawingError(statement.place +
                               ": here stand only parts, items, pictures, figures and what is set for all of them");
        else if (wanted.empty() || wanted.contains(statement.words[1]))
            items.push_back(&statement);
    }
    Album album{cache};
    OutputFiles output;
    std::mutex lock;
    Keep keep = [&](const std::string& place, const std::string& bytes) {
        std::lock_guard guard(lock);
        output.Write(to / place, bytes);
    };
    MakeTiles(keep);
    RunAll(items.size(), [&](size_t i) {
        const Statement& source = *items[i];
        if (source.words[0] == "item")
            return Item(source, rows[std::stoi(source.words[1])], parts, world, album).Make(keep);
        Modeler modeler(parts);
        modeler.Build(source.inner, world, {});
        if (source.words[0] == "picture")
            MakePicture(source, modeler, album, keep);
        else
            KeepFigure(DrawFigure(modeler, source, Camera::NONE, {}, false), modeler, source.words[1], album, keep);
    });
    if (wanted.empty())
        for (const char* folder :
             {"pictures/furniture", "data/RoomItemSetupData", "data/RoomItemBackgroundData", "roomitem", "roomeffect"})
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
        MakeAll(arguments[1], arguments[2], arguments[3], {arguments + 4, arguments + count});
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
