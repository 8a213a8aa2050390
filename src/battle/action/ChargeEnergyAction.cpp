/*
 * Changes the target's energy by a fixed part plus one that grows with the level, as a gain or,
 * with the sign turned, as a loss.
 */
#include "battle/action/ChargeEnergyAction.h"

#include "battle/unit/UnitCtrl.h"

#include <cmath>

void ChargeEnergyAction::SetLevel(float level)
{
    // Only the level's share is rounded up.
    Value[eValueNumber::VALUE_1] =
        static_cast<float>(MasterData.action_value[0] + std::ceil(MasterData.action_value[1] * level));
}

void ChargeEnergyAction::ExecAction(const ActionExecution& execution)
{
    constexpr int CHARGE = 1;
    float energy = execution.values[eValueNumber::VALUE_1];
    bool isCharge = ActionDetail1 == CHARGE;
    execution.target.ChargeEnergy(eSetEnergyType::BY_CHANGE_ENERGY, isCharge ? energy : -energy, &execution.source, true,
                                  isCharge && EffectType == eEffectType::COMMON);
}
