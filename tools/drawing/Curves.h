// The curves that drawings are made of. Angles are in radians; y grows downwards.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct Point {
    double x = 0, y = 0;
    double width = 0;        // of a line there
    bool isCorner = false;   // otherwise the curve runs smoothly through it
};
using Points = std::vector<Point>;

inline Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
inline Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
inline Point operator*(Point a, double factor) { return {a.x * factor, a.y * factor}; }

// Comes to the same numbers in every build.
class Chance {
public:
    explicit Chance(double seed) : state(uint32_t(seed) * 2654435761u + 12345) {}
    double Between(double from, double to);

private:
    uint32_t state;
};

// A place on a line, and where the line leads there.
struct Stop {
    Point at;
    double direction = 0;
    Point Ahead() const;
    Point Right() const;
};
std::vector<Stop> Walk(const Points& line, double step);   // at even distances from end to end

// These answer closed edges.
Points Ball(Point middle, Point radius, double turn);
Points Outline(const Points& line);   // as wide as its points say
Points Frill(const Points& line, double depth, double step);
Points Gleam(const Points& line, double depth, double step, double seed);

std::string PathOf(const Points& edge);   // for an SVG file
Points Trace(const Points& edge);         // where the curve runs, from point to point
