/*
 * Changes a unit's values for a time and takes the change back. SetBuffParam numbers each buff or
 * debuff and starts UpdateBuffParam, which adds the value, waits, and subtracts the same value at
 * the end. Clearing only raises an index; the waiting routines compare their number with it and
 * undo themselves.
 */
#include "battle/BattleManager.h"
#include "battle/action/ActionParameterOnPrefab.h"
#include "battle/unit/UnitCtrl.h"

constexpr float EFFECT_INTERVAL = 1;   // a skill that changes many values shows itself once

void UnitCtrl::SetBuffParam(const BuffSetting& buff)
{
    if (buff.Value < 0 && IsAbnormalState(eAbnormalState::NO_DEBUF))
        return SetMissAtk(buff.Source, eMissLogType::DODGE_BY_NO_DAMAGE_MOTION);
    if (buff.EffectType == eEffectType::COMMON && !buffDebuffSkilIds.Contains(buff.SkillId)) {
        battleManager->Screen().ShowBuff(*this, buff.Value > 0);
        buffDebuffSkilIds.Add(buff.SkillId);
    }
    Routine routine = UpdateBuffParam(buff, ++buffDebuffIndex);
    // The first step runs at once, so the value already counts when this returns; the routine is
    // only handed over if it has more to do.
    if (routine.Step())
        AppendCoroutine(std::move(routine), ePauseType::SYSTEM);
}

Routine UnitCtrl::UpdateBuffParam(BuffSetting buff, int id)
{
    EnableBuffParam(buff.Kind, buff.Value, true, buff.Source);
    // A reference, because the index may rise while the routine waits.
    const int& cleared = buff.Despelable && buff.Value >= 1 ? clearedBuffIndex : clearedDebuffIndex;
    for (float time = 0;; co_await NextFrame()) {
        time += DeltaTimeForPause();
        if (time > EFFECT_INTERVAL)
            buffDebuffSkilIds.Remove(buff.SkillId);
        // After clearing at index 5, numbers 1 to 5 end and number 6 stays.
        if (time >= buff.Time || IdleOnly || Hp <= 0 || id <= cleared)
            break;
    }
    buffDebuffSkilIds.Remove(buff.SkillId);
    EnableBuffParam(buff.Kind, buff.Value, false, buff.Source);
}

void UnitCtrl::EnableBuffParam(BuffParamKind kind, int value, bool enable, Ref<UnitCtrl> source)
{
    constexpr int LOG_ENABLE = 10, LOG_DISABLE = 20;
    const BuffDebuffConstData& data = BUFF_DEBUFF_ICON_DIC(kind);
    // Ending passes the same value as starting, so the same icon and counter are chosen and the
    // counter comes back to where it was.
    bool isBuff = value >= 1;
    eStateIconType icon = isBuff ? data.BuffIcon : data.DebuffIcon;
    battleManager->Screen().ChangeStateIcon(*this, icon, enable);
    if (icon != eStateIconType::NONE)
        (isBuff ? buffCounter : debuffCounter) += enable ? 1 : -1;

    int change = enable ? value : -value;
    battleManager->battleLog.AppendBattleLog({.battleLogType = eBattleLogType::SET_BUFF_DEBUFF,
                                              .type = static_cast<int>(kind) + (enable ? LOG_ENABLE : LOG_DISABLE),
                                              .value = change},
                                             source.Get(), this);
    if (data.Value) {
        this->*data.Value += change;
        // The sum of all changes is kept apart from the value itself.
        buffs.*data.Value += change;
    } else if (kind == BuffParamKind::MOVE_SPEED) {
        MoveSpeed += static_cast<float>(change);
    }
}

float UnitCtrl::StartValueOf(BuffParamKind kind) const
{
    if (kind == BuffParamKind::MOVE_SPEED)
        return Start.MoveSpeed;
    // Kinds without a field behind them have no start value and give 0.
    auto value = BUFF_DEBUFF_ICON_DIC(kind).Value;
    return value ? static_cast<float>(Start.*value) : 0;
}

// The routines of those that are cleared end by themselves.
void UnitCtrl::DespeleBuffDebuff(bool isBuff, Ref<const ActionParameter> action)
{
    // The counter isn't lowered here; each routine does that when it ends.
    if ((isBuff ? buffCounter : debuffCounter) != 0)
        battleManager->Screen().ShowDispel(*this, action.Get());
    (isBuff ? clearedBuffIndex : clearedDebuffIndex) = buffDebuffIndex;
    (isBuff ? ClearedBuffFieldIndex : ClearedDebuffFieldIndex) = battleManager->FieldIndex;
}
