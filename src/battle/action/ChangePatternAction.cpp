/*
 * Switches the target's attack pattern or union burst for the time in VALUE_1, as ActionDetail1
 * says.
 */
#include "battle/action/ChangePatternAction.h"

#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"

void ChangePatternAction::ExecActionOnStart(Skill&, UnitCtrl& source, UnitActionController&)
{
    // The pattern is created at the start, ahead of the execution that switches to it. A union
    // burst needs no such step here.
    if (Type() == eChangePatternType::ATTACK_PATTERN)
        source.CreateAttackPattern(ActionDetail2);
}

void ChangePatternAction::ExecAction(const ActionExecution& execution)
{
    float time = execution.values[eValueNumber::VALUE_1];
    if (Type() == eChangePatternType::ATTACK_PATTERN)
        execution.target.ChangeAttackPattern(ActionDetail2, execution.skill->Level, time);
    else if (Type() == eChangePatternType::UNION_BURST)
        execution.target.ChangeChargeSkill(ActionDetail2, time);
}
