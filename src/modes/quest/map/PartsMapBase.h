// What the maps of quests have in common: a small figure that walks on them, enemies that wait there, and how far they
// reach.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class ParticleSystem;
class UnitSkeletonController;

class PartsMapBase : public Component, protected ManagerReferences {
public:
    void LoadSDChara(int unitId, bool isLanding, int rarity, bool isMapEventUnit = false);   // still out of sight
    void StartUnitLoadCheck() { isUnitLoad = false; }
    bool IsUnitLoad() const { return isUnitLoad; }   // since the check began
    int LoadUnitId() const { return loadUnitId; }
    void CharaLanding();
    void UpdateSDPos(Vector3 position);
    void SetCharaActive(bool active);
    Vector3 GetQuestStartEffectPos() const;   // at the figure, beside the map's own place
    Ref<::UnitSkeletonController> UnitSkeletonController() const { return unitSkeletonController; }
    Ref<SceneObject> charaObj() const;

    void LoadEnemyUnits(const List<int>& unitIds);   // by their places; 0 for an empty one
    void destroyEnemyUnit(int slot);
    void destroyEnemyUnit();
    Ref<SceneObject> GetEnemyObj(int slot) const;
    virtual void EnemyLanding(int slot, bool isUnlocked);
    static void Stand(::UnitSkeletonController& enemy);   // with its motions for maps, if it has any

    // How many quests there are and how wide they lie, for the camera. Who looks at another area sets it; 0: as they are.
    int ActiveQuestCount() const { return activeQuestNum > 0 ? activeQuestNum : ActiveQuestPointNum(); }
    void SetActiveQuestCount(int count) { activeQuestNum = count; }
    int ActiveScrollWidth() const { return activeScrollWidth >= 1 ? activeScrollWidth : scrollWidth; }
    void SetActiveScrollWidth(int width) { activeScrollWidth = width; }
    virtual int ActiveQuestPointNum() const { return 0; }
    virtual int GetScrollWidth() const { return 0; }
    virtual int GetScrollHeight() const { return 0; }

protected:
    static constexpr int CHARA_DEPTH = 40;
    static constexpr Vector3 ON_THE_POINT{0, 24};   // where the figure stands

    void Wake() override;
    static void WakeUp(::UnitSkeletonController& enemy, bool isUnlocked);   // one that has motions for maps

    Ref<SceneObject> roadParent, pointParent;
    int scrollWidth = 0, activeQuestNum = 0, activeScrollWidth = 0;
    int loadUnitId = 0;
    bool isUnitLoad = false;
    Ref<::UnitSkeletonController> unitSkeletonController;
    List<Ref<::UnitSkeletonController>> enemySkeletonControllerList;
    Ref<ParticleSystem> dashSmoke;   // under the figure that runs
};
