// Actions that restore HP or take an ailment away.
#pragma once

#include "battle/action/ActionParameter.h"

class HealAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_2, eValueNumber::VALUE_4}); }
    void ExecAction(const ActionExecution& execution) override;

private:
    int WholeAmount(const ActionExecution& execution) const;   // before it is shared out among its times
};

class CureAction final : public ActionParameter {
public:
    void ExecAction(const ActionExecution& execution) override;
};
