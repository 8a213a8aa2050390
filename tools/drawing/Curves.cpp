/*
 * Turns a few placed points into smooth curves and closed shapes. Bend finds the handles that a
 * cubic curve needs at each point; Walk follows such a curve and sets stops along it, on which
 * Frill and Gleam hang their edges. Ball, Outline, Frill and Gleam answer only the points of an
 * edge: it becomes a curve when PathOf writes it or Trace samples it, and both bend it in the same
 * way. A point marked as a corner breaks the smoothness there.
 */
#include "tools/drawing/Curves.h"

#include "tools/drawing/Format.h"

#include <algorithm>
#include <cmath>
#include <numbers>

static double Length(Point a) { return std::hypot(a.x, a.y); }

static Point Unit(Point a)
{
    double length = Length(a);
    // Two points in the same place have no direction; zero leaves the handles on the point instead
    // of dividing by nothing.
    return length > 1e-9 ? a * (1 / length) : Point{};
}

// The operators on points drop width and isCorner, so the mark has to be set after the arithmetic.
static Point Corner(Point point)
{
    point.isCorner = true;
    return point;
}

double Chance::Between(double from, double to)
{
    // Wraps at 32 bits. The upper 24 make a fraction from 0 to just below 1. Each call moves the
    // state on, so the order of calls is part of the result.
    state = state * 1664525 + 1013904223;
    return from + (to - from) * (state >> 8) / double(1 << 24);
}

Point Stop::Ahead() const { return {std::cos(direction), std::sin(direction)}; }
// As y grows downwards, a line that leads to the right (direction 0) has its right side at (0, 1),
// which is below it.
Point Stop::Right() const { return {-std::sin(direction), std::cos(direction)}; }

// Where a curve passes a point, and the handles that bend it before and after.
struct Knot {
    Point point, before, after;
};

// Runs through all points, bent as evenly as arcs: three points on a circle give that circle.
static std::vector<Knot> Bend(const Points& points, bool isClosed)
{
    int count = int(points.size());
    // Wraps around at both ends, for closed edges. An open line's ends never ask for a tangent, so
    // they don't see the wrapped neighbor.
    auto at = [&](int i) { return points[(i % count + count) % count]; };
    auto isEnd = [&](int i) { return at(i).isCorner || (!isClosed && (i == 0 || i == count - 1)); };
    // The direction of the circle through the point and its two neighbors; the shorter side counts
    // more. With 10 to the right before and 30 down after, it is (1, 0) * 30 + (0, 1) * 10, so
    // mostly to the right.
    auto tangent = [&](int i) {
        Point back = at(i) - at(i - 1), ahead = at(i + 1) - at(i);
        return Unit(Unit(back) * Length(ahead) + Unit(ahead) * Length(back));
    };
    std::vector<Knot> knots(count);
    for (int i = 0; i < count; i++)
        knots[i] = {at(i), at(i), at(i)};
    for (int i = 0; i < (isClosed ? count : count - 1); i++) {
        int next = (i + 1) % count;
        Point chord = at(next) - at(i), direction = Unit(chord);
        auto along = [&](Point way) { return way.x * direction.x + way.y * direction.y; };
        // An arc leaves and meets its chord at the same angle on opposite sides. On a chord to the
        // right, arriving along (0.8, 0.6) means leaving along (0.8, -0.6).
        auto mirrored = [&](Point way) { return direction * (2 * along(way)) - way; };
        // How long a handle must be for the curve to come close to an arc. Straight ahead gives a
        // third of the chord; a quarter circle of radius 1 gives 1.414 * 2 / 3 / 1.707 = 0.552.
        auto reach = [&](Point way) { return Length(chord) * 2 / 3 / (1 + std::max(along(way), 0.0)); };

        Point leave = isEnd(i) ? Point{} : tangent(i), arrive = isEnd(next) ? Point{} : tangent(next);
        // An end has no tangent of its own, so it takes the mirrored one of the other side.
        // Between two ends the line is straight.
        if (isEnd(i))
            leave = isEnd(next) ? direction : mirrored(arrive);
        if (isEnd(next))
            arrive = isEnd(i) ? direction : mirrored(leave);
        knots[i].after = at(i) + leave * reach(leave);
        knots[next].before = at(next) - arrive * reach(arrive);
    }
    return knots;
}

static Point Between(const Knot& from, const Knot& to, double t)
{
    double s = 1 - t;
    return from.point * (s * s * s) + from.after * (3 * s * s * t) + to.before * (3 * s * t * t) +
           to.point * (t * t * t);
}

std::vector<Stop> Walk(const Points& line, double step)
{
    std::vector<Knot> knots = Bend(line, false);
    Points fine = {line[0]};
    double length = 0;
    for (size_t i = 0; i + 1 < knots.size(); i++)
        for (int part = 1; part <= 24; part++) {
            fine.push_back(Between(knots[i], knots[i + 1], part / 24.0));
            length += Length(fine.back() - fine[fine.size() - 2]);
        }

    // The step gives way so that the last stop falls on the end: 100 long with a step of 12 makes
    // 8 steps of 12.5, and so 9 stops.
    int count = std::max(1, int(std::lround(length / step)));
    std::vector<Stop> stops;
    double passed = 0;
    for (size_t i = 1; i < fine.size(); i++) {
        Point way = fine[i] - fine[i - 1];
        double next = passed + Length(way);
        // Each stop moves the next one on, as its place follows from how many there are. The small
        // surplus keeps rounding from losing the last stop, and count keeps it from adding one.
        for (double at; int(stops.size()) <= count && (at = double(stops.size()) * length / count) <= next + 1e-6;)
            stops.push_back({fine[i - 1] + Unit(way) * (at - passed), std::atan2(way.y, way.x)});
        passed = next;
    }
    return stops;
}

Points Ball(Point middle, Point radius, double turn)
{
    Points edge;
    // Twelve points, 30 degrees apart, are enough, as the edge is bent through them later.
    for (int i = 0; i < 12; i++) {
        double angle = i * std::numbers::pi / 6, x = radius.x * std::cos(angle), y = radius.y * std::sin(angle);
        edge.push_back(middle +
                       Point{x * std::cos(turn) - y * std::sin(turn), x * std::sin(turn) + y * std::cos(turn)});
    }
    return edge;
}

// From the width at one point to that at the next, without a kink at either.
static double WidthBetween(const Points& line, int i, double t)
{
    int last = int(line.size()) - 1;
    double before = line[std::max(i - 1, 0)].width, a = line[i].width, b = line[i + 1].width,
           after = line[std::min(i + 2, last)].width;
    // Slopes per span: over both neighbors inside the line, over the one span there is at its
    // ends.
    double slopeA = (b - before) / (i > 0 ? 2 : 1), slopeB = (after - a) / (i + 1 < last ? 2 : 1);
    double t2 = t * t, t3 = t2 * t;
    double width = (2 * t3 - 3 * t2 + 1) * a + (t3 - 2 * t2 + t) * slopeA + (3 * t2 - 2 * t3) * b + (t3 - t2) * slopeB;
    // The cubic can swing below zero next to a thin point.
    return std::max(0.0, width);
}

Points Outline(const Points& line)
{
    std::vector<Knot> knots = Bend(line, false);
    Points middle;
    int count = int(line.size());
    for (int i = 0; i + 1 < count; i++) {
        // Pieces of about 9 units: a span of 60 gets 6, one of 10 still gets 3.
        int steps = std::clamp(int(Length(line[i + 1] - line[i]) / 9), 3, 14);
        // Where two spans meet, the point comes from the later one; only the last span adds its
        // own end.
        for (int step = 0; step < steps + (i + 2 == count); step++) {
            double t = double(step) / steps;
            middle.push_back(Between(knots[i], knots[i + 1], t));
            middle.back().width = WidthBetween(line, i, t);
        }
    }

    Points left, right;
    int last = int(middle.size()) - 1;
    for (int i = 0; i <= last; i++) {
        Point way = Unit(middle[std::min(i + 1, last)] - middle[std::max(i - 1, 0)]);
        Point side = Point{-way.y, way.x} * (middle[i].width / 2);
        bool isEnd = i == 0 || i == last;
        // A thin end becomes one sharp point that both sides share.
        if (isEnd && middle[i].width < 0.5) {
            left.push_back(Corner(middle[i]));
            continue;
        }
        left.push_back(isEnd ? Corner(middle[i] + side) : middle[i] + side);
        right.push_back(isEnd ? Corner(middle[i] - side) : middle[i] - side);
        if (isEnd) {   // it is round
            // The cap is half a circle in three points, at 45 degrees, straight out and at 45
            // degrees again; 0.707 is the sine of 45. At the start, out points backwards and the
            // cap goes in front of the right side, reversed, since that side is walked backwards
            // in the end.
            Point out = way * (middle[i].width / 2 * (i == 0 ? -1 : 1)), across = i == 0 ? side * -1 : side;
            Point corner = middle[i] + out * 0.707;
            Points cap = {corner + across * 0.707, middle[i] + out, corner - across * 0.707};
            if (i == 0)
                right.insert(right.begin(), cap.rbegin(), cap.rend());
            else
                left.insert(left.end(), cap.begin(), cap.end());
        }
    }
    left.insert(left.end(), right.rbegin(), right.rend());
    return left;
}

// Cloth that is sewn on along the line and falls in folds to its right.
Points Frill(const Points& line, double depth, double step)
{
    Points edge;
    std::vector<Stop> folds = Walk(line, step);
    for (size_t i = 0; i < folds.size(); i++) {
        // The folds meet in corners at 0.84 of the depth and bulge to the full depth halfway to
        // the next stop, which gives scallops.
        edge.push_back(Corner(folds[i].at + folds[i].Right() * (depth * 0.84)));
        if (i + 1 < folds.size())
            edge.push_back(folds[i].at + folds[i].Right() * depth + folds[i].Ahead() * (step / 2));
    }
    // Back along the line itself, so that the edge closes on the seam.
    for (size_t i = folds.size(); i-- > 0;)
        edge.push_back(i == 0 || i + 1 == folds.size() ? Corner(folds[i].at) : folds[i].at);
    return edge;
}

// The light on hair: a band along the line, thin at its ends, with teeth of all lengths on both sides.
Points Gleam(const Points& line, double depth, double step, double seed)
{
    Points upper, lower;
    std::vector<Stop> stops = Walk(line, step);
    Chance chance(seed);
    int last = int(stops.size()) - 1;
    for (int i = 0; i <= last; i++) {
        Point at = stops[i].at, down = stops[i].Right(), ahead = stops[i].Ahead();
        // The small offsets keep the sine above zero at both ends: with 5 stops the size is about
        // 0.33 of the depth at the first and last and full in the middle.
        double size = depth * std::sqrt(std::sin(std::numbers::pi * (i + 0.15) / (last + 0.3)));
        lower.push_back(Corner(at + down * (size * chance.Between(0.5, 1.3))));
        // Drawn by lot at the last stop too, where it isn't used. Moving or skipping a call of
        // chance changes every tooth after it.
        Point gap = at + ahead * (step * chance.Between(0.35, 0.65)) + down * (size * 0.3);
        upper.push_back(Corner(at - down * (size * chance.Between(0.35, 0.8))));
        if (i < last) {
            lower.push_back(Corner(gap));
            upper.push_back(Corner(at + ahead * (step / 2) - down * (size * 0.25)));
        }
    }
    lower.insert(lower.end(), upper.rbegin(), upper.rend());
    return lower;
}

std::string PathOf(const Points& edge)
{
    std::vector<Knot> knots = Bend(edge, true);
    std::string path = Format("M%.2f %.2f", edge[0].x, edge[0].y);
    for (size_t i = 0; i < knots.size(); i++) {
        Point after = knots[i].after;
        const Knot& next = knots[(i + 1) % knots.size()];
        path += Format("C%.2f %.2f %.2f %.2f %.2f %.2f", after.x, after.y, next.before.x, next.before.y, next.point.x,
                       next.point.y);
    }
    return path + "Z";
}

Points Trace(const Points& edge)
{
    std::vector<Knot> knots = Bend(edge, true);
    Points trace;
    for (size_t i = 0; i < knots.size(); i++) {
        const Knot& next = knots[(i + 1) % knots.size()];
        // 1 is left out because it is the next span's 0.
        for (double t : {0.0, 0.25, 0.5, 0.75}) {
            double u = 1 - t;
            trace.push_back(knots[i].point * (u * u * u) + knots[i].after * (3 * u * u * t) +
                            next.before * (3 * u * t * t) + next.point * (t * t * t));
        }
    }
    return trace;
}
