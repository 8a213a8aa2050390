/*
 * Turns an action's values into a field and hands it to the battle; the actions keep no state of
 * their own. Attack and heal share one formula for their strength, worked out at the moment of
 * laying. The last class lays nothing but asks the battle for a field and picks a branch by the
 * answer.
 */
#include "battle/action/FieldAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/FieldData.h"
#include "battle/unit/UnitCtrl.h"

using enum eValueNumber;

float AttackFieldAction::Strength(const ActionExecution& execution) const
{
    // Odd details take the physical attack, even ones the magical.
    bool isPhysical = ActionDetail1 % 2 == 1;
    float strength = static_cast<float>(execution.source.StrengthZero(isPhysical));
    return execution.values[VALUE_1] + execution.values[VALUE_3] * strength;
}

void AttackFieldAction::ExecAction(const ActionExecution& execution)
{
    const ActionValues& values = execution.values;
    execution.source.Battle().ExecField(
        MakeShared<AttackFieldData>(execution, *this, Strength(execution), values[VALUE_5], values[VALUE_7]));
}

void HealFieldAction::ExecAction(const ActionExecution& execution)
{
    const ActionValues& values = execution.values;
    execution.source.Battle().ExecField(
        MakeShared<HealFieldData>(execution, *this, Strength(execution), values[VALUE_5], values[VALUE_7]));
}

void ChangeParameterFieldAction::ExecAction(const ActionExecution& execution)
{
    constexpr int DETAIL_DIGIT = 10, DETAIL_DEBUFF = 1;
    const ActionValues& values = execution.values;
    // Rounded before it gets its sign, so 20.3 becomes 21 or -21.
    int amount = BattleUtil::FloatToIntReverseTruncate(values[VALUE_1]);
    // Only the last digit decides: 11 lowers, 10 and 12 raise.
    bool isDebuff = ActionDetail1 % DETAIL_DIGIT == DETAIL_DEBUFF;
    execution.source.Battle().ExecField(MakeShared<ChangeParameterFieldData>(
        execution, *this, static_cast<float>(isDebuff ? -amount : amount), values[VALUE_3], values[VALUE_5]));
}

void IfExistsFieldForAllAction::ExecAction(const ActionExecution& execution)
{
    const UnitCtrl& source = execution.source;
    Branch(execution, source.Battle().ExistsField(ActionDetail1, source.IsOther));
}
