// Gives its target TP, or takes some away.
#pragma once

#include "battle/action/ActionParameter.h"

class ChargeEnergyAction final : public ActionParameter {
public:
    void SetLevel(float level) override;
    void ExecAction(const ActionExecution& execution) override;
};
