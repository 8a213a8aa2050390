#include "tools/Uses.h"

#include "tools/furniture/Space.h"

#include <algorithm>
#include <cstdio>

static const char* const PARTS[] = {"in", "mid", "out"};

static std::string TextOf(const Statement& line, const std::string& name)
{
    auto found = line.options.find(name);
    return found == line.options.end() ? "" : found->second;
}

// IN MIDDLE OUT loops=2,5 weight=2 in=CUE mid=CUE out=CUE
static ItemUse::Way ReadWay(const Statement& line, size_t first)
{
    ItemUse::Way way;
    if (line.words.size() != first + 3)
        throw DrawingError(line.place + ": this needs three motions, for its beginning, its middle and its end");
    for (size_t i = 0; i < 3; i++) {
        way.motions[i] = line.words[first + i];
        way.sounds[i] = TextOf(line, PARTS[i]);
    }
    if (std::string loops = TextOf(line, "loops"); !loops.empty())
        if (sscanf(loops.c_str(), "%d,%d", &way.least, &way.most) < 2)
            way.most = way.least;
    if (way.most < way.least)
        throw DrawingError(line.place + ": it can't end before it begins");
    way.weight = int(line.Option("weight", 1));
    return way;
}

// use NUMBER CELL... at=X,Y,Z: the place belongs to the first cell, and the others have theirs beside it.
static ItemUse ReadUse(const Statement& line)
{
    ItemUse use;
    Vector at;
    if (line.words.size() < 2 || line.points.empty() ||
        sscanf(TextOf(line, "at").c_str(), "%f,%f,%f", &at.x, &at.y, &at.z) != 3)
        throw DrawingError(line.place + ": this needs an item, the cells from which it is used, and at=0,0,0");
    use.item = std::stoi(line.words[1]);
    use.cells = line.points;
    // Whoever stands before it looks to the upper left, and right of him is the upper right. In their cells people stand
    // at the corner that is nearest to us.
    Vector stand = {float(use.cells[0].x) * CELL, float(use.cells[0].y + 1) * CELL, 0};
    ScreenPoint seen = ToScreen({stand.x - at.x, at.y - stand.y, at.z});
    use.way = {seen.x, -seen.y};
    use.isFromBothSides = std::ranges::count(line.words, "both");
    use.words = int(line.Option("says", -1));
    use.sounds = TextOf(line, "sounds");
    if (line.options.contains("effect"))
        use.effects = {int(line.Option("effect", 0))};
    for (const Statement& way : line.inner)
        use.ways.push_back(ReadWay(way, 0));
    return use;
}

// together NUMBER music=CUE: its lines are roles, `role ITEM IN MIDDLE OUT`, and who plays at a time, `pattern 0 2`
static TogetherUse ReadSet(const Statement& line)
{
    TogetherUse set;
    set.id = std::stoi(line.words.at(1));
    set.music = TextOf(line, "music");
    set.sounds = TextOf(line, "sounds");
    for (const Statement& inner : line.inner)
        if (inner.words[0] == "role") {
            set.items.push_back(std::stoi(inner.words.at(1)));
            set.roles.push_back(ReadWay(inner, 2));
        } else {
            set.patterns.emplace_back();
            for (size_t i = 1; i < inner.words.size(); i++)
                set.patterns.back().push_back(std::stoi(inner.words[i]));
        }
    return set;
}

Uses::Uses(const std::filesystem::path& file)
{
    Statement root;
    ReadDrawing(file, root);
    for (const Statement& line : root.inner)
        if (line.words[0] == "use") {
            ItemUse use = ReadUse(line);
            items[use.item] = use;
        } else
            sets.push_back(ReadSet(line));
    for (const TogetherUse& set : sets)
        for (size_t role = 0; role < set.items.size(); role++) {
            auto item = items.find(set.items[role]);
            if (item == items.end())
                throw DrawingError(file.string() + ": item " + std::to_string(set.items[role]) + " needs a line `use`");
            item->second.set = set.id;
            item->second.role = int(role);
        }
}
