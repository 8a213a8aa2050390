/*
 * Builds and inverts the rotations and matrices that Math.h declares. Angles come in degrees and
 * are turned into radians only inside the functions. Matrices are column-major, so the entry of a
 * row and column lies at m[column * 4 + row], and the right factor of a product acts first.
 * Rotations are expected to have unit length; nothing here normalises them.
 */
#include "engine/base/Math.h"

#include <algorithm>

Quaternion Quaternion::Euler(Vector3 degrees)
{
    // A quaternion holds the sine and cosine of half the angle: 90 degrees about y gives y = w =
    // 0.7071.
    Vector3 half = degrees * (0.5f / DEGREES_PER_RADIAN);
    Quaternion x{std::sin(half.x), 0, 0, std::cos(half.x)};
    Quaternion y{0, std::sin(half.y), 0, std::cos(half.y)};
    Quaternion z{0, 0, std::sin(half.z), std::cos(half.z)};
    return y * x * z;
}

Vector3 Quaternion::EulerAngles() const
{
    // Rounding can push the sine slightly above 1, for which asin would return NaN.
    float sinX = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
    Vector3 radians;
    radians.x = std::asin(sinX);
    if (std::abs(sinX) < 0.99999f) {
        radians.y = std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y));
        radians.z = std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z));
    } else {   // looking straight up or down, turns about y and z are the same turn
        // Within about 0.26 degrees of straight up or down the whole turn goes to y, and z stays
        // 0.
        radians.y = std::atan2(-2 * (x * z - w * y), 1 - 2 * (y * y + z * z));
    }
    return radians * DEGREES_PER_RADIAN;
}

Matrix4 Matrix4::Place(Vector3 position, Quaternion q, Vector3 scale)
{
    float xx = q.x * q.x, yy = q.y * q.y, zz = q.z * q.z;
    float xy = q.x * q.y, xz = q.x * q.z, yz = q.y * q.z;
    float wx = q.w * q.x, wy = q.w * q.y, wz = q.w * q.z;
    // Each of the first three columns is a turned axis times its scale, and the last is the
    // position. A point is therefore scaled, then turned, then moved.
    return {{(1 - 2 * (yy + zz)) * scale.x, 2 * (xy + wz) * scale.x, 2 * (xz - wy) * scale.x, 0,
             2 * (xy - wz) * scale.y, (1 - 2 * (xx + zz)) * scale.y, 2 * (yz + wx) * scale.y, 0,
             2 * (xz + wy) * scale.z, 2 * (yz - wx) * scale.z, (1 - 2 * (xx + yy)) * scale.z, 0,
             position.x, position.y, position.z, 1}};
}

Matrix4 Matrix4::Orthographic(float left, float right, float bottom, float top, float near, float far)
{
    // Maps the box to -1..1 on each axis, near to -1 and far to 1. With left 0 and right 800, m[0]
    // is 0.0025 and m[12] is -1, so x = 800 lands on 1. Opposite sides must differ, or this
    // divides by zero.
    Matrix4 result;
    result.m[0] = 2 / (right - left);
    result.m[5] = 2 / (top - bottom);
    result.m[10] = 2 / (far - near);
    result.m[12] = -(right + left) / (right - left);
    result.m[13] = -(top + bottom) / (top - bottom);
    result.m[14] = -(far + near) / (far - near);
    return result;
}

// Cameras look along +z, so a smaller z is nearer.
Matrix4 Matrix4::Perspective(float verticalDegrees, float aspect, float near, float far)
{
    float scale = 1 / std::tan(verticalDegrees * 0.5f / DEGREES_PER_RADIAN);
    // The lone 1 puts z into w, so that Project divides by the depth: z = near ends at -1 and z =
    // far at 1.
    return {{scale / aspect, 0, 0, 0, 0, scale, 0, 0, 0, 0, (far + near) / (far - near), 1, 0, 0,
             -2 * far * near / (far - near), 0}};
}

Matrix4 Matrix4::operator*(const Matrix4& o) const
{
    Matrix4 result;
    for (int column = 0; column < 4; column++)
        for (int row = 0; row < 4; row++) {
            float sum = 0;
            for (int i = 0; i < 4; i++)
                sum += m[i * 4 + row] * o.m[column * 4 + i];
            result.m[column * 4 + row] = sum;
        }
    return result;
}

Vector3 Matrix4::Point(Vector3 p) const { return Direction(p) + Vector3{m[12], m[13], m[14]}; }

Vector3 Matrix4::Direction(Vector3 d) const
{
    return {m[0] * d.x + m[4] * d.y + m[8] * d.z, m[1] * d.x + m[5] * d.y + m[9] * d.z,
            m[2] * d.x + m[6] * d.y + m[10] * d.z};
}

Vector3 Matrix4::Project(Vector3 p) const
{
    float w = m[3] * p.x + m[7] * p.y + m[11] * p.z + m[15];
    // A point level with the eye has w = 0 and gives the zero vector instead of infinity.
    return Point(p) * (w == 0 ? 0 : 1 / w);
}

static Vector3 Column(const Matrix4& m, int i) { return {m.m[i * 4], m.m[i * 4 + 1], m.m[i * 4 + 2]}; }

Matrix4 Matrix4::Inverse() const
{
    if (m[3] != 0 || m[7] != 0 || m[11] != 0 || m[15] != 1) {   // a projection: the general form, by elimination
        // The left half starts as this matrix and the right half as the identity. Steps that turn
        // the left into the identity turn the right into the inverse.
        float a[4][8] = {};
        for (int row = 0; row < 4; row++) {
            for (int column = 0; column < 4; column++)
                a[row][column] = m[column * 4 + row];
            a[row][4 + row] = 1;
        }
        for (int i = 0; i < 4; i++) {
            // The largest entry of the column becomes the divisor, which avoids a zero on the
            // diagonal and keeps rounding errors small.
            int pivot = i;
            for (int row = i + 1; row < 4; row++)
                if (std::abs(a[row][i]) > std::abs(a[pivot][i]))
                    pivot = row;
            if (a[pivot][i] == 0)
                return Matrix4{{0}};
            std::swap(a[i], a[pivot]);
            // The divisor is a copy, because the loop overwrites a[i][i] on its way.
            for (float divisor = a[i][i]; float& value : a[i])
                value /= divisor;
            for (int row = 0; row < 4; row++)
                if (float factor = a[row][i]; row != i && factor != 0)
                    for (int column = 0; column < 8; column++)
                        a[row][column] -= factor * a[i][column];
        }
        Matrix4 result;
        for (int row = 0; row < 4; row++)
            for (int column = 0; column < 4; column++)
                result.m[column * 4 + row] = a[row][4 + column];
        return result;
    }

    // Without a projection, the rows of the inverse are cross products of the axes divided by
    // their volume. A flat axis is first replaced by the cross product of the other two, so that
    // the volume is not 0. For a scale of (2, 1, 0), z becomes (0, 0, 2), the volume 4 and rowX
    // (0.5, 0, 0).
    Vector3 x = Column(*this, 0), y = Column(*this, 1), z = Column(*this, 2);
    bool flatX = x == Vector3{}, flatY = y == Vector3{}, flatZ = z == Vector3{};
    if (flatX)
        x = Cross(y, z);
    if (flatY)
        y = Cross(z, x);
    if (flatZ)
        z = Cross(x, y);
    float volume = Dot(x, Cross(y, z));
    // Two flat axes, or axes in one plane, leave no volume; the result then sends every point to
    // the origin.
    if (volume == 0)
        return Matrix4{{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1}};
    Vector3 rowX = flatX ? Vector3{} : Cross(y, z) * (1 / volume);
    Vector3 rowY = flatY ? Vector3{} : Cross(z, x) * (1 / volume);
    Vector3 rowZ = flatZ ? Vector3{} : Cross(x, y) * (1 / volume);
    // The new translation is the old one, turned and scaled back and negated, so that the old
    // position maps to 0.
    Vector3 origin{m[12], m[13], m[14]};
    return {{rowX.x, rowY.x, rowZ.x, 0, rowX.y, rowY.y, rowZ.y, 0, rowX.z, rowY.z, rowZ.z, 0,
             -Dot(rowX, origin), -Dot(rowY, origin), -Dot(rowZ, origin), 1}};
}
