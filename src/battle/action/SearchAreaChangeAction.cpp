/*
 * Hands the values of an execution to the target's ChangeSearchArea, or sets the caster's
 * BodyWidth from them.
 */
#include "battle/action/SearchAreaChangeAction.h"

#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

using enum eValueNumber;

constexpr int REDUCES_ENERGY = 2;

void SearchAreaChangeAction::ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller)
{
    // Joined with |=, so that an action which doesn't reduce energy can't clear what another one
    // has set.
    controller.Skill1IsChargeTime |= skill.SkillId == source.UnionBurstSkillId && ActionDetail2 == REDUCES_ENERGY;
}

void SearchAreaChangeAction::ExecAction(const ActionExecution& execution)
{
    const ActionValues& values = execution.values;
    execution.target.ChangeSearchArea(values[VALUE_1], values[VALUE_2], ActionDetail2 == REDUCES_ENERGY, values[VALUE_4]);
}

void ChangeBodyWidthAction::ExecAction(const ActionExecution& execution)
{
    execution.source.BodyWidth = execution.values[VALUE_1];
}
