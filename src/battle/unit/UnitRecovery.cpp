/*
 * Changes the Hp and TP of a unit outside of damage and works out what a union burst costs.
 * Healing goes through SetRecovery, and TP through SetEnergy, with ChargeEnergy in front of it
 * where the recovery rate counts. Both log the raw value before they limit it. BurstCost only
 * computes, so it can be asked at any time, while ConsumeEnergy really pays.
 */
#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitDefine.h"

constexpr float MAX_ENERGY = UnitDefine::MAX_ENERGY;
constexpr float ENERGY_CHARGE_RATE_BASE = 100, ENEGY_REDUCE_RATE_BASE = 100;
constexpr float HEAL_INTERVAL = 0.45f;   // between two numbers, so that the second doesn't cover the first

void UnitCtrl::SetRecovery(int value, Ref<UnitCtrl> source, const RecoveryOptions& options)
{
    const BattleLog& log = battleManager->battleLog;
    // Those with no Hp left need isRevival, so an ordinary heal can't bring them back.
    if ((Hp <= 0 && !options.isRevival) || IsClanBattleOrSekaiEnemy) {
        log.AppendBattleLog({eBattleLogType::MISS, static_cast<int>(eMissLogType::MISS_HP0_RECOVER)}, source.Get(), this);
        return;
    }
    Hp += value;
    // Logged before the cap: 500 healed at 9800 of 10,000 is logged with 10,300, and then Hp
    // becomes 10,000.
    log.AppendBattleLog({eBattleLogType::SET_RECOVERY, 0, value, Hp}, source.Get(), this);
    Hp = std::min(Hp, MaxHp);
    OnLifeAmmountChange(LifeAmount());
    // Life steal during a union burst is summed up here, without a number or an effect for each
    // heal.
    if (options.isUnionBurstLifeSteal)
        unionburstLifeStealNum += value;
    else if (options.hasNumberEffect)
        battleManager->Screen().ShowRecovery(*this, value);
    if (options.hasEffect && !options.isUnionBurstLifeSteal)
        battleManager->Screen().RecoveryEffect(*this, false, options.isRegenerate);
}

int64_t UnitCtrl::setRecoveryAndGetOverRecovery(int value, Ref<UnitCtrl> source)
{
    // Taken before SetRecovery cuts Hp down. 9800 + 500 with a MaxHp of 10,000 returns 300; a
    // negative result is what is still missing.
    int64_t whole = Hp + value;
    SetRecovery(value, source);
    return IsClanBattleOrSekaiEnemy ? 0 : whole - MaxHp;   // those are never healed
}

void UnitCtrl::SetCurrentHp(int64_t hp)
{
    Hp = hp;
    if (hp > 0)
        return;
    SetAlpha(0);
    // Dropped before the state changes, so that this death can't start a revival.
    OnDeadForRevival = nullptr;
    SetState(ActionState::DIE);
    // A unit that is dead from the start has no stand-by to wait for.
    StandByDone = true;
    isDeadBySetCurrentHp = true;
}

void UnitCtrl::BattleRecovery(float hpRate, float tpRate)
{
    if (IsDead)
        return;
    bool isHealed = Hp < MaxHp && WaveHpRecovery >= 1;
    if (isHealed)
        SetRecovery(static_cast<int>(hpRate * static_cast<float>(WaveHpRecovery)), this);
    if (energy >= MAX_ENERGY || WaveEnergyRecovery < 1)
        return;
    float gained = static_cast<float>(WaveEnergyRecovery) * tpRate;
    // The number of the heal is on screen now, so the TP and its number wait for HEAL_INTERVAL.
    // Without a heal they come at once.
    if (isHealed)
        AppendCoroutine(waitCargeEnergy(gained), ePauseType::SYSTEM);
    else
        ChargeEnergy(eSetEnergyType::BATTLE_RECOVERY, gained, nullptr, true);
}

Routine UnitCtrl::waitCargeEnergy(float gained)
{
    for (float time = 0; time < HEAL_INTERVAL; time += BattleDefine::DELTA_TIME)
        co_await NextFrame();
    ChargeEnergy(eSetEnergyType::BATTLE_RECOVERY, gained, nullptr, true);
}

void UnitCtrl::SetEnergy(float value, eSetEnergyType type, Ref<UnitCtrl> source)
{
    // The value is logged as asked for, so it can lie below 0 or above MAX_ENERGY, unlike the
    // energy kept.
    battleManager->battleLog.AppendBattleLog({.battleLogType = eBattleLogType::SET_ENERGY,
                                              .type = static_cast<int>(type),
                                              .currentValue = static_cast<int>(value)},
                                             source.Get(), this);
    energy = std::clamp(value, 0.0f, MAX_ENERGY);
    EnergyChange(this);
}

void UnitCtrl::ChargeEnergy(eSetEnergyType type, float amount, Ref<UnitCtrl> source, bool isShown, bool hasEffect)
{
    // Only gains are scaled: 100 with a recovery rate of 20 becomes 120, while a loss of 100 stays
    // 100.
    if (amount > 0)
        amount *= (static_cast<float>(EnergyRecoveryRateZero()) + ENERGY_CHARGE_RATE_BASE) / ENERGY_CHARGE_RATE_BASE;
    SetEnergy(energy + amount, type, source);
    if (!isShown)
        return;
    battleManager->Screen().ShowEnergy(*this, static_cast<int>(amount));
    if (hasEffect)
        battleManager->Screen().RecoveryEffect(*this, true, false);
}

bool UnitCtrl::GetIsReduceEnergy() const
{
    // One running reason is enough.
    return std::find(IsReduceEnergyDictionary.begin(), IsReduceEnergyDictionary.end(), true) != IsReduceEnergyDictionary.end();
}

// A burst that is charged costs its TP only when it is let go; until then the gauge stays one point short.
UnitCtrl::Cost UnitCtrl::BurstCost() const
{
    // What the unit keeps after a burst: a reduce rate of 10 leaves a tenth of SKILL_ENERGY_MAX.
    float kept = static_cast<float>(EnergyReduceRateZero()) * BattleDefine::SKILL_ENERGY_MAX / ENEGY_REDUCE_RATE_BASE;
    // The order of the checks matters. Code 0 means that nothing is paid, 1 is a burst without
    // charging, 3 lets a charged one go and 2 begins to charge.
    if (energy < BattleDefine::SKILL_ENERGY_MAX)
        return {0, energy};
    if (!unitActionController->Skill1IsChargeTime)
        return {1, kept};
    if (unitActionController->Skill1ModeChanging)
        return {0, energy};
    if (unitActionController->Skill1Charging)
        return {3, kept};
    return {2, MAX_ENERGY - 1};
}

int UnitCtrl::ConsumeEnergy()
{
    // Computed before the flag below is cleared, as BurstCost reads it to tell letting go from
    // beginning.
    Cost cost = BurstCost();
    if (cost.code != 0)
        SetEnergy(cost.left, eSetEnergyType::BY_USE_SKILL);
    if (cost.code == 3)
        unitActionController->Skill1Charging = false;
    return cost.code;
}
