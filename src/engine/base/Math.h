// Vectors, rotations, colours and matrices, all in single precision: results are the same on every device.
#pragma once

#include <cmath>

constexpr float PI = 3.14159265f;
// 180 / PI: multiply radians by it, divide degrees by it.
constexpr float DEGREES_PER_RADIAN = 57.29578f;

// NaN fails both comparisons and comes out as NaN.
constexpr float Clamp01(float t) { return t < 0 ? 0 : t > 1 ? 1 : t; }

struct Vector2 {
    float x = 0, y = 0;

    constexpr Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2 operator*(float f) const { return {x * f, y * f}; }
    // Compares exactly, without tolerance, so results of different calculations may differ in the
    // last digit.
    constexpr bool operator==(const Vector2&) const = default;
    float Length() const { return std::sqrt(x * x + y * y); }
};

struct Vector3 {
    float x = 0, y = 0, z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    // Not explicit, so a Vector2 can be passed wherever a Vector3 is expected and lies at z = 0.
    constexpr Vector3(Vector2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

    constexpr Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
    // Component by component, as for a scale; Dot and Cross are the other products.
    constexpr Vector3 operator*(Vector3 o) const { return {x * o.x, y * o.y, z * o.z}; }
    constexpr bool operator==(const Vector3&) const = default;
    constexpr Vector2 XY() const { return {x, y}; }
    float Length() const { return std::sqrt(x * x + y * y + z * z); }
};

constexpr float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
// The order matters: x cross y gives z, but y cross x gives -z.
constexpr Vector3 Cross(Vector3 a, Vector3 b)
{
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

// The factor is clamped: a fade never overshoots its end.
constexpr float Lerp(float from, float to, float t) { return from + (to - from) * Clamp01(t); }
constexpr Vector2 Lerp(Vector2 from, Vector2 to, float t) { return from + (to - from) * Clamp01(t); }
constexpr Vector3 Lerp(Vector3 from, Vector3 to, float t) { return from + (to - from) * Clamp01(t); }

// The default is no turn at all. Turning a vector, inverting and reading the angles are right only
// for unit length.
struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;

    // Turns about z, then x, then y, in degrees.
    static Quaternion Euler(Vector3 degrees);
    // Gives x within -90..90, so the angles may differ from those given to Euler and still mean
    // the same turn: (100, 0, 0) comes back as 80 about x with half turns about y and z.
    Vector3 EulerAngles() const;

    // The right factor turns first: (a * b) * v is a * (b * v).
    constexpr Quaternion operator*(Quaternion o) const
    {
        return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y + y * o.w + z * o.x - x * o.z,
                w * o.z + z * o.w + x * o.y - y * o.x, w * o.w - x * o.x - y * o.y - z * o.z};
    }
    constexpr Vector3 operator*(Vector3 v) const
    {
        Vector3 q{x, y, z};
        // Saves building a matrix. For 90 degrees about z and v = (1, 0, 0), t is (0, 1.414, 0); t
        // * w adds (0, 1, 0) and the last cross product (-1, 0, 0), which gives (0, 1, 0).
        Vector3 t = Cross(q, v) * 2;
        return v + t * w + Cross(q, t);
    }
    // Flipping the axis undoes the turn; for other lengths a division by the squared length would
    // be needed.
    constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }
    constexpr bool operator==(const Quaternion&) const = default;
};

struct Color {
    float r = 0, g = 0, b = 0, a = 0;

    // Tints channel by channel: WHITE changes nothing, and the result is not clamped.
    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr bool operator==(const Color&) const = default;
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};

constexpr Color WHITE{1, 1, 1, 1};
constexpr Color BLACK{0, 0, 0, 1};
constexpr Color TRANSPARENT{0, 0, 0, 0};

constexpr Color Lerp(Color from, Color to, float t)
{
    // Alpha is blended like the other channels, so a fade to TRANSPARENT also darkens: WHITE at
    // 0.5 gives 0.5 in all four. Fading to the same colour with WithAlpha(0) keeps the hue.
    return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr bool Contains(Vector2 p) const
    {
        // The left and lower bounds belong to the rectangle, the upper ones do not: with x = 0 and
        // width = 10, 0 is inside and 10 is not. Neighbours thus do not share their edge, and an
        // empty rectangle contains nothing.
        return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height;
    }
    constexpr bool operator==(const Rect&) const = default;
};

// A column-major 4x4 matrix, as the graphics library takes it.
struct Matrix4 {
    // Starts as the identity. The position lies in m[12] to m[14], and m[3], m[7], m[11] and m[15]
    // are 0, 0, 0, 1 unless there is a projection.
    float m[16] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    static Matrix4 Place(Vector3 position, Quaternion rotation, Vector3 scale);
    static Matrix4 Orthographic(float left, float right, float bottom, float top, float near, float far);
    static Matrix4 Perspective(float verticalDegrees, float aspect, float near, float far);

    // The right factor acts first, so a parent's matrix stands left of its child's.
    Matrix4 operator*(const Matrix4& o) const;
    Vector3 Point(Vector3 p) const;       // with the translation
    Vector3 Direction(Vector3 d) const;   // without it
    Vector3 Project(Vector3 p) const;     // with the perspective division

    // Flattened objects (a scale of 0 on one axis) are common here: such an axis inverts to 0, the others stay exact.
    Matrix4 Inverse() const;
    bool operator==(const Matrix4&) const = default;
};
