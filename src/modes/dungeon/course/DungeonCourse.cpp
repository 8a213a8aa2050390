#include "modes/dungeon/course/DungeonCourse.h"

#include "data/DungeonTempData.h"
#include "data/UnitDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/quest/MasterWaveGroupData.h"
#include "engine/scene/World.h"
#include "engine/ui/UIWidget.h"
#include "modes/dungeon/DungeonUtility.h"
#include "modes/dungeon/course/PartsDungeonItemIcon.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "skeleton/UnitSkeletonController.h"

FIELDS(DungeonCourse, ground, unitSkeletonParent, viewSize, icon, waitingArea, cameraMovePosition)

using Motion = eSkeletonCharacterAnimeId;

int DungeonCourse::Place(int floor) const { return std::clamp(floor, 0, icon.Count() - 1); }

void DungeonCourse::Initialize(int areaId, Action<> onIcon)
{
    auto dungeon = DungeonTempData::CreateInstance();
    isClearCourse = dungeon->IsCompleted;
    ShowFloors(areaId, onIcon);
    bool hasWon = std::exchange(TempData::Instance()->IsExpeditionVictory, false);
    isProduction = hasWon && !isClearCourse && nowFloorIndex > 0;   // nobody walks to the first floor
    isOperationPermitted = !isProduction && !isClearCourse;
    isPositionSet = true;
    LoadWalker();
}

static int BossOf(int areaId)
{
    auto master = MasterDataManager::Instance();
    auto area = master->masterDungeonAreaData->Get(areaId);
    if (!area)
        return 0;
    auto waves = master->masterWaveGroupData->GetWaveGroup(area->wave_group_id);
    return waves.IsEmpty() ? 0 : waves[0]->enemy_id[0];
}

void DungeonCourse::ShowFloors(int areaId, const Action<>& onIcon)
{
    using enum PartsDungeonItemIcon::eKind;
    auto dungeon = DungeonTempData::CreateInstance();
    int floor = 0;
    for (const auto& [questId, quest] : dungeon->QuestDic) {
        if (floor == icon.Count())
            break;   // the course is shorter than the dungeon
        bool isCurrent = questId == dungeon->CurrentQuestId && !isClearCourse;
        auto kind = isCurrent ? CURRENT : DungeonUtility::IsCleardQuest(questId) ? CLEARED : LATER;
        if (isCurrent)
            nowFloorIndex = floor;
        icon[floor]->Initialize(*quest, kind, Bind(this, [this, onIcon] {
            if (isOperationPermitted)
                onIcon();
        }));
        if (kind != CLEARED)
            icon[floor]->ShowWhoWaits(*quest, DungeonUtility::IsLastFloor(questId), BossOf(areaId));
        floor++;
    }
    if (isClearCourse)
        nowFloorIndex = Place(floor - 1);
    for (; floor < icon.Count(); floor++)
        icon[floor]->SetActive(false);
}

// On the way he stands beside who waits; where he has won, he stands in his place.
void DungeonCourse::LoadWalker()
{
    constexpr int IN_FRONT = 1;
    int floor = Place(isProduction ? nowFloorIndex - 1 : nowFloorIndex);
    Vector3 place =
        isProduction || isClearCourse ? icon[floor]->PlaceOfUnit() : waitingArea[floor]->LocalPosition();
    Vector3 camera = cameraMovePosition[floor]->LocalPosition();
    CameraPosition = {camera.x, camera.y};
    unitSkeletonController =
        UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, UserData::Instance()->UserInfo->FavoriteUnitId,
                                                    UnitDefine::USER_DATA_RARITY, unitSkeletonParent);
    if (!unitSkeletonController)
        return;
    unitSkeletonController->SetDepth(DungeonDefine::UNIT_DEPTH + IN_FRONT);
    unitSkeletonController->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);
    unitSkeletonController->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);
    unitSkeletonController->PlayAnime(Motion::IDLE, true);
    unitSkeletonController->sceneObject->SetLocalPosition(place);
    TurnWalker();
}

// Towards who waits there
void DungeonCourse::TurnWalker()
{
    using namespace DungeonDefine;
    eDungeonUnitDirection other = icon[Place(nowFloorIndex)]->UnitDirection();
    unitSkeletonController->sceneObject->SetLocalScale(ScaleTo(Opposite(other), CHARA_SINGULAR_SCALE));
}

void DungeonCourse::Exec(Action<> finish)
{
    if (isProduction) {
        isProduction = false;
        StartRoutine(Walk(std::move(finish)));
    } else if (isClearCourse && unitSkeletonController) {
        unitSkeletonController->PlayAnime(Motion::JOY_SHORT, false);
        unitSkeletonController->EntryAnime(Motion::IDLE);
    }
}

Routine DungeonCourse::Walk(Action<> finish)
{
    constexpr float SECONDS_FOR_UNIT = 0.005f;
    int before = Place(nowFloorIndex - 1), now = Place(nowFloorIndex);
    Vector3 from = icon[before]->PlaceOfUnit(), to = waitingArea[now]->LocalPosition();
    Vector3 cameraFrom = cameraMovePosition[before]->LocalPosition(), cameraTo = cameraMovePosition[now]->LocalPosition();
    Ref<UnitSkeletonController> walker = unitSkeletonController;
    if (walker) {
        walker->PlayAnime(Motion::JOY_SHORT, false);
        while (walker && walker->IsPlayAnime())
            co_await NextFrame();
        TurnWalker();
        walker->PlayAnime(Motion::WALK, true);
    }
    isSliding = true;
    float duration = std::max((to - from).Length() * SECONDS_FOR_UNIT, SECONDS_FOR_UNIT), time = 0;
    while (time < duration) {
        co_await NextFrame();
        time += World::Current().DeltaTime();
        float progress = std::min(time / duration, 1.0f);
        Vector3 camera = Lerp(cameraFrom, cameraTo, progress);
        CameraPosition = {camera.x, camera.y};
        if (walker)
            walker->sceneObject->SetLocalPosition(Lerp(from, to, progress));
    }
    isOperationPermitted = true;
    isSliding = false;
    isPositionSet = true;
    if (walker)
        walker->PlayAnime(Motion::IDLE, true);
    finish();
}
