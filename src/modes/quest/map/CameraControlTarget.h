// The camera above one area. It glides from area to area, is dragged as far as the area's quests reach, and keeps the flat
// map of the quests over its place in the world.
#pragma once

#include "modes/quest/map/CameraControl.h"

class CameraControlTarget final : public CameraControl {
public:
    CameraControlTarget(Ref<Component> mono, Ref<Camera> camera, Ref<PartsMapBase> map, int scrollWidth,
                        int scrollHeight);

    void SetInitializeQuestParam();   // for the main quests; events stand farther off
    void SetScrollOffset(float left, float right);
    void SetQuestMapPosOffset(Vector3 offset) { questMapPosOffset = offset; }
    void SetCameraBasePos(Vector3 point) { cameraBasePos = point; }

    void Start() override;
    void Stop() override;
    void SetCameraOffset(Vector3 offset) override;
    void SetPos(Vector3 point);
    Vector3 ClampPosition(Vector3 point, bool isScaled) const;
    void SetScale(float scale);
    void SetCurrentParam(float angle, float length, Vector3 point);

    // Glides, and what follows them
    void SetTargetPos(Vector3 areaPoint, Vector3 offset, Action<> finished = nullptr);
    void SetTargetDungeonPoint(float angle, float length, Vector3 areaPoint, Vector3 offset, Action<> finished = nullptr);
    Vector3 SetTargetWorldPoint(float angle, float length, Vector3 point, Action<> finished = nullptr);   // the way to it
    void SetPosX(int areaId, bool force, bool isMoveDefault);   // to the figure on the area's map
    Routine MoveToScrollEnd(bool isRight);

    Vector3 CameraBasePos() const { return cameraBasePos; }
    float CameraScale() const { return cameraScale; }
    float MoveTimeMax() const { return moveTimeMax; }   // of the glide; 0 when none runs
    float DefaultAngle() const { return defaultAngle; }
    float DefaultLength() const { return defaultLength; }

private:
    Routine updateCoroutine() override;
    Routine updateScrollCoroutine() override;

    Ref<PartsMapBase> partsQuestMapBase;
    Vector3 questMapPosOffset, cameraBasePos;
    float cameraScale = 1;
    float moveTimeMax = 1, moveTime = 0;
    float defaultAngle = 30, defaultLength = 920;
};
