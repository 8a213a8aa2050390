// A world seen from above, behind the quests. From near, the camera follows the area that the player is in; from afar he
// sees all of it, drags and pinches it, and taps where he wants to go. By night the hard quests are there.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "modes/quest/map/WorldMapPointData.h"

class Camera;
class CameraControlNormal;
class CameraControlTarget;
class PartsQuestMap;
class PartsWorldMapPoint;

NAMED_ENUM(eWorldMapDataType, WORLD, DUNGEON, MAX)   // all of it; one area

class PartsWorldMap final : public Component, private ManagerReferences {
public:
    NAMED_ENUM(eQuestMapTimeZone, DAYTIME, NIGHT)

    void Init(Ref<Camera> viewCamera, int worldMapIndex, const List<int>& activeAreaList, Ref<PartsQuestMap> partsQuestMap,
              Action<int, Vector2> onClickPoint);
    void UpdateAreaList(const List<int>& activeAreaList, Action<int, Vector2> onClickPoint, bool isInitialize);

    void SetPointIndex(int pointIndex);
    ScrollOffsetData GetScrollOffsetData(int pointIndex, bool isNormal) const;
    const List<PointData>& CurWorldMapPoint() const;

    eWorldMapDataType Type() const { return type; }
    void SwitchControllCamera(eWorldMapDataType next, Action<> finished = nullptr);
    void ForceChangeCameraWorld();
    void PlayZoomOut(float seconds);
    void PlayZoomIn(float seconds);
    void SetCameraOffset(Vector3 offset);
    void CameraStart();
    void CameraStop();
    void CameraPlay();
    void CameraPause();
    Shared<::CameraControlTarget> CameraControlTarget() const { return cameraControlTarget; }

    void ChangeHardModeColor(eQuestMapTimeZone timeZone);
    void SetCloudActive(bool active);
    void PlayChangeCloudEffect();
    void SetMotionBlurEnable(bool enable);
    void SetEnabledTiltShift(bool enable);
    void PlayCharaLanding();

    void Fields(FieldList& list) override;

private:
    Ref<Camera> curCamera, viewCamera;
    Shared<CameraControlNormal> cameraControlNormal;
    Shared<::CameraControlTarget> cameraControlTarget;
    Ref<PartsQuestMap> partsQuestMap;
    eWorldMapDataType type = eWorldMapDataType::DUNGEON;
    int worldMapIndex = 0;
    int targetPointIndex = -1;
};
