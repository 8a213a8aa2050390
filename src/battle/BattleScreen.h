// What a battle tells whoever shows it, and asks of him. Without a screen everything that ends ends at once: so this is
// also the screen of a battle that nobody sees. Nothing here may change the battle's course.
#pragma once

#include "battle/unit/UnitDefines.h"
#include "engine/base/Callback.h"

class Skill;
class UnitCtrl;
struct DamageData;
enum class eBattleResult : int;
enum class eDamageEffectType : int;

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

    // What is to be seen and heard of a unit
    enum class Moment { ENTRY, DAMAGE, DEATH, FADE, PINCH };
    virtual void ShowState(UnitCtrl&, ActionState, int) {}   // what it begins; with the skill's id
    virtual void ShowMoment(UnitCtrl&, Moment) {}
    virtual void ShowSkill(UnitCtrl&, const Shared<Skill>&) {}   // it begins, the normal attack too
    // How much landed; whether it was critical; by which skill, if by any
    virtual void ShowDamage(const DamageData&, int64_t, bool, const Skill*) {}
    virtual void ShowMiss(UnitCtrl&, const UnitCtrl*, eDamageEffectType) {}   // whose hit it was, if anybody's
    virtual void ShowRecovery(UnitCtrl&, int) {}
    virtual void ShowEnergy(UnitCtrl&, int) {}
    virtual void ShowHit(UnitCtrl&, const UnitCtrl&) {}   // of whose weapon
    virtual void ShowSkillName(UnitCtrl&, const std::string&) {}
};
