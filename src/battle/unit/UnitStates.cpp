/*
 * Gives a unit its abnormal states, counts them down and takes them away again. States of one
 * category share one AbnormalStateCategoryData, so a new one replaces the old one in that place.
 * SetAbnormalState refuses or stores a state and starts UpdateAbnormalState, which runs frame by
 * frame until time, energy or death ends it. Coming and going both pass through
 * EnableAbnormalState, which writes the flag and leaves the effects to ChangeBehaviour. Harm and
 * healing over time run in routines of their own that watch the same data.
 */
#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

using Category = eAbnormalStateCategory;
using enum eAbnormalState;

constexpr float INTERVAL = 1;   // of all that hurts or heals again and again
constexpr Color WEAK_COLOR{0.5411f, 0.6274f, 0.996f, 1};

// What drinks the damage is stronger than what only keeps it away.
static bool HasDrainAgainstTheSame(const UnitCtrl& unit, eAbnormalState guard)
{
    return (guard == GUARD_ATK && unit.IsAbnormalState(DRAIN_ATK)) || (guard == GUARD_MGC && unit.IsAbnormalState(DRAIN_MGC)) ||
           (guard == GUARD_BOTH && unit.IsAbnormalState(DRAIN_BOTH));
}

void UnitCtrl::SetAbnormalState(eAbnormalState state, const AbnormalStateSetting& setting)
{
    const BattleLog& log = battleManager->battleLog;
    int value = BattleUtil::Truncate(setting.MainValue);
    if (!ABNORMAL_CONST_DATA(state).IsBuff && (IsAbnormalState(NO_DAMAGE_MOTION) || IsAbnormalState(NO_ABNORMAL))) {
        log.AppendBattleLog({.battleLogType = eBattleLogType::MISS,
                             .type = static_cast<int>(eMissLogType::DODGE_BY_NO_DAMAGE_MOTION),
                             .value = value,
                             .actionId = setting.ActionId},
                            setting.Source.Get(), this);
        if (IsAbnormalState(NO_ABNORMAL))
            SetMissAtk(setting.Source, eMissLogType::DODGE_BY_NO_DAMAGE_MOTION);
        return;
    }
    // Logged before the checks for a drain and for death, so the log also tells of states that
    // then don't take hold.
    log.AppendBattleLog({.battleLogType = eBattleLogType::SET_ABNORMAL,
                         .type = static_cast<int>(state),
                         .value = value,
                         .currentValue = BattleUtil::Truncate(setting.Duration * BattleDefine::LOGIC_FRAME_RATE),
                         .actionId = setting.ActionId},
                        setting.Source.Get(), this);
    if (HasDrainAgainstTheSame(*this, state))
        return battleManager->Screen().ShowAbnormalState(*this, state, setting.Action.Get());
    if (IsDead)
        return;

    AbnormalStateCategoryData& data = DataOf(state);
    bool wasThere = data.enable;
    // The switch has to come before the new setting is stored, because ending the old state sets
    // MainValue, Time and Duration to 0. The cast then overwrites only the setting part of the
    // data and leaves what AbnormalStateCategoryData adds to it.
    if (wasThere)
        switchAbnormalState(state, setting.Action);
    static_cast<AbnormalStateSetting&>(data) = setting;
    data.Time = setting.Duration;
    if (wasThere)
        return;   // its routine goes on with the new values
    data.CurrentAbnormalState = state;
    // The first step is run here, so the state is already in force when this method returns; the
    // routine is handed on only if it has more to do.
    Routine routine = UpdateAbnormalState(state);
    if (routine.Step())
        AppendCoroutine(std::move(routine), ePauseType::SYSTEM);
}

void UnitCtrl::switchAbnormalState(eAbnormalState state, Ref<const ActionParameter> action)
{
    AbnormalStateCategoryData& data = DataOf(state);
    // Told that it is a switch, an ending stun doesn't set the figure in motion just before the
    // next one stops it.
    EnableAbnormalState(data.CurrentAbnormalState, false, false, true);
    EnableAbnormalState(state, true);
    data.CurrentAbnormalState = state;
    battleManager->Screen().ShowAbnormalState(*this, state, action.Get());
}

Routine UnitCtrl::UpdateAbnormalState(eAbnormalState state)
{
    AbnormalStateCategoryData& data = DataOf(state);
    battleManager->Screen().ShowAbnormalState(*this, state, data.Action.Get());
    EnableAbnormalState(state, true, data.IsEnergyReduceMode);
    while (data.enable) {
        if (IsStateOver(data)) {
            // Ends the current state of the place, which a switch may have changed since this
            // routine began with its own one.
            EnableAbnormalState(data.CurrentAbnormalState, false);
            co_return;   // set again in this step it gets a routine of its own
        }
        co_await NextFrame();
    }
}

// Asking also counts down, so it must be called just once a frame for each place. In energy mode
// the energy is what runs out, and Time stays as it is.
bool UnitCtrl::IsStateOver(AbnormalStateCategoryData& data)
{
    if (IsCoopUnit && battleManager->GameState != eBattleGameState::PLAY)
        return true;
    if (data.IsEnergyReduceMode) {
        SetEnergy(energy - DeltaTimeForPause() * data.EnergyReduceRate, eSetEnergyType::BY_MODE_CHANGE);
        return energy == 0 || IsDead;
    }
    data.Time -= DeltaTimeForPause();
    return data.Time <= 0 || IsDead;
}

void UnitCtrl::EnableAbnormalState(eAbnormalState state, bool enable, bool reduceEnergy, bool isSwitch)
{
    const AbnormalConstData& kind = ABNORMAL_CONST_DATA(state);
    AbnormalStateCategoryData& data = DataOf(state);
    if (!enable) {
        battleManager->Screen().HideAbnormalState(*this, kind.Category);
        data.MainValue = data.Time = data.Duration = 0;
    }
    data.enable = enable;
    // The flag is written before ChangeBehaviour, where ResetColor and IsUnableActionState look at
    // the flags and must find the new ones.
    bool was = std::exchange(m_abnormalState[static_cast<int>(state)], enable);
    ChangeBehaviour(state, enable, reduceEnergy, isSwitch);
    if (was != enable)   // a cure may find nothing, and the next one of its kind is to be seen all the same
        battleManager->Screen().ChangeStateIcon(*this, kind.IconType, enable);
}

void UnitCtrl::ChangeBehaviour(eAbnormalState state, bool enable, bool reduceEnergy, bool isSwitch)
{
    AbnormalStateCategoryData& data = DataOf(state);
    switch (state) {
    case SLOW:
        ResetColor();
        [[fallthrough]];
    case HASTE:
        if (!enable)
            setMotionResume();
        else if (CurrentState == ActionState::IDLE)
            GetCurrentSkeletonCtrl()->SetTimeScale(state == HASTE ? HASTE_ANIM_SPEED : SLOW_ANIM_SPEED);
        break;
    case POISON:
    case BURN:
    case CURSE:
    case NO_EFFECT_SLIP_DAMAGE:
    case VENOM:
    case REGENERATION:
        // A higher tickId makes the routine of an earlier setting stop at its next frame, so
        // poison set twice still hurts once a second, counted from the new setting.
        if (enable)
            AppendCoroutine(HurtOrHealBySeconds(GetAbnormalStateCategory(state), ++data.tickId), ePauseType::SYSTEM);
        break;
    case PARALYSIS:
    case FREEZE:
    case CHAINED:
    case SLEEP:
    case STUN:
    case DETAIN:
        // A unit that is stunned and frozen stays still when the stun ends, as IsUnableActionState
        // still finds FREEZE; only the last to go lets the motion run on.
        if (enable && CurrentState != ActionState::DAMAGE)
            SetState(ActionState::DAMAGE);
        else if (!enable && !isSwitch && !IsUnableActionState())
            setMotionResume();
        break;
    case STONE:
        if (!enable)
            setMotionResume();
        else if (CurrentState != ActionState::DAMAGE)
            SetState(ActionState::DAMAGE);
        GetCurrentSkeletonCtrl()->SetColorStone(enable);
        break;
    case CONVERT:
    case CONFUSION: {   // friends become enemies, or friends again
        SetDirectionAuto();
        // Looked up before SetState below changes CurrentState. A CancelByConvert that was already
        // true is kept.
        bool isActing = CurrentState == ActionState::ATK || CurrentState == ActionState::SKILL_1 ||
                        CurrentState == ActionState::SKILL;
        CancelByConvert |= isActing;
        if (Hp > 0 && !IsUnableActionState())
            SetState(ActionState::IDLE);
        break;
    }
    case CONTINUOUS_ATTACK_NEARBY:
        IsReduceEnergyDictionary[static_cast<int>(eReduceEnergyType::CONTINUOUS_DAMAGE_NEARBY)] = enable && reduceEnergy;
        if (enable)
            AppendCoroutine(updateContinuousDamageNearBy(), ePauseType::SYSTEM);
        break;
    case DECOY: {   // each side has one
        Ref<UnitCtrl>& decoy = IsOther ? battleManager->DecoyOther : battleManager->DecoyUnit;
        if (enable) {
            // The earlier decoy of this side loses the state first. Its own call empties this very
            // slot, so it is called through a copy of the Ref, and the new unit is put in only
            // afterwards.
            if (decoy && decoy != this)
                Ref(decoy)->EnableAbnormalState(DECOY, false);
            decoy = this;
        } else if (decoy == this) {
            decoy = nullptr;
        }
        break;
    }
    default:
        break;
    }
}

void UnitCtrl::ResetColor() const
{
    BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
    figure.SetCurColor((IsAbnormalState(SLOW) ? WEAK_COLOR : WHITE).WithAlpha(figure.CurColor().a));   // it may be fading
}

void UnitCtrl::setMotionResume() const
{
    GetCurrentSkeletonCtrl()->Resume();
    GetCurrentSkeletonCtrl()->SetTimeScale(1);
}

void UnitCtrl::HurtBy(const AbnormalStateCategoryData& state, DamageData::eDamageSoundType sound)
{
    auto skill = state.Source ? state.Source->unitActionController->skillDictionary.TryGet(state.SkillId) : nullptr;
    SetDamage({.Target = this,
               .Source = state.Source,
               .Damage = BattleUtil::Truncate(state.MainValue),
               .DamageType = DamageData::eDamageType::NONE,
               .DamageSoundType = sound},
              {.byAttack = false, .actionId = state.ActionId, .skill = skill ? skill->Get() : nullptr});
}

Routine UnitCtrl::HurtOrHealBySeconds(Category category, int id)
{
    const AbnormalStateCategoryData& data = DataOf(category);
    for (float time = 0;;) {
        // Waiting comes first, so nothing happens at the moment of setting, and SetAbnormalState
        // has stored the new values by the time they are read.
        co_await NextFrame();
        if (!data.enable || data.tickId != id)
            co_return;
        time += DeltaTimeForPause();
        // Sixty frames of a sixtieth may add up to a hair less than 1; without Approximately the
        // tick would then come a frame late.
        if (time < INTERVAL && !BattleUtil::Approximately(time, INTERVAL))
            continue;
        if (category == Category::REGENERATION)
            SetRecovery(BattleUtil::Truncate(data.MainValue), data.Source, {.isRegenerate = true});
        else
            HurtBy(data, DamageData::eDamageSoundType::SLIP);
        time = 0;
    }
}

// Set again, it hurts twice a second.
Routine UnitCtrl::updateContinuousDamageNearBy()
{
    const AbnormalStateCategoryData& data = DataOf(Category::CONTINUOUS_ATTACK_NEARBY);
    for (float time = 0;;) {
        co_await NextFrame();
        if (!IsAbnormalState(CONTINUOUS_ATTACK_NEARBY))
            co_return;
        time += DeltaTimeForPause();
        if (time <= INTERVAL)
            continue;
        const List<Ref<UnitCtrl>>& others = IsConfusionOrConvert() ? battleManager->SideOf(*this) : battleManager->OpponentsOf(*this);
        for (int i = 0; i < others.Count(); i++) {   // who falls may leave the list
            Ref<UnitCtrl> other = others[i];
            // With a SubValue of 100 and widths of 60 and 80 the reach is 100 + 30 + 40 = 170; a
            // unit exactly 170 away isn't hit.
            float reach = data.SubValue + other->BodyWidth * 0.5f + BodyWidth * 0.5f;
            if (other != this && other->SummonType != eSummonType::PHANTOM && std::abs(other->X() - X()) < reach)
                other->HurtBy(data, DamageData::eDamageSoundType::HIT);
        }
        time = 0;
    }
}

bool UnitCtrl::IsUnableActionState() const
{
    for (eAbnormalState state : {PARALYSIS, FREEZE, SLEEP, CHAINED, STUN, STONE, DETAIN})
        if (IsAbnormalState(state))
            return true;
    return KnockBackEnableCount > 0;
}

bool UnitCtrl::IsConfusionOrConvert() const { return IsAbnormalState(CONFUSION) || IsAbnormalState(CONVERT); }

void UnitCtrl::CureAllAbnormalState()
{
    for (int i = 1; i < static_cast<int>(NUM); i++)
        if (m_abnormalState[i])
            EnableAbnormalState(static_cast<eAbnormalState>(i), false);
    ClearEnchantments();
}

void UnitCtrl::CureAbnormalState(int type)
{
    static constexpr eAbnormalState STATES[] = {NONE, SLOW, HASTE, PARALYSIS, FREEZE, CHAINED, SLEEP, POISON, BURN, CURSE};
    // The type is a place in STATES, not a value of the enum: 1 is SLOW and 7 is POISON, while 0,
    // negative numbers and 10 or more do nothing.
    if (type > 0 && type < static_cast<int>(std::size(STATES)))
        EnableAbnormalState(STATES[type], false);
}

bool UnitCtrl::ResistStatus(eActionType type, int detail, Ref<UnitCtrl> source)
{
    constexpr int ALL_DETAILS = -1;
    auto ailments = ResistStatusDictionary.TryGet(type);
    // An entry for -1 goes before one for the detail itself. At 30 percent a roll of 0.29 resists
    // and 0.3 doesn't; at 0 nothing is resisted. Without an entry no random number is drawn.
    const int* percent = ailments ? ailments->TryGet(ailments->ContainsKey(ALL_DETAILS) ? ALL_DETAILS : detail) : nullptr;
    if (!percent || battleManager->random.Float(0, 1) >= static_cast<float>(*percent) / 100)
        return false;
    SetMissAtk(source, eMissLogType::DODGE_ATTACK);
    return true;
}
