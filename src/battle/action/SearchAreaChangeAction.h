// Actions that change how far a unit reaches, and how broad it stands there.
#pragma once

#include "battle/action/ActionParameter.h"

class SearchAreaChangeAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_2, eValueNumber::VALUE_4}); }
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;
};

// Of its caster, whoever the targets are.
class ChangeBodyWidthAction final : public ActionParameter {
public:
    void ExecAction(const ActionExecution& execution) override;
};
