#include "battle/action/BuffDebuffAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"

#include <cmath>

using BattleUtil::Truncate;
using enum eValueNumber;

// A share counts from the target's value at the start of the battle, whatever has become of it since.
static float StartValue(const UnitCtrl& unit, BuffParamKind kind)
{
    if (kind == BuffParamKind::MOVE_SPEED)
        return unit.Start.MoveSpeed;
    auto value = BUFF_DEBUFF_ICON_DIC(kind).Value;
    return value ? static_cast<float>(unit.Start.*value) : 0;
}

int BuffDebuffAction::Amount(const ActionExecution& execution) const
{
    enum eValueType { FIXED = 1, PERCENTAGE };
    float amount = 0, value = execution.values[VALUE_2];
    switch (Truncate(execution.values[VALUE_1])) {
    case FIXED: amount = static_cast<float>(BattleUtil::FloatToIntReverseTruncate(value)); break;
    case PERCENTAGE: amount = value / 100 * StartValue(execution.target, GetChangeParamKind()); break;
    }
    int size = Truncate(std::ceil(std::abs(amount)));
    return IsDebuff() ? -size : size;
}

void BuffDebuffAction::ExecAction(const ActionExecution& execution)
{
    constexpr float NOT_DISPELABLE = 2;
    execution.target.SetBuffParam({.Kind = GetChangeParamKind(),
                                   .Value = Amount(execution),
                                   .Time = execution.values[VALUE_4],
                                   .SkillId = execution.skill.SkillId,
                                   .Source = &execution.source,
                                   .Despelable = execution.values[VALUE_7] != NOT_DISPELABLE,
                                   .EffectType = EffectType});
}

void BuffDebuffClearAction::ExecAction(const ActionExecution& execution)
{
    enum { BUFFS = 1, DEBUFFS };
    UnitCtrl& target = execution.target;
    float draw = execution.source.Battle().random.Float(0, 1);
    if (execution.values[VALUE_1] / 100 < draw)
        return target.SetMissAtk(&execution.source, eMissLogType::DODGE_ATTACK);
    if (ActionDetail1 == BUFFS || ActionDetail1 == DEBUFFS)
        target.DespeleBuffDebuff(ActionDetail1 == BUFFS, this);
}
