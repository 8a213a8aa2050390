/*
 * Chooses which scene the map plays on this visit and carries it through. TakeBeforeMapLoad()
 * looks for the way to a new area and TakeAfterMapLoad() for a reserved or automatic scene; what
 * they find is kept in taken, and the first find keeps the place. Boot() then prepares the map,
 * and Start() runs either the area routines or the commands in the controller. Drop() empties
 * taken and lets the screen go on.
 */
#include "modes/rizuzuz/scene/EventMapScenes.h"

#include "core/dispatch/Answer.h"
#include "core/text/TextUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzMapEvent.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestArea.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/render/Camera.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzWorldMap.h"
#include "modes/rizuzuz/map/ViewRizuzuzMap.h"
#include "modes/rizuzuz/scene/MapEventController.h"
#include "modes/rizuzuz/scene/MapEventEffects.h"
#include "modes/rizuzuz/scene/PartsRizuzuzSummary.h"
#include "modes/rizuzuz/scene/RizuzuzMapEvents.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "sound/SoundManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewEffectCamera.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"

using namespace RizuzuzUtility;
using RizuzuzDefine::eEventTutorialId;
using RizuzuzDefine::eMapEventType;

EventMapScenes::EventMapScenes(Ref<ViewRizuzuzMap> view) : view(view), controller(MakeShared<MapEventController>(view))
{
    FindManagers();
    // Coming from a battle counts as if an automatic scene had already played.
    hasPlayedAutomatic = viewMgr->BeforeViewId() == eViewId::BATTLE;
}
EventMapScenes::~EventMapScenes() = default;

bool EventMapScenes::IsOpeningArea() const { return taken.TutorialId == eEventTutorialId::OpenAreaFirst; }
bool EventMapScenes::IsCameraControll() const { return controller->IsCameraControll(); }

// What can never be shown is forgotten: it would keep others from being reserved.
void EventMapScenes::TakeBeforeMapLoad()
{
    RizuzuzTempData& event = SelectedEvent();
    if (IsTaken() || !event.IsCustomTutorialReserveMap())
        return;
    int areaId = event.TutorialData.Param1ToInt();
    List<int> areas = event.RizuzuzAreaTypeQuestAreaIdDic.Get(RizuzuzDefine::GetQuestDiffStateAreaId(areaId), {});
    // IndexOf gives -1 for an area that isn't in the list, and 0 for the first one, which has no
    // area before it to leave from.
    int place = areas.IndexOf(areaId);
    if (areaId == 0 || place == 0)
        return event.ResetTutorial();
    // The reservation is kept here, unlike above.
    if (place == -1)
        return;
    // With areas 11, 12, 13 and 12 reserved, place is 1 and the map starts at the quest found for
    // area 11.
    view->StartAt(GetNewQuestIdFromArea(areas[place - 1]));
    taken = event.TutorialData;
    // Start() will therefore begin with LeaveArea(), and Drop() will clear the reservation.
    isAutomatic = hasLeftArea = false;
}

// Success also leaves the scene's data in the controller, where IsDataEnable(), Boot() and Play()
// find it. A row of another event is refused before anything is loaded.
bool EventMapScenes::Load(Ref<const Master::RizuzuzMapEvent> row) const
{
    int eventId = SelectedEvent().SelectedEventId;
    return row && row->target_event_id == eventId && controller->LoadMapEventData(eventId, row->param1);
}

// The hard side is explained before anything else plays there.
void EventMapScenes::TakeAfterMapLoad()
{
    RizuzuzTempData& event = SelectedEvent();
    bool isHardSideDue = IsReleaseHardQuest() && CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE) &&
                         !event.IsHardTutorialPerform;
    if (IsTaken() || isHardSideDue)
        return;
    if (event.TutorialData.EventId == event.SelectedEventId && event.TutorialData.TutorialId == eEventTutorialId::MapEvent) {
        if (!Load(masterDataMgr->masterRizuzuzMapEvent->Get(event.TutorialData.Param1ToInt())))
            event.ResetTutorial();
        else if (controller->IsDataEnable()) {   // otherwise it waits until its points are open
            taken = event.TutorialData;
            isAutomatic = false;
            return;
        }
    }
    // A reserved scene whose points aren't open yet also comes this far, so an automatic one can
    // play while it waits.
    auto move = SearchMoveMapEvent(view->QuestDiffcultState());
    if (!move)
        return;
    bool isAlways = eMapEventType(move->event_type) == eMapEventType::MoveMapNormalAlways ||
                    eMapEventType(move->event_type) == eMapEventType::MoveMapHardAlways;
    // IsDataEnable() reads the data that Load() has just put into the controller, so it has to be
    // asked last.
    if ((hasPlayedAutomatic && !isAlways) || !Load(move) || !controller->IsDataEnable())
        return;
    // Made in the shape of a reservation, with the row's id as the first parameter, so that
    // TakenRow() finds it the same way.
    taken = {event.SelectedEventId, eEventTutorialId::MapEvent, std::to_string(move->id), ""};
    // isAutomatic keeps Drop() from wiping a reservation that is still waiting.
    isAutomatic = hasPlayedAutomatic = true;
}

Ref<const Master::RizuzuzMapEvent> EventMapScenes::TakenRow() const
{
    // The first parameter is a row's id only for a MapEvent. For the way to a new area it is an
    // area's id, so the type is checked first.
    return taken.TutorialId == eEventTutorialId::MapEvent ? masterDataMgr->masterRizuzuzMapEvent->Get(taken.Param1ToInt())
                                                          : nullptr;
}

void EventMapScenes::Boot()
{
    if (!TakenRow())
        return;
    // Play() shows the UI again when the scene is over.
    view->HideUI();
    if (controller->IsBootEventEnable())
        controller->PlayBootEvent();
}

bool EventMapScenes::StartOfQuest()
{
    auto row = TakenRow();
    return row && eMapEventType(row->event_type) == eMapEventType::QuestClear && Start();
}

bool EventMapScenes::StartReserved()
{
    // The id was left by a ReserveMapEvent command. Loading uses it up, so the request is tried
    // once.
    if (controller->ReserveMapEventId() == 0 || !controller->LoadReserveMapEventData(SelectedEvent().SelectedEventId))
        return false;
    view->HideUI();
    Play(Bind(view, &ViewRizuzuzMap::checkAndStartContentRelease));
    return true;
}

bool EventMapScenes::Start()
{
    if (!IsTaken())
        return false;
    // The way to a new area takes two starts: one in the old area, and one after the change of
    // map.
    if (IsOpeningArea())
        view->StartRoutine(hasLeftArea ? ArriveInArea() : LeaveArea());
    else
        Play(Bind(this, &EventMapScenes::OnSceneEnd));
    return true;
}

void EventMapScenes::Play(Action<> onEnd)
{
    // The old scene is cleared away before onEnd, because that may start the next one, whose
    // people and pictures would be cleared with it.
    controller->Play(Bind(this, [this, onEnd] {
        controller->DestroyMapEventData();
        view->ShowUI();
        onEnd();
    }));
}

void EventMapScenes::OnSceneEnd()
{
    // A reserved scene counts too: after it, only the rows that always play can still start by
    // themselves.
    hasPlayedAutomatic = true;
    Drop();
}

void EventMapScenes::Drop()
{
    // Emptied before the screen goes on, or Start() would find the same scene again.
    taken = {};
    if (!isAutomatic)
        SelectedEvent().ResetTutorial();
    view->updateArrowButtonParam();
    view->checkAndStartContentRelease();
}

// The quiz may have opened quests, an area or a scene.
void EventMapScenes::CheckAndExecReserve()
{
    view->QuestMap()->UpdateActiveQuestInfo();
    view->QuestMap()->UpdateHideQuestListIndex();
    view->setScrollParam();
    // Only TakeBeforeMapLoad() takes the way to a new area, so it can't be started from here
    // directly.
    if (SelectedEvent().IsCustomTutorialReserveMap())
        return view->GoTo(view->QuestMap()->CurrentQuestId());   // and from there on to the new area
    TakeAfterMapLoad();
    Boot();
    // Nothing else would start the scene now, as the map is already open.
    if (IsTaken())
        view->checkAndStartContentRelease();
}

void EventMapScenes::PlayDescriptionSummary(int descriptionId)
{
    auto summary = PartsRizuzuzSummary::Create(descriptionId, view->sceneObject);
    // The UI is hidden only after this check, since the end of the summary is what brings it back.
    if (!summary)
        return;
    view->HideUI();
    summary->Play(Bind(view, &ViewRizuzuzMap::ShowUI));
}

// The way to a new area: something happens where the player stands, a whirl swallows all of it, and he is there.
Routine EventMapScenes::LeaveArea()
{
    // Held in a member because the block must outlast this routine; ArriveInArea() lets go of it.
    untilThere = MakeShared<TouchBlock>();
    int areaId = taken.Param1ToInt();
    co_await WaitForMap();
    co_await PlayOpeningEffect(areaId);
    soundMgr->StopFadeBgm();
    soundMgr->PlaySe(eSE::SYS_TRANSITION_WHIRLPOOL);
    co_await SwallowScreen();
    // Set before the map changes, so that the next Start() arrives instead of leaving again.
    hasLeftArea = true;
    // Fetched before GoTo(), after which WorldMap() may be another one. SwallowScreen() has
    // switched this camera off.
    Ref<Camera> before = view->WorldMap() ? view->WorldMap()->CurCamera() : nullptr;
    view->GoTo(GetNewQuestIdFromArea(areaId));
    if (before)   // both areas lie in the same landscape
        before->SetActive(true);
    view->EffectCamera()->SetCameraOff();
    view->EffectWorldCamera()->SetCameraOff();
}

Routine EventMapScenes::WaitForMap() const
{
    // In seconds, counted after the points have landed and the vignetting has ended.
    constexpr float MAP_FALLOUT_WAIT_TIME = 1;
    while (view->QuestMap()->IsQuestPointFalling() || view->IsVignettingEffectPlay())
        co_await NextFrame();
    co_await Seconds(MAP_FALLOUT_WAIT_TIME);
}

Routine EventMapScenes::PlayOpeningEffect(int areaId) const
{
    constexpr float NEW_AREA_OPEN_CHARA_VANISH_TIME_DEFAULT = 0.95f;
    Ref<PartsRizuzuzMap> map = view->QuestMap();
    int effectId = StringUtil::GetNumberInString(masterDataMgr->masterRizuzuzQuestArea->Get(areaId)->tutorial_param_1);
    Ref<SceneObject> effect =
        resourceMgr->LoadImmediately(eResourceId::RIZUZUZ_WORLDMAP_MULTI_EFFECT, map->sceneObject,
                                     ResourceManager::CreateIndex(view->MapResourceIndex(), effectId));
    // Without an effect the figure stays visible and the way goes on at once.
    if (!effect)
        co_return;
    Vector3 scale = map->sceneObject->LossyScale();
    // Cancels the map's scale: under a map of 0.5 the effect gets 2, and so shows at 1.
    effect->SetLocalScale({1 / scale.x, 1 / scale.y, 1 / scale.z});
    effect->SetPosition(map->GetQuestStartEffectGlobalPos());
    for (Ref<ParticleSystem> particles : effect->GetComponentsInChildren<ParticleSystem>(true))
        particles->Play(false);
    auto times = effect->GetComponent<EventEffectController>();
    float vanishTime = times ? times->CharaVanishTime() : NEW_AREA_OPEN_CHARA_VANISH_TIME_DEFAULT;
    if (times)
        times->PlaySe();
    // Runs beside this routine, so the figure vanishes while the effect still plays. A time of 0
    // leaves it standing.
    if (vanishTime > 0)
        view->StartRoutine(Timer(vanishTime, Bind(map, [map] { map->SetCharaActive(false); })));
    // Without a time of its own, the effect lasts until the first particle system found in it
    // stops.
    if (times && times->WaitTime() > 0)
        co_await Seconds(times->WaitTime());
    else
        for (auto particles = effect->GetComponentInChildren<ParticleSystem>(); particles && particles->IsPlaying();)
            co_await NextFrame();
    effect->Destroy();
}

// The landscape has a camera of its own.
Routine EventMapScenes::SwallowScreen() const
{
    Answer<> isLandscapeGone, isMapGone;
    auto landscape = view->WorldMap();
    if (auto camera = landscape ? landscape->CurCamera() : nullptr) {
        Camera& whirl = *view->EffectWorldCamera()->EffectCamera();
        SceneObject &from = *camera->sceneObject, &to = *whirl.sceneObject;
        // The whirl's camera takes over the view of the landscape's camera, so the picture doesn't
        // jump when the one replaces the other.
        to.SetLocalPosition(from.LocalPosition());
        to.SetLocalRotation(from.LocalRotation());
        to.SetLocalScale(from.LocalScale());
        whirl.orthographicSize = camera->orthographicSize;
        camera->SetActive(false);
        view->EffectWorldCamera()->StartVortex(isLandscapeGone);
    } else
        isLandscapeGone.Give({});
    // Started before either is awaited, so both whirls turn together.
    view->EffectCamera()->StartVortex(isMapGone);
    co_await isLandscapeGone;
    co_await isMapGone;
}

Routine EventMapScenes::ArriveInArea()
{
    co_await WaitForMap();
    // Touch is given back before the tutorial begins.
    untilThere = nullptr;
    tutorialMgr->EventCustomTutorialMultiMapOpenNewArea(
        TutorialDefine::CommonTutorialStep::START, TutorialDefine::eTutorial::EVENT_CUSTOM_TUTORIAL_MULTI_AREA_OPEN_NEW_AREA,
        Bind(this, &EventMapScenes::Drop));
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}
