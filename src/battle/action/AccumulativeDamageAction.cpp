/*
 * Puts the abnormal state on the target and, beside it, a mark with the terms of the growing
 * damage. Marks are kept by the source's UnitInstanceId, so several units can each have their own
 * on one target.
 */
#include "battle/action/AccumulativeDamageAction.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"

using enum eValueNumber;

void AccumulativeDamageAction::ExecAction(const ActionExecution& execution)
{
    // Comes before the check for a mark, so a repeated use sets the state again.
    execution.target.SetAbnormalState(eAbnormalState::ACCUMULATIVE_DAMAGE, {.Source = &execution.source,
                                                                            .Duration = execution.target.Battle().TimeLimit,
                                                                            .Action = this});
    auto& marks = execution.target.AccumulativeDamageDataDictionary;
    if (marks.ContainsKey(execution.source.UnitInstanceId))
        return;   // the first mark goes on counting
    auto type = static_cast<eAccumulativeDamageType>(static_cast<int>(execution.values[VALUE_1]));
    float amount = execution.values[VALUE_2];
    // One of the two amounts stays 0, by the type. CountLimit drops its fraction: 4.8 gives 4.
    marks.Add(execution.source.UnitInstanceId,
              {.AccumulativeDamageType = type,
               .FixedValue = type == eAccumulativeDamageType::FIXED ? amount : 0,
               .PercentageValue = type == eAccumulativeDamageType::PERCENTAGE ? amount : 0,
               .CountLimit = static_cast<int>(execution.values[VALUE_4])});
}
