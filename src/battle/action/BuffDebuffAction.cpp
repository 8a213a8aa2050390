/*
 * Works out by how much a status value changes and hands this to the target as a buff, with a
 * negative amount for a debuff. The clearing action draws against its chance and then removes
 * either buffs or debuffs.
 */
#include "battle/action/BuffDebuffAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"

#include <cmath>

using BattleUtil::Truncate;
using enum eValueNumber;

// A share counts from the value at the start of the battle, whatever has become of it since.
float BuffDebuffAction::Amount(const ActionExecution& execution) const
{
    float value = execution.values[VALUE_2];
    switch (Truncate(execution.values[VALUE_1])) {
    case FIXED: return static_cast<float>(BattleUtil::FloatToIntReverseTruncate(value));
    case PERCENTAGE: return value / 100 * execution.target.StartValueOf(GetChangeParamKind());
    default: return 0;
    }
}

int BuffDebuffAction::SignedAmount(const ActionExecution& execution) const
{
    // The sign of the data is dropped and the size rounded up, so only IsDebuff decides the
    // direction: 10 percent of 1234 gives 124, or -124 for a debuff.
    int size = Truncate(std::ceil(std::abs(Amount(execution))));
    return IsDebuff() ? -size : size;
}

void BuffDebuffAction::ExecAction(const ActionExecution& execution)
{
    constexpr float NOT_DISPELABLE = 2;
    execution.target.SetBuffParam({.Kind = GetChangeParamKind(),
                                   .Value = SignedAmount(execution),
                                   .Time = execution.values[VALUE_4],
                                   .SkillId = execution.skill->SkillId,
                                   .Source = &execution.source,
                                   .Despelable = execution.values[VALUE_7] != NOT_DISPELABLE,
                                   .EffectType = EffectType});
}

void BuffDebuffClearAction::ExecAction(const ActionExecution& execution)
{
    enum { BUFFS = 1, DEBUFFS };
    UnitCtrl& target = execution.target;
    float draw = execution.source.Battle().random.Float(0, 1);
    // VALUE_1 is in percent, and a draw equal to the chance still succeeds, so 100 can't fail.
    if (execution.values[VALUE_1] / 100 < draw)
        return target.SetMissAtk(&execution.source, eMissLogType::DODGE_ATTACK);
    // Any other detail clears nothing, though its draw is spent.
    if (ActionDetail1 == BUFFS || ActionDetail1 == DEBUFFS)
        target.DespeleBuffDebuff(ActionDetail1 == BUFFS, this);
}
