// Moves its target against its will: throws it up, pushes it away, or carries it to another opponent.
#pragma once

#include "battle/action/ActionParameter.h"
#include "engine/scene/Routine.h"

class KnockAction final : public ActionParameter {
public:
    void ExecAction(const ActionExecution& execution) override;

private:
    NAMED_ENUM_IN_CLASS(eKnockType, KNOCK_UP_DOWN = 1, KNOCK_UP, KNOCK_BACK, MOVE_TARGET, MOVE_TARGET_PARABORIC)

    void Knock(UnitCtrl& target, Routine routine) const;
    void MoveTarget(const ActionExecution& execution, bool isThrown);
    Routine updateKnockUpDown(Ref<UnitCtrl> target);
    Routine updateKnockback(Ref<UnitCtrl> target, Ref<UnitCtrl> source);
    Routine updateParaboricKnock(Ref<UnitCtrl> target, float x);
};
