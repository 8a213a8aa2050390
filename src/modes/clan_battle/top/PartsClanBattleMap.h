// The bosses of a lap with the roads between them, and the cursor over the one that is fought now. While rewards of an
// earlier lap are still to be shown, it is that lap's map.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class PartsClanBattleMapPoint;
struct ClanBattleRewardEffectData;
namespace Master {
struct ClanBattleMapData;
}

class PartsClanBattleMap final : public Component, private ManagerReferences {
public:
    // The callback shows a background. Without a map for this lap nothing is shown, and the answer is false.
    bool Initialize(Action<int> loadBG, const Shared<ClanBattleRewardEffectData>& rewards, Action<> updateView);
    void UpdateEnemyStatus();   // the server has told anew

    const List<Ref<PartsClanBattleMapPoint>>& BossPointList() const { return bossPointList; }
    Ref<PartsClanBattleMapPoint> PointOf(int orderNum) const;   // the last one when there is none; may be null

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    Ref<const Master::ClanBattleMapData> FindMap(const Shared<ClanBattleRewardEffectData>& rewards) const;
    void LayRoads();
    void PlaceCursor();

    Ref<SceneObject> targetCursor;
    Ref<SceneObject> roadParent, pointParent;
    List<Ref<PartsClanBattleMapPoint>> bossPointList;   // by their order
    List<int> cursorPositions;                          // how high it stands over each of them
    bool isOldMap = false;
};
