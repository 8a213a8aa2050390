// Marks its target for a time; other actions count the marks. Several add up, to a limit.
#pragma once

#include "battle/action/ActionParameter.h"

class SealAction final : public ActionParameter {
public:
    void ExecAction(const ActionExecution& execution) override;
};
