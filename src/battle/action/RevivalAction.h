// Brings back who has no HP left: at once, or a unit that waits for it. How often that one can still do so its VALUE_1 counts,
// the same at each level.
#pragma once

#include "battle/action/ActionParameter.h"
#include "engine/scene/Routine.h"

class RevivalAction final : public ActionParameter {
public:
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    NAMED_ENUM_IN_CLASS(eRevivalType, NORMAL = 1, PHOENIX)
    eRevivalType Type() const { return static_cast<eRevivalType>(ActionDetail1); }
    Routine updateRevival(Ref<UnitCtrl> source, Ref<UnitCtrl> target, Shared<Skill> skill, float hpRate, float time);
};

// Takes all the HP that its target has.
class DestroyAction final : public ActionParameter {
public:
    void ExecAction(const ActionExecution& execution) override;
};
