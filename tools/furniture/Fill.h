// Draws triangles into a field of samples.
#pragma once

#include "tools/furniture/Space.h"

#include <utility>

// Calls DRAW with the place of each sample in a triangle, and the shares of its first two corners.
template <class Draw>
void Fill(const ScreenPoint (&corner)[3], int width, int height, const Draw& draw)
{
    auto [a, b, c] = corner;
    float area = (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
    if (std::abs(area) < 1e-7f)
        return;
    int top = std::max(0, int(std::ceil(std::min({a.y, b.y, c.y}) - 0.5f)));
    int bottom = std::min(height - 1, int(std::floor(std::max({a.y, b.y, c.y}) - 0.5f)));
    for (int y = top; y <= bottom; y++) {
        float py = float(y) + 0.5f, from = 1e9f, to = -1e9f;   // where the row crosses the triangle
        for (auto [start, end] : {std::pair(a, b), {b, c}, {c, a}})
            if ((start.y <= py) != (end.y <= py)) {
                float x = start.x + (end.x - start.x) * (py - start.y) / (end.y - start.y);
                from = std::min(from, x), to = std::max(to, x);
            }
        int left = std::max(0, int(std::ceil(std::clamp(from, -1e6f, 1e6f) - 0.5f))),
            right = std::min(width - 1, int(std::floor(std::clamp(to, -1e6f, 1e6f) - 0.5f)));
        for (int x = left; x <= right; x++) {
            float px = float(x) + 0.5f;
            float first = ((b.x - px) * (c.y - py) - (b.y - py) * (c.x - px)) / area;
            float second = ((c.x - px) * (a.y - py) - (c.y - py) * (a.x - px)) / area;
            draw(x, y, first, second);
        }
    }
}
