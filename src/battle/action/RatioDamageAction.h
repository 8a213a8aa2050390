// Takes a share of the target's maximum HP; no defence helps.
#pragma once

#include "battle/action/ActionParameter.h"

class RatioDamageAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1}); }
    void ReadyAction(UnitCtrl&, UnitActionController&, Skill&) override { SetAllHits(false); }
    void ExecAction(const ActionExecution& execution) override;
};
