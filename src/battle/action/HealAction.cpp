/*
 * Works out what a heal restores and passes it to the target, or has the target lose an ailment.
 * The whole amount is divided among the action's times, so each ExecAction gives one share.
 */
#include "battle/action/HealAction.h"

#include "battle/BattleUtil.h"
#include "battle/unit/UnitCtrl.h"

using BattleUtil::Truncate;
using enum eValueNumber;

int HealAction::WholeAmount(const ActionExecution& execution) const
{
    enum eValueType { FIXED = 1, PERCENTAGE };
    constexpr int BY_PHYSICAL_ATTACK = 1;
    const UnitCtrl& healer = execution.source;
    const ActionValues& values = execution.values;
    int amount = 0;
    switch (Truncate(values[VALUE_1])) {
    case PERCENTAGE:
        amount = Truncate(static_cast<float>(execution.target.MaxHp) * values[VALUE_2] / 100);
        break;
    case FIXED: {
        int strength = healer.StrengthZero(ActionDetail1 == BY_PHYSICAL_ATTACK);
        // Each part loses its fraction before they are added: 10.6 and 55 x 0.5 give 10 + 27 = 37.
        amount = Truncate(values[VALUE_2]) + Truncate(static_cast<float>(strength) * values[VALUE_4]);
        break;
    }
    }
    // A recovery rate of 20 turns 100 into 120.
    return Truncate(static_cast<float>(amount) * (static_cast<float>(healer.HpRecoveryRateZero()) + 100) / 100);
}

void HealAction::ExecAction(const ActionExecution& execution)
{
    // An empty list counts as one time, or the division would be by 0. Remainders are lost: 100 in
    // 3 times heals 99.
    int times = std::max(ActionExecTimeList.Count(), 1);
    execution.target.SetRecovery(WholeAmount(execution) / times, &execution.source,
                                 {.hasEffect = EffectType == eEffectType::COMMON});
}

void CureAction::ExecAction(const ActionExecution& execution) { execution.target.CureAbnormalState(ActionDetail1); }
