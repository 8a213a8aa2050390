// The screen on which every battle is fought. Whoever has one to fight hands it over:
//
//     ViewBattle::Open({.stage = stage, .party = party, .createProcessor = ...}, onEnd);
//
// It carries the field, and tells the parts of the screen what happens: the header, the units' panels, effects and sounds.
#pragma once

#include "battle/BattleManager.h"
#include "engine/app/Application.h"
#include "ui/screen/ViewBase.h"

// Declarations are enough for the Refs below. Whoever calls into these parts needs their own
// headers, as the implementation does.
class BattleCameraEffect;
class BattleCutIn;
class BattleEffects;
class BattleHeaderController;
class BattleScenery;
class BattleSounds;
class CoopBattleHud;
class LifeGauges;
class StateEffects;
class StrikeBackEffects;
class TransformEffectCtrl;
class TransformEffectCtrlForBoss;
class UnitUiCtrl;

// BattleScreen is a private base, so code outside can't use the view as one. StartView, being a
// member, may still convert it and give it to the manager, which is how the private overrides
// below are reached.
class ViewBattle final : public ViewBase, public ApplicationListener, private BattleScreen {
public:
    // Changes to the battle view itself and notes where a rematch should return to. The callback
    // receives the manager while the screen still stands; leaving it is up to the callback.
    static void Open(BattleOpening opening, Action<BattleManager&, eBattleResult> onEnd);
    static void Prepare(BattleOpening opening, Action<BattleManager&, eBattleResult> onEnd);   // when the way there is another's

    void StartView() override;
    // Set as the fade begins, not when it is complete. From here on the battle may be paused, and
    // its settings are saved on leaving.
    void StartFadeIn() override { hasFadedIn = true; }
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;
    void Fields(FieldList& list) override;

    // Null before StartView, and afterwards too if no opening with a stage was waiting.
    Ref<BattleManager> Battle() const { return battleManager; }
    const std::string& Course() const { return course; }   // how it stood as each wave was decided

private:
    // Reads the manager without a test, so it may be called only once StartView has created it.
    bool IsShared() const { return battleManager->BattleCategory == eBattleCategory::COOP; }
    Routine BeginWhenReady();
    Routine ShowBossTitle();
    bool MayBePaused() const;
    void OnApplicationFocus(bool hasFocus) override;
    Routine OpenMenuAfterReturn();
    // Takes a wave counted from 0, unlike SetWave, whose number counts from 1.
    int BackgroundOf(int wave) const;
    Routine Cheer();
    void OnDestroy() override;

    // From here on come the calls that the battle makes to its screen. They show what has happened
    // and decide nothing about the fight.
    void Step() override;
    void SetPause(bool isPaused) override;
    bool HasFadedIn() const override { return hasFadedIn; }
    bool IsPaused() const override;
    void SetRestTime(float seconds) override;
    void SetWave(int number) override;
    void HideControls() override;
    void SetGold(int all) override;
    // isBoss speaks of the wave to come, not of the one that has ended.
    void PlayWaveCurtain(bool isBoss) override;
    void PlayStory(int storyId, Action<> onEnd) override;
    void PlayTimeUp(Action<> callback) override;
    void ShowEnd(eBattleResult result) override;

    // May come ahead of PlayCutIn for the same unit, so that the sound starts early. PlayCutIn
    // works without it as well.
    void AnnounceCutIn(UnitCtrl& unit) override;
    void PlayCutIn(UnitCtrl& unit, Action<> onEnd) override;
    void SetBlackout(Color color) override;
    void ShowSupportSkill(UnitCtrl& unit, int viewerId) override;
    void ShowLifeGauge(UnitCtrl& unit) override;
    void BeginTotal(UnitCtrl& unit) override;
    void ShowTotals(const List<Ref<UnitCtrl>>& targets) override;

    void ShowState(UnitCtrl& unit, ActionState state, int skillId) override;
    void ShowMoment(UnitCtrl& unit, Moment moment) override;
    void ShowDarkness(UnitCtrl& unit, int look) override;
    void ShowMotion(UnitCtrl& unit, eSkeletonCharacterAnimeId motion, const std::string& name, float startTime) override;
    void ShowSkill(UnitCtrl& unit, const Shared<Skill>& skill) override;
    void ShowEffect(const SkillEffect& made) override;
    void EndEffects(const Skill& skill, bool isOnlyLoop) override;
    void EndReaction(const std::string& name) override;
    void ShowDamage(const DamageData& hit, int64_t landed, bool isCritical, const Skill* skill) override;
    void ShowBossDamage(const DamageData& hit, int64_t total, bool isUnionBurst) override;
    void ShowMiss(UnitCtrl& unit, const UnitCtrl* source, eDamageEffectType type) override;
    void ShowRecovery(UnitCtrl& unit, int value) override;
    void ShowEnergy(UnitCtrl& unit, int value) override;
    void RecoveryEffect(UnitCtrl& unit, bool isEnergy, bool isRegenerate) override;
    void ShowHit(UnitCtrl& target, const UnitCtrl& attacker, const Skill& skill) override;
    void ShowSkillName(UnitCtrl& unit, const std::string& name) override;
    void ShowSummon(UnitCtrl& unit, int skillNum) override;
    void ShowField(const FieldDataBase& field) override;
    void HideField(const FieldDataBase& field) override;
    void ChangeStateIcon(UnitCtrl& unit, eStateIconType icon, bool isOn) override;
    void ShowAbnormalState(UnitCtrl& unit, eAbnormalState state, const ActionParameter* action) override;
    void HideAbnormalState(UnitCtrl& unit, eAbnormalStateCategory category) override;
    void ShowBuff(UnitCtrl& unit, bool isBuff) override;
    void ShowSeal(UnitCtrl& unit, eStateIconType kind, const ActionParameter* action) override;
    void ShowDispel(UnitCtrl& unit, const ActionParameter* action) override;
    void AddStrikeBacks(UnitCtrl& unit, eStrikeBackEffectType type, int count) override;
    void ShowStrikeBack(UnitCtrl& unit, eStrikeBackEffectType type) override;
    void HideStrikeBacks(UnitCtrl& unit) override;

    // Holds an opening between Prepare and StartView, which leaves it empty again.
    static inline BattleOpening next;
    // Unlike the opening this isn't emptied, and it stays until the next Prepare. In PlayStory and
    // PlayCutIn a parameter of the same name hides it.
    static inline Action<BattleManager&, eBattleResult> onEnd;

    // Parent of the battle manager, and kept in the default layer while the rest of the screen is
    // in that of the UI.
    Ref<SceneObject> field;
    Ref<BattleCameraEffect> playCamera;
    Ref<BattleScenery> scenery;
    Ref<BattleHeaderController> header;
    Ref<UnitUiCtrl> unitUiCtrl;
    Ref<LifeGauges> lifeGauges;
    Ref<BattleEffects> effects;
    Ref<StateEffects> stateEffects;
    Ref<StrikeBackEffects> strikeBackEffects;
    Ref<BattleSounds> sounds;
    Ref<BattleCutIn> cutIn;
    Ref<CoopBattleHud> coopHud;
    // One of these two closes between waves, the second before a boss, and SetWave opens both.
    Ref<TransformEffectCtrl> curtain;
    Ref<TransformEffectCtrlForBoss> bossCurtain;
    Ref<BattleManager> battleManager;
    // Never set back, since it belongs to this one showing of the view.
    bool hasFadedIn = false;
    bool isWithoutFocus = false;   // and paused for that
    int rewards = 0;   // that have reached the header
    // One hash for each decided wave, each after a space. It stays empty until the first is
    // decided.
    std::string course;
};
