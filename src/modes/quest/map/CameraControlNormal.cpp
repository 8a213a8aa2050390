/*
 * Moves a perspective camera over the whole world map by way of two values, the point looked at
 * and the angle. Once started, a routine reads the fingers in each frame, and updateParam turns
 * their push into a bounded point and places the camera. The zooms run as separate routines on
 * mono and call updateParam as well, so a tilt and a drag end in the same placing.
 */
#include "modes/quest/map/CameraControlNormal.h"

#include "engine/scene/World.h"
#include "modes/quest/map/PartsMapBase.h"
#include "ui/util/MathUtil.h"
#include "ui/widget/TouchManager.h"

CameraControlNormal::CameraControlNormal(Ref<Component> mono, Ref<Camera> camera, Ref<PartsMapBase> map,
                                         int scrollWidth, int scrollHeight, float targetLengthMax)
    : CameraControl(mono, camera, scrollWidth, scrollHeight, targetLengthMax), partsQuestMapBase(map)
{
}

void CameraControlNormal::SeeDepth()
{
    curCamera->isOrthographic = false;
    curCamera->fieldOfView = WORLD_MAP_FOV;
}

void CameraControlNormal::Start()
{
    StopScroll();
    SeeDepth();
    pinchSpeed = 1;
    // The target camera shifts the map it is given to keep it over an area, so the map goes back
    // to its origin here.
    partsQuestMapBase->sceneObject->SetLocalPosition({});
    touchManager->SetMultiTouchOn();
    CameraControl::Start();
}

void CameraControlNormal::Stop()
{
    touchManager->SetMultiTouchOff();
    CameraControl::Stop();
}

void CameraControlNormal::SetPos(Vector3 point)
{
    pos = point;
    setCameraPos(Length(), pos);
}

Routine CameraControlNormal::updateCoroutine()
{
    while (true) {
        FollowFingers();
        updateParam();
        co_await NextFrame();
    }
}

// Dragging is handled in updateCoroutine, so this one just ends after a frame.
Routine CameraControlNormal::updateScrollCoroutine() { co_await NextFrame(); }

// The ground goes with the finger, so what the camera looks at goes against it.
void CameraControlNormal::updateParam()
{
    constexpr float NEAR_SPEED = 0.4f;
    Vector2 way = TakePush(NEAR_SPEED);
    // A push of 10 pixels gives a way of 4, so x goes from 0 to -4.
    pos.x = std::clamp(pos.x - way.x, -scrollWidthMax, scrollWidthMax);
    pos.z = std::clamp(pos.z - way.y, -scrollHeightMax, scrollHeightMax);
    setCameraPos(Length(), pos);
    updateAction();
}

void CameraControlNormal::PlayZoomOut(float seconds, Action<> finished)
{
    SeeDepth();
    mono->StartRoutine(ZoomOut(seconds, finished));
}

void CameraControlNormal::PlayZoomIn(float seconds, Action<> finished)
{
    SeeDepth();
    mono->StartRoutine(ZoomIn(seconds, finished));
}

Routine CameraControlNormal::ZoomOut(float seconds, Action<> finished)
{
    co_await Tilt(CAMERA_ANGLE_MAX, seconds);
    finished();
}

Routine CameraControlNormal::ZoomIn(float seconds, Action<> finished)
{
    angle = CAMERA_ANGLE_MAX;
    updateParam();
    co_await Tilt(CAMERA_ANGLE_MIN, seconds);
    Start();
    finished();
}

Routine CameraControlNormal::Tilt(float to, float seconds)
{
    float from = angle, elapsed = 0;
    // At least one frame passes, and the last pass sets exactly the wanted angle. With 0 seconds
    // that is the first pass, and nothing is divided by 0.
    do {
        co_await NextFrame();
        elapsed += World::Current().DeltaTime();
        angle = elapsed < seconds ? MathUtil::EaseIn(from, to, elapsed / seconds) : to;
        updateParam();
    } while (elapsed < seconds);
}
