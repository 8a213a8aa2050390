// Lay something on a unit that helps it later: strikes back, once each, against those who hit it; or life that its next
// attacking skills steal.
#pragma once

#include "battle/action/ActionParameter.h"

class EnchantStrikeBackAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1}); }
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    int places = 0;      // as many go around a unit at a time
    float endTime = 0;   // of one that has struck
};

class EnchantLifeStealAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1, eValueNumber::VALUE_3}); }
    void ExecAction(const ActionExecution& execution) override;
};
