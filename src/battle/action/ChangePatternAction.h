// Lets its target follow another attack pattern for a while, or gives it another union burst.
#pragma once

#include "battle/action/ActionParameter.h"

class ChangePatternAction final : public ActionParameter {
public:
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    NAMED_ENUM_IN_CLASS(eChangePatternType, ATTACK_PATTERN = 1, UNION_BURST)
    eChangePatternType Type() const { return static_cast<eChangePatternType>(ActionDetail1); }
};
