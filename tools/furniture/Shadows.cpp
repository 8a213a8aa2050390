/*
 * Finds how much light reaches a point. The constructor lays a grid across the light's direction
 * and keeps in each cell how far the mesh reaches towards the light; Sees compares a point's own
 * depth with the four cells around it. The grid is filled once, so a changed mesh needs a new
 * Shadows.
 */
#include "tools/furniture/Shadows.h"

#include "tools/furniture/Fill.h"

Shadows::Shadows(const Mesh& mesh, Vector toLight, float finest, float softness) : toLight(toLight), softness(softness)
{
    // For a light near the z axis the cross product with z would shrink to almost nothing, so x
    // takes its place.
    across = Unit(Cross(toLight, std::abs(toLight.z) > 0.9f ? Vector{1, 0, 0} : Vector{0, 0, 1}));
    along = Cross(toLight, across);
    float right = -1e9f, bottom = -1e9f;
    for (const Mesh::Corner& corner : mesh.corners) {
        float x = Dot(corner.at, across), y = Dot(corner.at, along);
        left = std::min(left, x), right = std::max(right, x);
        top = std::min(top, y), bottom = std::max(bottom, y);
    }
    texel = std::max(finest, std::max(right - left, bottom - top) / 1600);
    left -= texel * 2, top -= texel * 2;
    width = int((right - left) / texel) + 4, height = int((bottom - top) / texel) + 4;
    nearest.assign(size_t(width) * height, -1e9f);
    for (const Mesh::Triangle& triangle : mesh.triangles) {
        ScreenPoint corner[3];
        float depth[3];
        for (int i = 0; i < 3; i++) {
            Vector at = mesh.corners[size_t(triangle.corners[i])].at;
            corner[i] = {(Dot(at, across) - left) / texel, (Dot(at, along) - top) / texel};
            depth[i] = Dot(at, toLight);
        }
        Fill(corner, width, height, [&](int x, int y, float a, float b) {
            float& there = nearest[size_t(y) * width + x];
            there = std::max(there, depth[0] * a + depth[1] * b + depth[2] * (1 - a - b));
        });
    }
}

float Shadows::Sees(Vector at) const
{
    float x = (Dot(at, across) - left) / texel - 0.5f, y = (Dot(at, along) - top) / texel - 0.5f;
    // Lifts the point a little towards the light, or a slanted surface would shade itself within a
    // cell.
    float depth = Dot(at, toLight) + texel * 0.6f;
    int column = int(std::floor(x)), row = int(std::floor(y));
    if (column < 0 || row < 0 || column + 1 >= width || row + 1 >= height)
        return 1;
    float u = x - float(column), v = y - float(row);
    // The four answers are blended, not the four depths, which would make up a surface between a
    // near thing and a far one. With softness 4, something 1 nearer to the light leaves 0.75.
    auto lit = [&](int i, int k) {
        float above = nearest[size_t(row + k) * width + column + i] - depth;
        return std::clamp(1 - above / softness, 0.0f, 1.0f);
    };
    return (lit(0, 0) * (1 - u) + lit(1, 0) * u) * (1 - v) + (lit(0, 1) * (1 - u) + lit(1, 1) * u) * v;
}
