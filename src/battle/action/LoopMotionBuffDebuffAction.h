// Buffs and debuffs that last while their caster holds a pose: for a time, until he has been hit so often, or until
// something interrupts him. One action of the skill leads; others join it and end with it.
#pragma once

#include "battle/action/BuffDebuffAction.h"
#include "engine/scene/Routine.h"

class LoopMotionBuffDebuffAction final : public BuffDebuffAction {
public:
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ReadyAction(UnitCtrl& source, UnitActionController& controller, Skill& skill) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    bool Leads() const;
    Routine HoldPose(Ref<UnitCtrl> source, Shared<Skill> skill);
    bool isActionCancel(UnitCtrl& source, Skill& skill);   // something has interrupted him: all is taken back
    void ReleaseBuffDebuff(UnitCtrl& source);

    struct BuffDebuffData {
        Ref<UnitCtrl> Target;
        ::BuffParamKind BuffParamKind;
        int Value;
    };
    List<BuffDebuffData> targetAndValueList;   // all that is to be taken back
    List<LoopMotionBuffDebuffAction*> childActions;   // that have joined; of the same skill
    int hitCount = 0;
    bool triggered = false;   // it is over
};
