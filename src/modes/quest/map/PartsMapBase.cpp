/*
 * Loads the figures of a quest map and sets their motions: one that walks and a list of enemies,
 * in which the index is the place on the map. New figures begin at a position out of sight, and
 * other code moves them from there. charaObj and GetEnemyObj answer null for a figure that isn't
 * there, and the other methods ask them first, so most calls do nothing without a figure. Motions
 * are loaded before they are played, in LoadSDChara as in Stand.
 */
#include "modes/quest/map/PartsMapBase.h"

#include "data/QuestDefine.h"
#include "data/UnitDefine.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIPanel.h"
#include "modes/quest/map/QuestMapWays.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"

using Motion = eSkeletonCharacterAnimeId;
using Motions = eSkeletonBinaryAnimationId;

void PartsMapBase::Wake()
{
    constexpr int BEHIND_THE_FIGURE = 30;
    FindManagers();
    Ref<UIPanel> panel = sceneObject->AddComponent<UIPanel>();
    // Less than the 40 of the figure and the 50 of the enemies, which are therefore drawn in
    // front.
    panel->SetDepth(BEHIND_THE_FIGURE);
    panel->SetSortingOrder(BEHIND_THE_FIGURE);
    roadParent = SceneObject::Create("roadParent", sceneObject);
    pointParent = SceneObject::Create("pointParent", sceneObject);
}

void PartsMapBase::LoadSDChara(int unitId, bool isLanding, int rarity, bool isMapEventUnit)
{
    if (unitSkeletonController)
        unitSkeletonController->Destroy();
    // Cleared before loading, so that it stays 0 if no figure comes of it.
    loadUnitId = 0;
    unitSkeletonController =
        ::UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, unitId, rarity, sceneObject);
    if (!unitSkeletonController)
        return;
    loadUnitId = unitId;
    RizuzuzTempData& event = TempData::Instance()->RizuzuzTemp;
    // The player's own favourite is noted as 0. The same unit with another rarity is noted by its
    // id.
    bool isOwnFavourite = rarity == UnitDefine::USER_DATA_RARITY && unitId == UserData::Instance()->UserInfo->FavoriteUnitId;
    event.PlayerUnitId = isOwnFavourite ? 0 : unitId;

    unitSkeletonController->SetDepth(CHARA_DEPTH);
    unitSkeletonController->LoadAnimationIDImmediately(Motions::COMMON_BATTLE);
    bool hasMotionsOfEvent =
        ResourceManager::IsExistResource(SkeletonDefine::GetResourceId(Motions::EVENT_STORY), event.SelectedEventId);
    if (isMapEventUnit && hasMotionsOfEvent)
        unitSkeletonController->LoadAnimationIDImmediately(Motions::EVENT_STORY, event.SelectedEventId);
    // Only now, as the motions it plays have been loaded above.
    if (isLanding)
        CharaLanding();
    unitSkeletonController->Pause();   // the screen lets it go on as soon as it is seen

    // A cleared area is celebrated first; that shows the figure.
    SceneObject& figure = *charaObj();
    figure.SetLocalScale(QuestMapUtility::IsStartAreaClearFX() ? Vector3() : QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE);
    figure.SetLocalPosition(QuestDefine::QUEST_MAP_UINIT_OUT_POS);
    // Hangs under the figure, and so moves and shrinks with it.
    dashSmoke = resourceMgr->InstantiateAndGetComponent<ParticleSystem>(eResourceId::UI_EFFECT_QUEST_SMOKE, charaObj());
    // Set last: whoever waits for it finds the figure placed and its smoke ready.
    isUnitLoad = true;
}

Ref<SceneObject> PartsMapBase::charaObj() const
{
    return unitSkeletonController ? unitSkeletonController->sceneObject : nullptr;
}

void PartsMapBase::CharaLanding()
{
    if (!unitSkeletonController)
        return;
    unitSkeletonController->PlayAnime(Motion::LANDING, false);
    unitSkeletonController->EntryAnime(Motion::IDLE);
}

void PartsMapBase::UpdateSDPos(Vector3 position)
{
    if (Ref<SceneObject> figure = charaObj())
        figure->SetLocalPosition(position);
}

void PartsMapBase::SetCharaActive(bool active)
{
    // A scale of zero hides the figure while its object stays active; LoadSDChara hides it in the
    // same way.
    if (charaObj())
        charaObj()->SetLocalScale(active ? QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE : Vector3());
}

Vector3 PartsMapBase::GetQuestStartEffectPos() const
{
    // Counted from the parent of the map; without a figure it is the map's own place.
    return (charaObj() ? charaObj()->LocalPosition() : Vector3()) + sceneObject->LocalPosition();
}

static bool HasMotionsForMaps(int unitId)
{
    return ResourceManager::IsExistResource(eResourceId::SKELETON_UNIT_ANIME_MAP, unitId);
}

void PartsMapBase::Stand(::UnitSkeletonController& enemy)
{
    // One answer chooses both the set to load and the motion to play, since IDLE_MAP goes with the
    // set for maps.
    bool isAtHomeHere = HasMotionsForMaps(enemy.UnitId());
    enemy.LoadAnimationIDImmediately(isAtHomeHere ? Motions::MAP : Motions::BATTLE);
    enemy.PlayAnime(isAtHomeHere ? Motion::IDLE_MAP : Motion::IDLE, true);
}

void PartsMapBase::LoadEnemyUnits(const List<int>& unitIds)
{
    constexpr int DEPTH = 50;
    // Places beyond the end of unitIds stay as they are.
    for (int i = 0; i < unitIds.Count(); i++) {
        if (i == enemySkeletonControllerList.Count())
            enemySkeletonControllerList.Add(nullptr);
        // Taken after the list has grown, because adding may move its elements.
        auto& enemy = enemySkeletonControllerList[i];
        // The same unit in the same place is kept with its motion and position: going from 5, 9 to
        // 5, 7 loads only the second.
        if (enemy && enemy->UnitId() == unitIds[i])
            continue;
        // Before the check for 0, so that a 0 also removes the enemy that stood there.
        destroyEnemyUnit(i);
        if (unitIds[i] <= 0)
            continue;
        enemy = ::UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, unitIds[i], 0, sceneObject);
        if (!enemy)
            continue;
        enemy->SetDepth(DEPTH);
        Stand(*enemy);
        enemy->sceneObject->SetLocalScale(QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE);
        enemy->sceneObject->SetLocalPosition(QuestDefine::QUEST_MAP_UINIT_OUT_POS);
    }
}

void PartsMapBase::destroyEnemyUnit(int slot)
{
    // GetEnemyObj checks the range as well, so any number may be passed. The list keeps its
    // length, and the other enemies keep their places.
    if (GetEnemyObj(slot))
        enemySkeletonControllerList[slot]->Destroy();
}

void PartsMapBase::destroyEnemyUnit()
{
    for (int i = 0; i < enemySkeletonControllerList.Count(); i++)
        destroyEnemyUnit(i);
    enemySkeletonControllerList.Clear();
}

Ref<SceneObject> PartsMapBase::GetEnemyObj(int slot) const
{
    // The bounds are checked before the element is read.
    bool isThere = slot >= 0 && slot < enemySkeletonControllerList.Count() && enemySkeletonControllerList[slot];
    return isThere ? enemySkeletonControllerList[slot]->sceneObject : nullptr;
}

void PartsMapBase::WakeUp(::UnitSkeletonController& enemy, bool isUnlocked)
{
    // Being unlocked isn't enough: without the motion of release the enemy wakes in the ordinary
    // way.
    bool isFreed = isUnlocked && enemy.IsAnimation(Motion::AWAKE_MAP_RELEASE);
    enemy.PlayAnime(isFreed ? Motion::AWAKE_MAP_RELEASE : Motion::AWAKE_MAP, false);
    enemy.EntryAnime(Motion::IDLE_MAP);
}

void PartsMapBase::EnemyLanding(int slot, bool isUnlocked)
{
    if (!GetEnemyObj(slot))
        return;
    ::UnitSkeletonController& enemy = *enemySkeletonControllerList[slot];
    // Drops the motion that Stand left looping, before the next one begins.
    enemy.GetState().ClearTrack(0);
    if (HasMotionsForMaps(enemy.UnitId())) {
        WakeUp(enemy, isUnlocked);
    } else if (enemy.IsAnimation(Motion::AWAKE)) {
        enemy.PlayAnime(Motion::AWAKE, false);
        enemy.EntryAnime(Motion::IDLE);
    } else {
        // An enemy with no motion for waking goes straight to its idle loop.
        enemy.PlayAnime(Motion::IDLE, true);
    }
}
