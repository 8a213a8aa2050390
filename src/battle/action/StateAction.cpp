/*
 * Turns the numbers of an action into a state of its target. ActionDetail1 picks the state from a
 * small table through OfDetail, and Give hands it to the unit with duration and strength.
 * Regeneration passes on more than Give can and so calls the unit itself, and stealth sets no such
 * state at all.
 */
#include "battle/action/StateAction.h"

#include "battle/BattleUtil.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"

using BattleUtil::Truncate;
using enum eValueNumber;

// A number below 0 or past the end of the table gives NONE, for which Give does nothing.
eAbnormalState StateAction::OfDetail(std::span<const eAbnormalState> states) const
{
    bool isThere = ActionDetail1 >= 0 && ActionDetail1 < static_cast<int>(states.size());
    return isThere ? states[ActionDetail1] : eAbnormalState::NONE;
}

void StateAction::Give(const ActionExecution& execution, eAbnormalState state, float seconds, float mainValue) const
{
    if (state != eAbnormalState::NONE)
        execution.target.SetAbnormalState(
            state, {.Source = &execution.source, .Duration = seconds, .MainValue = mainValue, .Action = this});
}

void BarrierAction::ExecAction(const ActionExecution& execution)
{
    using enum eAbnormalState;
    // The index is the number from the master data, so the order must stay: 5 means GUARD_BOTH.
    constexpr eAbnormalState KINDS[] = {NONE, GUARD_ATK, GUARD_MGC, DRAIN_ATK, DRAIN_MGC, GUARD_BOTH, DRAIN_BOTH};
    auto amount = static_cast<float>(Truncate(execution.values[VALUE_1]));
    Give(execution, OfDetail(KINDS), execution.values[VALUE_3], amount);
}

void NoDamageAction::ExecAction(const ActionExecution& execution)
{
    using enum eAbnormalState;
    // The NONE at 3 keeps the later kinds in their places, so that 4 is NO_ABNORMAL.
    constexpr eAbnormalState KINDS[] = {NONE, NO_DAMAGE_MOTION, PHYSICS_DODGE, NONE, NO_ABNORMAL, NO_DEBUF};
    Give(execution, OfDetail(KINDS), execution.values[VALUE_1]);
}

void DecoyAction::ExecAction(const ActionExecution& execution)
{
    if (!execution.target.IsCoopUnit)
        Give(execution, eAbnormalState::DECOY, execution.values[VALUE_1]);
}

void RegenerationAction::ExecAction(const ActionExecution& execution)
{
    constexpr int BY_PHYSICAL_ATTACK = 1, OF_HP = 1;
    if (ActionDetail2 != OF_HP)
        return;
    float strength = static_cast<float>(execution.source.StrengthZero(ActionDetail1 == BY_PHYSICAL_ATTACK));
    // With 10, 1.3 and a strength of 1500 this is just under 1960 in single precision, so 1959 is
    // given.
    float amount = execution.values[VALUE_1] + execution.values[VALUE_3] * strength;
    execution.target.SetAbnormalState(eAbnormalState::REGENERATION,
                                      {.Source = &execution.source,
                                       .Duration = execution.values[VALUE_5],
                                       .MainValue = static_cast<float>(Truncate(amount)),
                                       .ActionId = ActionId,
                                       .SkillId = execution.skill->SkillId,
                                       .Action = this});
}

void StealthAction::ExecAction(const ActionExecution& execution) { execution.target.Hide(execution.values[VALUE_1]); }
