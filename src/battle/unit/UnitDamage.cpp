/*
 * Settles one hit on a unit, from the critical draw down to HP, death and the battle log.
 * SetDamage is the way in: it draws, lets SetDamageImpl work out how much lands, then gives the
 * source its life steal and credit. Inside SetDamageImpl the order matters: refusals come first,
 * then defence, the cap, strike backs, barriers and only then HP. A hit that is refused, dodged or
 * struck back lands as 0, but still goes through the rest of SetDamage and is logged.
 */
#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"
#include "rules/UnitDamageInfo.h"

using DamageType = DamageData::eDamageType;

constexpr int DAMAGE_BASE = 100, LIFE_STEAL_BASE = 100;
constexpr float PINCH_HP_RATE = 0.2f;

int64_t UnitCtrl::SetDamage(const DamageData& damage, const HitOptions& options)
{
    // Drawn for every hit, also for those that come to nothing: so the draws stay the same whatever becomes of them.
    bool isCritical = battleManager->random.Float(0, 1) <= damage.CriticalRate;
    int64_t landed = SetDamageImpl(damage, options, isCritical);

    bool isOfField = damage.ActionType == eActionType::DESTROY || damage.ActionType == eActionType::ATTACK_FIELD;
    // Field damage and DESTROY give no life steal, though they still count towards the source's
    // total below.
    if (damage.Source && !isOfField)
        damage.Source->StealLife(*this, landed, options.skill);
    // Only damage to the other side is credited. A strike back names its victim as the source, so
    // it adds to nobody's total. What a summoned unit deals goes to its summoner, if there is one.
    if (damage.Source && damage.Source->IsOther != IsOther) {
        const UnitCtrl* credited = damage.Source.Get();
        if (credited->SummonType != eSummonType::NONE)
            credited = credited->SummonSource.Get();
        if (credited && credited->UnitDamageInfo)
            credited->UnitDamageInfo->damage += static_cast<int>(landed);
    }
    accumulateDamage += landed;

    battleManager->battleLog.AppendBattleLog({.battleLogType = eBattleLogType::SET_DAMAGE,
                                              .type = static_cast<int>(damage.DamageType) + (isCritical ? 10 : 20),
                                              .value = landed,
                                              .currentValue = Hp,
                                              .actionId = options.actionId,
                                              .value2 = static_cast<int>(options.weight) * 100,
                                              .value3 = static_cast<int>(options.weightSum) * 100},
                                             damage.Source.Get(), this);
    return landed;
}

void UnitCtrl::StealLife(UnitCtrl& target, int64_t damage, const Skill* skill)
{
    int rate = LifeStealZero() + (skill ? skill->LifeSteal : 0);
    if (rate < 1)
        return;
    // With a rate of 20, a target of level 80 and 1000 damage this gives 20 * 1000 / 200 = 100.
    // The division drops fractions, and a result of 0 heals nothing.
    if (int amount = static_cast<int>(rate * damage / (rate + target.Level + LIFE_STEAL_BASE)))
        SetRecovery(amount, this,
                    {.isUnionBurstLifeSteal = battleManager->BlackOutUnitList->Contains(this), .hasEffect = false});
}

static bool IsUnionBurst(const Skill* skill, const List<Ref<UnitCtrl>>& party)
{
    for (const Ref<UnitCtrl>& unit : party)
        if (skill && skill->SkillId == unit->UnionBurstSkillId)
            return true;
    return false;
}

int64_t UnitCtrl::SetDamageImpl(const DamageData& hit, const HitOptions& options, bool isCritical)
{
    // While either flag is set, only division damage gets through. setStateDie sets IdleOnly on
    // the units a fallen one has summoned.
    if ((IdleOnly || IsDivisionSourceForDamage) && !hit.IsDivisionDamage)
        return 0;
    if (IsAbnormalState(eAbnormalState::NO_DAMAGE_MOTION))
        return 0;
    if (IsAbnormalState(eAbnormalState::PHYSICS_DODGE) && hit.DamageType == DamageType::ATK) {
        SetMissAtk(hit.Source, eMissLogType::DODGE_BY_NO_DAMAGE_MOTION);
        return 0;
    }

    float damage = static_cast<float>(hit.Damage) * (isCritical ? BattleDefine::CRITICAL_ATK_RATE : 1);
    if (options.hasEffect)
        OnDamageForUIShake();
    // Penetration lowers what defence takes off, but not the divisor. Defence 300 against
    // penetration 100 leaves 1 - 200 / 400 = 0.5 of the damage; without penetration it would be 1
    // - 300 / 400 = 0.25. Penetration beyond the defence adds nothing, as helps stops at 0.
    if (!hit.IgnoreDef && hit.DamageType != DamageType::NONE) {
        int defence = hit.DamageType == DamageType::MGC ? MagicDefZero() : DefZero();
        float helps = static_cast<float>(std::max(0, defence - hit.DefPenetrate));
        damage *= 1 - helps / static_cast<float>(defence + DAMAGE_BASE);
    }
    damage = std::min(damage, BattleDefine::MAX_DAMAGE);
    // A unit that has already fallen loses nothing more, but the number is still shown.
    if (CurrentState == ActionState::DIE) {
        if (options.hasEffect)
            battleManager->Screen().ShowDamage(hit, BattleUtil::FloatToInt(damage), isCritical, options.skill);
        return 0;
    }
    if (options.upperLimit)
        damage = static_cast<float>(
            options.upperLimit(BattleUtil::FloatToInt(damage), isCritical ? BattleDefine::CRITICAL_ATK_RATE : 1));
    // The hit ends here if a strike back answers it: it charges no TP and wears down no barrier.
    // Defence and cap have been applied by now, so a draining strike back heals by the reduced
    // damage.
    if (hit.Source && StrikeBack(hit, damage))
        return 0;
    if (options.energyAdd)
        ChargeEnergy(eSetEnergyType::BY_SET_DAMAGE, damage * skillStackValDmg, this);

    int overRecovery = 0;
    // At least 1 goes into the barriers, however strong the defence, but they may still bring it
    // down to 0.
    int64_t landed = BattleUtil::FloatToInt(PassBarriers(hit, damage > 0 ? damage : 1, overRecovery));
    // Read after the barriers, not before, since a drain may have healed the unit in between.
    int64_t hpBefore = Hp;
    Hp = std::min(std::max<int64_t>(hpBefore - landed + std::max(overRecovery, 0), IsTough ? 1 : 0), MaxHp);
    if (hpBefore > 0)
        options.onDamageHit(static_cast<float>(landed));
    // Shown when one hit crosses the line: with 1000 MaxHp, from 250 down to 150. Further hits
    // below 200 don't show it again.
    float pinch = PINCH_HP_RATE * static_cast<float>(MaxHp);
    if (static_cast<float>(hpBefore) > pinch && static_cast<float>(Hp) < pinch)
        battleManager->Screen().ShowMoment(*this, BattleScreen::Moment::PINCH);
    // SetDamage adds this hit to accumulateDamage only after this method returns, so it is added
    // by hand here.
    if (IsClanBattleOrSekaiEnemy)
        battleManager->Screen().ShowBossDamage(hit, accumulateDamage + landed,
                                               IsUnionBurst(options.skill, battleManager->UnitList));
    if (!IsBoss)
        OnLifeAmmountChange(LifeAmount());
    if (options.hasEffect)
        battleManager->Screen().ShowDamage(hit, landed, isCritical, options.skill);

    OnDamage(options.byAttack, static_cast<float>(landed), isCritical);
    OnDamageForLoopTrigger(options.byAttack, static_cast<float>(landed), isCritical);
    // Division counts no more than the HP that was there: a hit of 100 on 30 HP passes on 30.
    OnDamageForDivision(options.byAttack, static_cast<float>(std::min(hpBefore, landed)), isCritical);
    OnHpChange(options.byAttack, static_cast<float>(landed), isCritical);
    // During this time HP may stand at 0 without a flinch or a death.
    if (HasUnDeadTime)
        return landed;

    if (!options.noMotion)
        PlayDamageWhenIdle(true);
    // The state order in the enum counts here: DIE and GAME_START come after DAMAGE and are left
    // out. Asking for HP before the hit lets only the blow that took the last of it count as the
    // defeat. KillBonusTarget must be set before the state changes, because setStateDie pays the
    // bonus.
    if (Hp <= 0 && !IsDead && CurrentState <= ActionState::DAMAGE && hpBefore > 0) {
        if (hit.Source) {
            KillBonusTarget = hit.Source;
            options.onDefeat();
        }
        SetState(ActionState::DIE);
    }
    return landed;
}

// Each barrier takes what the one before has let through. Some drink it: their holder gets it as HP.
float UnitCtrl::PassBarriers(const DamageData& hit, float damage, int& overRecovery)
{
    struct Barrier {
        eAbnormalState state;
        DamageType against;   // NONE: all
        bool drains;
    };
    // The order of this table is the order in which barriers are used up: those against one damage
    // type before those against both, and a guard before the drain of its kind.
    for (auto [state, against, drains] :
         {Barrier{eAbnormalState::GUARD_ATK, DamageType::ATK, false}, {eAbnormalState::GUARD_MGC, DamageType::MGC, false},
          {eAbnormalState::DRAIN_ATK, DamageType::ATK, true}, {eAbnormalState::DRAIN_MGC, DamageType::MGC, true},
          {eAbnormalState::GUARD_BOTH, DamageType::NONE, false}, {eAbnormalState::DRAIN_BOTH, DamageType::NONE, true}}) {
        // Damage of type NONE passes the four typed barriers and can be stopped only by the last
        // two, which in turn let DESTROY through.
        bool helps = against == DamageType::NONE ? hit.ActionType != eActionType::DESTROY : against == hit.DamageType;
        if (!helps || !IsAbnormalState(state))
            continue;
        float& left = DataOf(state).MainValue;
        // Copied, because the rest passed on below must not depend on what switching the state off
        // does to its data.
        float amount = left;
        // Of 300 damage a barrier of 120 takes 120, breaks, and lets 180 through. Of 50 damage it
        // takes all and keeps 70. At exactly 120 it stays on with 0 left, and breaks at the next
        // damage it meets.
        bool breaks = damage - amount > 0;
        int taken = BattleUtil::FloatToInt(breaks ? amount : damage);
        if (drains)
            overRecovery += static_cast<int>(setRecoveryAndGetOverRecovery(taken, this));
        if (breaks)
            EnableAbnormalState(state, false);
        else
            left = amount - static_cast<float>(taken);
        damage = breaks ? damage - amount : 0;
    }
    return damage;
}

void UnitCtrl::SetMissAtk(Ref<UnitCtrl> source, eMissLogType missLogType, eDamageEffectType effectType)
{
    battleManager->battleLog.AppendBattleLog({eBattleLogType::MISS, static_cast<int>(missLogType)}, source.Get(), this);
    battleManager->Screen().ShowMiss(*this, source.Get(), effectType);
}

// Each point of dodge beyond the accuracy helps less than the last: 100 ahead gives 100 / 200 =
// 0.5, 300 ahead gives 0.75. Accuracy equal to the dodge or above it gives 0.
float UnitCtrl::GetDodgeRate(int accuracy) const
{
    float ahead = static_cast<float>(std::max(DodgeZero() - accuracy, 0));
    return ahead / (ahead + 100);
}
