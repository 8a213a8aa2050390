// Attacks, as strong as the attacker. The children of such an action run once for each target, after the last hit, and only
// if one of them has landed.
#pragma once

#include "battle/action/ActionParameter.h"
#include "battle/action/DamageData.h"

class AttackActionBase : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1, eValueNumber::VALUE_3}); }
    void ReadyAction(UnitCtrl& source, UnitActionController& controller, Skill& skill) override;

protected:
    NAMED_ENUM_IN_CLASS(eAttackType, PHYSICAL = 1, MAGIC, INEVITABLE_PHYSICAL)
    eAttackType AttackType() const { return static_cast<eAttackType>(ActionDetail1); }
    bool IsPhysical() const { return AttackType() == eAttackType::PHYSICAL || AttackType() == eAttackType::INEVITABLE_PHYSICAL; }

    // The whole of one execution, unless it misses.
    void Attack(const ActionExecution& execution, bool isCritical, std::function<int(int, float)> upperLimit = nullptr);

private:
    bool judgeMiss(const ActionExecution& execution) const;
    DamageData createDamageData(const ActionExecution& execution, bool isCritical) const;
};

// Also every unit's normal attack.
class AttackAction final : public AttackActionBase {
public:
    void ExecAction(const ActionExecution& execution) override;
};

// Its damage grows more slowly from two thresholds on, and has a limit.
class UpperLimitAttackAction final : public AttackActionBase {
public:
    void ExecAction(const ActionExecution& execution) override;
    int Limit(int damage, float criticalFactor, float share, const ActionValues& values) const;
};
