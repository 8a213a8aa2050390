// A union burst that gives its unit another form: with a figure and an attack pattern of its own, for a time or as long as its
// TP lasts. Another action of the same skill says what comes when it ends.
#pragma once

#include "battle/action/ActionParameter.h"
#include "engine/scene/Routine.h"

class ModeChangeAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1}); }
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    NAMED_ENUM_IN_CLASS(eModeChangeType, TIME = 1, ENERGY, RELEASE)
    eModeChangeType Type() const { return static_cast<eModeChangeType>(ActionDetail1); }

    void LoadFigure(UnitCtrl& source) const;
    Routine updateModeChange(Ref<UnitCtrl> target, Ref<UnitCtrl> source, Shared<Skill> skill, Shared<ActionParameter> release,
                             float value, int64_t id);
    bool IsModeOver(UnitCtrl& source, float& time, float value) const;
};
