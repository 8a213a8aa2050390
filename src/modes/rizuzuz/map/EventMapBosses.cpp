// The bosses on the map of a story event. Each has one place in all lists, also where nobody stands: who is locked or
// has had enough for today has only a point, and who belongs to the landscape stands there.
#include "data/QuestDefine.h"
#include "data/RizuzuzRecords.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/render/Camera.h"
#include "modes/rizuzuz/BossAura.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestBossPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzWorldMap.h"
#include "player/RizuzuzTempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/LayerDefine.h"

using namespace RizuzuzUtility;
using Motion = eSkeletonCharacterAnimeId;

// Sets up the bosses of one area: their figures, points and auras, the arrow over the selected
// one, and those who stand in the landscape. ListBosses fills rizuzuzBossDataList, and an index
// into it is also the index for figures, points and landscape figures. InitializeBossPoints
// follows and may empty that list while the figures stay, so later methods check an index against
// it. CreateBgBoss needs the list and a loaded landscape.
static Vector3 PlaceOf(const Master::RizuzuzBoss& boss)
{
    return {float(boss.position_x), float(boss.position_y)};
}

void PartsRizuzuzMap::ListBosses()
{
    rizuzuzBossDataList.Clear();
    for (const auto& [bossId, boss] : SelectedEvent().MasterRizuzuzBossDic)
        if (boss->area_id == areaId && GetEventBossStatusInfo(bossId))
            rizuzuzBossDataList.Add(boss);
    List<int> figures;
    for (auto boss : rizuzuzBossDataList) {
        bool isStanding = IsUnlockBoss(boss->boss_id, true) && boss->disp_on_bg == 0;
        // 0 keeps the place of a boss without a figure here: with the second of three locked, the
        // list is {a, 0, c}, and the third is still at index 2.
        figures.Add(isStanding ? GetEnemyPrefabIdFromBossId(boss->boss_id, 0) : 0);
    }
    // Surplus figures go from the end, so that the places before them stay as they are: of 5 with
    // 3 needed, index 4 goes, then 3.
    while (enemySkeletonControllerList.Count() > figures.Count()) {
        destroyEnemyUnit(enemySkeletonControllerList.Count() - 1);
        enemySkeletonControllerList.RemoveAt(enemySkeletonControllerList.Count() - 1);
    }
    LoadEnemyUnits(figures);

    for (const auto& [difficulty, aura] : bossAuraEffects)
        aura->SetActive(false);
    // Else an aura would go on following a figure of the list before.
    for (const Routine& track : trackTargetCoroutines)
        StopRoutine(track);
    trackTargetCoroutines.Clear();
    for (int i = 0; i < figures.Count(); i++)
        if (GetEnemyObj(i))
            LightAura(i);
    SetAllEnemyCharaActive(false);
}

// It burns from the boss's landing on.
void PartsRizuzuzMap::LightAura(int index)
{
    const Master::RizuzuzBoss& boss = *rizuzuzBossDataList[index];
    auto difficulty = Difficulity(boss.difficulty);
    Ref<::UnitSkeletonController> figure = enemySkeletonControllerList[index];
    // Auras are kept by difficulty, not by place, and used again for the next list; size and depth
    // are passed only when one is made. With the figure at depth 10 the aura gets 9, one below it.
    Ref<SceneObject> aura = bossAuraEffects.Get(difficulty, nullptr);
    if (!aura)
        aura = CreateBossAura(sceneObject, difficulty, figure->Depth() - 1, float(boss.map_size * boss.map_aura_size));
    if (!aura)
        return;
    bossAuraEffects.Set(difficulty, aura);
    aura->SetActive(false);
    trackTargetCoroutines.Add(StartRoutine(TrackTarget(aura, figure)));
}

// While a route is closed, nobody waits at its end.
void PartsRizuzuzMap::InitializeBossPoints()
{
    // All points are emptied first, as there may be more of them from before than this area needs.
    for (Ref<PartsRizuzuzQuestBossPoint> point : questBossPointList)
        point->InitializeEmpty();
    if (IsExistLockRoute())
        rizuzuzBossDataList.Clear();
    for (int i = 0; i < rizuzuzBossDataList.Count(); i++) {
        const Master::RizuzuzBoss& boss = *rizuzuzBossDataList[i];
        if (i == questBossPointList.Count())
            questBossPointList.Add(resourceMgr->InstantiateAndGetComponent<PartsRizuzuzQuestBossPoint>(
                eResourceId::PARTS_RIZUZUZ_QUEST_BOSS_POINT, pointParent));
        questBossPointList[i]->sceneObject->SetLocalPosition(PlaceOf(boss));
        questBossPointList[i]->Initialize(boss, handlers.questBossPoint, handlers.disableQuestBossPoint);
        // map_position shifts the figure from its point: a point at (100, 50) with a shift of (0,
        // 30) puts him at (100, 80).
        if (Ref<SceneObject> figure = GetEnemyObj(i))
            figure->SetLocalPosition(PlaceOf(boss) + Vector3{float(boss.map_position_x), float(boss.map_position_y)});
    }
    UpdateBossSelectedArrow();
}

void PartsRizuzuzMap::UpdateBossSelectedArrow()
{
    constexpr Vector3 SELECTED_ARROW_OFFSET{0, 180};
    int bossId = SelectedEvent().SelectedBossId;
    // Off first, so it stays off when the selected boss is not in the list or is locked.
    bossSelectedArrow->SetActive(false);
    for (auto boss : rizuzuzBossDataList)
        if (boss->boss_id == bossId && IsUnlockBoss(bossId, true)) {
            bossSelectedArrow->SetLocalPosition(PlaceOf(*boss) + SELECTED_ARROW_OFFSET);
            bossSelectedArrow->SetActive(true);
        }
}

// Hiding is done by scale, not by switching the object off. A figure whose boss is no longer in
// the list gets the usual map scale. Hiding puts out the aura too, but showing does not light it
// again.
void PartsRizuzuzMap::SetEnemyCharaActive(int index, bool active)
{
    Ref<SceneObject> figure = GetEnemyObj(index);
    if (!figure)
        return;
    bool isOnMap = index < rizuzuzBossDataList.Count();
    float size = isOnMap ? float(rizuzuzBossDataList[index]->map_size) : QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE.x;
    figure->SetLocalScale(active ? Vector3{size, size, 1} : Vector3());
    if (!active && isOnMap)
        if (auto aura = bossAuraEffects.Get(Difficulity(rizuzuzBossDataList[index]->difficulty), nullptr))
            aura->SetActive(false);
}

void PartsRizuzuzMap::SetAllEnemyCharaActive(bool active)
{
    for (int i = 0; i < enemySkeletonControllerList.Count(); i++)
        SetEnemyCharaActive(i, active);
}

// Gives the first of that difficulty, or -1, for which BossPointFallAnimation does nothing.
int PartsRizuzuzMap::GetBossPointIndex(Difficulity difficulty) const
{
    for (int i = 0; i < rizuzuzBossDataList.Count(); i++)
        if (Difficulity(rizuzuzBossDataList[i]->difficulty) == difficulty)
            return i;
    return -1;
}

Ref<PartsRizuzuzQuestBossPoint> PartsRizuzuzMap::GetBossPoint(Difficulity difficulty) const
{
    int index = GetBossPointIndex(difficulty);
    return index == -1 ? nullptr : questBossPointList[index];
}

Vector3 PartsRizuzuzMap::GetBossPointPosition(int index) const
{
    return index < rizuzuzBossDataList.Count() ? PlaceOf(*rizuzuzBossDataList[index])
                                               : QuestDefine::QUEST_MAP_UINIT_OUT_POS;
}

void PartsRizuzuzMap::BossPointFallAnimation(int index)
{
    if (index >= 0 && index < rizuzuzBossDataList.Count())
        questBossPointList[index]->FallAnimation();
}

void PartsRizuzuzMap::EnemyLanding(int index, bool isUnlocked)
{
    PartsMapBase::EnemyLanding(index, isUnlocked);
    if (index < bgBossSkeletonList.Count() && bgBossSkeletonList[index])
        WakeUp(*bgBossSkeletonList[index], isUnlocked);
    // A boss of the landscape has no figure among these, so for him it ends with waking up, and no
    // aura is lit.
    if (!GetEnemyObj(index) || index >= rizuzuzBossDataList.Count())
        return;
    if (auto aura = bossAuraEffects.Get(Difficulity(rizuzuzBossDataList[index]->difficulty), nullptr)) {
        aura->SetActive(true);
        for (Ref<ParticleSystem> flames : aura->GetComponentsInChildren<ParticleSystem>())
            flames->Play(false);
    }
}

// They sleep there until they have been presented.
void PartsRizuzuzMap::CreateBgBoss(Ref<PartsRizuzuzWorldMap> world)
{
    constexpr int BG_BOSS_SKELETON_DEPTH = 5;
    for (Ref<::UnitSkeletonController> boss : bgBossSkeletonList)
        if (boss)
            boss->Destroy();
    // One empty place for each boss, so that EnemyLanding finds him under the same index; those
    // skipped below stay null.
    bgBossSkeletonList = List<Ref<::UnitSkeletonController>>(rizuzuzBossDataList.Count());
    for (int i = 0; i < rizuzuzBossDataList.Count(); i++) {
        const Master::RizuzuzBoss& boss = *rizuzuzBossDataList[i];
        if (boss.disp_on_bg == 0)
            continue;
        auto figure = ::UnitSkeletonController::LoadCreateImmidiate(
            eSkeletonType::SD_NORMAL, GetEnemyPrefabIdFromBossId(boss.boss_id, 0), 0, world->sceneObject);
        if (!figure)
            continue;
        bgBossSkeletonList[i] = figure;
        figure->SetDepth(BG_BOSS_SKELETON_DEPTH);
        figure->sceneObject->layer = LayerDefine::LAYER_WORLDMAP;
        figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::MAP);
        figure->PlayAnime(IsBossAppear(boss) ? Motion::IDLE_MAP : Motion::IDLE_MAP_S, true);
        auto size = float(boss.map_size);   // below 0 he looks the other way
        // Here map_position is the place itself within the landscape, not a shift from the point
        // as in InitializeBossPoints.
        figure->sceneObject->SetLocalPosition({float(boss.map_position_x), float(boss.map_position_y)});
        // Only the width keeps the sign: a size of -2 gives (-2, 2, 1), mirrored but still
        // upright.
        figure->sceneObject->SetLocalScale({size, std::abs(size), 1});
        // Turned like the landscape's camera, the figure faces it squarely.
        figure->sceneObject->SetLocalRotation(world->CurCamera()->sceneObject->LocalRotation());
    }
}

// The figure's place is relative to the map, so the map's own is added: (300, 80) on a map at
// (-200, 0) gives (100, 80). A boss without a figure here gets the usual start place.
Vector3 PartsRizuzuzMap::GetQuestStartEffectEnemyPos(int bossId) const
{
    for (int i = 0; i < rizuzuzBossDataList.Count(); i++)
        if (rizuzuzBossDataList[i]->boss_id == bossId && GetEnemyObj(i))
            return GetEnemyObj(i)->LocalPosition() + sceneObject->LocalPosition();
    return GetQuestStartEffectPos();
}
