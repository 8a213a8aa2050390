#include "modes/room/RoomScaling.h"

#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "modes/room/data/RoomGeometry.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

#include <algorithm>

static constexpr float SCAL_MAX_DIFF = 0.3f;            // so far beyond the maximum while fingers hold it
static constexpr float PINCH_OFFSET = 0.0015f;          // zoom for each pixel by which two fingers spread
static constexpr float MOMENT_TIME = 1, MOMENT_SPEED = 2;   // what glides does so for half a second
static constexpr float MOMENTUM_KEPT = 0.7f, LEAST_MOMENTUM = 2;
static constexpr float WORLD_POINT_PARAM = 0.8f;        // nearer to the middle a carried thing moves nothing
static constexpr float SLIDE_SPEED = 12;

// How far it may be moved when it is largest, and the middle of that. The smallest room can't be moved at all.
static constexpr float MOVE_X = 470, MOVE_DOWN = 500, MOVE_UP = 450, BASE_POS_Y = -70;

float RoomScaling::ScalMin() { return 0.72f * ScreenWrapper::GetRestoreUiSafeAreaRate(); }

// 0 for the smallest room, 1 for the largest, more beyond that
static float ScalToParcent(float size)
{
    return (size - RoomScaling::ScalMin()) / (RoomScaling::BASE_SCAL_MAX - RoomScaling::ScalMin());
}

void RoomScaling::Wake()
{
    FindManagers();
    scale = sceneObject->LocalScale();
    position = sceneObject->LocalPosition();
}

void RoomScaling::SetScalePos(Vector3 newScale, Vector3 newPosition)
{
    scale = newScale;
    position = newPosition;
    NormalizeMove();
}

void RoomScaling::Update()
{
    if (dialogMgr->IsOpen() || !isEnabled)
        return;
    if (isSlideMode) {
        Slide();
    } else {
        scale = sceneObject->LocalScale();
        position = sceneObject->LocalPosition();
        if (touchMgr->IsNone() || touchMgr->IsUp())
            Moment();
        else
            Touch();
        isPinching = isPinching && touchMgr->IsPinch();
    }
    NormalizeMove();
}

void RoomScaling::Touch()
{
    if (touchMgr->IsPinch())
        Pinch();
    else if (momentPinchTime <= 0)
        Move();
}

void RoomScaling::Move()
{
    momentMoveTime = MOMENT_TIME;
    momentVec = touchMgr->GetTouchVec() * MOMENTUM_KEPT;
    if (momentVec.Length() < LEAST_MOMENTUM)
        momentVec = {};
    position = position + momentVec;
}

void RoomScaling::Moment()
{
    float passed = World::Current().DeltaTime() * MOMENT_SPEED;
    if (momentPinchTime > 0) {
        momentPinchTime = std::max(momentPinchTime - passed, 0.0f);
        scale.x = scale.y = momentPinchTime * SCAL_MAX_DIFF + BASE_SCAL_MAX;
        PinchMove();
    } else if (momentMoveTime > 0) {
        momentMoveTime = std::max(momentMoveTime - passed, 0.0f);
        position = position + momentVec * momentMoveTime;
    }
}

void RoomScaling::Pinch()
{
    if (!isPinching) {
        pinchStartPart = ScalToParcent(scale.x);
        pinchPos = RoomUtil::TouchWorldCenterPos(*sceneObject).XY();
        pinchStartLength = pinchStartPart == 0 ? Vector2() : position.XY() * (1 / pinchStartPart);
    }
    isPinching = true;
    momentMoveTime = momentPinchTime = 0;
    PinchScale(touchMgr->GetTouchLengthEx());
    PinchMove();
}

void RoomScaling::PinchScale(float lengthEx)
{
    scale.x = scale.y = std::clamp(scale.x + lengthEx * PINCH_OFFSET, ScalMin(), BASE_SCAL_MAX + SCAL_MAX_DIFF);
    if (scale.x > BASE_SCAL_MAX)
        momentPinchTime = (scale.x - BASE_SCAL_MAX) / SCAL_MAX_DIFF;
}

// Zooming in keeps what lies between the fingers there; zooming out below where it began leads back to the middle.
void RoomScaling::PinchMove()
{
    float part = ScalToParcent(scale.x);
    Vector2 back = pinchStartLength * std::min(part, pinchStartPart);
    Vector2 towards = pinchPos * (std::max(part - pinchStartPart, 0.0f) * scale.x);
    position = {back - towards, position.z};
}

void RoomScaling::Slide() { position = position - TouchWorldDir() * SLIDE_SPEED; }

Vector2 RoomScaling::TouchWorldDir() const
{
    if (touchMgr->IsNone())
        return {};
    Vector2 finger = viewMgr->CurCamera()->ScreenToWorld(touchMgr->GetTouchPos(0)).XY();
    return finger.Length() > WORLD_POINT_PARAM ? finger : Vector2();
}

void RoomScaling::NormalizeMove()
{
    float part = ScalToParcent(scale.x);
    float up = MOVE_UP * viewMgr->ActiveScreenWidth() / viewMgr->ActiveScreenHeight() / (16 / 9.0f);
    position.x = std::clamp(position.x, -MOVE_X * part, MOVE_X * part);
    position.y = std::clamp(position.y, -MOVE_DOWN * part + BASE_POS_Y, up * part + BASE_POS_Y);
    sceneObject->SetLocalPosition(position);
    sceneObject->SetLocalScale(scale);
}
