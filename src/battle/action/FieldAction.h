// Actions that lay a field on the ground, around their target. What it does then, and to whom, is told in FieldData.h.
#pragma once

#include "battle/action/ConditionAction.h"

class AttackFieldAction : public ActionParameter {
public:
    void SetLevel(float level) override
    {
        Scale(level, {eValueNumber::VALUE_1, eValueNumber::VALUE_3, eValueNumber::VALUE_5});
    }
    void ExecAction(const ActionExecution& execution) override;

protected:
    float Strength(const ActionExecution& execution) const;   // of each hit or heal
};

class HealFieldAction final : public AttackFieldAction {
public:
    void ExecAction(const ActionExecution& execution) override;
};

class ChangeParameterFieldAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1, eValueNumber::VALUE_3}); }
    void ExecAction(const ActionExecution& execution) override;
};

// Takes one branch if a field of the action ActionDetail1 lies there, laid by somebody on the unit's side, else the other.
class IfExistsFieldForAllAction final : public IfForAllAction {
public:
    void ExecActionOnStart(Skill&, UnitCtrl&, UnitActionController&) override {}
    void ExecAction(const ActionExecution& execution) override;
};
