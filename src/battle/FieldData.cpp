/*
 * Runs a field from StartField to its end as a routine of the battle. At each step Update has
 * UpdateMembers compare the units of one side with TargetList and call OnEnter or OnExit for the
 * changes, then calls OnRepeat when its interval has passed. The derived classes fill in these
 * calls: damage, healing or a changed value. At the end whoever is left gets OnExit, so that a
 * change doesn't outlast its field.
 */
#include "battle/FieldData.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"

constexpr float FIELD_INTERVAL = 1;

FieldDataBase::FieldDataBase(const ActionExecution& execution, const ActionParameter& action, float value, float limitTime,
                             float size)
    : Value(value), LimitTime(limitTime), CenterX(execution.target.X() + action.Position), Size(size),
      Source(&execution.source), Action(&action), IsOther(execution.source.IsOther), skill(execution.skill),
      battle(execution.source.Battle()), belongsToSource(execution.skill->BlackOutTime > 0)
{
}

void FieldDataBase::StartField(int index)
{
    // Must be above 0: getClearedIndex answers 0 by default, and a field numbered 0 would take in
    // nobody.
    fieldIndex = index;
    battle.Screen().ShowField(*this);
    // Under its source the routine goes on while that unit acts in a blackout; under nobody it
    // rests.
    battle.AppendCoroutine(Update(), ePauseType::SYSTEM, belongsToSource ? Source : nullptr);
}

Routine FieldDataBase::Update()
{
    Enable = true;
    float time = 0, interval = 0;
    // The wait stands in the loop's last part, so members are taken in at the very first step.
    for (;; co_await NextFrame()) {
        UpdateMembers();
        if (IsRepeating())
            interval += BattleDefine::DELTA_TIME;
        // The first repeat comes only after more than a second, not on entering.
        if (interval > FIELD_INTERVAL) {
            interval = 0;
            for (int i = 0, count = TargetList.Count(); i < count; i++)
                if (Ref<UnitCtrl> unit = TargetList[i])
                    OnRepeat(*unit);
        }
        time += BattleDefine::DELTA_TIME;
        if (time > LimitTime || IsWaveOver())
            break;
    }
    battle.Screen().HideField(*this);
    // The dead in the list get OnExit as well.
    for (int i = TargetList.Count() - 1; i >= 0; i--)
        if (TargetList[i])
            OnExit(*TargetList[i]);
    TargetList.Clear();
    Enable = false;
}

bool FieldDataBase::IsWaveOver() const
{
    return battle.GameState == eBattleGameState::WAIT_WAVE_END || battle.GameState == eBattleGameState::NEXT_WAVE_PROCESS;
}

// The dead stay where they are: they neither come nor go.
void FieldDataBase::UpdateMembers()
{
    // A helping field of the enemies acts on EnemyList, and so does a harmful one of the players;
    // the other two cases give UnitList.
    const List<Ref<UnitCtrl>>& side = IsOther == HelpsItsSide() ? battle.EnemyList : battle.UnitList;
    for (int i = 0; i < side.Count(); i++) {
        UnitCtrl& unit = *side[i];
        bool hasPower = getClearedIndex(unit) < fieldIndex;
        // Only while the field has power over them: once it is cleared, the dead leave too.
        if (hasPower && unit.IsDead)
            continue;
        // Summons that may only idle, as after a decided wave, drop out.
        bool belongs = hasPower && IsInside(unit) && !(unit.IsSummonOrPhantom() && unit.IdleOnly);
        if (belongs == TargetList.Contains(&unit))
            continue;
        if (belongs) {
            TargetList.Add(&unit);
            OnEnter(unit);
        } else {
            TargetList.Remove(&unit);
            OnExit(unit);
        }
    }
}

bool FieldDataBase::IsInside(const UnitCtrl& unit) const
{
    float x = unit.X(), from = CenterX - Size, to = CenterX + Size;
    // With centre 100 and size 50 it reaches from 50 to 150, and a rounding error at either edge
    // still counts as inside.
    return (x >= from && x <= to) || BattleUtil::Approximately(x, from) || BattleUtil::Approximately(x, to);
}

bool FieldDataBase::IsRepeating() const
{
    constexpr int REPEAT_NUMBER = 2;
    // 1 and 2 act only on entering and leaving, 3 and above repeat.
    return Action->ActionDetail1 > REPEAT_NUMBER;
}

void AttackFieldData::OnRepeat(UnitCtrl& unit)
{
    if (unit.CurrentState == ActionState::DIE)
        return;
    // Odd is physical, even is magic: 3 gives ATK, 4 gives MGC.
    bool isPhysical = Action->ActionDetail1 % 2 == 1;
    unit.SetDamage({.Target = &unit,
                    .Source = Source,
                    .Damage = BattleUtil::FloatToInt(Value),
                    .DamageType = isPhysical ? DamageData::eDamageType::ATK : DamageData::eDamageType::MGC,
                    .ActionType = eActionType::ATTACK_FIELD},
                   {.byAttack = false,
                    .noMotion = true,
                    .actionId = Action->ActionId,
                    .skill = skill.Get()});
}

// Truncate knows no tolerance: 2.99999 heals 2, where an attack field would deal 3.
void HealFieldData::OnRepeat(UnitCtrl& unit) { unit.SetRecovery(BattleUtil::Truncate(Value), &unit); }

ChangeParameterFieldData::ChangeParameterFieldData(const ActionExecution& execution, const ActionParameter& action, float value,
                                                   float limitTime, float size)
    : FieldDataBase(execution, action, value, limitTime, size),
      BuffParamKind(static_cast<::BuffParamKind>(action.ActionDetail1 / 10)), isPercentage(action.ActionDetail2 == 2)
{
}

int ChangeParameterFieldData::AmountFor(const UnitCtrl& unit) const
{
    // 20 percent of a start value of 500 is 100, whatever other buffs have made of it since.
    return BattleUtil::Truncate(isPercentage ? unit.StartValueOf(BuffParamKind) * Value / 100 : Value);
}

// The first call only shows what the second does.
void ChangeParameterFieldData::OnEnter(UnitCtrl& unit)
{
    int amount = AmountFor(unit);
    given.Set(unit.UnitInstanceId, amount);
    unit.SetBuffParam({.Kind = ::BuffParamKind::NUM, .Value = amount, .Despelable = true});
    unit.EnableBuffParam(BuffParamKind, amount, true, nullptr);
}

void ChangeParameterFieldData::OnExit(UnitCtrl& unit)
{
    // Takes back the amount noted on entering instead of working it out again, so both always
    // match.
    unit.EnableBuffParam(BuffParamKind, given[unit.UnitInstanceId], false, nullptr);
}

int ChangeParameterFieldData::getClearedIndex(const UnitCtrl& unit) const
{
    // Clearing buffs ends the hold of raising fields only, clearing debuffs that of the others.
    return Value > 0 ? unit.ClearedBuffFieldIndex : unit.ClearedDebuffFieldIndex;
}
