// How an area of a story event is shown, and the ways from it to others: arrows to those beside it, and tabs for the
// usual and the hard side. Areas may share a landscape; then only the points change.
#include "core/text/TextId.h"
#include "data/UnitDefine.h"
#include "data/master/rizuzuz/MasterRizuzuzMapEvent.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestArea.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/EventMapLandings.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzMapUI.h"
#include "modes/rizuzuz/map/PartsRizuzuzWorldMap.h"
#include "modes/rizuzuz/map/ViewRizuzuzMap.h"
#include "modes/rizuzuz/scene/EventMapScenes.h"
#include "modes/rizuzuz/scene/RizuzuzMapEvents.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "sound/SoundManager.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;

// Moves the map of an event from one area to another. The arrows and the buttons for the sides
// pick a quest and hand it to GoTo, which switches to its area, builds the points anew and then
// deals with landscape, figure and scenes. SetArea keeps the view's own fields and SelectedEvent
// in step; what follows reads nowAreaData and questDiffcultState, so it has to come first.
// partsWorldMap is null when no landscape could be loaded, and what uses it here checks for that.
void ViewRizuzuzMap::SetArea(int areaId)
{
    selectedAreaId = areaId;
    nowAreaData = SelectedEvent().MasterRizuzuzQuestAreaDic[areaId];
    questDiffcultState = RizuzuzDefine::GetQuestDiffStateAreaId(areaId);
    SelectedEvent().SelectedAreaId = areaId;
    SelectedEvent().SelectedAreaType = questDiffcultState;
}

void ViewRizuzuzMap::BuildArea()
{
    landings->StopAll();
    landings->HideBalloons();
    partsQuestMap->SetQuestPointActive(false);
    partsQuestMap->Initialize(selectedAreaId);
}

void ViewRizuzuzMap::LoadWorldMap()
{
    constexpr Vector3 ROOM_ABOVE{0, 8, 0};   // for a figure at one of the upper quests, and the arrow over it
    int eventId = RizuzuzDefine::ConvertReprintEventIdTable(SelectedEvent().SelectedEventId);
    // A map_id of 0 counts as 1: both give eventId * MULTI_MAP_RESOURCE_LOWER_DIGIT + 1. The event
    // id is the converted one, so an event may use the landscapes of another id.
    mapResourceIndex = eventId * RizuzuzDefine::MULTI_MAP_RESOURCE_LOWER_DIGIT + std::max(1, nowAreaData->map_id);
    if (partsWorldMap)
        partsWorldMap->sceneObject->DestroyImmediate();
    partsWorldMap = resourceMgr->InstantiateAndGetComponent<PartsRizuzuzWorldMap>(eResourceId::RIZUZUZ_WORLDMAP_MULTI,
                                                                                  sceneObject, mapResourceIndex);
    emptySky->SetActive(!partsWorldMap);
    if (!partsWorldMap)
        return;
    partsWorldMap->Init(mapResourceIndex, partsQuestMap);
    partsWorldMap->InitCameraPos();
    partsWorldMap->SetCameraOffset(ROOM_ABOVE);
    partsWorldMap->CameraStart();
}

// Somebody else may walk there during a part of the story.
void ViewRizuzuzMap::LoadFigure()
{
    if (partsQuestMap->IsUnitLoad())
        return;
    auto change = SearchPlayerChangeMapEvent(questDiffcultState);
    int unitId = change ? change->param1 : UserData::Instance()->UserInfo->FavoriteUnitId;
    // The same unit is not loaded twice. A figure from the story is asked for with rarity 0, the
    // player's favourite with USER_DATA_RARITY.
    if (unitId != partsQuestMap->LoadUnitId())
        partsQuestMap->LoadSDChara(unitId, true, change ? 0 : UnitDefine::USER_DATA_RARITY);
}

void ViewRizuzuzMap::PlaceCamera()
{
    partsQuestMap->SetCharaPos(partsQuestMap->GetStartPointIndex());
    if (!partsWorldMap)
        return;
    partsWorldMap->SetCameraBasePos();
    setScrollParam();
    // Needs the landscape, as these bosses are created under it and take the rotation of its
    // camera.
    partsQuestMap->CreateBgBoss(partsWorldMap);
    // While a scene steers the camera, a jump to the area would pull it away.
    if (!scenes->IsCameraControll())
        partsWorldMap->CameraControlTarget()->SetPosX(selectedAreaId, true, true);
}

// Map and camera get the same offsets, so that they agree on the edges. A scroll_width of 300 with
// a scroll_height of 0 forces scrolling on but allows no move up or down; a height of 300 alone
// turns on both.
void ViewRizuzuzMap::setScrollParam()
{
    if (!partsWorldMap)
        return;
    ScrollOffsetData offsets = partsWorldMap->GetScrollOffsetData(questDiffcultState == AreaType::RIZUZUZ_HARD);
    partsQuestMap->SetScrollExtension(offsets.leftOffset, offsets.rightOffset);
    CameraControlTarget& camera = *partsWorldMap->CameraControlTarget();
    camera.SetScrollOffset(offsets.leftOffset, offsets.rightOffset);
    camera.SetScrollForceEnable(nowAreaData->scroll_width > 0 || nowAreaData->scroll_height > 0);
    camera.SetHeightMoveEnable(nowAreaData->scroll_height > 0);
}

void ViewRizuzuzMap::SetScrollEnable(bool enabled)
{
    if (partsWorldMap)
        enabled ? partsWorldMap->CameraPlay() : partsWorldMap->CameraPause();
}

// The hard tab is open only when the hard quests are released and MAP_HARD_UNLOCK_RESERVE is not
// set, so it stays closed while that unlock is still pending.
void ViewRizuzuzMap::ShowSide()
{
    bool isHard = questDiffcultState == AreaType::RIZUZUZ_HARD;
    if (isHard)
        partsUI->ChangeDifficultyTabHard();
    else
        partsUI->ChangeDifficultyTabNormal(IsReleaseHardQuest() &&
                                           !CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE));
    if (partsWorldMap)
        partsWorldMap->ChangeHardModeColor(isHard ? PartsRizuzuzWorldMap::eQuestMapTimeZone::NIGHT
                                                  : PartsRizuzuzWorldMap::eQuestMapTimeZone::DAYTIME);
}

// It goes on where the next area has the same.
void ViewRizuzuzMap::PlayBgm()
{
    playBgm = soundMgr->PlayBGM(nowAreaData->sheet_id, nowAreaData->que_id);
    if (playBgm.IsError)   // it plays already
        playBgm = soundMgr->LastPlayedBgm();
}

List<int> ViewRizuzuzMap::AreasOfSide() const
{
    return SelectedEvent().RizuzuzAreaTypeQuestAreaIdDic.Get(questDiffcultState, {});
}

// With three areas, place 0 leaves only the second arrow on, place 1 both, place 2 only the first.
// An area missing from the list turns off both, and so does scenes->IsTaken().
void ViewRizuzuzMap::updateArrowButtonParam()
{
    List<int> areas = AreasOfSide();
    int place = areas.IndexOf(selectedAreaId);
    bool canLeave = place != -1 && !scenes->IsTaken();
    partsUI->SetArrowButtonCollider(canLeave && place > 0, canLeave && place < areas.Count() - 1);
}

void ViewRizuzuzMap::onArrowButton(int step)
{
    List<int> areas = AreasOfSide();
    int place = areas.IndexOf(selectedAreaId) + step;
    // A step beyond either end, such as from place 2 of 3 to place 3, gives -1, and nothing
    // happens.
    int questId = place >= 0 && place < areas.Count() ? GetNewQuestIdFromArea(areas[place]) : -1;
    if (questId == -1)
        return;
    setCurrentQuest(questId);
    GoTo(questId);
}

// The side comes from the quest's own area, not from the one on show, so this also works before
// GoTo has switched.
void ViewRizuzuzMap::setCurrentQuest(int questId)
{
    (RizuzuzDefine::IsHard(GetAreaId(questId)) ? partsQuestMap->CurrentHardQuestId
                                               : partsQuestMap->CurrentNormalQuestId) = questId;
    SelectedEvent().SelectedQuestId = questId;
}

void ViewRizuzuzMap::onNormalButton()
{
    if (isButtonLock || questDiffcultState == AreaType::RIZUZUZ_NORMAL)
        return;
    // Kept so that onHardButton can come back to it. A kept quest of -1 means there is none yet
    // for that side.
    partsQuestMap->CurrentHardQuestId = partsQuestMap->CurrentQuestId();
    int before = partsQuestMap->CurrentNormalQuestId;
    GoTo(before != -1 ? before : GetNewQuestId(AreaType::RIZUZUZ_NORMAL));
}

void ViewRizuzuzMap::onHardButton()
{
    if (isButtonLock || questDiffcultState == AreaType::RIZUZUZ_HARD)
        return;
    partsQuestMap->CurrentNormalQuestId = partsQuestMap->CurrentQuestId();
    int before = partsQuestMap->CurrentHardQuestId, first = GetFirstHardQuestId();
    int questId = before != -1 ? before : GetNewQuestId(AreaType::RIZUZUZ_HARD);
    // A first hard quest that is open but not cleared wins over the kept one: with 12 kept and 10
    // as the open first, it goes to 10.
    GoTo(IsUnlockQuest(first) && !IsClearQuest(first) ? first : questId);
}

void ViewRizuzuzMap::onClickDisabledHardButton()
{
    std::string conditions = GetQuestConditionText(GetFirstHardQuestId(), false, eTextId::QUEST_RELEASE_QUEST_CLEAR);
    if (!conditions.empty())
        viewMgr->OpenNoticeWindow(conditions);
}

void ViewRizuzuzMap::GoTo(int questId)
{
    if (!SelectedEvent().MasterRizuzuzQuestAreaDic.ContainsKey(GetAreaId(questId)))
        return;
    // Read before StartAt, as the comparison below needs the landscape of the area that is being
    // left.
    int landscapeBefore = nowAreaData->map_id;
    partsUI->HideAreaTitle();
    partsQuestMap->SetActiveQuestCount(0);
    partsQuestMap->SetActiveScrollWidth(0);
    StartAt(questId);
    scenes->TakeBeforeMapLoad();
    BuildArea();
    bool isElsewhere = nowAreaData->map_id != landscapeBefore;
    if (isElsewhere)
        LoadWorldMap();
    headerInstance->SetCampaignIcons();
    partsQuestMap->StartUnitLoadCheck();
    scenes->TakeAfterMapLoad();
    Show(isElsewhere);
}

// Balloons go with the points but do not come back with them. Nor do the auras of the bosses,
// which only EnemyLanding lights.
void ViewRizuzuzMap::SetMapPointVisible(bool visible)
{
    isMapPointVisible = visible;
    partsQuestMap->SetPointsVisible(visible);
    partsQuestMap->SetCharaActive(visible);
    partsQuestMap->SetAllEnemyCharaActive(visible);
    if (!visible)
        landings->HideBalloons();
}

// The points as a whole become visible, but roads, single points and bosses are hidden at once, so
// that QuestPointsFall can bring them in one by one.
void ViewRizuzuzMap::MapPointFallAgein(Action<> onFallen)
{
    isMapPointVisible = true;
    partsQuestMap->SetPointsVisible(true);
    partsQuestMap->HideRoads();
    partsQuestMap->HideQuestPoints();
    partsQuestMap->SetAllEnemyCharaActive(false);
    partsQuestMap->QuestPointsFall(std::move(onFallen));
}
