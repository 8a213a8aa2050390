// The camera above one area. It glides from area to area, is dragged as far as the area's quests reach, and keeps the flat
// map of the quests over its place in the world.
#pragma once

#include "modes/quest/map/CameraControl.h"

#include <optional>

class CameraControlTarget final : public CameraControl {
public:
    CameraControlTarget(Ref<Component> mono, Ref<Camera> camera, Ref<PartsMapBase> map, int scrollWidth,
                        int scrollHeight);

    void SetScrollOffset(float left, float right);   // how much farther it may be dragged
    void SetQuestMapPosOffset(Vector3 offset) { questMapPosOffset = offset; }
    void SetCameraBasePos(Vector3 point) { cameraBasePos = point; }

    void Start() override;   // nothing before the first glide
    void Stop() override;
    void SetCameraOffset(Vector3 offset) override;
    void SetPos(Vector3 point);
    Vector3 ClampPosition(Vector3 point, bool isScaled) const;
    void SetScale(float scale);   // above 1 nearer
    void SetCurrentParam(float angle, Vector3 point);

    // Glides. Another one before the end takes its place, and only the last one's `finished` is called.
    void SetTargetPos(Vector3 areaPoint, Vector3 offset, Action<> finished = nullptr);
    void SetTargetDungeonPoint(Vector3 areaPoint, Vector3 offset, Action<> finished = nullptr);   // as high as it is
    Vector3 SetTargetWorldPoint(float angle, Vector3 point, Action<> finished = nullptr);   // answers the way to it

    void SetPosX(int areaId, bool force, bool isMoveDefault);   // to the figure on the area's map
    Routine MoveToScrollEnd(bool isRight);
    Routine MoveToPlace(Vector3 place);   // on the flat map

    Vector3 CameraBasePos() const { return cameraBasePos; }
    float CameraScale() const { return cameraScale; }
    float MoveTimeMax() const { return moveTimeMax; }   // of the glide; 0 when none runs

private:
    struct Sight {
        Vector3 pos;
        float angle, fieldOfView, orthographicSize;
    };

    Routine updateCoroutine() override;
    Routine updateScrollCoroutine() override;
    Sight Present() const;
    void Glide(Sight to, Vector3 areaPoint, Action<> finished);
    void Show(const Sight& from, const Sight& to, float share);
    void SetQuestMapPos();
    float ScrollEnd(bool isRight) const;
    void MoveTo(float x);
    Routine Move(float toX);
    Routine UntilMoved();

    Ref<PartsMapBase> partsQuestMapBase;
    Vector3 questMapPosOffset, cameraBasePos;   // the latter is the middle of what can be seen
    float scrollOffsetLeft = 0, scrollOffsetRight = 0;
    float cameraScale = 1;

    std::optional<Sight> glideFrom, glideTo;
    float moveTimeMax = 1, moveTime = 0;
    Action<> animationEndCallback;
    Routine moveCameraCoroutine;
};
