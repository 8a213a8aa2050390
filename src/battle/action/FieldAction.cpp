#include "battle/action/FieldAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/FieldData.h"
#include "battle/unit/UnitCtrl.h"

using enum eValueNumber;

void AttackFieldAction::SetLevel(float level)
{
    const List<double>& values = MasterData.action_value;
    Value[VALUE_1] = Scaled(values[0], values[1], level);
    Value[VALUE_3] = Scaled(values[2], values[3], level);
    Value[VALUE_5] = Scaled(values[4], values[5], level);
}

float AttackFieldAction::Strength(const ActionExecution& execution) const
{
    bool isPhysical = ActionDetail1 % 2 == 1;
    const UnitCtrl& source = execution.source;
    float strength = static_cast<float>(isPhysical ? source.AtkZero() : source.MagicStrZero());
    return execution.values[VALUE_1] + execution.values[VALUE_3] * strength;
}

void AttackFieldAction::ExecAction(const ActionExecution& execution)
{
    const ActionValues& values = execution.values;
    execution.source.Battle().ExecField(
        MakeShared<AttackFieldData>(execution, *this, Strength(execution), values[VALUE_5], values[VALUE_7]), ActionId);
}

void HealFieldAction::ExecAction(const ActionExecution& execution)
{
    const ActionValues& values = execution.values;
    execution.source.Battle().ExecField(
        MakeShared<HealFieldData>(execution, *this, Strength(execution), values[VALUE_5], values[VALUE_7]), ActionId);
}

void ChangeParameterFieldAction::SetLevel(float level)
{
    const List<double>& values = MasterData.action_value;
    Value[VALUE_1] = Scaled(values[0], values[1], level);
    Value[VALUE_3] = Scaled(values[2], values[3], level);
}

void ChangeParameterFieldAction::ExecAction(const ActionExecution& execution)
{
    constexpr int DETAIL_DIGIT = 10, DETAIL_DEBUFF = 1;
    const ActionValues& values = execution.values;
    int amount = BattleUtil::FloatToIntReverseTruncate(values[VALUE_1]);
    bool isDebuff = ActionDetail1 % DETAIL_DIGIT == DETAIL_DEBUFF;
    execution.source.Battle().ExecField(
        MakeShared<ChangeParameterFieldData>(execution, *this, static_cast<float>(isDebuff ? -amount : amount),
                                             values[VALUE_3], values[VALUE_5]),
        ActionId);
}

void IfExistsFieldForAllAction::ExecAction(const ActionExecution& execution)
{
    const UnitCtrl& source = execution.source;
    Branch(execution, source.Battle().ExistsField(ActionDetail1, source.IsOther));
}
