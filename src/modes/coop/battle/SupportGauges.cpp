/*
 * Keeps a gauge of up to 3 charges for each member who can help. Charge() fills it and goes by the
 * battle's own units, while ConsumeSupportGauge() takes a charge and goes by the units in
 * CoopTempData; each looks at a flag of its own for who has helped.
 */
#include "modes/coop/battle/SupportGauges.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "modes/coop/session/CoopTempData.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"

#include <cmath>

// One step's part of a charge, in millionths
static float StepCharge()
{
    constexpr float PRECISION = 1'000'000;
    auto seconds = static_cast<float>(UserData::Instance()->InitSettingParameter->CoopSetting->SupportSkillGaugeTime);
    // With 30 seconds and steps of 1/60 s this is 0.000556, rounded from 0.00055556. A time of
    // zero gives 0, so nothing fills and nothing is divided by zero.
    return seconds > 0 ? std::nearbyint(BattleDefine::DELTA_TIME * PRECISION / seconds) / PRECISION : 0;
}

static bool HasHelper(const List<Ref<UnitCtrl>>& units)
{
    for (const Ref<UnitCtrl>& unit : units)
        if (unit && !unit->SupportSkillUsed)
            return true;
    return false;
}

// Who has nobody left to send needs no charges.
void SupportGauges::Charge(const BattleManager& battle)
{
    float step = StepCharge();
    for (const auto& [viewerId, units] : battle.coop.CoopUnitsDictionary) {
        float gauge = CoopSupportGaugeDictionary.Get(viewerId, 0) + step;
        CoopSupportGaugeDictionary.Set(viewerId, HasHelper(units) ? std::min(gauge, COOP_SUPPORT_CHARGE_MAX_VALUE) : 0);
    }
}

void SupportGauges::ConsumeSupportGauge(int viewerId, int unitId)
{
    float* gauge = CoopSupportGaugeDictionary.TryGet(viewerId);
    auto* units = CoopTempData::Instance()->CoopUnitDic.TryGet(viewerId);
    if (!gauge || !units)
        return;
    bool hasHelper = false;
    // The flag makes a second call for the same unit free. The loop still runs to the end to learn
    // whether another helper is left; if not, the rest of the gauge lapses.
    for (auto& [id, unit] : *units)
        if (id == unitId && !unit.IsExercisedSupportSkill) {
            *gauge = std::max(0.0f, *gauge - COOP_SUPPORT_CHARGE_SINGLE_VALUE);
            unit.IsExercisedSupportSkill = true;
        } else {
            hasHelper |= !unit.IsExercisedSupportSkill;
        }
    if (!hasHelper)
        *gauge = 0;
}
