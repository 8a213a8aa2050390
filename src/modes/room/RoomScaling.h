// Moves and zooms the room: one finger drags it, and it glides on; two fingers zoom it, a bit farther than it goes, and
// it springs back. While the player carries something, it follows the finger to the edges instead.
#pragma once

#include "core/ManagerSingleton.h"

class RoomScaling final : public Component, private ManagerReferences {
public:
    static float ScalMin();   // the whole screen, also where the user interface is smaller than that
    static constexpr float BASE_SCAL_MAX = 1.7f;

    void SetEnableOn() { isEnabled = true; }
    void SetEnableOff() { isEnabled = false; }
    void SetSlideModeOn() { isSlideMode = true; }
    void SetSlideModeOff() { isSlideMode = false; }

    // At once, as far as the room may go
    void MoveScaleMax() { SetScale(BASE_SCAL_MAX); }
    void MoveScaleMin() { SetScale(ScalMin()); }
    void SetScalePos(Vector3 scale, Vector3 position);

    Vector3 vecScale() const { return scale; }
    Vector3 vecPos() const { return position; }

private:
    void Wake() override;
    void Update() override;

    void Touch();
    void Move();
    void Moment();
    void Pinch();
    void PinchScale(float lengthEx);
    void PinchMove();
    void Slide();
    Vector2 TouchWorldDir() const;
    void NormalizeMove();
    void SetScale(float size) { SetScalePos({size, size, scale.z}, position); }

    bool isEnabled = true, isPinching = false, isSlideMode = false;
    Vector3 scale{1, 1, 1}, position;

    // The pinch: where its middle was in the room, and how the room stood
    Vector2 pinchPos, pinchStartLength;
    float pinchStartPart = 0;

    // Seconds of what goes on by itself, and the drag's last step
    float momentMoveTime = 0, momentPinchTime = 0;
    Vector2 momentVec;
};
