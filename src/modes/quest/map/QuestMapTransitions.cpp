// What is seen while the quest map changes: the flight to another area, up to all of the world and back down, and the
// clouds between the two worlds.
#include "core/dispatch/Answer.h"
#include "data/QuestDefine.h"
#include "data/WorldMapDefine.h"
#include "data/master/quest/MasterWorldmap.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/quest/map/PartsQuestMap.h"
#include "modes/quest/map/PartsQuestMapUI.h"
#include "modes/quest/map/PartsWorldMap.h"
#include "modes/quest/map/QuestMapBGMController.h"
#include "modes/quest/map/QuestMapWays.h"
#include "modes/quest/map/ViewQuestMap.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TutorialState.h"
#include "sound/SoundManager.h"
#include "ui/screen/BlockLayerManager.h"

// The figure runs as the camera has flown. In the same area it only jumps down.
Routine ViewQuestMap::playChangeMove(bool isAreaChanged)
{
    // The caller has already set selectedAreaId, so this routine only shows the change. It serves
    // both a step to another area and the way down from the world map.
    TouchBlock untilThere;   // the names of the areas can still be tapped while they fade
    setEnableIcon(false);
    partsQuestMap->HideQuestPoints();
    partsQuestMap->SetActive(false);
    partsUI->HideAreaTitle();
    if (partsWorldMap)
        partsWorldMap->SwitchControllCamera(eWorldMapDataType::DUNGEON);
    if (isAreaChanged) {
        // This must run before the wait below, which asks the camera how long its move takes, and
        // before CharaRunning, which needs charaMoveAmount.
        updateWorldMap();
        partsUI->PlayChangeAreaEffect();
    }
    if (partsWorldMap) {
        // Without a landscape there is no flight, so the new area is built at once. With one, the
        // old points stay hidden until the camera has had its full time.
        co_await Seconds(partsWorldMap->CameraControlTarget()->MoveTimeMax());
        partsWorldMap->SetMotionBlurEnable(false);
    }
    untilThere.Lift();

    partsQuestMap->SetActive(true);
    partsQuestMap->Initialize(selectedAreaId, true);
    ResumeChara();
    if (isAreaChanged) {
        // An area outside the released list can be shown too, and the figure isn't switched on
        // there.
        if (nowSelectedAreaList().Contains(selectedAreaId))
            partsQuestMap->SetCharaActive(true);
        Answer<> hasArrived;
        // charaMoveAmount points from the old area to the new one, and the minus turns it back
        // towards the old one. The icons stay off until the figure reports its arrival.
        partsQuestMap->CharaRunning(charaMoveAmount * -1, hasArrived);
        co_await hasArrived;
    } else {
        partsQuestMap->CharaLanding();
    }
    bgmController->PlayAreaBgmNoOverlap(selectedAreaId);
    partsUI->PlayAreaTitleAnime();
    partsUI->StopChangeAreaEffect();
    // Either effect may be running, depending on whether the player came from a neighbouring area
    // or from the world map, so both are stopped.
    partsUI->StopChangeMapEffect();
    setEnableIcon(true);
}

// Areas that don't lie on this world keep the last direction.
void ViewQuestMap::updateWorldMap()
{
    if (!partsWorldMap)
        return;
    // This is -1 when the area has no point on this world, and it is passed on like that.
    int pointIndex = getPointIndex();
    ScrollOffsetData offsets = partsWorldMap->GetScrollOffsetData(pointIndex, selectedAreaType == AreaType::NORMAL);
    partsWorldMap->SetPointIndex(pointIndex);
    partsWorldMap->CameraControlTarget()->SetScrollOffset(offsets.leftOffset, offsets.rightOffset);

    const PointData *from = nullptr, *to = nullptr;
    for (const PointData& point : partsWorldMap->CurWorldMapPoint()) {
        // Points are listed under normal area ids, so a hard area is looked up through its normal
        // one. Going from an area to its own hard side therefore finds the same point twice.
        if (point.areaId == QuestMapUtility::GetNormalAreaId(selectedAreaIdBefore))
            from = &point;
        if (point.areaId == QuestMapUtility::GetNormalAreaId(selectedAreaId))
            to = &point;
    }
    // A way from a point to itself has length 0, and the division below would fail on it.
    if (!from || !to || from == to)
        return;
    Vector2 way{to->pos.x - from->pos.x, to->pos.z - from->pos.z};
    // Every way is brought to the same length, whatever the distance on the map. A way of (3, 4)
    // has length 5 and becomes (0.6, 0.8) times the constant.
    charaMoveAmount = way * (QuestDefine::QUEST_AREA_CHANGE_CHARA_MOVE / way.Length());
    partsUI->SetAreaEffectAngleZ(std::atan2(way.y, way.x));
}

int ViewQuestMap::getPointIndex() const
{
    // The landscape must be there: updateWorldMap checks that before it calls this.
    const List<PointData>& points = partsWorldMap->CurWorldMapPoint();
    for (int i = 0; i < points.Count(); i++)
        if (points[i].areaId == QuestMapUtility::GetNormalAreaId(selectedAreaId))
            return i;
    return -1;
}

void ViewQuestMap::switchMapType(int areaId)
{
    if (!partsWorldMap)
        return;
    setEnableIcon(false);
    partsUI->PlayChangeMapEffect();
    partsWorldMap->SetMotionBlurEnable(true);
    partsWorldMap->PlayChangeCloudEffect();
    // The direction depends on which map the UI shows now, so it is asked before either way
    // changes the UI. areaId matters only on the way down.
    if (partsUI->IsSelectWorldMap())
        playChangeQuestMap(areaId);
    else
        StartRoutine(playChangeWorldMap());
}

Routine ViewQuestMap::playChangeWorldMap()
{
    TouchBlock untilThere;
    bgmController->PlayWorldMapBgmNoOverlap(selectedAreaId);
    partsUI->ChangeWorldMapUI();
    partsUI->HideAreaTitle();
    partsQuestMap->HideQuestPoints();
    partsQuestMap->SetActive(false);
    partsWorldMap->CameraControlTarget()->StopScroll();
    Answer<> isThere;
    partsWorldMap->SwitchControllCamera(eWorldMapDataType::WORLD, isThere);
    // Blur and change effect last until the camera answers that it has reached the world view.
    co_await isThere;
    partsWorldMap->SetMotionBlurEnable(false);
    partsWorldMap->SetCloudActive(true);
    partsUI->StopChangeMapEffect();
    partsUI->PlayContinentNameAnime(selectedAreaId);
    if (TutorialState::IsWorldMap2Tutorial())
        partsWorldMap->CameraStop();
    setEnableIcon(true);
}

void ViewQuestMap::playChangeQuestMap(int areaId)
{
    // The comparison has to come first, as setSelectAreaId overwrites selectedAreaId. It also
    // keeps the old area in selectedAreaIdBefore, from which updateWorldMap finds the direction.
    bool isAreaChanged = areaId != selectedAreaId;
    if (isAreaChanged)
        setSelectAreaId(areaId);
    partsUI->ChangeAreaMapUI();
    partsUI->HideContinentName();
    partsWorldMap->SetCloudActive(false);
    StartRoutine(playChangeMove(isAreaChanged));
}

// The map shows the normal areas. By night they lead to the hard quests.
void ViewQuestMap::onClickWorldMapPoint(int areaId, Vector2)
{
    // The id is converted before it is compared with selectedAreaId. Otherwise a tap on the
    // present hard area would count as a change of area.
    switchMapType(selectedAreaType == AreaType::HARD ? QuestMapUtility::GetHardAreaId(areaId) : areaId);
}

void ViewQuestMap::onClickChangeWorldMap()
{
    partsQuestMap->SetCharaActive(false);
    // Both calls only leave a start quest in TempData. selectedAreaId still names the old world
    // until ChooseArea picks that quest up during loading.
    if (QuestMapUtility::GetWorldMapType(selectedAreaId) == static_cast<int>(eWorldMapType::WORLD_MAP_2))
        QuestMapUtility::ChangeWorld1(selectedAreaType);
    else
        QuestMapUtility::ChangeWorld2(selectedAreaType);
    StartRoutine(changeWorldMapAnime());
}

static void UnloadWorld(int mapId)
{
    auto resources = ResourceManager::Instance();
    using enum eResourceId;
    // The materials for day and night are both released, whichever was in use.
    for (eResourceId id : {PARTS_WORLDMAP, WORLDMAP_POINTDATA, WORLD_MAP_SEA_MATERIAL, WORLD_MAP_CLOUD_MATERIAL,
                           WORLD_MAP_SEA_NIGHT_MATERIAL, WORLD_MAP_CLOUD_NIGHT_MATERIAL})
        resources->UnloadResourceId(id, mapId);
    resources->UnloadBundleId(eBundleId::TEMPLATE_WORLDMAP, mapId);
    resources->UnloadBundleId(eBundleId::RESOURCE_WORLDMAP, mapId);
}

// The old world goes and the new one comes while clouds cover everything.
Routine ViewQuestMap::changeWorldMapAnime()
{
    constexpr float OLD_WORLD_TIME = 0.25f, NEW_WORLD_TIME = 0.5f;
    setEnableIcon(false);
    TouchBlock untilThere(BlockLayerManager::eColliderType::COMMON_SUB);
    soundMgr->PlaySe(eSE::SYS_WORLDMAP_WHOOSH_02);
    partsUI->HideContinentName();
    partsWorldMap->PlayZoomOut(OLD_WORLD_TIME);
    co_await Seconds(partsUI->PlayChangeWorldMapZoomOut());

    // The objects go before their resources are unloaded. The check for partsWorldMap after
    // loading also relies on this: a world without a landscape assigns nothing, so the reference
    // to the destroyed one must read as empty.
    partsQuestMap->sceneObject->DestroyImmediate();
    partsWorldMap->sceneObject->DestroyImmediate();
    // This has to happen before loadQuestItems, which moves selectedAreaId to the new world.
    if (auto world = QuestMapUtility::GetWorldMapData(selectedAreaId))
        UnloadWorld(world->map_id);
    Answer<> isLoaded;
    loadQuestItems(isLoaded);
    co_await isLoaded;

    if (!partsWorldMap) {   // it can't be shown, but played
        partsUI->StopChangeWorldMapAnime();
        partsUI->ChangeAreaMapUI();
        // ChooseArea has already selected the area, so the figure only lands.
        StartRoutine(playChangeMove(false));
        co_return;
    }
    partsWorldMap->ForceChangeCameraWorld();
    partsQuestMap->SetActive(false);
    bgmController->PlayWorldMapBgmNoOverlap(selectedAreaId);
    // The landscape starts to move halfway through the animation: if that took 1 second,
    // PlayZoomIn would begin after 0.5.
    co_await Seconds(partsUI->PlayChangeWorldMapZoomIn() / 2);
    partsWorldMap->PlayZoomIn(NEW_WORLD_TIME);
    co_await Seconds(NEW_WORLD_TIME);
    partsUI->StopChangeWorldMapAnime();
    // Touch is freed before the tutorial, because the routine then waits for as long as the
    // explanation takes.
    untilThere.Lift();

    if (TutorialState::IsWorldMap2Tutorial()) {
        Answer<> isExplained;
        partsWorldMap->CameraPause();
        QuestMapUtility::ExecWorldMap2TutorialEntry(
            Bind(this, [this, isExplained] { worldMap2TutorialCallback(isExplained); }));
        co_await isExplained;
        partsWorldMap->CameraPlay();
    }
    partsUI->PlayContinentNameAnime(selectedAreaId);
    partsWorldMap->PlayCharaLanding();
    setEnableIcon(true);
}
