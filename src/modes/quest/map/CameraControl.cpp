/*
 * Turns touches into a tilt and a push, and places the camera by angle and distance around a point
 * on the ground. Derived classes supply two routines, one for the camera and one for scrolling,
 * which can use these helpers at each step. Pause keeps both routines for Play, while Stop and
 * StopScroll each drop one, so that Start makes it anew.
 */
#include "modes/quest/map/CameraControl.h"

#include "engine/ui/UIRoot.h"
#include "ui/widget/TouchManager.h"

CameraControl::CameraControl(Ref<Component> mono, Ref<Camera> camera, int scrollWidth, int scrollHeight,
                             float targetLengthMax)
    : touchManager(TouchManager::Instance()), curCamera(camera), mono(mono), targetLengthMax(targetLengthMax),
      scrollWidthMax(scrollWidth / 2), scrollHeightMax(scrollHeight / 2)
{
}

// A routine's first step may already stop the camera again, so it is kept before it starts.
void CameraControl::Start()
{
    if (updateIE)
        return;
    updateIE = updateCoroutine();
    mono->StartRoutine(updateIE);
    if (updateScrollIE)
        return;
    updateScrollIE = updateScrollCoroutine();
    mono->StartRoutine(updateScrollIE);
}

void CameraControl::Play()
{
    mono->StartRoutine(updateIE);
    mono->StartRoutine(updateScrollIE);
}

void CameraControl::Pause()
{
    mono->StopRoutine(updateIE);
    mono->StopRoutine(updateScrollIE);
}

void CameraControl::Stop()
{
    // The member is emptied before the routine is stopped, so a later Start does not take it for
    // running. The scroll routine goes on until StopScroll.
    mono->StopRoutine(std::exchange(updateIE, nullptr));
    stopAction();
}

void CameraControl::StopScroll()
{
    mono->StopRoutine(std::exchange(updateScrollIE, nullptr));
    stopAction();
}

float CameraControl::Pinch() const { return (angle - CAMERA_ANGLE_MIN) / (CAMERA_ANGLE_MAX - CAMERA_ANGLE_MIN); }

// The angle alone sets the distance: with the default maximum, 45 degrees is a pinch of 0.25 and a
// length of 775.
float CameraControl::Length() const { return Pinch() * (targetLengthMax - TARGET_LENGTH_MIN) + TARGET_LENGTH_MIN; }

void CameraControl::setCameraPos(float length, Vector3 point)
{
    float radians = angle / DEGREES_PER_RADIAN;
    float ground = isHeightScrollEnable || isEventCameraEnable ? point.y : 0;
    // At 90 degrees the cosine is 0 and the camera stands straight above the point; at 30 it
    // stands half its length high and well back.
    Vector3 place{point.x, ground + std::sin(radians) * length, point.z - std::cos(radians) * length};
    curCamera->sceneObject->SetLocalPosition(place + cameraOffset);
    curCamera->sceneObject->SetLocalRotation(Quaternion::Euler({angle, 0, 0}));
}

// By their way over the screen, however many pixels it has.
void CameraControl::FollowFingers()
{
    float pixel = UIRoot::PixelSizeAdjustment();
    // The last push is left in momentVec, so the map can glide on after the finger lifts.
    if (touchManager->IsNone() || touchManager->IsUp())
        return;
    if (touchManager->IsPinch())
        angle = std::clamp(angle - touchManager->GetTouchLengthEx() * pixel * PINCH_OFFSET * pinchSpeed, CAMERA_ANGLE_MIN,
                           CAMERA_ANGLE_MAX);
    else
        momentVec = touchManager->GetTouchVec() * pixel;
}

Vector2 CameraControl::TakePush(float nearSpeed)
{
    constexpr float LEAST = 2, REST = 0.7f;
    if (momentVec.Length() <= LEAST)
        return {};
    // Near the ground the push is scaled by nearSpeed, from far above by 1. A push of length 10
    // shrinks to 7, 4.9, 3.43 and 2.4, and the sixth call returns nothing.
    Vector2 way = momentVec * Lerp(nearSpeed, 1, Pinch());
    momentVec = momentVec * REST;
    return way;
}
