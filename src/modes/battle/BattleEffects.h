// What flies, flashes and bursts around the units of a battle: numbers, hits, drops. It sees the battle, and never changes it.
#pragma once

#include "battle/BattleScreen.h"
#include "battle/CoroutineManager.h"
#include "battle/effect/BlurEffectData.h"
#include "modes/battle/effects/BattleEffectPool.h"
#include "modes/battle/effects/UnitEffects.h"

class BattleCameraEffect;
class BattleManager;
class FieldEffectCtrl;
enum class eResourceId : int;

class BattleEffects final : public Component {
public:
    void Begin(BattleManager& battle);
    void Step();                    // once for each step of the battle
    void SetPause(bool isPaused);   // of the whole battle; in a blackout those who act in it go on
    void BeginCutIn();              // it darkens whatever is there

    void ShowState(UnitCtrl& unit, ActionState state);
    void ShowMoment(UnitCtrl& unit, BattleScreen::Moment moment);
    void ShowDarkness(UnitCtrl& unit, int look);
    void ShowSkill(UnitCtrl& unit, const Shared<Skill>& skill);
    void ShowEffect(const SkillEffect& made);
    void EndEffects(const Skill& skill, bool isOnlyLoop);
    void EndReaction(const std::string& name);
    void EndOf(UnitCtrl& unit);   // whatever surrounds it
    void TurnOffAllEffects();     // at once, for good
    void ShowDamage(const DamageData& hit, int64_t landed, bool isCritical, const Skill* skill);
    void ShowMiss(UnitCtrl& unit, const UnitCtrl* source, eDamageEffectType type);
    void ShowRecovery(UnitCtrl& unit, int value);
    void ShowEnergy(UnitCtrl& unit, int value);
    void RecoveryEffect(UnitCtrl& unit, bool isEnergy, bool isRegenerate);
    void ShowHit(UnitCtrl& target, const UnitCtrl& attacker, const Skill& skill);
    void ShowSummon(UnitCtrl& unit, int skillNum);
    void ShowField(const FieldDataBase& field);
    void HideField(const FieldDataBase& field);
    Action<int> onReward;   // so many boxes have reached the header

    // A union burst: it begins for one of its targets; what it has done to each, once it is over; and it is light again
    void BeginTotal(UnitCtrl& unit);
    void ShowTotals(List<Ref<UnitCtrl>> targets);
    void SetSortOrderBack();

    // At this unit; of an owner who acts in a blackout it goes on there.
    Ref<SkillEffectCtrl> Play(Ref<SceneObject> original, UnitCtrl& unit, Vector3 position, Ref<UnitCtrl> owner = nullptr);
    Ref<SkillEffectCtrl> Play(eResourceId id, UnitCtrl& unit, Vector3 position);

    void Fields(FieldList& list) override;

private:
    Ref<DamageEffectCtrlBase> ShowNumber(eResourceId id, UnitCtrl& unit, const std::string& text,
                                         eDamageEffectColor color, int above);
    void Run(const UnitEffects::Effects& effects, UnitCtrl& unit, List<Ref<SkillEffectCtrl>>* lasting = nullptr);
    Routine PlayLater(Ref<PrefabWithTime> effect, Ref<UnitCtrl> unit, List<Ref<SkillEffectCtrl>>* lasting);
    Routine BlurLater(BlurEffectData data, Ref<UnitCtrl> unit, Shared<Skill> skill);
    Routine Flash(Ref<UnitCtrl> unit);
    Routine FadeAway(Ref<UnitCtrl> unit);
    Routine ShowTotal(Ref<UnitCtrl> unit, bool isLarge, float delay);
    Routine DropGold(Ref<UnitCtrl> unit);
    Routine DropTreasureBoxes(Ref<UnitCtrl> unit);

    Ref<BattleCameraEffect> playCamera;
    Ref<SceneObject> rewardGoal;    // where boxes fly
    Ref<SceneObject> skillCircle;   // below whoever begins a skill
    BattleManager* battleManager = nullptr;
    std::unique_ptr<BattleEffectPool> pool;
    std::unique_ptr<CoroutineManager> routines;
    List<Ref<SkillEffectCtrl>> effects;   // that play
    Dictionary<int, Ref<FieldEffectCtrl>> fields;   // on the ground, by their numbers
};
