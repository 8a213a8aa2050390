/*
 * Carries out the statements of a drawing and adds what they describe to the mesh. Build starts
 * with a scope of its own inside the world's; BuildAll goes through a list and hands each
 * statement to BuildOne, which changes values, decides on conditions, or passes on to BuildGroup
 * or BuildThing. Groups call BuildAll again with a nested scope and place, so both grow inwards,
 * while mesh, pieces and depth are shared by the whole recursion. Things are the leaves, where
 * numbers and colors are read and the mesh gets its solids.
 */
#include "tools/furniture/Modeler.h"

#include <algorithm>
#include <numbers>
#include <set>

static float NumberOf(const std::string& text, const Scope& scope)
{
    double number;
    if (!scope.ReadNumber(text, number))
        throw DrawingError("'" + text + "' is no number");
    return float(number);
}

static float Number(const Statement& statement, const Scope& scope, const std::string& name, float otherwise)
{
    auto found = statement.options.find(name);
    return found == statement.options.end() ? otherwise : NumberOf(found->second, scope);
}

// "1,2,3", or "2" for all three
static Vector Triple(const Statement& statement, const Scope& scope, const std::string& name, Vector otherwise)
{
    auto found = statement.options.find(name);
    if (found == statement.options.end())
        return otherwise;
    std::vector<float> numbers;
    const std::string& text = found->second;
    // After the last comma find answers npos, which makes substr take the rest and ends the loop.
    // Two numbers leave z at 0: "4,5" becomes 4, 5, 0.
    for (size_t begin = 0, end = 0; end != std::string::npos; begin = end + 1) {
        end = text.find(',', begin);
        numbers.push_back(NumberOf(text.substr(begin, end - begin), scope));
    }
    if (numbers.size() == 1)
        return {numbers[0], numbers[0], numbers[0]};
    return {numbers[0], numbers[1], numbers.size() > 2 ? numbers[2] : 0};
}

// What is told as it is seen: to the right and down from the far corner of the room, and up
static Vector Seen(Vector at)
{
    // Height moves a thing up in the picture, so it is set further down the floor by as much and
    // appears where it was told. On the floor, 10 to the right and 20 down become x 15 and y 25.
    float down = at.y + at.z * RISE;
    return {down - at.x / 2, down + at.x / 2, at.z};
}

// The third number of a point, a line's width elsewhere, is the height z here.
static Vector VectorOf(Point point) { return {float(point.x), float(point.y), float(point.width)}; }

static Vector ColorOf(const std::string& text, const Scope& scope)
{
    Tint tint;
    if (!scope.ReadColor(text, tint))
        throw DrawingError("'" + text + "' is no color");
    return {float(tint.red), float(tint.green), float(tint.blue)};
}

// Turned around z (turn), then tipped to the back (tip) or to the right (lean), in degrees
static Place PlaceFor(Vector at, Vector angles, Vector size)
{
    Vector radians = angles * (std::numbers::pi_v<float> / 180);
    float ct = std::cos(radians.x), st = std::sin(radians.x), cp = std::cos(radians.y), sp = std::sin(radians.y),
          cl = std::cos(radians.z), sl = std::sin(radians.z);
    Place turn{{ct, st, 0}, {-st, ct, 0}, {0, 0, 1}, at}, tip{{1, 0, 0}, {0, cp, sp}, {0, -sp, cp}, {}},
        lean{{cl, 0, -sl}, {0, 1, 0}, {sl, 0, cl}, {}}, scale{{size.x, 0, 0}, {0, size.y, 0}, {0, 0, size.z}, {}};
    // The innermost place acts first, as with nested groups: a point is scaled, leaned, tipped,
    // turned and finally moved, so size does not change at.
    return turn.With(tip).With(lean).With(scale);
}

void Modeler::Build(const std::vector<Statement>& statements, const Scope& world, const Place& place)
{
    Scope scope{&world};
    BuildAll(statements, scope, place);
}

void Modeler::BuildAll(const std::vector<Statement>& statements, Scope& scope, const Place& place)
{
    // Counts all nested lists, not only parts, so honest nesting also has to stay within 100.
    if (++depth > 100)
        throw DrawingError("a part uses itself");
    for (const Statement& statement : statements)
        try {
            BuildOne(statement, scope, place);
        } catch (const DrawingError& error) {
            // Only the innermost statement puts its place in front of the message; the outer ones
            // pass it on as it is.
            if (std::string(error.what()).find(".furniture:") != std::string::npos)   // an inner line has said where
                throw;
            throw DrawingError(statement.place + ": " + error.what());
        }
    depth--;
}

const Statement& Modeler::FindPart(const std::string& name) const
{
    auto found = parts.find(name);
    if (found == parts.end())
        throw DrawingError("there is no part '" + name + "'");
    return *found->second;
}

// Motion, front, view and small build nothing here. Any other word that is not handled is taken
// for a thing, and BuildThing throws if it does not know it.
void Modeler::BuildOne(const Statement& statement, Scope& scope, const Place& place)
{
    static const std::set<std::string> GROUPS = {"group", "use", "row", "scatter", "piece", "ring"};
    const std::string& kind = statement.words[0];
    if (kind == "set" || kind == "default") {
        // A set always writes to the current scope, while a default yields to a value that is
        // already found. A part brought in by take runs in the same scope, so what it sets stays
        // for the statements after it; groups keep theirs to themselves.
        for (const auto& [name, text] : statement.options)
            if (kind == "set" || !scope.Find(name))
                scope.values[name] = scope.Evaluate(text);
    } else if (kind == "take")
        BuildAll(FindPart(statement.words.back()).inner, scope, place);
    else if (kind == "from") {   // what an item has from a level on
        // Without a level nothing with a from is built, but everything with an until is. Both
        // include the level they name: at level 3, from 3 and until 3 are built, until 2 is not.
        if (const std::string* level = scope.Find("level"); level && stoi(*level) >= stoi(statement.words.back()))
            BuildAll(statement.inner, scope, place);
    } else if (kind == "until") {
        if (const std::string* level = scope.Find("level"); !level || stoi(*level) <= stoi(statement.words.back()))
            BuildAll(statement.inner, scope, place);
    } else if (kind == "when") {   // day, evening or night, outside; half or max, of what fills up
        // The statement's words are alternatives, and one match is enough. If neither value is
        // set, the inside is left out.
        for (const char* name : {"hour", "stock"})
            if (const std::string* now = scope.Find(name); now && std::ranges::count(statement.words, *now))
                BuildAll(statement.inner, scope, place);
    } else if (GROUPS.contains(kind))
        BuildGroup(statement, scope, place);
    else if (kind == "lamp")
        mesh.lamps.push_back({place.Map(VectorOf(statement.points.at(0))), ColorOf(statement.words.at(1), scope),
                              Number(statement, scope, "reach", 60)});
    else if (kind != "motion" && kind != "front" && kind != "view" && kind != "small")
        BuildThing(statement, scope, place);
}

void Modeler::BuildGroup(const Statement& statement, const Scope& outer, const Place& outerPlace)
{
    static const std::set<std::string> OWN_OPTIONS = {"at",    "turn", "tip",  "lean",   "size", "count", "step",
                                                      "sizes", "spin", "seed", "radius", "seen", "by"};
    const std::string& kind = statement.words[0];
    Scope scope{&outer};
    // A given at wins; seen only supplies its default.
    Vector at = Triple(statement, outer, "at", Seen(Triple(statement, outer, "seen", {})));
    Vector angles = {Number(statement, outer, "turn", 0), Number(statement, outer, "tip", 0),
                     Number(statement, outer, "lean", 0)};
    Place place = outerPlace.With(PlaceFor(at, angles, Triple(statement, outer, "size", {1, 1, 1})));
    const std::vector<Statement>* inner = &statement.inner;
    // Options that are not the group's own become values for what is inside, which is how a part
    // gets its arguments. They are evaluated outside, so they cannot see each other.
    for (const auto& [option, text] : statement.options)
        if (!OWN_OPTIONS.contains(option))
            scope.values[option] = outer.Evaluate(text);
    if (kind != "group" && kind != "piece" && statement.words.size() > 1) {
        std::string name = outer.Evaluate(statement.words[1]);
        // Lets a value that names a part also say that there is to be none.
        if (name == "none")
            return;
        inner = &FindPart(name).inner;
    }
    // Pieces may lie inside others; the outer one goes on after the inner one is done.
    int around = mesh.piece;
    if (kind == "piece") {
        std::string name = statement.words.at(1);
        auto isTaken = [&](const Piece& piece) { return piece.name == name; };
        // Names stay unique when a part with a piece is used repeatedly: door, then door1, door2.
        for (int more = 1; std::ranges::any_of(pieces, isTaken); more++)
            name = statement.words[1] + std::to_string(more);
        auto is = [&](const char* word) { return std::ranges::count(statement.words, word) > 0; };
        pieces.push_back({name, place.at, is("behind"), is("hidden")});
        // Taken after the push, so numbers begin at 1 and piece n is pieces[n - 1]; 0 remains for
        // what stands still.
        mesh.piece = int(pieces.size());
    }
    Chance chance(Number(statement, outer, "seed", 1));
    Vector step = Triple(statement, outer, "step", {}), sizes = Triple(statement, outer, "sizes", {1, 1, 0});
    float spin = Number(statement, outer, "spin", 0), radius = Number(statement, outer, "radius", 0);
    int count = kind == "row" || kind == "scatter" || kind == "ring" ? int(Number(statement, outer, "count", 2)) : 1;
    for (int i = 0; i < count; i++) {
        Vector own = step * float(i);
        float turn = 0;
        if (kind == "scatter") {
            Vector a = VectorOf(statement.points.at(0)), b = VectorOf(statement.points.at(1));
            auto between = [&](float from, float to) { return float(chance.Between(from, to)); };
            // Braces evaluate from left to right, so x, y and z draw their chances in a fixed
            // order. Swapping draws would change every scattered item.
            own = {between(a.x, b.x), between(a.y, b.y), between(a.z, b.z)};
            if (statement.options.contains("by"))
                own = Seen(own);
        } else if (kind == "ring") {
            // Each copy is also turned by its angle and shows the same side outwards. A count of 4
            // with radius 10 gives 0° at (10, 0), 90° at (0, 10), and so on.
            turn = 360.0f * float(i) / float(count);
            own = {std::cos(turn * 0.0174533f) * radius, std::sin(turn * 0.0174533f) * radius, 0};
        }
        turn += float(chance.Between(-spin, spin));
        float size = count > 1 ? float(chance.Between(sizes.x, sizes.y)) : 1;
        // A fresh scope for each copy: what one sets does not reach the next. Inside, number
        // counts from 0.
        Scope each{&scope};
        each.values["number"] = std::to_string(i);
        BuildAll(*inner, each, place.With(PlaceFor(own, {turn, 0, 0}, {size, size, size})));
    }
    mesh.piece = around;
}

static Material MaterialOf(const Statement& statement, const Scope& scope)
{
    Material material;
    // A thing's own option comes first, then a value of that name from the scope, so a group can
    // give gleam or pattern to all it holds. Its step is not handed on, as that places the copies.
    auto text = [&](const std::string& name) {
        auto found = statement.options.find(name);
        const std::string* value = found == statement.options.end() ? scope.Find(name) : &found->second;
        return value ? *value : "";
    };
    auto number = [&](const std::string& name, float otherwise) {
        std::string value = text(name);
        return value.empty() ? otherwise : NumberOf(value, scope);
    };
    const std::string& color = statement.words.at(1);
    material.color = ColorOf(color, scope);
    material.pattern = scope.Evaluate(text("pattern"));
    // Without a second color, the first one's name with a minus behind it is looked up.
    material.other = ColorOf(text("with").empty() ? color + "-" : text("with"), scope);
    material.step = number("step", 8);
    material.run = number("run", 40);
    material.glow = number("glow", 0);
    material.gleam = number("gleam", 0);
    material.line = number("line", 1);
    return material;
}

// Each begins with its color.
void Modeler::BuildThing(const Statement& statement, const Scope& scope, const Place& place)
{
    const std::string& kind = statement.words[0];
    const Points& points = statement.points;
    auto number = [&](const char* name, float otherwise) { return Number(statement, scope, name, otherwise); };
    std::vector<Vector> way;
    for (Point point : points)
        way.push_back(VectorOf(point));
    if (way.empty())
        throw DrawingError("'" + kind + "' needs points");
    // Only turned things and plates use it; the others have their position in their points.
    Vector at = Triple(statement, scope, "at", {});
    // Both must come before the solid, whose corners and triangles take the place and material
    // that are set at that moment.
    mesh.place = place;
    mesh.Begin(MaterialOf(statement, scope));
    // A kind with the wrong number of points matches no branch and ends in the error below. A box
    // takes two opposite corners, the lower one first; a ball takes its middle and its three
    // radii.
    if (kind == "box" && way.size() == 2)
        mesh.AddBox(way[0], way[1], number("round", 0.8f), number("puff", 0));
    else if (kind == "ball" && way.size() == 2)
        mesh.AddBall(way[0], way[1]);
    else if (kind == "turned")
        mesh.AddTurned(at, points, int(number("sides", 0)));
    else if (kind == "tube" && way.size() > 1)
        mesh.AddTube(way, number("thick", 1), number("end", number("thick", 1)));
    else if (kind == "leaf" && way.size() > 1)
        mesh.AddLeaf(way, number("wide", 6), number("fold", 0.3f));
    else if (kind == "plate" && way.size() > 2) {
        // The first letter names the axis. Without it a plate is thin along y, and its outline is
        // read as x and z.
        auto across = statement.options.find("thin");
        mesh.AddPlate(points, across == statement.options.end() ? 'y' : across->second[0], at, number("deep", 1),
                      number("round", 0.3f));
    } else
        throw DrawingError("nobody knows how to make '" + kind + "' of these points");
}
