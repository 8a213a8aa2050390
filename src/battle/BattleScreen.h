// What a battle tells whoever shows it, and asks of him. Without a screen everything that ends ends at once: so this is
// also the screen of a battle that nobody sees. Nothing here may change the battle's course.
#pragma once

#include "battle/unit/UnitDefines.h"
#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/base/Math.h"

class ActionParameter;
class FieldDataBase;
class Skill;
class UnitCtrl;
struct DamageData;
enum class eAbnormalState : int;
enum class eAbnormalStateCategory : int;
struct SkillEffect;
enum class eBattleResult : int;
enum class eDamageEffectType : int;
enum class eSkeletonCharacterAnimeId : int;
enum class eStateIconType : int;
enum class eStrikeBackEffectType : int;

class BattleScreen {
public:
    virtual ~BattleScreen() = default;

    virtual void Step() {}                             // after each step of the battle
    virtual void SetPause(bool) {}                     // everything stands still, or goes on

    // The frame around the battle
    virtual bool HasFadedIn() const { return true; }   // the battle waits for it before its first step
    virtual bool IsPaused() const { return false; }    // by its menu
    virtual void SetRestTime(float) {}
    virtual void SetWave(int) {}         // from 1
    virtual void HideControls() {}       // the battle is decided
    virtual void SetGold(int) {}         // all that has dropped
    virtual void PlayWaveCurtain(bool) {}   // whether a boss comes; CURTAIN_TIME later the wave behind it is another
    virtual void PlayTimeUp(Action<> onEnd) { onEnd(); }
    virtual void ShowEnd(eBattleResult) {}   // the winners stand in a row, or the last one lies there
    virtual void PlayStory(int, Action<> onEnd) { onEnd(); }

    // Union bursts. The battle stands still until the cut-in has ended; whom it is aimed at has been found already.
    virtual void AnnounceCutIn(UnitCtrl&) {}   // as soon as other devices have agreed
    virtual void PlayCutIn(UnitCtrl&, Action<> onEnd) { onEnd(); }
    virtual void SetBlackout(Color) {}   // over everybody but those who act in it, and their targets
    virtual void BeginTotal(UnitCtrl&) {}      // from now on hits on it count for its total
    virtual void ShowTotals(const List<Ref<UnitCtrl>>&) {}   // what the burst has done to each

    // A partner's unit stands where its union burst begins; whose it is, by his viewer id. Its cut-in is how it runs there.
    virtual void ShowSupportSkill(UnitCtrl&, int) {}
    virtual void ShowLifeGauge(UnitCtrl&) {}   // it stays and fights along

    // What is to be seen and heard of a unit
    enum class Moment { ENTRY, DAMAGE, DEATH, FADE, PINCH, AFTER_BURST };
    virtual void ShowState(UnitCtrl&, ActionState, int) {}   // what it begins; with the skill's id
    virtual void ShowMoment(UnitCtrl&, Moment) {}
    virtual void ShowDarkness(UnitCtrl&, int) {}   // out of which it comes, by its look
    virtual void ShowMotion(UnitCtrl&, eSkeletonCharacterAnimeId, const std::string&, float) {}   // its name; from which second on
    virtual void ShowSkill(UnitCtrl&, const Shared<Skill>&) {}   // it begins, the normal attack too
    virtual void ShowEffect(const SkillEffect&) {}        // that a skill's author has set; it appears now
    virtual void EndEffects(const Skill&, bool) {}        // it was broken off, or only its loop is over
    virtual void EndReaction(const std::string&) {}       // the effect of this template, if it is there
    // How much landed; whether it was critical; by which skill, if by any
    virtual void ShowDamage(const DamageData&, int64_t, bool, const Skill*) {}
    // All the damage so far, to a boss for whom it is scored; whether this came from a union burst of the party
    virtual void ShowBossDamage(const DamageData&, int64_t, bool) {}
    virtual void ShowMiss(UnitCtrl&, const UnitCtrl*, eDamageEffectType) {}   // whose hit it was, if anybody's
    virtual void ShowRecovery(UnitCtrl&, int) {}
    virtual void ShowEnergy(UnitCtrl&, int) {}
    virtual void RecoveryEffect(UnitCtrl&, bool, bool) {}   // of TP; of HP that come back second by second
    virtual void ShowHit(UnitCtrl&, const UnitCtrl&, const Skill&) {}   // of whose weapon, in which skill
    virtual void ShowSkillName(UnitCtrl&, const std::string&) {}

    // What skills bring onto the field
    virtual void ShowSummon(UnitCtrl&, int) {}   // by the skill of this number
    virtual void ShowField(const FieldDataBase&) {}
    virtual void HideField(const FieldDataBase&) {}

    // States and buffs. Several causes may switch the same icon on; each switches it off again.
    virtual void ChangeStateIcon(UnitCtrl&, eStateIconType, bool) {}
    virtual void ShowAbnormalState(UnitCtrl&, eAbnormalState, const ActionParameter*) {}   // the action may have its own look
    virtual void HideAbnormalState(UnitCtrl&, eAbnormalStateCategory) {}
    virtual void ShowBuff(UnitCtrl&, bool) {}   // or a debuff
    virtual void ShowSeal(UnitCtrl&, eStateIconType, const ActionParameter*) {}   // null: it is gone
    virtual void ShowDispel(UnitCtrl&, const ActionParameter*) {}

    // What waits on a unit to strike back: so many more; one that strikes and goes; all go
    virtual void AddStrikeBacks(UnitCtrl&, eStrikeBackEffectType, int) {}
    virtual void ShowStrikeBack(UnitCtrl&, eStrikeBackEffectType) {}
    virtual void HideStrikeBacks(UnitCtrl&) {}
};
