// Places in the rooms, and how they are seen: from above at an angle, without a vanishing point. This is the only place
// that knows it; what draws a room on the screen has the same numbers for a cell.
//
// A cell of the floor is 32 units long and wide. On the screen it is a diamond of 64 x 32, which leads from its far
// corner at 0,0 down to the left (x) and to the right (y). z leads up, and everything is as high there as it is wide.
#pragma once

#include <algorithm>
#include <cmath>

struct Vector {
    float x = 0, y = 0, z = 0;
};
inline Vector operator+(Vector a, Vector b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
inline Vector operator-(Vector a, Vector b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
inline Vector operator*(Vector a, float factor) { return {a.x * factor, a.y * factor, a.z * factor}; }
inline Vector operator*(Vector a, Vector b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
inline float Dot(Vector a, Vector b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline float Length(Vector a) { return std::sqrt(Dot(a, a)); }
inline Vector Cross(Vector a, Vector b)
{
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline Vector Unit(Vector a)
{
    float length = Length(a);
    return length > 1e-9f ? a * (1 / length) : Vector{0, 0, 1};
}
inline Vector Mix(Vector a, Vector b, float share) { return a + (b - a) * share; }

constexpr float CELL = 32;
constexpr float RISE = 1.2247449f;   // on the screen, for a unit upwards
constexpr Vector TO_VIEWER = {0.6123724f, 0.6123724f, 0.5f};

struct ScreenPoint {
    float x = 0, y = 0;   // to the right and down
};
inline ScreenPoint ToScreen(Vector at) { return {at.y - at.x, (at.x + at.y) / 2 - at.z * RISE}; }

// What things cover of the screen
struct Edges {
    float left = 1e9f, top = 1e9f, right = -1e9f, bottom = -1e9f;
};

// A part of the screen, and how large its picture is
constexpr float DENSITY = 2;   // pixels for a unit, in most pictures
struct Frame {
    float left = 0, top = 0;   // seen from the model's 0,0,0
    int width = 0, height = 0;
    float density = DENSITY;
};

// From 0 to 1 between two values, without a kink
inline float Ramp(float from, float to, float value)
{
    float t = std::clamp((value - from) / (to - from), 0.0f, 1.0f);
    return t * t * (3 - 2 * t);
}

// Where the line of sight through a point of the screen meets the floor, or a wall: the left one
// is at y = 0, the right one at x = 0.
inline Vector OnFloor(ScreenPoint at) { return {at.y - at.x / 2, at.y + at.x / 2, 0}; }
inline Vector OnRightWall(ScreenPoint at) { return {0, at.x, (at.x / 2 - at.y) / RISE}; }
inline Vector OnLeftWall(ScreenPoint at) { return {-at.x, 0, (-at.x / 2 - at.y) / RISE}; }

// Where a group of things lies in what is around it.
struct Place {
    Vector x = {1, 0, 0}, y = {0, 1, 0}, z = {0, 0, 1}, at;

    Vector Map(Vector point) const { return at + Direction(point); }
    Vector Direction(Vector way) const { return x * way.x + y * way.y + z * way.z; }
    Place With(const Place& inner) const
    {
        return {Direction(inner.x), Direction(inner.y), Direction(inner.z), Map(inner.at)};
    }
};
