// Starts its skill by itself when something happens in the battle: to its caster, or to somebody else on his side. A skill of
// a fallen unit brings it back.
#pragma once

#include "battle/action/ActionParameter.h"
#include "engine/scene/Routine.h"

class TriggerAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1}); }
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    NAMED_ENUM_IN_CLASS(eTriggerType,
        DODGE = 1, DAMAGED, HP, DEAD, CRITICAL_DAMAGED, CRITICAL_DAMAGED_WITH_SUMMON, LIMIT_TIME, STEALTH_FREE)
    eTriggerType Type() const { return static_cast<eTriggerType>(ActionDetail1); }

    void WatchHp();
    void WatchDeath();
    void OnHit();
    void OnCritical();
    void OnHpChange();
    void OnIdle(float restTime);
    void Revive(Ref<UnitCtrl> fallen);

    bool HasLuck() const;   // draws
    bool CanAct() const;
    bool IsAtIt() const;    // then it doesn't begin anew
    void Awake();           // whatever it does
    void AwakeAtLowHp();
    bool IsBurstRunning() const;   // its own, or another one's: it goes first
    Routine waitChargeSkillTurnNone();

    Ref<UnitCtrl> caster, watched;
    int skillId = 0;
    float delay = 0;       // until a fallen unit stands again
    bool isUsed = false;
};
