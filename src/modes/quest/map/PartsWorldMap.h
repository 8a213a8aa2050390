// A world seen from above, behind the quests. From near, the camera follows the area that the player is in; from afar he
// sees all of it, drags and pinches it, and taps where he wants to go. By night the hard quests are there.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "modes/quest/map/WorldMapPointData.h"

class Camera;
class Material;
class CameraControlNormal;
class CameraControlTarget;
class MeshRenderer;
class MotionBlur;
class ParticleSystem;
class PartsMapBase;
class PartsWorldMapPoint;
class Texture;
class TiltShift;
class UnitSkeletonController;

NAMED_ENUM(eWorldMapDataType, WORLD, DUNGEON, MAX)   // all of it; one area

class PartsWorldMap final : public Component, private ManagerReferences {
public:
    NAMED_ENUM_IN_CLASS(eQuestMapTimeZone, DAYTIME, NIGHT)

    void Init(Ref<Camera> viewCamera, int worldMapIndex, const List<int>& activeAreaList, Ref<PartsMapBase> partsQuestMap,
              Action<int, Vector2> onClickPoint);
    void UpdateAreaList(const List<int>& activeAreaList, Action<int, Vector2> onClickPoint);   // those that are open

    void SetPointIndex(int pointIndex);
    ScrollOffsetData GetScrollOffsetData(int pointIndex, bool isNormal) const;
    const List<PointData>& CurWorldMapPoint() const { return pointData->DataList; }

    eWorldMapDataType Type() const { return type; }
    void SwitchControllCamera(eWorldMapDataType next, Action<> finished = nullptr);
    void ForceChangeCameraWorld();
    void PlayZoomOut(float seconds);
    void PlayZoomIn(float seconds);
    void SetCameraOffset(Vector3 offset);
    void CameraStop();
    void CameraPlay();   // goes on after CameraPause
    void CameraPause();
    Shared<::CameraControlTarget> CameraControlTarget() const { return cameraControlTarget; }

    void ChangeHardModeColor(eQuestMapTimeZone timeZone);
    void SetCloudActive(bool active);
    void PlayChangeCloudEffect();
    void SetMotionBlurEnable(bool enable);
    void SetEnabledTiltShift(bool enable);
    void PlayCharaLanding();
    Ref<SceneObject> charaObj() const;

    void Fields(FieldList& list) override;

private:
    void Update() override;
    void OnDestroy() override;
    void ThrowCloudShadows();
    void CreateCharacter();
    void SetCharacterParent();
    void UpdateWorld();   // after each step of the camera that sees all of it
    void UpdateArea();    // the same of the other one
    void SetFarSight(bool active);   // what only all of the world needs
    Vector3 searchTargetQuestPos() const;
    Vector3 TargetPoint() const;

    void FadePoints(bool isIn);
    Routine Fade(float to, float seconds, float (*between)(float from, float to, float part));
    void StopFades();
    void ApplyAlpha();
    void SetCloudAlpha(float pointAlpha);

    Ref<Camera> curCamera;   // its own
    Ref<TiltShift> tiltShift;
    Ref<MotionBlur> motionBlur;
    float fishEye = 0;   // how much the horizon bends
    Ref<SceneObject> terrain;   // all that takes on the colour of the hour
    Ref<MeshRenderer> seaMeshRenderer;
    Ref<MeshRenderer> whitePanelRenderer;            // haze over what is far
    List<Ref<MeshRenderer>> clouds;                  // between the eye and the land, once it's high enough
    Ref<ParticleSystem> changeCloudEffect;           // they burst when the map changes
    Ref<Texture> cloudShadow;                        // drifts over the land between two corners
    Ref<SceneObject> mapLeftTopTrans, mapRightBottomTrans;
    Ref<SceneObject> normalModeObject, hardModeObject;
    Ref<SceneObject> towerObject;

    Ref<Camera> viewCamera;   // of the widgets
    Shared<CameraControlNormal> cameraControlNormal;
    Shared<::CameraControlTarget> cameraControlTarget;
    Ref<PartsMapBase> partsQuestMap;
    Ref<WorldMapPointData> pointData;
    Ref<SceneObject> areaParent;
    List<Ref<PartsWorldMapPoint>> iconObjs;   // for the first points; the others have no area yet
    Ref<::UnitSkeletonController> unitSkeletonController;
    Ref<Material> seaMaterial, seaNightMaterial;
    List<Shared<Material>> landMaterials;   // one for each texture
    Color hazeColor;   // by day
    Color hourColor = WHITE;
    float hazeFrom = 0, hazeTo = 0;   // from near

    eWorldMapDataType type = eWorldMapDataType::DUNGEON;
    int worldMapIndex = 0;
    int targetPointIndex = -1;

    // Names and the figure fade when an area is seen from near, and when the world is from very high.
    float uiAlpha = 1;
    bool isEnableCharaColor = true;
    Routine fadeIn, fadeOut;
};
