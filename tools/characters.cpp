// Draws the characters: tools/characters FROM TO [NAME], where FROM holds drawings written as text, and TO gets an SVG
// file for each picture in them, or only for those with NAME in theirs. content/characters/KIT.md tells how to draw.
#include "tools/drawing/Drawer.h"

#include <algorithm>
#include <fstream>
#include <iostream>
#include <set>
#include <sstream>

namespace fs = std::filesystem;

static void WriteIfChanged(const fs::path& path, const std::string& text)
{
    std::ifstream before(path, std::ios::binary);
    std::ostringstream old;
    if (before && (old << before.rdbuf()) && old.str() == text)
        return;
    fs::create_directories(path.parent_path());
    if (!(std::ofstream(path, std::ios::binary) << text).flush())
        throw DrawingError("can't write " + path.string());
}

static Statement ReadDrawings(const fs::path& folder)
{
    std::vector<fs::path> files;
    for (const auto& entry : fs::directory_iterator(folder))
        if (entry.path().extension() == ".drawing")
            files.push_back(entry.path());
    std::ranges::sort(files);
    Statement root;
    for (const fs::path& file : files)
        ReadDrawing(file, root);
    return root;
}

static void RemoveOthers(const fs::path& folder, const std::set<fs::path>& written)
{
    std::vector<fs::path> others;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file() && !written.contains(entry.path()))
            others.push_back(entry.path());
    for (const fs::path& path : others)
        fs::remove(path);
}

static void DrawPictures(const fs::path& from, const fs::path& to, const std::string& wanted)
{
    Statement root = ReadDrawings(from);
    Parts parts;
    Scope world;
    std::vector<const Statement*> pictures;
    for (const Statement& statement : root.inner) {
        const std::string& kind = statement.words[0];
        if (kind == "set") {
            for (const auto& [name, text] : statement.options)
                world.values[name] = world.Evaluate(text);
            continue;
        }
        if (statement.words.size() < 2 || (kind != "part" && kind != "picture"))
            throw DrawingError(statement.place + ": here stand only parts, pictures and what is set for all of them");
        if (kind == "picture")
            pictures.push_back(&statement);
        else if (!parts.emplace(statement.words[1], &statement).second)
            throw DrawingError(statement.place + ": there is another part '" + statement.words[1] + "'");
    }

    Letters letters(from.parent_path() / "fonts" / "Nunito-ExtraBold.ttf");
    std::set<fs::path> written;
    for (const Statement* picture : pictures) {
        const std::string& name = picture->words[1];
        if (name.find(wanted) == std::string::npos)
            continue;
        fs::path path = to / (name + ".svg");
        WriteIfChanged(path, Drawer(parts, letters).Draw(*picture, world));
        written.insert(path);
    }
    if (wanted.empty())
        RemoveOthers(to, written);
}

int main(int count, char** arguments)
{
    if (count != 3 && count != 4) {
        std::cerr << "tools/characters FROM TO [NAME]\n";
        return 2;
    }
    try {
        DrawPictures(arguments[1], arguments[2], count == 4 ? arguments[3] : "");
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
