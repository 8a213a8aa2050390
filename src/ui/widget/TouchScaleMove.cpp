/*
 * Moves and zooms a group of scene objects as one, following what TouchManager reports. Update()
 * reads scale and position from the first object, applies the fingers' movement, limits both and
 * writes the result to the whole list. So one of the Init methods has to come first, then at least
 * one AddTransform(), before Update() or the edge queries are used.
 */
#include "ui/widget/TouchScaleMove.h"

#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

static constexpr float PINCH_OFFSET = 0.0015f;   // zoom for each pixel by which two fingers spread
static constexpr float PINCH_MIN = 1, PINCH_MAX = 1.5f;
static constexpr float LEAST_MOMENTUM = 2;
static constexpr float MOMENTUM_KEPT = 0.7f;

void TouchScaleMove::Init(Vector2 size, bool isTurned)
{
    touchManager = TouchManager::Instance();
    // Initialising again empties the list, so the objects have to be added anew.
    transformList.Clear();
    momentVec = {};
    textureSize = size;
    isRotate = isTurned;
}

void TouchScaleMove::InitVirtical(float height) { Init({0, height}, false); }

void TouchScaleMove::InitializeForRotateBG(int width, int height)
{
    // Width and height change places: 2000 by 1500 covers 1500 across and 2000 upwards on the
    // screen.
    Init({static_cast<float>(height), static_cast<float>(width)}, true);
}

void TouchScaleMove::InitializeTransform()
{
    for (Ref<SceneObject> transform : transformList)
        if (transform)   // a part of the screen may have gone with it
            transform->InitTransform();
}

void TouchScaleMove::SetInitPosition(Vector3 position)
{
    for (Ref<SceneObject> transform : transformList)
        transform->SetLocalPosition(position);
}

void TouchScaleMove::SetEnablePinch(bool enable)
{
    isEnablePinch = enable;
    if (enable) {
        touchManager->SetMultiTouchOn();
        return;
    }
    touchManager->SetMultiTouchOff();
    InitializeTransform();
}

void TouchScaleMove::Update()
{
    Vector3 scale = transformList[0]->LocalScale(), pos = transformList[0]->LocalPosition();
    if (!touchManager->IsNone() && !touchManager->IsUp()) {
        if (isEnablePinch && touchManager->IsPinch()) {
            float growth = touchManager->GetTouchLengthEx() * PINCH_OFFSET;
            scale = scale + Vector3{growth, growth};
        } else {
            // A finger held still gives a zero vector, which stops the glide; after the release
            // the last movement stays and fades below.
            momentVec = touchManager->GetTouchVec();
        }
    }
    if (scale.x < PINCH_MIN)
        scale = {PINCH_MIN, PINCH_MIN, PINCH_MIN};
    if (scale.x > PINCH_MAX)
        scale = {PINCH_MAX, PINCH_MAX, PINCH_MAX};

    if (momentVec.Length() > LEAST_MOMENTUM) {
        // Zoomed pictures move faster: by 1.3 at a scale of 1.5.
        Vector2 way = momentVec * ((scale.x - 1) * 0.6f + 1);
        // The position counts along the turned picture's own axes, so the finger's way is turned
        // back by 90 degrees.
        pos = pos + (isRotate ? Vector2{way.y, -way.x} : way);
        momentVec = momentVec * MOMENTUM_KEPT;
    }
    Vector2 most = MovableHalfRange(scale);
    // The range is along the screen's axes and has to be swapped like the way above.
    if (isRotate)
        std::swap(most.x, most.y);
    pos.x = std::clamp(pos.x, -most.x, most.x);
    pos.y = std::clamp(pos.y, -most.y, most.y);

    for (Ref<SceneObject> transform : transformList) {
        transform->SetLocalScale(scale);
        transform->SetLocalPosition(pos);
    }
}

Vector2 TouchScaleMove::MovableHalfRange(Vector3 scale) const
{
    Vector2 screen = ViewManager::Instance()->ActiveScreenSizeInUIRoot();
    // Half of what hangs over: 1000 high on a screen of 720 leaves 140 to each side. A picture
    // smaller than the screen gets 0 and stays centred.
    return {std::max(0.0f, (textureSize.x * scale.x - screen.x) * 0.5f),
            std::max(0.0f, (textureSize.y * scale.y - screen.y) * 0.5f)};
}

bool TouchScaleMove::IsTopEdge() const
{
    // Exact comparison works because Update() clamps to this same value.
    return transformList[0]->LocalPosition().y == -MovableHalfRange(transformList[0]->LocalScale()).y;
}

bool TouchScaleMove::IsBottonEdge() const
{
    return transformList[0]->LocalPosition().y == MovableHalfRange(transformList[0]->LocalScale()).y;
}
