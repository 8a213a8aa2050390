// Drives the camera that looks down onto a world map, with the finger or by itself. It looks at a point of the ground
// from an angle, and the steeper that is, the farther away it stands.
#pragma once

#include "engine/base/Callback.h"
#include "engine/render/Camera.h"

class PartsMapBase;
class TouchManager;

class CameraControl : public Object {
public:
    static constexpr float CAMERA_ANGLE_INIT = 30, CAMERA_ANGLE_MIN = 30, CAMERA_ANGLE_MAX = 90;
    static constexpr float QUEST_MAP_FOV = 16.5f, WORLD_MAP_FOV = 27;   // of one area, and of all of the world
    static constexpr float PINCH_OFFSET = 0.03f;   // degrees for each unit that two fingers spread
    static constexpr float TARGET_LENGTH_MIN = 600, TARGET_LENGTH_MAX = 1300;

    virtual void Start();
    void Play();    // goes on after Pause
    void Pause();
    virtual void Stop();
    void StopScroll();
    virtual void SetCameraOffset(Vector3 offset) { cameraOffset = offset; }

    void SetUpdateAction(Action<> action) { updateAction = std::move(action); }   // after each step
    void SetStopAction(Action<> action) { stopAction = std::move(action); }
    void SetScrollForceEnable(bool enable) { isScrollForceEnable = enable; }   // also where few quests lie
    void SetHeightMoveEnable(bool enable) { isHeightScrollEnable = enable; }
    void SetEventCameraEnable(bool enable) { isEventCameraEnable = enable; }   // a scene owns it, not the finger

    Vector3 Pos() const { return pos; }
    float Pinch() const;    // 0 near, 1 far and from above
    float Length() const;   // to the point that it looks at
    static constexpr float DefaultAngle() { return CAMERA_ANGLE_INIT; }
    Ref<Camera> CurrentCamera() const { return curCamera; }
    void SetPinchSpeed(float speed) { pinchSpeed = speed; }

protected:
    CameraControl(Ref<Component> mono, Ref<Camera> camera, int scrollWidth, int scrollHeight,
                  float targetLengthMax = TARGET_LENGTH_MAX);

    virtual Routine updateCoroutine() = 0;
    virtual Routine updateScrollCoroutine() = 0;
    void setCameraPos(float length, Vector3 point);
    void FollowFingers();                // one pushes, two tilt
    Vector2 TakePush(float nearSpeed);   // how far the last push moves the map; it dies out

    Ref<TouchManager> touchManager;
    Ref<Camera> curCamera;
    Ref<Component> mono;   // runs the routines
    Routine updateIE, updateScrollIE;
    Action<> updateAction, stopAction;

    const float targetLengthMax;
    float angle = CAMERA_ANGLE_INIT;
    Vector3 pos;   // what it looks at
    Vector3 cameraOffset;
    float pinchSpeed = 1;
    Vector2 momentVec;   // the push, in units of the screen a frame
    const float scrollWidthMax, scrollHeightMax;   // to either side
    bool isScrollForceEnable = false, isHeightScrollEnable = false, isEventCameraEnable = false;
};
