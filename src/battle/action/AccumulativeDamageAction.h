// Marks a target: each later attack of the same unit hurts it more than the one before.
#pragma once

#include "battle/action/ActionParameter.h"

class AccumulativeDamageAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_2, eValueNumber::VALUE_4}); }
    void ExecAction(const ActionExecution& execution) override;
};
