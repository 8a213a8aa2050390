// Draws the pictures of the program: tools/pack TO CACHE FROM..., where each FROM holds SVG files. What the cache holds
// isn't drawn again.
//
// The files of a folder are packed into one texture, an atlas (see src/engine/render/Atlas.h). Those without a folder,
// and those larger than an atlas should hold, become textures of their own, and a list beside them, NAME.json, goes
// along. What hasn't changed since the last time stays.
#include "engine/render/Picture.h"
#include "tools/Files.h"

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <iostream>
#include <map>
#include <set>
#include <sstream>

namespace fs = std::filesystem;

// Counted up when the same files would give another result.
static constexpr int VERSION = 2;

static constexpr int LARGEST_SPRITE = 512;   // in units
static constexpr int SPRITE_DENSITY = 2;     // pixels per unit: sprites are often shown enlarged,
static constexpr int PICTURE_DENSITY = 1;    // large pictures aren't
static constexpr int GUTTER = 4;             // pixels around a sprite that repeat its edge: smooth scaling reads them,
                                             // also in a texture of a quarter of the size
static constexpr int LARGEST_ATLAS = 4096;
static constexpr const char* ENDINGS[] = {".png", ".atlas", ".json"};   // of what is made

struct Drawing {
    std::string name, path, text;
    std::string list;
    float width = 0, height = 0;
    std::string border = "0 0 0 0";
    Picture picture;
    int x = 0, y = 0;
};

struct Output {
    bool isAtlas = false;
    std::vector<Drawing> drawings;
    std::string fingerprint;
};

static std::string ReadIfThere(const fs::path& path) { return fs::exists(path) ? ReadText(path) : ""; }

// Of the outermost element.
static std::string Attribute(const Drawing& drawing, const std::string& name)
{
    size_t begin = drawing.text.find("<svg"), end = drawing.text.find('>', begin);
    size_t at = drawing.text.find(" " + name + "=\"", begin);
    if (begin == std::string::npos || at > end)
        return "";
    at += name.size() + 3;
    return drawing.text.substr(at, drawing.text.find('"', at) - at);
}

static Drawing ReadDrawing(const fs::path& path)
{
    Drawing drawing;
    drawing.name = path.stem().string();
    drawing.path = path.string();
    drawing.text = ReadText(path);
    drawing.list = ReadIfThere(fs::path(path).replace_extension(".json"));
    char rest;
    if (drawing.name.find(' ') != std::string::npos ||
        sscanf(Attribute(drawing, "width").c_str(), "%f%c", &drawing.width, &rest) != 1 ||
        sscanf(Attribute(drawing, "height").c_str(), "%f%c", &drawing.height, &rest) != 1)
        throw std::runtime_error(drawing.path +
                                 ": needs a name without spaces, and a width and a height in plain numbers");
    if (std::string border = Attribute(drawing, "data-border"); !border.empty()) {
        float side;
        if (sscanf(border.c_str(), "%f %f %f %f%c", &side, &side, &side, &side, &rest) != 4)
            throw std::runtime_error(drawing.path + ": data-border needs four numbers: left, bottom, right, top");
        drawing.border = border;
    }
    return drawing;
}

static std::string Fingerprint(const Output& output)
{
    std::string all = std::to_string(VERSION) + "\n";
    for (const Drawing& drawing : output.drawings)
        all += drawing.name + "\n" + drawing.text + "\n" + drawing.list;
    return Fingerprint(all);
}

// Another one whenever a file has changed. To ask for their sizes and times is much faster than to read them all.
static std::string StateOf(const std::vector<fs::path>& folders)
{
    std::set<std::string> files;
    for (const fs::path& folder : folders)
        for (const auto& entry : fs::recursive_directory_iterator(folder))
            if (entry.is_regular_file())
                files.insert(entry.path().string() + "\n" + std::to_string(entry.file_size()) + "\n" +
                             std::to_string(entry.last_write_time().time_since_epoch().count()) + "\n");
    std::string all;
    for (const std::string& file : files)
        all += file;
    return Fingerprint(all, VERSION);
}

static std::map<std::string, Output> FindOutputs(const std::vector<fs::path>& folders)
{
    std::map<fs::path, fs::path> paths;   // by their place in the folder
    for (const fs::path& folder : folders)
        for (const auto& entry : fs::recursive_directory_iterator(folder))
            if (entry.path().extension() == ".svg" && entry.path().parent_path().filename() != "films")   // for movies
                if (auto [other, isNew] = paths.emplace(entry.path().lexically_relative(folder), entry.path()); !isNew)
                    throw std::runtime_error(entry.path().string() + ": " + other->second.string() +
                                             " is the same picture");

    std::map<std::string, Output> outputs;
    for (const auto& [place, path] : paths) {
        Drawing drawing = ReadDrawing(path);
        std::string group = place.parent_path().string();
        bool isSprite = !group.empty() && std::max(drawing.width, drawing.height) <= LARGEST_SPRITE;
        std::string name = isSprite ? group : fs::path(place).replace_extension().string();
        Output& output = outputs[name];
        if (!output.drawings.empty() && output.isAtlas != isSprite)
            throw std::runtime_error(drawing.path + ": a folder has the same name; rename one of them");
        output.isAtlas = isSprite;
        output.drawings.push_back(std::move(drawing));
    }
    for (auto& [name, output] : outputs)
        output.fingerprint = Fingerprint(output);
    return outputs;
}

// In the cache, where others look for the same picture.
static fs::path Draw(const Drawing& drawing, int density, const fs::path& cache)
{
    fs::path drawn = cache / (Fingerprint(std::to_string(density) + drawing.text) + ".png");
    if (fs::exists(drawn))
        return drawn;
    std::string path = drawing.path;
    for (size_t at = 0; (at = path.find('\'', at)) != std::string::npos; at += 4)
        path.replace(at, 1, "'\\''");
    std::string command = "rsvg-convert --zoom " + std::to_string(density) + " '" + path + "'";
    FILE* pipe = popen(command.c_str(), "r");
    std::string file;
    char buffer[65536];
    while (size_t count = pipe ? fread(buffer, 1, sizeof buffer, pipe) : 0)
        file.append(buffer, count);
    if (!pipe || pclose(pipe) != 0)
        throw std::runtime_error(drawing.path + ": rsvg-convert can't draw it");
    WriteFile(drawn, file);
    return drawn;
}

// With its own edge repeated around it.
static void Paste(const Drawing& drawing, Picture& atlas)
{
    const Picture& from = drawing.picture;
    for (int y = -GUTTER; y < from.height + GUTTER; y++)
        for (int x = -GUTTER; x < from.width + GUTTER; x++)
            atlas.pixels[size_t(drawing.y + y) * atlas.width + drawing.x + x] =
                from.pixels[std::clamp(y, 0, from.height - 1) * from.width + std::clamp(x, 0, from.width - 1)];
}

// Corners lie on multiples of the gutter, so that they are exact in the smaller textures, too.
static int RoomFor(int pixels) { return (pixels + 3 * GUTTER - 1) / GUTTER * GUTTER; }

// In rows, the highest first. Answers the height that it takes.
static int Arrange(std::vector<Drawing*>& drawings, int width)
{
    int x = 0, y = 0, rowHeight = 0;
    for (Drawing* drawing : drawings) {
        int needed = RoomFor(drawing->picture.width);
        if (x + needed > width) {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        drawing->x = x + GUTTER;
        drawing->y = y + GUTTER;
        x += needed;
        rowHeight = std::max(rowHeight, RoomFor(drawing->picture.height));
    }
    return y + rowHeight;
}

static Picture Pack(std::vector<Drawing>& drawings, const std::string& name)
{
    std::vector<Drawing*> sorted;
    int width = 64;
    for (Drawing& drawing : drawings) {
        sorted.push_back(&drawing);
        width = std::max(width, RoomFor(drawing.picture.width));
    }
    std::stable_sort(sorted.begin(), sorted.end(),
                     [](const Drawing* a, const Drawing* b) { return a->picture.height > b->picture.height; });
    int height = Arrange(sorted, width);
    for (; height > width; height = Arrange(sorted, width))
        width += width / 4 / GUTTER * GUTTER;
    if (width > LARGEST_ATLAS)
        throw std::runtime_error("the pictures in '" + name +
                                 "' don't fit into one texture; spread them over two folders");
    Picture atlas(width, height);
    for (const Drawing& drawing : drawings)
        Paste(drawing, atlas);
    return atlas;
}

static void WriteAtlas(const std::string& name, Output& output, const fs::path& folder)
{
    WriteFile(folder / (name + ".png"), Pack(output.drawings, name).EncodePng());
    std::ostringstream index;
    index << SPRITE_DENSITY << "\n";
    for (const Drawing& drawing : output.drawings)
        index << drawing.name << " " << drawing.x << " " << drawing.y << " " << drawing.picture.width << " "
              << drawing.picture.height << " " << drawing.border << "\n";
    WriteFile(folder / (name + ".atlas"), index.str());
}

static void WritePicture(const std::string& name, const Drawing& drawing, const fs::path& folder, const fs::path& cache)
{
    fs::path target = folder / (name + ".png"), drawn = Draw(drawing, PICTURE_DENSITY, cache);
    fs::create_directories(target.parent_path());
    fs::create_hard_link(drawn, target);
    if (!drawing.list.empty())
        WriteFile(folder / (name + ".json"), drawing.list);
}

static void PackPictures(const std::vector<fs::path>& from, const fs::path& to, const fs::path& cache)
{
    std::map<std::string, Output> outputs = FindOutputs(from);

    // What was made last time, and from what. While something is being made, it isn't in the list.
    std::map<std::string, std::string> made;
    fs::path list = to / "made";
    std::istringstream lines(ReadIfThere(list));
    for (std::string name, fingerprint; lines >> fingerprint && std::getline(lines >> std::ws, name);)
        made[name] = fingerprint;

    std::vector<Drawing*> sprites;
    std::vector<std::pair<const std::string, Output>*> changed;
    std::string all, unchanged;
    for (auto& entry : outputs) {
        auto& [name, output] = entry;
        std::string line = output.fingerprint + " " + name + "\n";
        all += line;
        if (made[name] == output.fingerprint) {
            unchanged += line;
            continue;
        }
        changed.push_back(&entry);
        for (Drawing& drawing : output.drawings)
            if (output.isAtlas)
                sprites.push_back(&drawing);
    }
    if (all == ReadIfThere(list))
        return;
    WriteFile(list, unchanged);
    for (const auto& [name, fingerprint] : made)
        if (!outputs.contains(name))
            for (const char* ending : ENDINGS)
                fs::remove(to / (name + ending));
    RunAll(sprites.size(), [&](size_t i) {
        sprites[i]->picture = Picture::Decode(ReadText(Draw(*sprites[i], SPRITE_DENSITY, cache)));
    });
    // Some pictures have several names: those after the first find it in the cache.
    std::set<std::string> seen;
    std::stable_partition(changed.begin(), changed.end(),
                          [&](const auto* entry) { return seen.insert(entry->second.drawings[0].text).second; });
    RunAll(changed.size(), [&](size_t i) {
        auto& [name, output] = *changed[i];
        for (const char* ending : ENDINGS)   // others may hold the same file
            fs::remove(to / (name + ending));
        if (output.isAtlas)
            WriteAtlas(name, output, to);
        else
            WritePicture(name, output.drawings[0], to, cache);
        output.drawings.clear();
    });
    WriteFile(list, all);
}

int main(int count, char** arguments)
{
    if (count < 4) {
        std::cerr << "tools/pack TO CACHE FROM...\n";
        return 2;
    }
    try {
        std::vector<fs::path> from(arguments + 3, arguments + count);
        fs::path to = arguments[1], seen = to / "seen";
        std::string state = StateOf(from);
        if (ReadIfThere(seen) == state)
            return 0;
        PackPictures(from, to, arguments[2]);
        WriteFile(seen, state);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
