// What flies, flashes and bursts around the units of a battle: numbers, hits, drops. It sees the battle, and never changes it.
#pragma once

#include "battle/BattleScreen.h"
#include "battle/CoroutineManager.h"
#include "modes/battle/effects/BattleEffectPool.h"

class BattleCameraEffect;
class BattleManager;
enum class eResourceId : int;

class BattleEffects final : public Component {
public:
    void Begin(BattleManager& battle);
    void Step();                   // once for each step of the battle
    void SetPause(bool isPaused);   // of the whole battle

    void ShowMoment(UnitCtrl& unit, BattleScreen::Moment moment);
    void ShowDamage(const DamageData& hit, int64_t landed, bool isCritical);
    void ShowMiss(UnitCtrl& unit, eMissLogType type);
    void ShowRecovery(UnitCtrl& unit, int value);
    void ShowEnergy(UnitCtrl& unit, int value);
    void ShowHit(UnitCtrl& target, const UnitCtrl& attacker);
    Action<int> onReward;   // so many boxes have reached the header

    Ref<SkillEffectCtrl> Play(eResourceId id, UnitCtrl& unit, Vector3 position);

    void Fields(FieldList& list) override;

private:
    // What appears above one unit in quick succession is stacked.
    struct Pile {
        double lastHit = -1, lastHeal = -1, lastEnergy = -1, lastEffect = -1, lastOrder = -1;
        int hits = 0, heals = 0, energies = 0, order = 0;
    };
    Pile& PileOf(const UnitCtrl& unit);
    static int Stack(double& last, int& count);
    int NextOrder(UnitCtrl& unit);
    void ShowNumber(eResourceId id, UnitCtrl& unit, const std::string& text, eDamageEffectColor color, int height);
    Routine Flash(Ref<UnitCtrl> unit);
    Routine DropGold(Ref<UnitCtrl> unit);
    Routine DropTreasureBoxes(Ref<UnitCtrl> unit);

    Ref<BattleCameraEffect> playCamera;
    Ref<SceneObject> rewardGoal;   // where boxes fly
    BattleManager* battleManager = nullptr;
    std::unique_ptr<BattleEffectPool> pool;
    std::unique_ptr<CoroutineManager> routines;
    List<Ref<SkillEffectCtrl>> effects;   // that play
    Dictionary<int, Pile> piles;          // by the units' instance ids
};
