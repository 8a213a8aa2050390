/*
 * Runs the landscape behind the quest map: its day and night look, the stages it grows through and
 * the camera that follows the flat map. Init must come first, as it finds the managers, loads the
 * point data and creates the camera control that nearly all later calls go to. ChangeHardModeColor
 * then switches to a side, and InitCameraPos aims the camera at the area and quest in the selected
 * event. While the landscape exists, the view's camera does not clear the screen; OnDestroy gives
 * that back.
 */
#include "modes/rizuzuz/map/PartsRizuzuzWorldMap.h"

#include "core/util/ColorUtil.h"
#include "data/RizuzuzRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzBgChange.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "player/RizuzuzTempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "ui/effect/TiltShift.h"
#include "ui/screen/LayerDefine.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"

FIELDS(PartsRizuzuzWorldMap, curCamera, Optional(tiltShift), terrain, Optional(seaMeshRenderer), normalModeObject,
       hardModeObject, Optional(normalModeAdditionalEffect), Optional(hardModeAdditionalEffect),
       Optional(normalChangeLevelObjects), Optional(hardChangeLevelObjects))

using namespace RizuzuzUtility;

void PartsRizuzuzWorldMap::Init(int resourceIndex, Ref<PartsRizuzuzMap> questMap)
{
    constexpr int SCROLL_WIDTH = 650, SCROLL_HEIGHT = 650;
    constexpr Vector3 MAP_POS_OFFSET_BASE{10, 0, 0};
    // Comes first because viewMgr and resourceMgr are used below.
    FindManagers();
    worldMapResourceIndex = resourceIndex;
    partsRizuzuzQuestMap = questMap;
    viewCamera = viewMgr->CurCamera();
    viewCamera->isClearing = false;   // it draws over the landscape
    for (Ref<DrawnComponent> drawn : sceneObject->GetComponentsInChildren<DrawnComponent>(true))
        drawn->sceneObject->layer = LayerDefine::LAYER_WORLDMAP;   // which only the landscape's own camera sees
    // Keeps the original colour, so that each change of hour multiplies from it and not from an
    // already darkened one.
    hazeColor = curCamera->haze;
    // The rate scales the shift: at 0 there is none, at 0.5 it is 5 to the right and at 1 the full
    // 10.
    mapPosOffset = MAP_POS_OFFSET_BASE * ScreenWrapper::GetWideRateIPhoneXIsOneDefaultIsZero();
    // The shift is added to the current position, so Init may run only once for each landscape.
    hardModeObject->SetLocalPosition(hardModeObject->LocalPosition() + mapPosOffset);
    cameraControlTarget =
        MakeShared<::CameraControlTarget>(this, curCamera, questMap, SCROLL_WIDTH, SCROLL_HEIGHT);
    pointData =
        resourceMgr->LoadResourceImmediately<WorldMapPointData>(eResourceId::WORLDMAP_POINTDATA_MULTI, resourceIndex);
    // Both stay dark until ChangeHardModeColor has checked whether the side is finished.
    SetActiveWithCheck(normalModeAdditionalEffect, false);
    SetActiveWithCheck(hardModeAdditionalEffect, false);
}

void PartsRizuzuzWorldMap::OnDestroy()
{
    // There is no camera to restore if Init never ran.
    if (viewCamera)
        viewCamera->isClearing = true;
}

static bool IsFinished(bool isNight)
{
    // By day the last normal quest must be cleared; by night the hardest boss must have been
    // beaten at least once.
    if (!isNight)
        return IsClearLastQuest(AreaType::RIZUZUZ_NORMAL);
    auto boss = GetEventBossStatusInfo(GetCurrentEventBossId(eRizuzuzBossDifficulity::VERY_HARD));
    return boss && boss->KillNum > 0;
}

// Each cleared quest of the area's list leads to the next stage.
static void ShowChangeLevel(const List<Ref<SceneObject>>& stages)
{
    auto change = MasterDataManager::Instance()->masterRizuzuzBgChange->Get(SelectedEvent().SelectedAreaId);
    // An area without a row keeps its stages as they are.
    if (!change)
        return;
    int cleared = 0;
    for (int questId : change->QuestIdList()) {
        // Counting stops at the first gap: if the first and third quests are cleared but not the
        // second, the result is 1. Stage 0 is the untouched landscape, so three quests need four
        // stages. With too few, none would be shown once the count passes the last one.
        if (!IsClearQuest(questId))
            break;
        cleared++;
    }
    for (int i = 0; i < stages.Count(); i++)
        stages[i]->SetActive(i == cleared);
}

void PartsRizuzuzWorldMap::ChangeHardModeColor(eQuestMapTimeZone timeZone)
{
    bool isNight = timeZone == eQuestMapTimeZone::NIGHT;
    Color hour = ColorUtil::Color(isNight ? eColor::QUEST_MAP_NIGHT : eColor::WHITE);
    for (Ref<MeshRenderer> renderer : terrain->GetComponentsInChildren<MeshRenderer>(true))
        renderer->SetColor(hour);
    curCamera->haze = hazeColor * hour;
    // This is a reference to the member, so the material loaded below is stored there, and each
    // side loads its own only once.
    Ref<Material>& sea = isNight ? seaNightMaterial : seaMaterial;
    if (seaMeshRenderer && !sea) {
        sea = resourceMgr->LoadResourceImmediately<Material>(isNight ? eResourceId::WORLD_MAP_SEA_NIGHT_MATERIAL_MULTI
                                                                     : eResourceId::WORLD_MAP_SEA_MATERIAL_MULTI,
                                                             worldMapResourceIndex);
    }
    // If the load failed, the sea keeps the material it had.
    if (seaMeshRenderer && sea)
        seaMeshRenderer->SetMaterial(sea);
    // The same shift that Init gave to the hard side, so the flat map stays in line with it; by
    // day it is taken back.
    cameraControlTarget->SetQuestMapPosOffset(isNight ? mapPosOffset : Vector3());
    normalModeObject->SetActive(!isNight);
    hardModeObject->SetActive(isNight);
    eSaveType feast = isNight ? eSaveType::HARD_MAP_ADD_EFFECT_RESERVE : eSaveType::NORMAL_MAP_ADD_EFFECT_RESERVE;
    // While the flag is still reported the effect stays off even on a finished side, which leaves
    // its first appearance to the map.
    SetActiveWithCheck(isNight ? hardModeAdditionalEffect : normalModeAdditionalEffect,
                       IsFinished(isNight) && !CheckRizuzuzSave(feast));
    ShowChangeLevel(isNight ? hardChangeLevelObjects : normalChangeLevelObjects);
}

// Without data the landscape is seen from its middle.
Vector3 PartsRizuzuzWorldMap::AreaPoint() const
{
    if (!pointData || pointData->DataList.IsEmpty())
        return {};
    // The hard side falls back to the day's points when it has none of its own.
    bool isNight = RizuzuzDefine::IsHard(SelectedEvent().SelectedAreaId) && !pointData->HardDataList.IsEmpty();
    return (isNight ? pointData->HardDataList : pointData->DataList)[0].pos;
}

// Where the quest lies that the player will look for, seen from the middle of its area.
Vector3 PartsRizuzuzWorldMap::SearchTargetQuestPos() const
{
    constexpr float MAP_PIXEL = 0.2f;   // of the flat map, in the world
    // The map's own start quest is the first choice, and -1 means that it has none.
    int questId = partsRizuzuzQuestMap->GetStartPointQuestId(), count = 0, scrollWidth = 0;
    for (const auto& [id, quest] : SelectedEvent().MasterRizuzuzQuestDic) {
        // A selected quest in another area is passed over here, so it can't draw the camera away.
        if (quest->area_id != SelectedEvent().SelectedAreaId)
            continue;
        count++;
        scrollWidth = std::max(scrollWidth, std::abs(quest->position_x));
        // The selected quest replaces the start quest, and with -1 the first quest of the area
        // fills in. From -1, with quests 5, 6 and 7 and 6 selected, questId becomes 5 and then 6.
        if (id == SelectedEvent().SelectedQuestId || questId == -1)
            questId = id;
    }
    // The count is handed over even if no target is found below.
    partsRizuzuzQuestMap->SetActiveQuestCount(count);
    auto target = SelectedEvent().MasterRizuzuzQuestDic.Get(questId, nullptr);
    if (!target)
        return {};
    // The area's width is passed on before the scroll width is read as the limit. It is the
    // largest distance from the middle on either side: -300 and 200 give 300.
    partsRizuzuzQuestMap->SetActiveScrollWidth(scrollWidth);
    float widest = float(partsRizuzuzQuestMap->GetScrollWidth());
    // Only x is limited. With a limit of 150, a quest at 1000, 50 gives 150, 10, since 200 is cut
    // down to the limit.
    return {std::clamp(MAP_PIXEL * float(target->position_x), -widest, widest), MAP_PIXEL * float(target->position_y)};
}

void PartsRizuzuzWorldMap::InitCameraPos()
{
    cameraControlTarget->SetTargetPos(AreaPoint(), SearchTargetQuestPos());
    // The exchange returns the old value, so the first call goes on to place the camera at once.
    // Later calls leave after setting the target.
    if (std::exchange(initTargetPoint, true))
        return;
    cameraControlTarget->SetPos(AreaPoint());
    cameraControlTarget->Stop();
}

void PartsRizuzuzWorldMap::SetCameraBasePos() { cameraControlTarget->SetCameraBasePos(AreaPoint()); }
void PartsRizuzuzWorldMap::SetCameraOffset(Vector3 offset) { cameraControlTarget->SetCameraOffset(offset); }

ScrollOffsetData PartsRizuzuzWorldMap::GetScrollOffsetData(int index) const
{
    // Missing point data or an index past the end gives default offsets, so callers need no check
    // of their own.
    return pointData && index < pointData->ScrollOffsetDataList.Count() ? pointData->ScrollOffsetDataList[index]
                                                                        : ScrollOffsetData();
}

void PartsRizuzuzWorldMap::CameraStart() { cameraControlTarget->Start(); }

void PartsRizuzuzWorldMap::CameraStop()
{
    // Stopping the camera and stopping the scroll are separate calls, and both are made here.
    cameraControlTarget->Stop();
    cameraControlTarget->StopScroll();
}

void PartsRizuzuzWorldMap::CameraPlay() { cameraControlTarget->Play(); }
void PartsRizuzuzWorldMap::CameraPause() { cameraControlTarget->Pause(); }

void PartsRizuzuzWorldMap::SetEnabledTiltShift(bool enable)
{
    // The effect is optional, and a landscape without it ignores the switch.
    if (tiltShift)
        tiltShift->SetEnabled(enable);
}
