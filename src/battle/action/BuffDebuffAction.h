// Actions that raise or lower one status value of their target for a time, and those that end this early.
#pragma once

#include "battle/action/ActionParameter.h"

enum class BuffParamKind : int;

class BuffDebuffAction : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_2, eValueNumber::VALUE_4}); }
    void ExecAction(const ActionExecution& execution) override;

protected:
    // ActionDetail1 holds both: 20 is more defence, 21 less.
    BuffParamKind GetChangeParamKind() const { return BuffParamKind{ActionDetail1 / 10}; }
    bool IsDebuff() const { return ActionDetail1 % 10 == 1; }
    int SignedAmount(const ActionExecution& execution) const;   // below 0 for a debuff

private:
    enum eValueType { FIXED = 1, PERCENTAGE };

    float Amount(const ActionExecution& execution) const;
};

class BuffDebuffClearAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1}); }
    void ExecAction(const ActionExecution& execution) override;
};
