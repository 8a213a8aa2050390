// Lets its caster wait in a pose. If somebody hits him meanwhile, up to two more actions of the skill follow; if nobody does,
// it was for nothing.
#pragma once

#include "battle/action/ActionParameter.h"
#include "engine/scene/Routine.h"

class LoopTriggerAction final : public ActionParameter {
public:
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ReadyAction(UnitCtrl& source, UnitActionController& controller, Skill& skill) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    List<Shared<ActionParameter>> FollowersIn(const Skill& skill) const;
    Routine HoldPose(Ref<UnitCtrl> source, Shared<Skill> skill, float duration);

    bool triggerSuccess = false;
};
