/*
 * Builds the map of a lap with a point for each boss, roads between them and a cursor at the boss
 * to be fought. Initialize picks the map, adds the points and then lays the roads and places the
 * cursor, which both need the finished list of points. Later UpdateEnemyStatus refreshes the
 * points and moves the cursor.
 */
#include "modes/clan_battle/top/PartsClanBattleMap.h"

#include "data/master/clan_battle/MasterClanBattleBossGroup.h"
#include "data/master/clan_battle/MasterClanBattleMapData.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleRewards.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/top/PartsClanBattleMapPoint.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

FIELDS(PartsClanBattleMap, targetCursor, roadParent, pointParent)

Ref<const Master::ClanBattleMapData>
PartsClanBattleMap::FindMap(const Shared<ClanBattleRewardEffectData>& rewards) const
{
    // When the rewards bring a change of map, the old one is shown, provided that it is known.
    if (rewards && rewards->IsMapChange && rewards->OldClanBattleMapData)
        return rewards->OldClanBattleMapData;
    return ClanBattleUtil::GetCurrentMapData();
}

bool PartsClanBattleMap::Initialize(Action<int> loadBG, const Shared<ClanBattleRewardEffectData>& rewards,
                                    Action<> updateView)
{
    auto map = FindMap(rewards);
    // Hidden before the map is checked, so that no cursor stands there when none is found.
    targetCursor->SetActive(false);
    if (!map)
        return false;
    isOldMap = rewards && rewards->IsMapChange;
    loadBG(map->map_bg);
    auto bosses = ClanBattleUtil::GetBossGroupList(map->clan_battle_boss_group_id);
    // Points and cursor heights are added in the same order, so one index serves both lists;
    // PlaceCursor relies on it.
    for (int i = 0; i < bosses.Count(); i++) {
        bossPointList.Add(resourceMgr->InstantiateAndGetComponent<PartsClanBattleMapPoint>(
            eResourceId::PARTS_CLAN_BATTLE_MAP_POINT, pointParent));
        cursorPositions.Add(bosses[i]->cursor_position);
        bossPointList.Last()->Initialize(bosses[i], rewards, i == bosses.Count() - 1, updateView);
    }
    LayRoads();
    PlaceCursor();
    return true;
}

void PartsClanBattleMap::LayRoads()
{
    // One road fewer than points; with a single boss or none the loop does not run.
    for (int i = 0; i + 1 < bossPointList.Count(); i++) {
        Vector3 from = bossPointList[i]->sceneObject->LocalPosition(),
                to = bossPointList[i + 1]->sceneObject->LocalPosition(), way = to - from;
        auto road =
            resourceMgr->InstantiateAndGetComponent<UISprite>(eResourceId::PARTS_CLAN_BATTLE_MAP_ROAD, roadParent);
        road->sceneObject->SetLocalPosition({(from.x + to.x) / 2, (from.y + to.y) / 2});
        // The sprite's length is its height, so it needs 90 degrees more than the angle of the
        // way: a way straight to the right has angle 0, and the road is turned by 90 to lie along
        // it.
        road->sceneObject->SetLocalRotation(
            Quaternion::Euler({0, 0, std::atan2(way.y, way.x) * DEGREES_PER_RADIAN + 90}));
        road->SetHeight(static_cast<int>(way.Length()));
    }
}

// Nobody is fought in the pause, nor on a map that the clan has left.
void PartsClanBattleMap::PlaceCursor()
{
    const ClanBattleTopInfo& top = ClanBattleTempData::Instance()->ClanBattleTopInfo;
    int now = ClanBattleUtil::GetCurrentOrderNum();
    // Order numbers count from 1, so boss 3 is at index 2. The comparison with the count has to
    // come before the access, as the order may lie past the last point.
    bool isShown = !isOldMap && now <= bossPointList.Count() && !bossPointList[now - 1]->IsFallen() &&
                   !ClanBattleUtil::IsIntervalTerm(top.ClanBattleId, top.Period);
    targetCursor->SetActive(isShown);
    if (!isShown)
        return;
    // Made a child of the boss's stand, so the height set next is measured from there.
    targetCursor->SetParent(bossPointList[now - 1]->StandTransform(), false);
    targetCursor->SetLocalPosition({0, float(cursorPositions[now - 1])});
}

void PartsClanBattleMap::UpdateEnemyStatus()
{
    for (Ref<PartsClanBattleMapPoint> point : bossPointList)
        point->UpdateEnemyStatus();
    // Placed anew, since the boss to be fought may have fallen or changed.
    PlaceCursor();
}

Ref<PartsClanBattleMapPoint> PartsClanBattleMap::PointOf(int orderNum) const
{
    for (Ref<PartsClanBattleMapPoint> point : bossPointList)
        if (point->BossInfo() && point->BossInfo()->OrderNum == orderNum)
            return point;
    // An order that no point has gives the last point, and a map without points gives null, so
    // callers have to check for it.
    return bossPointList.IsEmpty() ? nullptr : bossPointList.Last();
}
