/*
 * Measures what VALUE_1 names, scales it with VALUE_2 and writes it into another action of the
 * same skill; the subclasses decide whether it is added or multiplied there. Defeats need
 * preparing: ExecActionOnStart has the skill's actions count them in the skill, and createValue
 * reads that count later. The gift can only matter for what the other action works out after this
 * one has run.
 */
#include "battle/action/GiveValueAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"

using enum eValueNumber;

NAMED_ENUM(eAdditiveValueType, HP, DAMAGE, DEFEAT_NUMBER, SEAL, TARGET, STRIKE_BACK_COUNT = 100)   // + the kind of strike back

void GiveValueAction::ExecActionOnStart(Skill& skill, UnitCtrl&, UnitActionController&)
{
    if (BattleUtil::Truncate(Value[VALUE_1]) != static_cast<int>(eAdditiveValueType::DEFEAT_NUMBER))
        return;
    // Whichever action of the skill strikes the last blow, it adds to the same count.
    for (const Shared<ActionParameter>& action : skill.ActionParameters)
        action->OnDefeatEnemy += Bind(this, [&skill] { skill.DefeatEnemyCount++; });
}

float GiveValueAction::createValue(const ActionExecution& execution) const
{
    const UnitCtrl& source = execution.source;
    float scale = execution.values[VALUE_2], maxHp = static_cast<float>(source.MaxHp);
    int kind = BattleUtil::Truncate(execution.values[VALUE_1]);
    switch (static_cast<eAdditiveValueType>(kind)) {
    // With a scale of 2 and 300 of 1000 HP, PartOf makes this 600 for adding but 0.6 for
    // multiplying.
    case eAdditiveValueType::HP: return PartOf(scale * static_cast<float>(source.Hp), maxHp);
    case eAdditiveValueType::DAMAGE: return PartOf(scale * static_cast<float>(source.MaxHp - source.Hp), maxHp);
    case eAdditiveValueType::DEFEAT_NUMBER: return scale * static_cast<float>(execution.skill->DefeatEnemyCount);
    case eAdditiveValueType::SEAL: return 0;
    case eAdditiveValueType::TARGET: return scale * static_cast<float>(TargetList.Count());
    default: break;
    }
    // A kind of 102 asks for strike backs of type 2.
    int strikeBack = kind - static_cast<int>(eAdditiveValueType::STRIKE_BACK_COUNT);
    return scale * static_cast<float>(execution.target.StrikeBackCount(static_cast<eStrikeBackEffectType>(strikeBack)));
}

void GiveValueAction::ExecAction(const ActionExecution& execution)
{
    float value = createValue(execution);
    execution.source.Battle().battleLog.AppendBattleLog(
        {.battleLogType = eBattleLogType::GIVE_VALUE_ADDITIONAL, .actionId = ActionId}, &execution.source, &execution.target);
    Shared<ActionParameter> action = execution.skill->FindAction(ActionDetail1);
    // ActionDetail2 counts from 1, the enum from 0. A number out of range or an unknown action id
    // gives nothing to anybody.
    int number = ActionDetail2 - 1;
    if (action && number >= 0 && number <= static_cast<int>(VALUE_7))
        setValue(*action, static_cast<eValueNumber>(number), value);
}
