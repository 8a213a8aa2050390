/*
 * Reads the kind of mark from VALUE_2 and hands it, with VALUE_1 cut to a whole number and
 * VALUE_3, to AddSeal.
 */
#include "battle/action/SealAction.h"

#include "battle/BattleUtil.h"
#include "battle/unit/UnitCtrl.h"

using BattleUtil::Truncate;
using enum eValueNumber;

void SealAction::ExecAction(const ActionExecution& execution)
{
    const ActionValues& values = execution.values;
    eStateIconType kind{Truncate(values[VALUE_2])};
    execution.target.AddSeal(kind, *this, Truncate(values[VALUE_1]), values[VALUE_3]);
}
