/*
 * Holds an item's touchable outline as points in the space of its own object, and plays the bounce
 * by scaling that object. Init comes first, then SetCollider; PointInCollider takes a world point
 * into the same space before it tests. The side lives only in the sign of the x scale.
 */
#include "modes/room/item/RoomItemScale.h"

#include "engine/scene/World.h"
#include "modes/room/data/RoomGeometry.h"

static float Side(const SceneObject& object) { return object.LocalScale().x < 0 ? -1.0f : 1.0f; }   // -1: mirrored

void RoomItemScale::Init(int newItemIndex)
{
    SetActive(true);
    sceneObject->SetLocalScale({1, 1, 1});
    isAnimation = false;
    itemIndex = newItemIndex;
}

void RoomItemScale::SetCollider(int itemLevel, const RoomItemSetupData& setupData)
{
    // With offset 10 and point 20 the stored x is 30, or -30 on a mirrored object, so after a turn
    // the points are stale until this runs again.
    Vector2 offset = sceneObject->LocalPosition().XY();
    points.Clear();
    for (Vector2 point : setupData.SearchCollisionDataByLevel(itemLevel).pointArray)
        points.Add({(offset.x + point.x) * Side(*sceneObject), offset.y + point.y});
}

float RoomItemScale::Top() const
{
    // Starts at 0, so no points, or points below the origin only, give 0.
    float top = 0;
    for (Vector2 point : points)
        top = std::max(top, point.y);
    return top;
}

// Every side that lies to the right of the point at its height changes whether it is inside.
bool RoomItemScale::PointInCollider(Vector2 pt) const
{
    if (!IsTakingPart())
        return false;
    Vector3 at = sceneObject->ToLocal().Point(pt);
    bool isInside = false;
    // Starting last at the final point closes the shape. Without points the loop is skipped and
    // nothing is hit.
    for (int i = 0, last = points.Count() - 1; i < points.Count(); last = i++) {
        Vector2 a = points[i], b = points[last];
        // The first test drops level edges, so the division is never by zero. For the edge (4, 0)
        // to (4, 10) and the point (1, 5), 1 < 4 flips the result.
        if ((a.y > at.y) != (b.y > at.y) && at.x < (b.x - a.x) * (at.y - a.y) / (b.y - a.y) + a.x)
            isInside = !isInside;
    }
    return isInside;
}

void RoomItemScale::StartScalAnimation()
{
    animationTime = 0;
    isAnimation = true;
}

void RoomItemScale::Update()
{
    if (!isAnimation)
        return;
    animationTime += World::Current().DeltaTime();
    isAnimation = animationTime <= RoomDefine::ANIMETIME_ITEM_SCAL;
    // Past the end the size is exactly 1, whatever the curve ends on.
    float size = isAnimation ? RoomUtil::Linear(RoomDefine::ANIMECURVE_ITEM_SCAL, animationTime) : 1;
    sceneObject->SetLocalScale({size * Side(*sceneObject), size, 1});
}
