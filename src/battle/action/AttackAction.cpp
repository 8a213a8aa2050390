/*
 * Turns one hit of an attack into damage. Attack first decides whether the hit misses, then
 * computes its damage from the source's present strength and the hit's share of all weights, and
 * notes in HitOnceDic whether anything landed. The limited attack goes the same way, but hands
 * over a callback that reduces the damage once the critical factor is known. The random draws must
 * keep their number and order, or everything drawn later in the battle changes.
 */
#include "battle/action/AttackAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/Skill.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

using enum eValueNumber;

void AttackActionBase::ReadyAction(UnitCtrl&, UnitActionController&, Skill&) { SetAllHits(false); }

void AttackActionBase::Attack(const ActionExecution& execution, bool isCritical, std::function<int(int, float)> upperLimit)
{
    auto& [source, target, num, controller, skill, starttime, values, enabled] = execution;
    // The entry is made before the miss check, so a target that was only missed is known too, as
    // false.
    if (!HitOnceDic.ContainsKey(target.UnitInstanceId))
        HitOnceDic.Add(target.UnitInstanceId, false);
    if (judgeMiss(execution))
        return;
    int64_t landed = target.SetDamage(createDamageData(execution, isCritical), {.actionId = ActionId,
                                                                                .skill = skill.Get(),
                                                                                .weight = WeightOf(num),
                                                                                .weightSum = ActionWeightSum,
                                                                                .onDamageHit = OnDamageHit,
                                                                                .onDefeat = OnDefeatEnemy,
                                                                                .upperLimit = std::move(upperLimit)});
    // Only ever raised to true: a later hit that misses or does nothing doesn't take back an
    // earlier success.
    if (landed != 0)
        HitOnceDic[target.UnitInstanceId] = true;
    if (skill->AnimId == UnitCtrl::Motion::ATTACK)
        source.Battle().Screen().ShowHit(target, source, *skill);
}

bool AttackActionBase::judgeMiss(const ActionExecution& execution) const
{
    UnitCtrl& source = execution.source;
    BattleRandom& random = source.Battle().random;
    float draw = random.Float(0, 1);   // also where nothing can miss, so that the draws after it stay the same
    // INEVITABLE_PHYSICAL uses physical strength but passes here, so neither dodging nor blindness
    // stops it.
    if (AttackType() != eAttackType::PHYSICAL)
        return false;
    if (draw < execution.target.GetDodgeRate(source.AccuracyZero())) {
        execution.target.SetMissAtk(&source, eMissLogType::DODGE_ATTACK,
                                    ActionExecTimeList[execution.num].DamageNumType);
        execution.target.OnDodge();
        return true;
    }
    // The second draw takes place only for a blinded source whose attack wasn't dodged.
    if (!source.IsAbnormalState(eAbnormalState::DARK))
        return false;
    // Despite its name this is the percentage that still hits: at 80, draws below 0.2 miss, and at
    // 100 none do.
    float blindness = source.GetAbnormalStateMainValue(eAbnormalStateCategory::DARK);
    if (random.Float(0, 1) >= 1 - blindness / 100)
        return false;
    execution.target.SetMissAtk(&source, eMissLogType::DODGE_ATTACK_DARK, ActionExecTimeList[execution.num].DamageNumType);
    return true;
}

DamageData AttackActionBase::createDamageData(const ActionExecution& execution, bool isCritical) const
{
    UnitCtrl &source = execution.source, &target = execution.target;
    bool isPhysical = IsPhysical();
    float strength = static_cast<float>(source.StrengthZero(isPhysical));
    // With VALUE_1 100, VALUE_3 2.5 and a strength of 1000 the whole is 2600. Weights of 1 and 3
    // split it into 650 and 1950.
    float whole = execution.values[VALUE_1] + strength * execution.values[VALUE_3];
    // A plain cast would lose a point to rounding: 1500 * 1.3f lies just below 1950.
    int damage = BattleUtil::FloatToInt(whole * WeightOf(execution.num) / ActionWeightSum);
    // The mark is looked up by the source, so an attacker profits from its own marks alone. The
    // bonus is worked out from this hit's share, not from the whole.
    if (auto accumulated = target.AccumulativeDamageDataDictionary.TryGet(source.UnitInstanceId))
        damage += accumulated->TakeBonus(damage);

    float critical = static_cast<float>(isPhysical ? source.PhysicalCriticalZero() : source.MagicCriticalZero());
    return {.Target = &target,
            .Source = &source,
            .Damage = damage,
            .DamageType = isPhysical ? DamageData::eDamageType::ATK : DamageData::eDamageType::MGC,
            .CriticalRate = isCritical ? 1 : BattleUtil::GetCriticalRate(critical, source.Level, target.Level),
            .DefPenetrate = isPhysical ? source.PhysicalPenetrateZero() : source.MagicPenetrateZero(),
            .DamegeEffectType = ActionExecTimeList[execution.num].DamageNumType};
}

void AttackAction::ExecAction(const ActionExecution& execution)
{
    // The data counts hits from 1: a VALUE_5 of 2 makes the hit with num 1 critical for certain,
    // and 0 matches none.
    bool isCritical = execution.values[VALUE_5] == static_cast<float>(execution.num + 1);
    Attack(execution, isCritical);
}

void UpperLimitAttackAction::ExecAction(const ActionExecution& execution)
{
    // The callback holds the execution by reference, so it may only be called while Attack is
    // running.
    Attack(execution, false, [this, &execution](int damage, float criticalFactor) {
        return Limit(damage, criticalFactor, WeightOf(execution.num) / ActionWeightSum, execution.values);
    });
}

// Share and critical factor are taken out first and put back last, because the thresholds apply to
// the whole attack. With thresholds 10000 and 20000, divisors 2 and 4 and a limit of 30000, a
// whole of 30000 becomes 10000 + 5000 + 2500 = 17500.
int UpperLimitAttackAction::Limit(int damage, float criticalFactor, float share, const ActionValues& values) const
{
    int first = ActionDetail2, second = ActionDetail3;
    // A divisor of 0 means no growth at all in that range, and avoids the division.
    auto slowed = [](int above, float divisor) { return divisor == 0 ? 0 : static_cast<float>(above) / divisor; };
    int whole = static_cast<int>(static_cast<float>(damage) / share / criticalFactor);
    if (whole > second)
        whole = static_cast<int>(static_cast<float>(first) + slowed(second - first, values[VALUE_5]) +
                                 slowed(whole - second, values[VALUE_6]));
    else if (whole > first)
        whole = static_cast<int>(static_cast<float>(first) + slowed(whole - first, values[VALUE_5]));
    // The limit holds before the critical factor, so a critical hit of factor 2 can still deal
    // twice VALUE_7.
    whole = std::min(whole, static_cast<int>(values[VALUE_7]));
    return static_cast<int>(share * static_cast<float>(whole) * criticalFactor);
}
