// Plays the scenes of a story event on its map. It borrows the player's figure, which keeps its place on the map, and takes
// away everything else in the end.
//
//     if (controller.LoadMapEventData(eventId, sceneId) && controller.IsDataEnable()) {
//         controller.PlayBootEvent();                                 before the map is seen
//         controller.Play(Bind(this, &EventMapScenes::OnSceneEnd));
//     }
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "modes/rizuzuz/scene/MapEventData.h"

class CameraControlTarget;
class CompleteAnimation;
class EventEmotionBalloon;
class MapEventEffectData;
class MapEventUnit;
class PartsRizuzuzMap;
class PartsRizuzuzWorldMap;
class SceneObject;
class ViewRizuzuzMap;
enum class eResourceId : int;
namespace MotionUtils {
enum class EaseType;
}

class MapEventController final : public Object, private ManagerReferences {
public:
    explicit MapEventController(Ref<ViewRizuzuzMap> view);
    ~MapEventController() override;

    bool LoadMapEventData(int eventId, int dataId);   // false: there is none, or it is damaged; the last one stays
    bool LoadReserveMapEventData(int eventId);        // what the last scene has asked for
    bool IsDataEnable() const;                        // all points that it names are there, and open
    bool IsBootEventEnable() const { return mapEventData && mapEventData->BootEventCount > 0; }
    void PlayBootEvent();
    void Play(Action<> onFinish);
    void DestroyMapEventData();

    bool IsCameraControll() const { return isCameraControll; }   // it has placed the camera
    int ReserveMapEventId() const { return reserveMapEventId; }  // 0: none

private:
    using Command = MapEventData::EventData;
    struct Commands;   // what each does
    enum class MapEffectType { Emotion, WorldMap, RizuzuzMapParent };   // on figures, on the landscape, or left on the map
    using Effects = Dictionary<int, Ref<MapEventEffectData>>;

    Ref<PartsRizuzuzMap> Map() const;
    Ref<PartsRizuzuzWorldMap> Landscape() const;   // null where the event has no landscape
    CameraControlTarget* Camera() const;       // null, too

    void Exec(const Command& command);
    Routine PlayCoroutine(Action<> onFinish);
    Action<> BeginWait();   // the scene goes on once this was called
    bool IsWait() const { return waitCommandCount > 0 && !isWaitAsyncMode; }
    void BlockTouch(bool isBlocked);

    void AdoptFigure();
    void ReloadFigure(int unitId, int rarity);
    void LoadMapEventUnit(int slot, int skinId);
    Ref<SceneObject> CharaOrMap(int slot) const;

    Effects& EffectsOf(MapEffectType type);
    void PlayMapEffect(MapEffectType type, int slot, int effectId, Ref<SceneObject> parent, int sortingOffset = 0);
    void StopMapEffect(MapEffectType type, int slot);
    void PlayEmotionBalloon(int slot, int emotionId, Ref<SceneObject> parent);
    void PlayCompleteAnimation(int slot, int index, int sortOrder);

    Vector3 CameraTarget(const Command& command, bool isScaled) const;
    Routine MoveCamera(Vector3 to, float seconds);
    Routine ZoomCamera(float to, float seconds);

    void PlaySummary(int descriptionId);
    void PlayAdv(int storyId);

    Ref<ViewRizuzuzMap> parentView;
    Ref<MapEventData> mapEventData;
    int64_t loadResourceIndex = -1;
    int reserveMapEventId = 0;
    Routine playing;
    Shared<Object> untilEnd;   // nobody else touches anything

    int waitCommandCount = 0;       // commands that still run, and are waited for
    bool isWaitAsyncMode = false;   // several of them together

    Vector3 defaultCurrentPosition, currentPosition;   // where the player's figure stood; from where places are counted
    int defaultUnitDepth = 40;

    bool isCameraControll = false, isCameraPositionClamp = true, isCameraMoveClampMode = true;
    MotionUtils::EaseType cameraMoveEaseType{};

    Dictionary<int, Shared<MapEventUnit>> units;   // 0 is the player's figure
    List<Routine> walks;
    Effects emotionEffects, worldMapEffects;
    Dictionary<int, Ref<EventEmotionBalloon>> balloons;
    Dictionary<int, Ref<CompleteAnimation>> completeAnimations;
};
