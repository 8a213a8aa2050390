// The landscape of a story event, over which the map of its quests lies: by day that of the usual side, by night that
// of the hard one. It grows with what the player has done there.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/quest/map/WorldMapPointData.h"

class Camera;
class CameraControlTarget;
class Material;
class MeshRenderer;
class PartsRizuzuzMap;
class TiltShift;

class PartsRizuzuzWorldMap final : public Component, private ManagerReferences {
public:
    NAMED_ENUM_IN_CLASS(eQuestMapTimeZone, DAYTIME, NIGHT)

    void Init(int worldMapResourceIndex, Ref<PartsRizuzuzMap> questMap);
    void ChangeHardModeColor(eQuestMapTimeZone timeZone);

    void InitCameraPos();   // the first time at once, later in a glide
    void SetCameraBasePos();
    void SetCameraOffset(Vector3 offset);
    ScrollOffsetData GetScrollOffsetData(int index) const;   // 0 by day, 1 by night
    void CameraStart();
    void CameraStop();
    void CameraPlay();   // goes on after CameraPause
    void CameraPause();
    Shared<::CameraControlTarget> CameraControlTarget() const { return cameraControlTarget; }
    Ref<Camera> CurCamera() const { return curCamera; }

    void SetEnabledTiltShift(bool enable);

    // What shines once a side is finished. The map celebrates it the first time.
    Ref<SceneObject> NormalModeAdditionalEffect() const { return normalModeAdditionalEffect; }
    Ref<SceneObject> HardModeAdditionalEffect() const { return hardModeAdditionalEffect; }

    void Fields(FieldList& list) override;

private:
    void OnDestroy() override;
    Vector3 AreaPoint() const;
    Vector3 SearchTargetQuestPos() const;

    Ref<Camera> curCamera;   // its own
    Ref<TiltShift> tiltShift;
    Ref<SceneObject> terrain;   // all that takes on the colour of the hour, as the haze does
    Ref<MeshRenderer> seaMeshRenderer;
    Ref<SceneObject> normalModeObject, hardModeObject;
    Ref<SceneObject> normalModeAdditionalEffect, hardModeAdditionalEffect;
    List<Ref<SceneObject>> normalChangeLevelObjects, hardChangeLevelObjects;   // one for each stage

    int worldMapResourceIndex = 0;
    Color hazeColor;   // by day
    Vector3 mapPosOffset;   // the hard side lies so much farther right on the widest phones
    Ref<Material> seaMaterial, seaNightMaterial;
    Ref<Camera> viewCamera;   // of the widgets
    Ref<PartsRizuzuzMap> partsRizuzuzQuestMap;
    Shared<::CameraControlTarget> cameraControlTarget;
    Ref<WorldMapPointData> pointData;
    bool initTargetPoint = false;   // the camera was placed
};
