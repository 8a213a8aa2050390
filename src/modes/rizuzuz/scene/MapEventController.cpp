/*
 * Plays a scene on the map from a list of commands. After LoadMapEventData() has brought the list,
 * PlayBootEvent() runs its first part at once and Play() runs the rest as a routine, pausing where
 * a command has called BeginWait(). Commands share currentPosition and find people and pictures by
 * slot, where slot 0 is the map's own figure. DestroyMapEventData() clears the scene away and has
 * to come before the next one plays.
 */
#include "modes/rizuzuz/scene/MapEventController.h"

#include "data/UnitDefine.h"
#include "data/master/MasterDataManager.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/scene/World.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzStories.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzWorldMap.h"
#include "modes/rizuzuz/map/ViewRizuzuzMap.h"
#include "modes/rizuzuz/quiz/RizuzuzQuizzes.h"
#include "modes/rizuzuz/scene/MapEventEffects.h"
#include "modes/rizuzuz/scene/MapEventUnit.h"
#include "modes/rizuzuz/scene/PartsRizuzuzSummary.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/util/CompleteAnimation.h"
#include "ui/util/MotionUtils.h"
#include "ui/widget/TouchManager.h"

using Type = MapEventData::eEventType;

namespace {

// Touch is off for as long as this object lives; untilEnd holds it for the scene.
struct Untouchable final : Object {
    Untouchable() { TouchManager::Instance()->SetActive(false); }
    ~Untouchable() override
    {
        // The manager may already be gone when the game closes.
        if (auto touch = TouchManager::Instance())
            touch->SetActive(true);
    }

    TouchBlock buttons{BlockLayerManager::eColliderType::BUTTON};
};

}

MapEventController::MapEventController(Ref<ViewRizuzuzMap> view) : parentView(view) { FindManagers(); }
MapEventController::~MapEventController() = default;

Ref<PartsRizuzuzMap> MapEventController::Map() const { return parentView->QuestMap(); }
Ref<PartsRizuzuzWorldMap> MapEventController::Landscape() const { return parentView->WorldMap(); }
// Null without a landscape, so callers have to check before they use it.
CameraControlTarget* MapEventController::Camera() const { return Landscape() ? Landscape()->CameraControlTarget().Get() : nullptr; }

bool MapEventController::LoadMapEventData(int eventId, int dataId)
{
    int64_t index = ResourceManager::CreateIndex(eventId, dataId);
    // The same scene again keeps its data, but the settings below still start afresh.
    if (index != loadResourceIndex) {
        auto data = resourceMgr->LoadResourceImmediately<MapEventData>(eResourceId::RIZUZUZ_MAP_EVENT_DATA, index);
        if (!data)
            return false;
        mapEventData = data;
    }
    // Noted only after success, so a failed load leaves the earlier scene in place and can be
    // tried again.
    loadResourceIndex = index;
    isCameraControll = isWaitAsyncMode = false;
    isCameraPositionClamp = true;
    cameraMoveEaseType = MotionUtils::EaseType::linear;
    return true;
}

bool MapEventController::LoadReserveMapEventData(int eventId)
{
    // The id is emptied before loading, so a scene that can't be loaded isn't asked for again.
    return LoadMapEventData(eventId, std::exchange(reserveMapEventId, 0));
}

// Needs loaded data. Only the commands that count positions from a quest or quiz point can hold a
// scene back: that point must be on the map and unlocked.
bool MapEventController::IsDataEnable() const
{
    for (const Command& command : mapEventData->EventDatas) {
        int id = command.ParamValue1;
        bool isMissing =
            command.EventType == Type::SetCurrentQuestPointPosition
                ? !Map()->GetQuestPoint(id) || !RizuzuzUtility::IsUnlockQuest(id)
                : command.EventType == Type::SetCurrentQuizPointPosition &&
                      (!Map()->GetQuizPoint(id) || !RizuzuzUtility::IsUnlockQuiz(id));
        if (command.Enable && isMissing)
            return false;
    }
    return true;
}

void MapEventController::BlockTouch(bool isBlocked)
{
    // Letting go of the object is what gives touch back.
    untilEnd = isBlocked ? MakeShared<Untouchable>().As<Object>() : nullptr;
}

void MapEventController::PlayBootEvent()
{
    isCameraControll = false;
    // The count comes from the data and may exceed the list. These commands run without a pause
    // between them, even if one calls BeginWait().
    int count = std::min(mapEventData->BootEventCount, mapEventData->EventDatas.Count());
    for (int i = 0; i < count; i++)
        Exec(mapEventData->EventDatas[i]);
}

void MapEventController::Play(Action<> onFinish)
{
    isCameraControll = false;
    waitCommandCount = 0;   // nobody waits for what was done before
    // Comes before the first command, which may already need slot 0 or a currentPosition.
    AdoptFigure();
    BlockTouch(true);
    // Kept for two uses: DestroyMapEventData() stops it, and ReloadFigure() asks whether a scene
    // is running.
    playing = PlayCoroutine(std::move(onFinish));
    parentView->StartRoutine(playing);
}

Routine MapEventController::PlayCoroutine(Action<> onFinish)
{
    // Goes on where PlayBootEvent() stopped: with 3 boot commands out of 10, this runs indices 3
    // to 9.
    for (int i = std::max(mapEventData->BootEventCount, 0); i < mapEventData->EventDatas.Count(); i++) {
        Exec(mapEventData->EventDatas[i]);
        // Commands that don't wait follow each other within the same frame.
        while (IsWait())
            co_await NextFrame();
    }
    if (Camera())
        Camera()->SetEventCameraEnable(false);
    isCameraPositionClamp = isCameraMoveClampMode = true;
    // Touch returns before onFinish, which may start another scene; afterwards this would lift
    // that scene's block.
    BlockTouch(false);
    onFinish();
}

// Whatever ends the command may call twice, or after the scene.
Action<> MapEventController::BeginWait()
{
    waitCommandCount++;
    // Shared by all copies of the callback. With two waits open, calling one of them twice lowers
    // the count to 1, not to 0.
    auto isOver = MakeShared<bool>(false);
    return Bind(this, [this, isOver] {
        if (!std::exchange(*isOver, true))
            waitCommandCount--;
    });
}

void MapEventController::DestroyMapEventData()
{
    // Walks move the units, so they stop before the units are cleared.
    for (const Routine& walk : walks)
        parentView->StopRoutine(walk);
    walks.Clear();
    parentView->StopRoutine(std::exchange(playing, nullptr));
    auto destroyAll = [](auto& things) {
        // A slot holds null where its picture couldn't be made.
        for (const auto& [slot, thing] : things)
            if (thing)
                thing->sceneObject->Destroy();
        things.Clear();
    };
    // Pictures go before the units that may bear them. Those in the map's own dictionary aren't
    // touched and outlast the scene.
    destroyAll(emotionEffects);
    destroyAll(worldMapEffects);
    destroyAll(balloons);
    destroyAll(completeAnimations);
    units.Clear();
    // A wait left open must not hold up the next scene.
    waitCommandCount = 0;
    BlockTouch(false);
}

// People
void MapEventController::AdoptFigure()
{
    auto unit = MakeShared<MapEventUnit>();
    unit->SetSDChara(Map()->UnitSkeletonController());
    units.Set(0, unit);
    // Without a figure the earlier position and depth stay in use.
    if (!unit->charaObj())
        return;
    defaultCurrentPosition = currentPosition = unit->LocalPosition();
    defaultUnitDepth = Map()->UnitSkeletonController()->Depth();
}

// The map keeps its figure, whoever it is now. Before the map is seen it comes to where the player is, later it stays there.
void MapEventController::ReloadFigure(int unitId, int rarity)
{
    // Read before loading, which replaces the figure.
    Vector3 place = Map()->charaObj() ? Map()->charaObj()->LocalPosition() : Vector3();
    Map()->LoadSDChara(unitId, false, rarity, true);
    if (playing.IsRunning())
        Map()->UpdateSDPos(place);
    else
        Map()->SetCharaPos(Map()->GetStartPointIndex());
    // Slot 0 must hold the new figure. This also moves currentPosition back to it, so a SetCurrent
    // command has to come after the reload.
    AdoptFigure();
    if (auto figure = Map()->UnitSkeletonController())
        figure->Resume();
}

void MapEventController::LoadMapEventUnit(int slot, int skinId)
{
    auto unit = MakeShared<MapEventUnit>();
    units.Set(slot, unit);   // whoever was there goes
    // Higher slots get a lower depth: from a figure at 10, slot 2 is given 8.
    unit->LoadSDChara(skinId, Map()->sceneObject, defaultUnitDepth - slot);
}

Ref<SceneObject> MapEventController::CharaOrMap(int slot) const
{
    Shared<MapEventUnit> unit = units.Get(slot, nullptr);
    // A unit that has no figure to show counts as absent, and the map bears the picture instead.
    return unit && unit->charaObj() ? unit->charaObj() : Map()->sceneObject;
}

// Pictures. They keep their own size, however large whoever bears them is.
static void Attach(const Component& picture)
{
    SceneObject& object = *picture.sceneObject;
    Vector3 scale = object.Parent()->LocalScale(), own = object.LocalScale();
    object.SetLocalPosition({});
    // Dividing cancels the parent's scale: 1 under a parent of 2 becomes 0.5 and shows at 1. A
    // scale of 0 can't be divided by, so the picture is then left alone.
    if (scale.x != 0 && scale.y != 0 && scale.z != 0)
        object.SetLocalScale({own.x / scale.x, own.y / scale.y, own.z / scale.z});
}

static void PlaySoundOf(const Component& picture)
{
    if (auto sound = picture.sceneObject->GetComponent<EventEffectController>())
        sound->PlaySe();
}

MapEventController::Effects& MapEventController::EffectsOf(MapEffectType type)
{
    // Effects on the map are kept by the map itself, the other two kinds by this controller.
    return type == MapEffectType::Emotion    ? emotionEffects
           : type == MapEffectType::WorldMap ? worldMapEffects
                                             : Map()->EventMapEffectDictionary();
}

void MapEventController::PlayMapEffect(MapEffectType type, int slot, int effectId, Ref<SceneObject> parent,
                                       int sortingOffset)
{
    Effects& effects = EffectsOf(type);
    if (Ref<MapEventEffectData> before = effects.Get(slot, nullptr))
        before->sceneObject->Destroy();
    bool isOnFigure = type == MapEffectType::Emotion;
    // Emotions are found by their number alone, the other kinds by the map's index as well.
    // Without a parent, as when there is no landscape, nothing is made.
    Ref<MapEventEffectData> effect =
        parent ? resourceMgr->InstantiateAndGetComponent<MapEventEffectData>(
                     isOnFigure ? eResourceId::RIZUZUZ_MAP_EVENT_EFFECT : eResourceId::RIZUZUZ_WORLD_MAP_EVENT_EFFECT, parent,
                     isOnFigure ? effectId : ResourceManager::CreateIndex(parentView->MapResourceIndex(), effectId))
               : nullptr;
    // Null is stored too, so that the slot doesn't go on pointing to the destroyed picture.
    effects.Set(slot, effect);
    if (!effect)
        return;
    Attach(*effect);
    for (Ref<ParticleSystem> particles : effect->sceneObject->GetComponentsInChildren<ParticleSystem>(true))
        particles->SetSortingOrder(particles->SortingOrder() + sortingOffset);
    effect->Play();
    PlaySoundOf(*effect);
}

void MapEventController::StopMapEffect(MapEffectType type, int slot)
{
    // The effect keeps its slot after stopping, so it can still be moved or replaced.
    if (Ref<MapEventEffectData> effect = EffectsOf(type).Get(slot, nullptr))
        effect->Stop();
}

void MapEventController::PlayEmotionBalloon(int slot, int emotionId, Ref<SceneObject> parent)
{
    if (Ref<EventEmotionBalloon> before = balloons.Get(slot, nullptr))
        before->sceneObject->Destroy();
    auto balloon = resourceMgr->InstantiateAndGetComponent<EventEmotionBalloon>(
        eResourceId::RIZUZUZ_MAP_EVENT_EMOTION_BALLOON, parent);
    balloons.Set(slot, balloon);
    if (!balloon)
        return;
    Attach(*balloon);
    balloon->SetData(emotionId);
    balloon->Play();
    PlaySoundOf(*balloon);
}

void MapEventController::PlayCompleteAnimation(int slot, int index, int sortOrder)
{
    if (Ref<CompleteAnimation> before = completeAnimations.Get(slot, nullptr))
        before->sceneObject->Destroy();
    // Hangs on the screen and not on the map, so the map's scale needn't be cancelled.
    auto animation = resourceMgr->InstantiateAndGetComponent<CompleteAnimation>(eResourceId::RIZUZUZ_WORLD_COMPLETE_EFFECT,
                                                                                parentView->sceneObject, index);
    completeAnimations.Set(slot, animation);
    if (animation)
        animation->Play(sortOrder);
}

// The camera
Vector3 MapEventController::CameraTarget(const Command& command, bool isScaled) const
{
    constexpr float PIXEL_SIZE = 0.2f;
    Vector3 place = currentPosition + Vector3{float(command.ParamValue1), float(command.ParamValue2), 0};
    // Turns map units into the camera's: currentPosition (100, 50) with the numbers 20 and 10
    // gives (120, 60), then (24, 12), counted from the camera's base.
    Vector3 target = place * PIXEL_SIZE + Camera()->CameraBasePos();
    return isCameraPositionClamp ? Camera()->ClampPosition(target, isScaled) : target;
}

static float Share(float elapsed, float seconds, MotionUtils::EaseType ease)
{
    // Gives exactly 1 from the end on, whatever the easing, and at once for a time of 0, which
    // also avoids dividing by it.
    return seconds > 0 && elapsed < seconds ? MotionUtils::GetEase(elapsed / seconds, ease) : 1;
}

// Nobody waits for these two: the player may be in another landscape before they end.
Routine MapEventController::MoveCamera(Vector3 to, float seconds)
{
    Ref<PartsRizuzuzWorldMap> landscape = Landscape();
    // Copied, so a later command that changes the easing affects only later moves.
    MotionUtils::EaseType ease = cameraMoveEaseType;
    Vector3 from = Camera()->Pos();
    // The landscape is checked again on each turn, and the move ends quietly once it is gone.
    for (float elapsed = 0; landscape; elapsed += World::Current().DeltaTime()) {
        Vector3 now = Lerp(from, to, Share(elapsed, seconds, ease));
        Camera()->SetPos(isCameraMoveClampMode ? Camera()->ClampPosition(now, true) : now);
        // Checked after the camera is set, so the last step lands on the target; a time of 0 gets
        // there in one step.
        if (elapsed >= seconds)
            co_return;
        co_await NextFrame();
    }
}

Routine MapEventController::ZoomCamera(float to, float seconds)
{
    Ref<PartsRizuzuzWorldMap> landscape = Landscape();
    MotionUtils::EaseType ease = cameraMoveEaseType;
    float from = Camera()->CameraScale();
    for (float elapsed = 0; landscape; elapsed += World::Current().DeltaTime()) {
        Camera()->SetScale(Lerp(from, to, Share(elapsed, seconds, ease)));
        // A place that fitted the old scale may not fit the new one.
        if (isCameraMoveClampMode)
            Camera()->SetPos(Camera()->ClampPosition(Camera()->Pos(), true));
        if (elapsed >= seconds)
            co_return;
        co_await NextFrame();
    }
}

// What is told. Meanwhile the player may touch the screen.
void MapEventController::PlaySummary(int descriptionId)
{
    auto summary = PartsRizuzuzSummary::Create(descriptionId, parentView->sceneObject);
    if (!summary)
        return;
    // Taken before the summary plays, so the count is right however soon it ends.
    Action<> goOn = BeginWait();
    BlockTouch(false);
    summary->Play(Bind(this, [this, goOn] {
        BlockTouch(true);
        goOn();
    }));
}

void MapEventController::PlayAdv(int storyId)
{
    RizuzuzTempData& event = RizuzuzUtility::SelectedEvent();
    // The call below carries no story id; it is left here in the event's data.
    event.TutorialAdvId = storyId;
    // A lost story is passed over before any wait begins, so the scene simply goes on.
    if (RizuzuzUtility::IsStoryLost(RizuzuzUtility::GetCustomTutorialStoryId(storyId)))
        return;
    Action<> goOn = BeginWait();
    BlockTouch(false);
    tutorialMgr->EventCustomTutorialPlayADV(TutorialDefine::CommonTutorialStep::START,
                                            TutorialDefine::eTutorial::EVENT_CUSTOM_TUTORIAL_PLAY_ADV,
                                            Bind(this, [this, goOn] {
                                                // Touch is blocked again before the scene may
                                                // continue.
                                                BlockTouch(true);
                                                goOn();
                                            }));
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}
