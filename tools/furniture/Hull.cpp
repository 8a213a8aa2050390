/*
 * Finds the convex line around points by sorting them and walking along one side and back along
 * the other, then drops corners until at most four are left or the least one matters.
 */
#include "tools/furniture/Hull.h"

static void AddHull(std::vector<ScreenPoint>& hull, size_t first, ScreenPoint point)
{
    auto isOutside = [&] {
        ScreenPoint a = hull[hull.size() - 2], b = hull.back();
        return (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x) > 0;
    };
    // Points on a straight line are dropped too. FIRST protects the side that is already done.
    while (hull.size() >= first + 2 && !isOutside())
        hull.pop_back();
    hull.push_back(point);
}

std::vector<ScreenPoint> HullAround(std::vector<ScreenPoint> points)
{
    std::vector<ScreenPoint> hull;
    auto isBefore = [](ScreenPoint a, ScreenPoint b) { return a.x != b.x ? a.x < b.x : a.y < b.y; };
    std::ranges::sort(points, isBefore);
    for (ScreenPoint point : points)
        AddHull(hull, 0, point);
    size_t upper = hull.size() - 1;
    for (size_t i = points.size() - 1; i-- > 0;)
        AddHull(hull, upper, points[i]);
    // The way back ends at the starting point, which would otherwise be there twice.
    hull.pop_back();
    while (hull.size() > 4) {   // the corner that takes least away goes first
        std::vector<float> areas;
        for (size_t i = 0; i < hull.size(); i++) {
            ScreenPoint a = hull[(i + hull.size() - 1) % hull.size()], b = hull[i], c = hull[(i + 1) % hull.size()];
            // Twice the area of the triangle, so the limit of 60 means an area of 30.
            areas.push_back(std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)));
        }
        auto least = std::ranges::min_element(areas);
        if (*least > 60)
            break;
        hull.erase(hull.begin() + (least - areas.begin()));
    }
    return hull;
}
