/*
 * Keeps a panel's clip settings and turns them into the region that cuts its content. The setters
 * here ignore an equal value, and those for the region call onClipMove after the change. Clip()
 * asks the panel above first and narrows its own rectangle to that answer, so nested panels are
 * resolved from the outside in, and Shows() tests a point against the same result.
 */
#include "engine/ui/UIPanel.h"

#include "engine/ui/UIRoot.h"

#include <algorithm>

FIELDS(UIPanel, depth, sortingOrder, sortingLayer, alpha, clipping, clipCenter, clipSize, clipOffset, clipSoftness)

void UIPanel::SetAlpha(float value)
{
    if (alpha == value)
        return;
    alpha = value;
    AlphaChanged();
}

void UIPanel::SetClipping(bool on)
{
    if (clipping == on)
        return;
    clipping = on;
    onClipMove();
}

void UIPanel::SetClipRegion(Vector2 center, Vector2 size)
{
    if (clipCenter == center && clipSize == size)
        return;
    clipCenter = center;
    clipSize = size;
    onClipMove();
}

void UIPanel::SetClipOffset(Vector2 value)
{
    if (clipOffset == value)
        return;
    clipOffset = value;
    onClipMove();
}

Vector2 UIPanel::ViewSize() const
{
    if (clipping)
        return clipSize;
    return {UIRoot::ActiveWidth(), UIRoot::ActiveHeight()};
}

Rect UIPanel::LocalRect() const
{
    Vector2 size = ViewSize(), center = clipping ? clipCenter + clipOffset : Vector2();
    return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
}

// Cuts one axis of a region to the outer one, whose borders lie at -1 and 1 after `scale` and `offset`.
static void CutTo(float scale, float offset, float outerSoftness, float& start, float& size, float& softness)
{
    // With scale 0.01 and offset 0.5 the outer borders lie at -150 and 50 here; an own span from
    // -100 to 100 then becomes -100 to 50. A negative scale mirrors the axis, hence the swap.
    float low = (-1 - offset) / scale, high = (1 - offset) / scale;
    if (low > high)
        std::swap(low, high);
    // There is one softness per axis, so the outer one takes over only where both outer borders
    // lie inside the own span. The division brings it into this panel's units.
    if (low > start && high < start + size)
        softness = outerSoftness / std::abs(scale);
    float end = std::min(start + size, high);
    start = std::max(start, low);
    // Spans that don't meet would give a negative size; 0 tells Clip() that nothing is left.
    size = std::max(end - start, 0.0f);
}

const ClipRegion* UIPanel::Clip() const
{
    const UIPanel* above = Panel();
    const ClipRegion* outer = above ? above->Clip() : nullptr;
    if (!clipping)
        return outer;   // the same one, so that runs of several panels still join

    Rect rect = LocalRect();
    Vector2 softness = clipSoftness;
    if (outer) {
        Matrix4 toOuter = outer->toRegion * sceneObject->ToWorld();
        const float* m = toOuter.m;
        bool isTurned = std::abs(m[1]) + std::abs(m[4]) > 1e-5f * (std::abs(m[0]) + std::abs(m[5]));
        if (!isTurned && m[0] != 0 &&
            m[5] != 0) {   // of two that are turned against each other only the inner one cuts
            CutTo(m[0], m[12], outer->softness.x, rect.x, rect.width, softness.x);
            CutTo(m[5], m[13], outer->softness.y, rect.y, rect.height, softness.y);
        }
    }
    if (rect.width <= 0 || rect.height <= 0) {   // everything lies outside
        // Scale 0 sends each point to (2, 2), which is beyond the borders at -1 and 1.
        clip = {Matrix4::Place({2, 2}, {}, {0, 0, 0}), {}};
        return &clip;
    }
    // Maps the rectangle to -1..1. With width 400 around x = 100 the scale is 0.005, and the right
    // border at 300 becomes 1.5 - 0.5 = 1.
    Vector3 scale(2 / rect.width, 2 / rect.height, 1);
    Vector3 center(rect.x + rect.width / 2, rect.y + rect.height / 2);
    clip.toRegion = Matrix4::Place(-center * scale, {}, scale) * sceneObject->ToLocal();
    clip.softness = {softness.x * scale.x, softness.y * scale.y};
    // Points to a member that the next call overwrites, so it is valid no longer than the panel.
    return &clip;
}

bool UIPanel::Shows(Vector3 worldPoint) const
{
    const ClipRegion* region = Clip();
    if (!region)
        return true;
    Vector3 point = region->toRegion.Point(worldPoint);
    return std::abs(point.x) <= 1 && std::abs(point.y) <= 1;
}
