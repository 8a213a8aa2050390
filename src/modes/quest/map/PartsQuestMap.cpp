#include "modes/quest/map/PartsQuestMap.h"

#include "data/QuestDefine.h"
#include "data/UnitDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenPosition.h"
#include "modes/quest/map/PartsQuestPoint.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/BlockLayerManager.h"

FIELDS(PartsQuestMap, roadParent, pointParent, charaParent, nextArrowIcon)

using Anime = eSkeletonCharacterAnimeId;
using Status = PartsQuestPoint::QuestIconStatus;

static constexpr Vector3 BESIDE_THE_POINT{76, 2, 0};   // where the figure stands
static constexpr Vector3 OVER_THE_POINT{0, 148, 0};

void PartsQuestMap::LoadSDChara(int unitId)
{
    constexpr int DEPTH = 40;
    if (unitSkeletonController)
        unitSkeletonController->Destroy();
    unitSkeletonController = UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, unitId,
                                                                         UnitDefine::USER_DATA_RARITY, charaParent);
    if (!unitSkeletonController)
        return;
    unitSkeletonController->SetDepth(DEPTH);
    unitSkeletonController->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);
    unitSkeletonController->PlayAnime(Anime::IDLE, true);
    unitSkeletonController->sceneObject->SetLocalScale(QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE);
    unitSkeletonController->sceneObject->SetLocalPosition(QuestDefine::QUEST_MAP_UINIT_OUT_POS);
}

void PartsQuestMap::Initialize(int areaId)
{
    FindManagers();
    pointCount = 0;
    nextArrowQuestId = latestQuestId = -1;
    nextArrowIcon->SetActive(false);
    int before = -1;
    for (auto quest : masterDataMgr->masterQuestData->dictionary()) {
        if (quest->area_id != areaId)
            continue;
        if (pointCount == questPointList.Count())
            questPointList.Add(
                resourceMgr->InstantiateAndGetComponent<PartsQuestPoint>(eResourceId::QUEST_POINT, pointParent));
        PartsQuestPoint& point = *questPointList[pointCount++];
        point.SetActive(true);
        point.sceneObject->SetLocalPosition({float(quest->position_x), float(quest->position_y)});
        point.Initialize(*quest, pointCount, EnablePartsQuestPoint, DisablePartsQuestPoint);
        if (point.CurIconStatus() == Status::MAIN_QUEST_UNLOCK)
            nextArrowQuestId = quest->quest_id;
        else if (point.CurIconStatus() == Status::MAIN_QUEST_LOCK && latestQuestId == -1)
            latestQuestId = before;
        before = quest->quest_id;
    }
    for (int i = pointCount; i < questPointList.Count(); i++)
        questPointList[i]->SetActive(false);
    if (Ref<PartsQuestPoint> next = FindPoint(nextArrowQuestId))
        nextArrowIcon->SetLocalPosition(next->sceneObject->LocalPosition() + OVER_THE_POINT);
    InitializeRoads();
    SetCharaPosQuest(FindStartQuest(areaId));
    StartQuestId = -1;
    HideQuestPoints();
}

// Where the player chose last, else at the quest that comes next.
int PartsQuestMap::FindStartQuest(int areaId) const
{
    auto temp = TempData::Instance();
    int ofTab = QuestDefine::IsHardArea(areaId) ? temp->CurrentHardTabQuestId : temp->CurrentNormalTabQuestId;
    for (int questId : {StartQuestId, temp->SelectedQuestId, ofTab, nextArrowQuestId, latestQuestId})
        if (questId != -1 && FindPoint(questId))
            return questId;
    return pointCount > 0 ? questPointList[0]->GetQuestId() : -1;
}

// They lie from quest to quest, and are faint where the player can't go yet.
void PartsQuestMap::InitializeRoads()
{
    for (int i = 0; i < std::max(pointCount - 1, questRoads.Count()); i++) {
        if (i == questRoads.Count())
            questRoads.Add(resourceMgr->InstantiateAndGetComponent<UISprite>(eResourceId::QUEST_MAP_ROAD, roadParent));
        UISprite& road = *questRoads[i];
        road.SetActive(i < pointCount - 1);
        if (i >= pointCount - 1)
            continue;
        Vector3 from = questPointList[i]->sceneObject->LocalPosition(),
                to = questPointList[i + 1]->sceneObject->LocalPosition(), way = to - from;
        road.sceneObject->SetLocalPosition((from + to) * 0.5f);
        road.sceneObject->SetLocalRotation(
            Quaternion::Euler({0, 0, std::atan2(way.y, way.x) * DEGREES_PER_RADIAN + 90}));
        road.SetHeight(static_cast<int>(way.Length()));
        bool isOpen = questPointList[i + 1]->CurIconStatus() != Status::MAIN_QUEST_LOCK;
        road.SetColor(isOpen ? WHITE : Color{1, 1, 1, 0.45f});
    }
}

Ref<PartsQuestPoint> PartsQuestMap::FindPoint(int questId) const
{
    for (int i = 0; i < pointCount; i++)
        if (questPointList[i]->GetQuestId() == questId)
            return questPointList[i];
    return nullptr;
}

void PartsQuestMap::SetCharaPosQuest(int questId)
{
    Ref<PartsQuestPoint> point = FindPoint(questId);
    if (!point)
        return;
    currentQuestId = questId;
    if (unitSkeletonController)
        unitSkeletonController->sceneObject->SetLocalPosition(point->sceneObject->LocalPosition() + BESIDE_THE_POINT);
}

void PartsQuestMap::SetQuestId(int questId) const
{
    auto temp = TempData::Instance();
    (QuestDefine::IsHardQuest(questId) ? temp->CurrentHardTabQuestId : temp->CurrentNormalTabQuestId) = questId;
}

void PartsQuestMap::HideQuestPoints()
{
    for (Ref<PartsQuestPoint> point : questPointList)
        point->Hide();
    roadParent->SetActive(false);
    nextArrowIcon->SetActive(false);
}

void PartsQuestMap::QuestPointsFall(Action<> onFallen) { StartRoutine(Fall(onFallen)); }

Routine PartsQuestMap::Fall(Action<> onFallen)
{
    constexpr float QUEST_POINT_DELAY = 0.04f, ROAD_SHOW_OFFSET = 0.2f;
    TouchBlock untilFallen;
    for (int i = 0; i < pointCount; i++) {
        questPointList[i]->FallAnimation();
        co_await Seconds(QUEST_POINT_DELAY);
    }
    co_await Seconds(ROAD_SHOW_OFFSET);
    roadParent->SetActive(true);
    nextArrowIcon->SetActive(nextArrowQuestId != -1);
    untilFallen.Lift();
    onFallen();
}

void PartsQuestMap::CharaLanding()
{
    if (!unitSkeletonController)
        return;
    unitSkeletonController->PlayAnime(Anime::LANDING, false);
    unitSkeletonController->EntryAnime(Anime::IDLE);
}

void PartsQuestMap::CharaRunning(float fromX)
{
    if (!unitSkeletonController)
        return;
    Ref<SceneObject> figure = unitSkeletonController->sceneObject;
    Vector3 place = figure->LocalPosition();
    figure->SetLocalScale(fromX < 0 ? QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE
                                    : QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE_REVERSE);
    figure->SetLocalPosition(place + Vector3{fromX, 0});
    unitSkeletonController->PlayAnime(Anime::RUN, true);
    BeginTween<TweenPosition>(figure, QuestDefine::QUEST_AREA_CHANGE_CHARA_MOVE_TIME, place)
        ->SetOnFinished(Bind(this, [this] {
            unitSkeletonController->sceneObject->SetLocalScale(QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE);
            unitSkeletonController->PlayAnime(Anime::IDLE, true);
        }));
}

bool PartsQuestMap::IsAreaQuestAllClear(int areaId)
{
    int last = 0;
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary())
        if (quest->area_id == areaId)
            last = quest->quest_id;
    return UserData::Instance()->IsConditionQuestCleared(last);
}
