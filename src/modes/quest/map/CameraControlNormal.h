// The free camera above a whole world: one finger drags it, two raise and lower it.
#pragma once

#include "modes/quest/map/CameraControl.h"

class CameraControlNormal final : public CameraControl {
public:
    CameraControlNormal(Ref<Component> mono, Ref<Camera> camera, Ref<PartsMapBase> map, int scrollWidth,
                        int scrollHeight, float targetLengthMax);

    void Start() override;
    void Stop() override;
    void SetAngle(float value) { angle = value; }
    void SetPos(Vector3 point);
    void PlayZoomOut(float seconds, Action<> finished = nullptr);   // up, until it looks straight down
    void PlayZoomIn(float seconds, Action<> finished = nullptr);    // from there, and then the finger has it

private:
    Routine updateCoroutine() override;
    Routine updateScrollCoroutine() override;
    Routine ZoomOut(float seconds, Action<> finished);
    Routine ZoomIn(float seconds, Action<> finished);
    Routine Tilt(float to, float seconds);
    void updateParam();
    void SeeDepth();   // the other camera sees the world flat

    Ref<PartsMapBase> partsQuestMapBase;
};
