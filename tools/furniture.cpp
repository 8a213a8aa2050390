// Makes the rooms' furniture of solid things written as text: tools/furniture CONTENT TO CACHE [NUMBER...], where CONTENT
// holds furniture/ and master/, and TO gets pictures, figures and records; or only those of the items with these numbers.
// content/furniture/KIT.md tells how to write them.
#include "tools/Files.h"
#include "tools/drawing/OutputFiles.h"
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

static void MakeAll(const fs::path& content, const fs::path& to, const fs::path& cache, const std::set<std::string>& wanted)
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
        else if (kind != "item" || statement.words.size() < 2)
            throw DrawingError(statement.place + ": here stand only parts, items and what is set for all of them");
        else if (wanted.empty() || wanted.contains(statement.words[1]))
            items.push_back(&statement);
    }
    Album album{cache};
    OutputFiles output;
    std::mutex lock;
    RunAll(items.size(), [&](size_t i) {
        Item item(*items[i], rows[std::stoi(items[i]->words[1])], parts, world, album);
        item.Make([&](const std::string& place, const std::string& bytes) {
            std::lock_guard guard(lock);
            output.Write(to / place, bytes);
        });
    });
    if (wanted.empty())
        for (const char* folder : {"pictures/furniture", "data/RoomItemSetupData", "data/RoomItemBackgroundData", "roomitem"})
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
