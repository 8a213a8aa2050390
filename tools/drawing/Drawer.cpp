/*
 * Turns the statements of a drawing into SVG text. DrawAll goes through a list of them and DrawOne
 * decides about each: it sets values, switches the layer, or passes through DrawLayer to
 * DrawGroup, which comes back to DrawAll with a new Scope and Place, or to DrawShape, which does
 * so for what lies inside a shape. The text gathers in svg and its extent in box; whoever needs
 * either for one part alone swaps it out, draws, and puts it back. Draw wraps all of it as one
 * picture, while DrawFigure packs the pieces onto a sheet.
 */
#include "tools/drawing/Drawer.h"

#include "tools/drawing/Format.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <set>
#include <utility>

static constexpr double DEGREE = std::numbers::pi / 180;

// Where the points of a drawing come to lie.
struct Drawer::Place {
    // Points to a Place on the caller's stack, so a Place must not outlive the call that made its
    // outer one.
    const Place* outer = nullptr;
    // A point's x goes into the result by xx and yx, its y by xy and yy.
    double xx = 1, xy = 0, yx = 0, yy = 1;
    Point at = {};
    double yaw = 0, pitch = 0;   // of a head, which moves what is drawn on it as on a ball
    double sway = 0;             // how far the hips of a figure move aside

    Place(const Place* outer, Point at, double turn, Point size)
        : outer(outer), xx(std::cos(turn) * size.x), xy(-std::sin(turn) * size.y), yx(std::sin(turn) * size.x),
          yy(std::cos(turn) * size.y), at(at)
    {
    }

    // Turns x around before the turn and the shift, so the mirror stands at x = 0 of this place,
    // however it is turned.
    Place Mirrored() const
    {
        Place other = *this;
        other.xx = -xx, other.yx = -yx;
        return other;
    }

    // The root of the area's growth, for lengths that have no direction, such as blur and line
    // width: a size of 4,1 counts as 2. A mirrored place has a negative area, hence the abs.
    double Scale() const { return std::sqrt(std::abs(xx * yy - xy * yx)) * (outer ? outer->Scale() : 1); }

    // Goes from the inside out: first the head's turn and the sway, in this place's own units,
    // then its matrix, then the outer places.
    Point Map(Point point) const
    {
        constexpr double RADIUS = 112;   // of a head
        // Takes the value as a place on a ball seen from the front and turns the ball: the middle
        // moves by 56 at 30 degrees, and points near the rim move little. What lies beyond the
        // ball moves along with the rim, as the clamp stops there.
        auto roll = [](double value, double angle) {
            double side = std::clamp(value / RADIUS, -0.98, 0.98);
            return RADIUS * (std::sin(std::asin(side) + angle) - side) + value;
        };
        double x = yaw != 0 ? roll(point.x, yaw) : point.x, y = pitch != 0 ? roll(point.y, pitch) : point.y;
        // Nothing at 100, the full sway at 380 and nothing again at 660, without a kink at either
        // end.
        if (sway != 0 && point.y > 100 && point.y < 660)   // from the shoulders to the feet
            x += sway * (0.5 - 0.5 * std::cos((point.y - 100) / 280 * std::numbers::pi));
        Point result = {x * xx + y * xy + at.x, x * yx + y * yy + at.y};
        result = outer ? outer->Map(result) : result;
        // The arithmetic has dropped the mark, and without it the corners would be bent smooth.
        result.isCorner = point.isCorner;
        return result;
    }
};

void Drawer::Box::Add(Point point, double margin)
{
    left = std::min(left, point.x - margin), right = std::max(right, point.x + margin);
    top = std::min(top, point.y - margin), bottom = std::max(bottom, point.y + margin);
}

void Drawer::Box::Add(const Box& other)
{
    left = std::min(left, other.left), right = std::max(right, other.right);
    top = std::min(top, other.top), bottom = std::max(bottom, other.bottom);
}

// The error names no line; DrawAll adds that on the way out.
static double NumberOf(const std::string& text, const Scope& scope)
{
    double number;
    if (!scope.ReadNumber(text, number))
        throw DrawingError("'" + text + "' is no number");
    return number;
}

static double Number(const Statement& statement, const Scope& scope, const std::string& name, double otherwise)
{
    auto found = statement.options.find(name);
    return found == statement.options.end() ? otherwise : NumberOf(found->second, scope);
}

// "3,4", or "3" for both
static Point PairOf(const std::string& text, const Scope& scope)
{
    size_t comma = text.find(',');
    double first = NumberOf(text.substr(0, comma), scope);
    return {first, comma == std::string::npos ? first : NumberOf(text.substr(comma + 1), scope)};
}

static Point Pair(const Statement& statement, const Scope& scope, const std::string& name, Point otherwise)
{
    auto found = statement.options.find(name);
    return found == statement.options.end() ? otherwise : PairOf(found->second, scope);
}

// What a shape says itself, or else what has been set for all.
static std::string Style(const Statement& statement, const Scope& scope, const std::string& name)
{
    auto found = statement.options.find(name);
    if (found != statement.options.end())
        return found->second;
    const std::string* value = scope.Find(name);
    return value ? *value : "0";
}

// The text is added to what svg already holds, as it isn't cleared here. The errors name their
// place themselves where no DrawAll is around to do it.
std::string Drawer::Draw(const Statement& picture, const Scope& world)
{
    if (picture.words.size() != 4)
        throw DrawingError(picture.place + ": a picture needs its name, width and height");
    double width = NumberOf(picture.words[2], world), height = NumberOf(picture.words[3], world);
    Scope scope{&world};
    DrawAll(picture.inner, scope, Place(nullptr, {}, 0, {1, 1}));
    return Format("<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"%g\" height=\"%g\">\n", width, height) + svg +
           "</svg>\n";
}

// Draws the pieces, packs them onto one sheet, and notes for each where it lies there and where
// its middle belongs in the figure.
Drawer::Figure Drawer::DrawFigure(const Statement& figure, const Scope& world)
{
    static constexpr int GUTTER = 4;          // pixels of nothing around each piece
    static constexpr int LEAST_WIDTH = 516;   // wider than what the packer puts into an atlas with others
    Scope scope{&world};
    double density = Number(figure, world, "density", 1);
    Point ground = Pair(figure, world, "ground", {});
    // The outermost place enlarges by density, so boxes are in pixels from here on. Dividing by
    // density leads back to the drawing's units, in which ground is given.
    DrawAll(figure.inner, scope, Place(nullptr, {}, 0, {density, density}));
    if (pieces.empty())
        throw DrawingError(figure.place + ": a figure needs pieces");

    // Pointers into pieces, which must not grow from here on. They are sorted for packing, while
    // pieces itself keeps the order of drawing.
    std::vector<Piece*> sorted;
    double area = 0, widest = LEAST_WIDTH, top = 1e9, left = 1e9, right = -1e9;
    bool isCut = figure.options.contains("cut");   // where the figure's ground is
    for (Piece& piece : pieces) {
        // The piece's own svg element cuts off what lies lower.
        if (isCut)
            piece.box.bottom = std::min(piece.box.bottom, ground.y * density);
        sorted.push_back(&piece);
        // A box 30.2 wide becomes 31 pixels, and 39 with the gutters.
        piece.width = int(std::ceil(piece.box.right - piece.box.left)) + 2 * GUTTER;
        piece.height = int(std::ceil(piece.box.bottom - piece.box.top)) + 2 * GUTTER;
        area += double(piece.width) * piece.height;
        widest = std::max<double>(widest, piece.width);
        top = std::min(top, piece.box.top);
        left = std::min(left, piece.box.left), right = std::max(right, piece.box.right);
    }
    // Equal heights fall back on the address, which within one vector is the order of drawing, so
    // the same drawing is packed the same way again.
    std::ranges::sort(
        sorted, [](const Piece* a, const Piece* b) { return a->height != b->height ? a->height > b->height : a < b; });
    // Roughly a square with a little spare room, but never narrower than the widest piece: pieces
    // covering 1,000,000 pixels get a width of 1050.
    int width = int(std::max(widest, std::sqrt(area) * 1.05)), x = 0, y = 0, rowHeight = 0;
    for (Piece* piece : sorted) {   // in rows, the highest first
        // The first piece of a row is its highest, so a full row moves y down by that one's
        // height.
        if (x + piece->width > width) {
            x = 0;
            y += std::exchange(rowHeight, 0);
        }
        piece->x = x + GUTTER, piece->y = y + GUTTER;
        x += piece->width;
        rowHeight = std::max(rowHeight, piece->height);
    }

    // Both sizes are in units again: the whole width, and the height of the top above the ground.
    // With density 2, ground at 500 and top at 40 pixels, that is 480.
    Figure result{
        Format("<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"%d\" height=\"%d\">\n", width, y + rowHeight),
        (right - left) / density,
        ground.y - top / density,
        density,
        {}};
    // The viewBox is as large as the element, so a piece is only moved, not scaled.
    for (const Piece& piece : pieces) {
        int pixelsWide = piece.width - 2 * GUTTER, pixelsHigh = piece.height - 2 * GUTTER;
        result.svg +=
            Format("<svg x=\"%d\" y=\"%d\" width=\"%d\" height=\"%d\" viewBox=\"%.2f %.2f %d %d\">\n", piece.x, piece.y,
                   pixelsWide, pixelsHigh, piece.box.left, piece.box.top, pixelsWide, pixelsHigh);
        result.svg += piece.svg + "</svg>\n";
        // The middle of the piece in units from the ground, with y growing upwards here, unlike in
        // the drawing.
        result.pieces.push_back({piece.name,
                                 piece.x,
                                 piece.y,
                                 pixelsWide,
                                 pixelsHigh,
                                 {(piece.box.left + pixelsWide / 2.0) / density - ground.x,
                                  ground.y - (piece.box.top + pixelsHigh / 2.0) / density}});
    }
    result.svg += "</svg>\n";
    return result;
}

// What its lines draw, or of that what lies in the layers that it names.
void Drawer::DrawPiece(const Statement& statement, const Scope& outer, const Place& place)
{
    if (statement.words.size() < 2)
        throw DrawingError("a piece needs a name");
    // The piece starts with empty text and an empty box; what was there before comes back when it
    // is done.
    std::string around = std::exchange(svg, "");
    Box aroundBox = std::exchange(box, {});
    // The words after the name are layers. If there are none, seen stays empty and DrawOne lets
    // all shapes through.
    seen.insert(statement.words.begin() + 2, statement.words.end());
    layer = "base";
    Scope scope{&outer};
    // The piece's options become values that its lines can use, read in the scope around it.
    for (const auto& [name, text] : statement.options)
        scope.values[name] = outer.Evaluate(text);
    DrawAll(statement.inner, scope, place);
    seen.clear();
    Piece piece{statement.words[1], std::exchange(svg, around), std::exchange(box, aroundBox)};
    // A piece that drew nothing, perhaps because its layers don't occur, is dropped.
    if (piece.box.right > piece.box.left)
        pieces.push_back(std::move(piece));
}

void Drawer::DrawAll(const std::vector<Statement>& statements, Scope& scope, const Place& place)
{
    // Counts nested lists of any kind, whether groups, parts or the insides of shapes, and stops
    // at the 101st before the stack runs out.
    if (++depth > 100)
        throw DrawingError("a part uses itself");
    for (const Statement& statement : statements)
        try {
            DrawOne(statement, scope, place);
        } catch (const DrawingError& error) {
            // The innermost statement adds its place, and the lists around it pass the error on as
            // it is. Otherwise it would gather one place per level.
            if (std::string(error.what()).find(".drawing:") != std::string::npos)   // an inner line has said where
                throw;
            throw DrawingError(statement.place + ": " + error.what());
        }
    depth--;
}

// "take" draws a part in the scope at hand, so what the part sets holds for the lines after it;
// "use" gives it a scope of its own. Groups are entered even when the current layer isn't wanted,
// because they may switch to another one. Only shapes are skipped for their layer, and silently.
void Drawer::DrawOne(const Statement& statement, Scope& scope, const Place& place)
{
    static const std::set<std::string> GROUPS = {"group", "use", "mirror", "scatter", "along"};
    static const std::set<std::string> SHAPES = {"shape", "curve", "ball", "frill", "gleam", "join", "letters"};
    const std::string& kind = statement.words[0];
    if (kind == "set" || kind == "default") {
        // All values are read before any is stored, so that one line can swap two names. "default"
        // leaves out names that are already known here or further out.
        std::map<std::string, std::string> values;
        for (const auto& [name, text] : statement.options)
            if (kind == "set" || !scope.Find(name))
                values[name] = scope.Evaluate(text);
        for (const auto& [name, text] : values)
            scope.values[name] = text;
    } else if (kind == "layer")
        layer = statement.words.back();
    else if (kind == "piece")
        DrawPiece(statement, scope, place);
    else if (kind == "take")
        DrawAll(FindPart(statement.words.back()).inner, scope, place);
    else if (GROUPS.contains(kind))
        DrawLayer(statement, scope, place.Scale(), [&] { DrawGroup(statement, scope, place); });
    else if (SHAPES.contains(kind) && (seen.empty() || seen.contains(layer)))
        DrawLayer(statement, scope, place.Scale(), [&] { DrawShape(statement, scope, place); });
    else if (!SHAPES.contains(kind))
        throw DrawingError("nobody knows how to draw '" + kind + "'");
}

const Statement& Drawer::FindPart(const std::string& name) const
{
    auto found = parts.find(name);
    if (found == parts.end())
        throw DrawingError("there is no part '" + name + "'");
    return *found->second;
}

// "group" and "mirror" draw their own lines; "use", "scatter" and "along" draw the part that their
// last word names. The statement's own options are read in the outer scope, before the part can
// set anything.
void Drawer::DrawGroup(const Statement& statement, const Scope& outer, const Place& outerPlace)
{
    // What the group itself understands. Any other option is handed to the part as a value, so a
    // new option of the group belongs in here too.
    static const std::set<std::string> OWN_OPTIONS = {"at",   "turn",  "size", "yaw",   "pitch", "sway", "alpha",
                                                      "blur", "count", "step", "sizes", "spin",  "seed"};
    const std::string& kind = statement.words[0];
    Scope scope{&outer};
    Place place(&outerPlace, Pair(statement, outer, "at", {}), Number(statement, outer, "turn", 0) * DEGREE,
                Pair(statement, outer, "size", {1, 1}));
    place.yaw = Number(statement, outer, "yaw", 0) * DEGREE;
    place.pitch = Number(statement, outer, "pitch", 0) * DEGREE;
    place.sway = Number(statement, outer, "sway", 0);

    const std::vector<Statement>* inner = &statement.inner;
    if (kind != "group" && kind != "mirror") {
        std::string name = outer.Evaluate(statement.words.back());
        // The name may come from a value, and "none" lets that value leave the part out.
        if (name == "none")
            return;
        inner = &FindPart(name).inner;
        for (const auto& [option, text] : statement.options)
            if (!OWN_OPTIONS.contains(option))
                scope.values[option] = outer.Evaluate(text);
    }

    const Points& points = statement.points;
    Chance chance(Number(statement, outer, "seed", 1));
    Point sizes = Pair(statement, outer, "sizes", {1, 1});
    // Each copy gets a fresh scope, so that what one sets doesn't reach the next. Its place lies
    // within the group's, so the group's turn and size move the whole lot.
    auto drawAt = [&](Point at, double turn, double size) {
        Scope own{&scope};
        DrawAll(*inner, own, Place(&place, at, turn, {size, size}));
    };
    if (kind == "scatter") {
        if (points.size() != 2)
            throw DrawingError("what is scattered needs two corners of an area");
        double spin = Number(statement, outer, "spin", 0) * DEGREE;
        for (int i = 0, count = int(Number(statement, outer, "count", 10)); i < count; i++) {
            // The chances are drawn in a fixed order: x, y, size, then turn. As arguments of one
            // call, their order would be up to the compiler, and so would the picture.
            double x = chance.Between(points[0].x, points[1].x), y = chance.Between(points[0].y, points[1].y);
            double size = chance.Between(sizes.x, sizes.y);
            drawAt({x, y}, chance.Between(-spin, spin), size);
        }
    } else if (kind == "along") {
        if (points.size() < 2)
            throw DrawingError("a line needs two points at least");
        // The copies are turned to where the line leads at their stop.
        for (const Stop& stop : Walk(points, Number(statement, outer, "step", 12)))
            drawAt(stop.at, stop.direction, chance.Between(sizes.x, sizes.y));
    } else
        DrawAll(*inner, scope, place);

    if (kind == "mirror") {
        // The second half starts from the outer scope again, so that what the first one has set
        // doesn't change it.
        Scope again{&outer};
        DrawAll(*inner, again, place.Mirrored());
    }
}

// Blurred and transparent things lie in a layer of their own.
void Drawer::DrawLayer(const Statement& statement, const Scope& scope, double scale, const std::function<void()>& draw)
{
    // Blur is a length, so it grows with the place around the statement; alpha doesn't.
    double blur = Number(statement, scope, "blur", 0) * scale, alpha = Number(statement, scope, "alpha", 1);
    if (blur <= 0 && alpha >= 1) {
        draw();
        return;
    }
    std::string below = std::exchange(svg, "");
    // Emptied so that box afterwards tells the extent of this layer alone, which the filter's area
    // is made from.
    Box around = std::exchange(box, {});
    draw();
    std::string filter, attributes = alpha < 1 ? Format(" opacity=\"%g\"", alpha) : "";
    if (blur > 0) {
        int id = nextId++;
        // A Gaussian blur has all but faded at three times its deviation: a blur of 4 needs 12
        // more on each side. The box grows by as much, or a piece would cut the soft rim off.
        double margin = blur * 3;
        filter = Format("<filter id=\"f%d\" filterUnits=\"userSpaceOnUse\" x=\"%.0f\" y=\"%.0f\" width=\"%.0f\" "
                        "height=\"%.0f\"><feGaussianBlur stdDeviation=\"%.2f\"/></filter>\n",
                        id, box.left - margin, box.top - margin, std::max(1.0, box.right - box.left + 2 * margin),
                        std::max(1.0, box.bottom - box.top + 2 * margin), blur);
        attributes += Format(" filter=\"url(#f%d)\"", id);
        box = {box.left - margin, box.top - margin, box.right + margin, box.bottom + margin};
    }
    svg = below + filter + "<g" + attributes + ">\n" + svg + "</g>\n";
    box.Add(around);
}

// As an attribute's value. "a>b" runs from the shape's upper to its lower edge; a step is added to each color's name.
std::string Drawer::Paint(const std::string& text, const Scope& scope, const char* step)
{
    // The text may be the name of a value that itself runs from color to color; the step then goes
    // to each of those.
    if (const std::string* value = scope.Find(text); value && value->find('>') != std::string::npos)
        return Paint(*value, scope, step);
    std::vector<std::string> colors;
    for (size_t begin = 0, end = 0; end != std::string::npos; begin = end + 1) {
        end = text.find('>', begin);
        std::string name = text.substr(begin, end - begin);
        Tint color;
        // The step goes before a "*" if there is one: with "-", "red*0.5" is looked up as
        // "red-*0.5" and "red" as "red-".
        if (!scope.ReadColor(std::string(name).insert(std::min(name.find('*'), name.size()), step), color))
            throw DrawingError("'" + name + "' is no color");
        colors.push_back(TextOf(scope.InLight(color)));
    }
    if (colors.size() == 1)
        return colors[0];
    // The gradient is written to svg at once, so callers must ask for the paint before they begin
    // the element that uses it.
    int id = nextId++;
    svg += Format("<linearGradient id=\"g%d\" x2=\"0\" y2=\"1\">", id);
    // Evenly spread: three colors stand at 0, 0.5 and 1. A single color has been answered above,
    // so this never divides by zero.
    for (size_t i = 0; i < colors.size(); i++)
        svg += Format("<stop offset=\"%.3f\" stop-color=\"%s\"/>", double(i) / double(colors.size() - 1),
                      colors[i].c_str());
    svg += "</linearGradient>\n";
    return Format("url(#g%d)", id);
}

// The color of the line around a shape: the ink that belongs to its (first) color, if it isn't said.
std::string Drawer::Ink(const Statement& statement, const Scope& scope)
{
    // "0" is what Style answers if neither the shape nor the scope says anything.
    if (std::string ink = Style(statement, scope, "ink"); ink != "0")
        return Paint(ink, scope);
    std::string base = statement.words[1].substr(0, statement.words[1].find('>'));
    if (const std::string* value = scope.Find(base); value && value->find('>') != std::string::npos)
        base = value->substr(0, value->find('>'));
    // Steps are taken off if the plain color has an ink: for "red--" that is "red~" if the scope
    // knows it, or else "red--~".
    std::string root = base.substr(0, base.find_last_not_of("+-") + 1);
    return Paint((scope.Find(root + "~") ? root : base) + "~", scope);
}

// What follows the color, on one line from the point on; `anchor` says which part of it stands there.
std::string Drawer::Words(const Statement& statement, const Scope& scope, const Place& place)
{
    std::string text;
    for (size_t i = 2; i < statement.words.size(); i++) {
        const std::string& word = statement.words[i];
        // "$name" is replaced by its value; without one, the word stays as it is written.
        const std::string* value = word.starts_with('$') ? scope.Find(word.substr(1)) : nullptr;
        text += (i > 2 ? " " : "") + (value ? *value : word);
    }
    double size = Number(statement, scope, "size", 40);
    Point at = statement.points.empty() ? Point() : statement.points[0];
    // 0 starts the text at the point, 0.5 centers it and 1 ends it there: 80 wide with 0.5 begins
    // 40 further left.
    at.x -= letters.Width(text, size) * Number(statement, scope, "anchor", 0);
    return letters.PathOf(text, size, [&](Point point) {
        point = place.Map(at + point);
        box.Add(point, 4);
        return point;
    });
}

// All edges run in the same direction: where those of a joined shape overlap, they add up.
std::string Drawer::Edge(const Statement& statement, const Scope& scope, const Place& place)
{
    // Parts of a join are written as "+ curve ...", so their kind is the second word.
    const std::string& kind = statement.words[0] == "+" ? statement.words.at(1) : statement.words[0];
    if (kind == "letters")
        return Words(statement, scope, place);
    Points points = statement.points;
    if (points.size() < (kind == "shape" ? 3 : 2))
        throw DrawingError("it has too few points");
    double step = Number(statement, scope, "step", kind == "frill" ? 14 : 12);
    double depth = Number(statement, scope, "depth", 12);
    if (kind == "curve")
        points = Outline(points);
    else if (kind == "ball")
        points = Ball(points[0], points[1], Number(statement, scope, "turn", 0) * DEGREE);
    else if (kind == "frill")
        points = Frill(points, depth, step);
    else if (kind == "gleam")
        points = Gleam(points, depth, step, Number(statement, scope, "seed", 1));

    // Only one half is given. The other follows in reverse order, so that the edge runs on around:
    // (0,0), (10,5), (0,10) gets (-10,5). Points on the axis aren't doubled.
    if (std::ranges::find(statement.words, "half") != statement.words.end())
        for (int i = int(points.size()) - 1; i >= 0; i--)
            if (Point other = points[i]; std::abs(other.x) > 0.01) {
                other.x = -other.x;
                points.push_back(other);
            }

    double area = 0;
    // Comes after the mirroring, which needs the shape's own x = 0, and before the bending, so the
    // curve is made from the points where they finally lie.
    for (Point& point : points)
        point = place.Map(point);
    // The curve can bulge out beyond its points, so the box is measured along the curve.
    for (Point point : Trace(points))
        box.Add(point, 4);
    // Twice the area, with a sign that tells the direction: (0,0), (1,0), (1,1), (0,1) gives 2,
    // and the same points backwards give -2. A mirrored place turns the direction around, and
    // overlapping edges of opposite directions would cancel out into a hole.
    for (size_t i = 0; i < points.size(); i++) {
        Point a = points[i], b = points[(i + 1) % points.size()];
        area += a.x * b.y - b.x * a.y;
    }
    if (area < 0)
        std::ranges::reverse(points);
    return PathOf(points);
}

// The path is written once and then used for the line, the fill, the clip and the lit side, from
// the bottom up. In a join the lines that begin with "+" make up the path; any other inner lines
// are drawn inside the shape.
void Drawer::DrawShape(const Statement& statement, const Scope& outer, const Place& place)
{
    if (statement.words.size() < 2)
        throw DrawingError("a shape needs a color");
    std::string path;
    std::vector<Statement> inner;
    bool isJoin = statement.words[0] == "join";
    if (!isJoin)
        path = Edge(statement, outer, place);
    for (const Statement& part : statement.inner)
        if (isJoin && part.words[0] == "+")
            path += Edge(part, outer, place);
        else
            inner.push_back(part);

    int id = nextId++;
    double scale = place.Scale(), line = NumberOf(Style(statement, outer, "line"), outer);
    svg += Format("<defs><path id=\"p%d\" d=\"", id) + path + "\"/></defs>\n";
    auto draw = [&](const std::string& fill, const std::string& more = "") {
        svg += Format("<use href=\"#p%d\" fill=\"", id) + fill + "\"" + more + "/>\n";
    };
    if (line > 0) {   // below the shape, so that the parts of a joined one have no lines between them
        std::string ink = Ink(statement, outer);
        // Half of the stroke lies under the fill, hence the double width: a line of 3 is drawn 6
        // wide and shows 3 outside.
        draw(ink, Format(" stroke-width=\"%.2f\" stroke-linejoin=\"round\" stroke=\"", 2 * line * scale) + ink + "\"");
    }

    std::string shade = Style(statement, outer, "shade"), fill = Paint(statement.words[1], outer);
    if (shade == "0" && inner.empty()) {
        draw(fill);
        return;
    }
    // With a shade, the whole shape first gets the darker step "-", which stays visible where the
    // lit copy has moved away.
    draw(shade == "0" ? fill : Paint(statement.words[1], outer, "-"));
    svg += Format("<clipPath id=\"c%d\"><use href=\"#p%d\"/></clipPath><g clip-path=\"url(#c%d)\">\n", id, id, id);
    if (shade != "0") {   // the lit side is the same shape, moved towards the light
        // Scaled but not turned, so the light comes from the same side of the page in a turned
        // group.
        Point offset = PairOf(shade, outer) * scale;
        draw(fill, Format(" transform=\"translate(%.2f %.2f)\"", offset.x, offset.y));
    }
    // Lines and shades that were set for all stop at the shape's edge; what lies inside has them
    // only if it says so.
    Scope scope{&outer, {{"line", "0"}, {"shade", "0"}}};
    // Without this, details that are clipped away would still enlarge the piece.
    Box edge = box;   // what lies in the shape is cut off there
    DrawAll(inner, scope, place);
    box = edge;
    svg += "</g>\n";
}
