// Moves its unit: to its target or by a distance, in a jump or a run. Those that go and come back do so in turn, at the
// action's times.
#pragma once

#include "battle/action/ActionParameter.h"
#include "engine/scene/Routine.h"

class MoveAction final : public ActionParameter {
public:
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    NAMED_ENUM_IN_CLASS(eMoveType,
        TARGET_POS_RETURN = 1, ABSOLUTE_POS_RETURN, TARGET_POS, ABSOLUTE_POS, TARGET_MOVE_BY_VELOSITY,
        ABSOLUTE_MOVE_BY_VELOCITY, ABSOLUTE_MOVE_DONOT_USE_DIRECTION)

    struct Run {
        Ref<UnitCtrl> owner;
        Shared<Skill> skill;
        float speed;   // a second
    };

    void JumpTo(const ActionExecution& execution) const;
    void StartRun(const ActionExecution& execution, bool isToTarget);

    // One leads to the next: there, a last motion, and for some the way back.
    Routine targetMoveByVerocity(Run run, Ref<UnitCtrl> target, float distance);
    Routine absoluteMoveByVerocity(Run run, float distance);
    void Arrive(const Run& run);
    Routine moveByVerocityEnd(Run run);
    Routine moveByVerocityReturn(Run run);
    Routine resetPositionY(Ref<UnitCtrl> owner, float home);

    Shared<ActionParameter> endAction;   // waits until a run has arrived
};
