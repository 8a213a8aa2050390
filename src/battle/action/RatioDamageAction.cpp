/*
 * Deals a share of the target's maximum HP as damage that ignores defence, split over the action's
 * executions by weight. It also notes for each target whether any execution has landed.
 */
#include "battle/action/RatioDamageAction.h"

#include "battle/BattleUtil.h"
#include "battle/unit/UnitCtrl.h"

void RatioDamageAction::ExecAction(const ActionExecution& execution)
{
    UnitCtrl& target = execution.target;
    // Added just once, so that a later execution that misses doesn't erase an earlier hit.
    if (!HitOnceDic.ContainsKey(target.UnitInstanceId))
        HitOnceDic.Add(target.UnitInstanceId, false);

    constexpr int OF_MAXIMUM_HP = 1;
    int damage = 0;
    if (ActionDetail1 == OF_MAXIMUM_HP) {
        // VALUE_1 is a percentage: 10 of 50000 HP make 5000, and an execution with weight 1 of 2
        // deals 2500.
        float whole = static_cast<float>(target.MaxHp) * execution.values[eValueNumber::VALUE_1] / 100;
        damage = BattleUtil::FloatToInt(whole * WeightOf(execution.num) / ActionWeightSum);
    }
    // Called with 0 damage too, if ActionDetail1 names another kind.
    int64_t landed = target.SetDamage({.Target = &target,
                                       .Source = &execution.source,
                                       .Damage = damage,
                                       .DamageType = static_cast<DamageData::eDamageType>(ActionDetail2),
                                       .IgnoreDef = true,
                                       .DamegeEffectType = ActionExecTimeList[execution.num].DamageNumType},
                                      {.actionId = ActionId,
                                       .skill = execution.skill.Get(),
                                       .weight = WeightOf(execution.num),
                                       .weightSum = ActionWeightSum,
                                       .onDamageHit = OnDamageHit});
    if (landed != 0)
        HitOnceDic[target.UnitInstanceId] = true;
}
