/*
 * Turns simple solids into corners and triangles in one growing mesh. Begin opens a thing with its
 * material; then each solid lays its corners down in rows through Add, which applies the current
 * place, and joins them through Grid and Quad, which stamp the current material, thing and piece
 * on the triangles. So place, piece and Begin have to be set before a solid is added. Curved
 * solids first refine their lines into closer points, and plates cut their outline into triangles.
 * Bytes and Around then read the finished mesh.
 */
#include "tools/furniture/Mesh.h"

#include <array>
#include <numbers>

static constexpr float TURN = 2 * std::numbers::pi_v<float>;

// Quad uses the last material in the list, so without a Begin before the first solid its triangles
// would have material -1.
void Mesh::Begin(const Material& material)
{
    materials.push_back(material);
    things++;
}

// Serves as the key under which an album finds a picture again. Whatever changes the look has to
// be in here, or an old picture would be taken for a new mesh.
std::string Mesh::Bytes() const
{
    auto bytes = [](const auto& list) {
        return std::string(reinterpret_cast<const char*>(list.data()), list.size() * sizeof(list[0]));
    };
    std::string all = bytes(corners) + bytes(triangles) + bytes(lamps);
    // A material holds a string, whose raw memory would contain pointers, so its fields are
    // written one by one. A new field of Material must be added to this list.
    for (const Material& m : materials)
        all += m.pattern + bytes(std::vector<float>{m.color.x, m.color.y, m.color.z, m.other.x, m.other.y, m.other.z,
                                                    m.step, m.run, m.glow, m.gleam, m.line});
    return all;
}

// Measures on the screen, not in space. Only corners used by triangles of the wanted piece count;
// lamps do not.
Edges Mesh::Around(int piece) const
{
    Edges edges;
    for (const Triangle& triangle : triangles)
        if (piece == ALL || triangle.piece == piece)
            for (int corner : triangle.corners) {
                ScreenPoint point = ToScreen(corners[size_t(corner)].at);
                edges.left = std::min(edges.left, point.x), edges.right = std::max(edges.right, point.x);
                edges.top = std::min(edges.top, point.y), edges.bottom = std::max(edges.bottom, point.y);
            }
    return edges;
}

int Mesh::Add(Vector at, Vector normal)
{
    // The scales of a place are few and nearly even, so normals may turn with it.
    corners.push_back({place.Map(at), Unit(place.Direction(normal)), at, normal});
    return int(corners.size()) - 1;
}

// Splits along the line from a to c. Passing the same corner as c and d makes a single triangle,
// as the faces of a plate need.
void Mesh::Quad(int a, int b, int c, int d)
{
    int material = int(materials.size()) - 1;
    triangles.push_back({{a, b, c}, material, things, piece});
    if (c != d)
        triangles.push_back({{a, c, d}, material, things, piece});
}

// Corners in rows, one after the other
void Mesh::Grid(int first, int across, int along, bool isClosed)
{
    for (int row = 0; row + 1 < along; row++)
        for (int i = 0; i + (isClosed ? 0 : 1) < across; i++) {
            // Only a closed grid gets to the last column, where this wraps round to the first.
            // With 28 corners in a row, a closed grid has 28 quads between two rows and an open
            // one 27.
            int next = (i + 1) % across;
            Quad(first + row * across + i, first + row * across + next, first + (row + 1) * across + next,
                 first + (row + 1) * across + i);
        }
}

// Where the corners of a round edge lie between the middle (0) and the ends (-1 and 1) of a side
static std::vector<float> Stops(float round, float puff)
{
    if (round <= 0)
        return {-1, 1};
    std::vector<float> stops;
    // Round edges take the outer fifth of each half side. With round 1 and no puff the stops are
    // -1, -0.9, -0.8, 0.8, 0.9 and 1; a puff adds seven between -0.8 and 0.8, so that the middle
    // has corners to lift.
    int bends = round < 1.5f ? 2 : 4, flats = puff > 0 ? 8 : 1;
    for (int i = -bends; i <= 0; i++)
        stops.push_back(-0.8f + 0.2f * float(i) / float(bends));
    for (int i = 1; i < flats; i++)
        stops.push_back(-0.8f + 1.6f * float(i) / float(flats));
    for (int i = 0; i <= bends; i++)
        stops.push_back(0.8f + 0.2f * float(i) / float(bends));
    return stops;
}

// A cube's sides, pressed onto a smaller box with round edges. A puff blows up its middle, as in a pillow.
void Mesh::AddBox(Vector from, Vector to, float round, float puff)
{
    Vector middle = (from + to) * 0.5f, half = (to - from) * 0.5f;
    // Rounding by more than the smallest half side would turn the inner box inside out.
    round = std::min({round, half.x, half.y, half.z});
    std::vector<float> stops = Stops(round, puff);
    auto bend = [&](float stop) {   // how far round the edge, up to 45 degrees
        float way = round > 0 ? std::max(0.0f, std::abs(stop) - 0.8f) / 0.2f : 0;
        // At the end of a side this is tan 45° = 1, so the normal points halfway to the
        // neighboring side. Both sides thus reach the same place and close the edge: with half 5
        // and round 1, each ends at 4 + 0.707 on both axes.
        return std::tan(std::copysign(way, stop) * TURN / 8);
    };
    auto flat = [&](float stop) { return round > 0 ? std::clamp(stop / 0.8f, -1.0f, 1.0f) : stop; };
    for (int side = 0; side < 6; side++) {
        int first = int(corners.size()), axis = side / 2;
        auto turned = [axis](Vector v) -> Vector {   // z leads out of the side
            return axis == 2 ? v : axis == 1 ? Vector{v.x, v.z, v.y} : Vector{v.z, v.x, v.y};
        };
        float sign = side % 2 ? 1 : -1;
        Vector core = half - Vector{round, round, round};
        for (float v : stops)
            for (float u : stops) {
                // The full puff is reached in the middle and nothing at the edges, so blown up
                // sides still meet.
                float swell = puff * (1 - u * u) * (1 - v * v);
                Vector normal = turned(Unit({bend(u), bend(v), sign}));
                Vector at = turned({flat(u), flat(v), sign}) * core + normal * round + turned({0, 0, sign * swell});
                // How steeply the swell falls off along u and v. These run from -1 to 1 over the
                // side, hence the division by half its size before the normal is tilted.
                Vector slope = turned({u * (1 - v * v), v * (1 - u * u), 0}) * (2 * puff);
                Vector lean = {slope.x / half.x, slope.y / half.y, slope.z / half.z};
                Add(middle + at, Unit(normal + lean));
            }
        Grid(first, int(stops.size()), int(stops.size()), false);
    }
}

void Mesh::AddBall(Vector middle, Vector radius)
{
    constexpr int AROUND = 22, UP = 12;
    int first = int(corners.size());
    for (int row = 0; row <= UP; row++)
        for (int i = 0; i < AROUND; i++) {
            float up = (float(row) / UP - 0.5f) * TURN / 2, angle = float(i) / AROUND * TURN;
            Vector out = {std::cos(up) * std::cos(angle), std::cos(up) * std::sin(angle), std::sin(up)};
            // On a squashed ball the normal is not the direction from the middle. Dividing by the
            // radius tilts it towards the flat axis: for radii 2, 2, 1, halfway up, it leans twice
            // as much up as out.
            Add(middle + out * radius, Unit({out.x / radius.x, out.y / radius.y, out.z / radius.z}));
        }
    Grid(first, AROUND, UP + 1, true);
}

// Where the curve runs through the points of an open line, with the direction to its right.
static std::vector<Stop> Fine(const Points& line)
{
    std::vector<Stop> stops;
    size_t begin = 0;
    // Each stretch between corners is walked by itself, and the corner belongs to both. That way
    // the direction can break there instead of being smoothed over.
    for (size_t i = 1; i < line.size(); i++)
        if (line[i].isCorner || i + 1 == line.size()) {
            Points part(line.begin() + long(begin), line.begin() + long(i) + 1);
            double length = 0;
            for (size_t k = 1; k < part.size(); k++)
                length += std::hypot(part[k].x - part[k - 1].x, part[k].y - part[k - 1].y);
            // A straight stretch needs only its ends, so the step is its whole length. Others get
            // about 14 steps, but none shorter than 0.4: length 28 is walked in steps of 2, length
            // 4 in steps of 0.4.
            for (const Stop& stop : Walk(part, part.size() == 2 ? length : std::max(length / 14, 0.4)))
                stops.push_back(stop);
            begin = i;
        }
    return stops;
}

void Mesh::AddTurned(Vector at, const Points& profile, int sides)
{
    bool isRound = sides == 0;
    int around = isRound ? 28 : sides;
    std::vector<Stop> stops = Fine(profile);
    int first = int(corners.size());
    for (const Stop& stop : stops) {
        // The side that counts as outside follows from the direction in which the profile is
        // drawn.
        Point out = stop.Right() * -1;
        for (int i = 0; i < around * (isRound ? 1 : 2); i++) {
            // A corner of something with flat sides has a normal for each of them.
            float angle = (isRound ? float(i) : float((i + 1) / 2)) / float(around) * TURN;
            // With 4 sides, i = 0 and 1 lie at 0° and 90° and both face 45°; i = 2 lies at 90°
            // again but faces 135°. The quads between such twins have no width, and the shading
            // stays flat up to the edge.
            float facing = isRound ? angle : (float(i / 2) + 0.5f) / float(around) * TURN;
            Add(at + Vector{std::cos(angle) * float(stop.at.x), std::sin(angle) * float(stop.at.x), float(stop.at.y)},
                Unit({std::cos(facing) * float(out.x), std::sin(facing) * float(out.x), float(out.y)}));
        }
    }
    Grid(first, around * (isRound ? 1 : 2), int(stops.size()), true);
}

// Smoothly through its points
static std::vector<Vector> Smooth(const std::vector<Vector>& way)
{
    if (way.size() < 3)
        return way;
    std::vector<Vector> fine;
    // The curve needs a point before and after each stretch; at the ends the last point is
    // repeated.
    auto at = [&](int i) { return way[size_t(std::clamp(i, 0, int(way.size()) - 1))]; };
    for (int i = 0; i + 1 < int(way.size()); i++)
        for (int part = 0; part < 6; part++) {
            float t = float(part) / 6, t2 = t * t, t3 = t2 * t;
            Vector a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
            // A Catmull-Rom curve: it runs from b at t = 0 towards c, with a and d setting its
            // slopes. The last point is added after the loop, so 3 points become 13.
            fine.push_back((b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * t2 + (b * 3 - a - c * 3 + d) * t3) *
                           0.5f);
        }
    fine.push_back(way.back());
    return fine;
}

void Mesh::AddTube(const std::vector<Vector>& points, float thick, float end)
{
    constexpr int AROUND = 10;
    std::vector<Vector> way = Smooth(points);
    int count = int(way.size()), first = int(corners.size());
    Vector side = {0, 0, 1};
    // Its ends are round: the first and last rings lie in caps.
    for (int ring = -3; ring < count + 3; ring++) {
        int i = std::clamp(ring, 0, count - 1);
        Vector ahead = Unit(way[size_t(std::min(i + 1, count - 1))] - way[size_t(std::max(i - 1, 0))]);
        // When the way runs almost along side, too little is left of it after the projection
        // below, so another axis takes over. Otherwise side is carried from ring to ring, which
        // keeps the tube from twisting.
        if (std::abs(Dot(side, ahead)) > 0.95f)
            side = std::abs(ahead.x) > 0.7f ? Vector{0, 1, 0} : Vector{1, 0, 0};
        side = Unit(side - ahead * Dot(side, ahead));
        Vector other = Cross(ahead, side);
        float radius = thick + (end - thick) * float(i) / float(std::max(count - 1, 1));
        // Runs from -1 at the first tip over 0 along the tube to 1 at the last. At either tip the
        // cosine is 0 and the ring shrinks to a point one radius beyond the end.
        float cap = ring < 0 ? float(ring) / 3 : ring >= count ? float(ring - count + 1) / 3 : 0;
        float sine = std::sin(cap * TURN / 4), cosine = std::cos(cap * TURN / 4);
        for (int k = 0; k < AROUND; k++) {
            float angle = float(k) / AROUND * TURN;
            Vector out = (side * std::cos(angle) + other * std::sin(angle)) * cosine + ahead * sine;
            Add(way[size_t(i)] + out * radius, out);
        }
    }
    Grid(first, AROUND, count + 6, true);
}

void Mesh::AddLeaf(const std::vector<Vector>& points, float wide, float fold)
{
    std::vector<Vector> way = Smooth(points);
    int count = int(way.size()), first = int(corners.size());
    for (int i = 0; i < count; i++) {
        Vector ahead = Unit(way[size_t(std::min(i + 1, count - 1))] - way[size_t(std::max(i - 1, 0))]);
        Vector across = Unit(Cross(ahead, {0, 0, 1}));
        // A nearly upright leaf has no useful horizontal direction of its own here, so it is laid
        // square to the line from base to tip. The 0.01 keeps that from being zero if the tip is
        // straight above the base.
        if (std::abs(ahead.z) > 0.97f)
            across = Unit({way.back().y - way[0].y + 0.01f, way[0].x - way.back().x, 0});
        Vector up = Cross(across, ahead);
        // The bow starts a little way in, so the base has about 45% of the full width; the widest
        // place is at about a third, and the tip closes to a point.
        float t = float(i) / float(count - 1), bow = std::sin(std::pow(t * 0.94f + 0.06f, 0.75f) * TURN / 2);
        // Rounding can leave the sine at the tip just below 0, and a fractional power of that
        // would be no number.
        float half = wide / 2 * std::pow(std::max(bow, 0.0f), 0.8f);
        for (float side : {-1.0f, -0.0f, 1.0f})
            Add(way[size_t(i)] + across * (half * side) + up * (std::abs(side) * half * fold),
                Unit(up - across * (side * fold)));
    }
    Grid(first, 3, count, false);
}

// Twice the area of a triangle, greater than 0 when it turns to the left
static double Area(Point a, Point b, Point c) { return (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y); }

// Cuts off one corner after the other.
static std::vector<std::array<int, 3>> Triangulate(const Points& edge)
{
    std::vector<int> rest;
    for (int i = 0; i < int(edge.size()); i++)
        rest.push_back(i);
    std::vector<std::array<int, 3>> triangles;
    // Expects the outline to turn to the left. Each ear found resets misses; a full round without
    // one ends the loop, so a crossed outline cannot hang it but may yield fewer triangles.
    for (size_t i = 0, misses = 0; rest.size() > 2 && misses <= rest.size();) {
        size_t count = rest.size();
        int a = rest[(i + count - 1) % count], b = rest[i % count], c = rest[(i + 1) % count];
        // A corner may be cut off if it bends outwards and no other remaining corner lies in or on
        // its triangle.
        bool isEar = Area(edge[a], edge[b], edge[c]) > 0;
        for (int other : rest)
            if (isEar && other != a && other != b && other != c && Area(edge[a], edge[b], edge[other]) >= 0 &&
                Area(edge[b], edge[c], edge[other]) >= 0 && Area(edge[c], edge[a], edge[other]) >= 0)
                isEar = false;
        if (isEar) {
            triangles.push_back({a, b, c});
            rest.erase(rest.begin() + long(i % count));
            misses = 0;
        } else {
            i++;
            misses++;
        }
        i %= std::max<size_t>(rest.size(), 1);
    }
    return triangles;
}

void Mesh::AddPlate(const Points& outline, char across, Vector at, float deep, float round)
{
    Points edge;
    for (Point point : Trace(outline))   // straight lines need no points between their ends
        if (edge.empty() || std::hypot(point.x - edge.back().x, point.y - edge.back().y) > 0.05)
            edge.push_back(point);
    double area = 0;
    for (size_t i = 0; i < edge.size(); i++)
        area += Area({}, edge[i], edge[(i + 1) % edge.size()]);
    // The sum is twice the signed area. Both the ear test and the outward directions below rely on
    // an outline that turns to the left.
    if (area < 0)
        std::reverse(edge.begin(), edge.end());
    auto put = [&](Point point, float depth) -> Vector {
        float u = float(point.x), v = float(point.y);
        return across == 'x' ? Vector{depth, u, v} : across == 'y' ? Vector{u, depth, v} : Vector{u, v, depth};
    };
    int count = int(edge.size());
    std::vector<Point> outs;
    for (int i = 0; i < count; i++) {
        // The line between both neighbors stands for the direction at a corner; turned to the
        // right, it points out of the plate.
        Point way = edge[size_t((i + 1) % count)] - edge[size_t((i + count - 1) % count)];
        double length = std::max(std::hypot(way.x, way.y), 1e-9);
        outs.push_back({way.y / length, -way.x / length});
    }
    // Otherwise the round edges of both faces would overlap.
    round = std::min(round, deep / 2);
    for (int side = 0; side < 2; side++) {
        float sign = side ? 1 : -1;
        int first = int(corners.size());
        // The faces are drawn in by round, exactly to where the first and last ring around the
        // plate end. They have corners of their own, as their normals point straight out.
        for (int i = 0; i < count; i++)
            Add(at + put(edge[size_t(i)] - outs[size_t(i)] * round, side ? deep : 0), put({}, sign));
        for (const auto& triangle : Triangulate(edge))
            Quad(first + triangle[0], first + triangle[1], first + triangle[2], first + triangle[2]);
    }
    // Around it, with round edges
    int first = int(corners.size());
    std::vector<std::pair<float, float>> rings;   // the angle to the side, and where its middle lies
    for (int i = -3; i <= 3; i++)
        if (round > 0 || i == 0) {
            // The middle step goes into both halves, which leaves the straight wall between them.
            // For deep 4 and round 1 the rings lie at 0, 0.13, 0.5, 1, 3, 3.5, 3.87 and 4; with
            // round 0 only those at 0 and deep remain.
            if (i <= 0)
                rings.push_back({float(i) / 3 * TURN / 4, round});
            if (i >= 0)
                rings.push_back({float(i) / 3 * TURN / 4, deep - round});
        }
    for (auto [angle, depth] : rings)
        for (int i = 0; i < count; i++) {
            float out = std::cos(angle), up = std::sin(angle);
            Point edgeAt = edge[size_t(i)] + outs[size_t(i)] * (round * (out - 1));
            Add(at + put(edgeAt, depth + up * round), Unit(put(outs[size_t(i)] * out, up)));
        }
    Grid(first, count, int(rings.size()), true);
}
