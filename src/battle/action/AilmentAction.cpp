/*
 * Draws one random number against a chance and, if it succeeds, puts an abnormal state on the
 * target. The level factor goes into the chance, and charm, blindness and silence multiply it by
 * their own VALUE_3. The draw comes before the state is looked up, so a detail without a state
 * still uses up its random number and later draws stay in step.
 */
#include "battle/action/AilmentAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"

#include <cmath>

using BattleUtil::Truncate;
using enum eValueNumber;
using State = eAbnormalState;

// By eChangeSpeedType
constexpr State SPEEDS[] = {State::NONE,    State::SLOW,  State::HASTE, State::PARALYSIS, State::FREEZE,
                            State::CHAINED, State::SLEEP, State::STUN,  State::STONE,     State::DETAIN};

float AilmentAction::LevelFactor(const ActionExecution& execution)
{
    return BattleUtil::GetDodgeByLevelDiff(execution.skill->Level, execution.target.Level);
}

bool AilmentAction::Lands(const ActionExecution& execution, float chance, eMissLogType missLogType)
{
    // The comparison is strict: a draw equal to the chance fails, and a chance of 0 can't succeed.
    bool lands = execution.source.Battle().random.Float(0, 1) < chance;
    if (!lands)
        execution.target.SetMissAtk(&execution.source, missLogType);
    return lands;
}

void ChangeSpeedAction::ExecAction(const ActionExecution& execution)
{
    // On the owner's own side the level doesn't count, but Lands is still called for its draw.
    float chance = TargetAssignment == eTargetAssignment::OWNER_SITE ? 1 : LevelFactor(execution);
    if (!Lands(execution, chance, eMissLogType::DODGE_CHANGE_SPEED))
        return;
    // The state is found by its place in SPEEDS, so that table must keep the order of the enum.
    State state = OfDetail(SPEEDS);
    if (state == State::HASTE)   // is seen like a buff
        execution.target.SetBuffParam({.Kind = BuffParamKind::NUM,
                                       .Value = 1,
                                       .Time = 0.5f,
                                       .SkillId = execution.skill->SkillId,
                                       .Source = &execution.source,
                                       .Despelable = true});
    // VALUE_3 is the duration here and VALUE_1 the strength. Charm, blindness and silence have the
    // duration in VALUE_1 and the chance in VALUE_3.
    Give(execution, state, execution.values[VALUE_3], execution.values[VALUE_1]);
}

void UbChangeSpeedAction::ExecAction(const ActionExecution& execution)
{
    if (!Lands(execution, LevelFactor(execution), eMissLogType::DODGE_CHANGE_SPEED))
        return;
    const ActionValues& values = execution.values;
    // Without a matching state nothing is left waiting on the target, though the draw is spent.
    if (State state = OfDetail(std::span(SPEEDS).first(9)); state != State::NONE)   // all but DETAIN
        execution.target.AddUbAbnormal({.AbnormalState = state,
                                        .EffectTime = values[VALUE_3],
                                        .Value = values[VALUE_1],
                                        .Timer = values[VALUE_5]});
}

void CharmAction::ExecAction(const ActionExecution& execution)
{
    constexpr int CONFUSES = 1;
    // VALUE_3 is a fraction: 0.8 with a level factor of 0.5 gives a chance of 0.4.
    if (Lands(execution, execution.values[VALUE_3] * LevelFactor(execution), eMissLogType::DODGE_CHARM))
        Give(execution, ActionDetail1 == CONFUSES ? State::CONFUSION : State::CONVERT, execution.values[VALUE_1]);
}

void BlindAction::ExecAction(const ActionExecution& execution)
{
    float chance = execution.values[VALUE_3] * 0.01f * LevelFactor(execution);   // in percent, other than the rest
    // One step up makes the strict comparison in Lands include equality: a draw of 0.5 succeeds
    // against a chance of 0.5.
    chance = std::nextafter(chance, 2.0f);                                       // the draw may also be just as high
    // ActionDetail1 becomes the main value of DARK, the percentage of physical attacks that still
    // get through.
    if (Lands(execution, chance, eMissLogType::DODGE_DARK))
        Give(execution, State::DARK, execution.values[VALUE_1], static_cast<float>(ActionDetail1));
}

void SilenceAction::ExecAction(const ActionExecution& execution)
{
    if (Lands(execution, execution.values[VALUE_3] * LevelFactor(execution), eMissLogType::DODGE_SILENCE))
        Give(execution, State::SILENCE, execution.values[VALUE_1]);
}

void SlipDamageAction::ExecAction(const ActionExecution& execution)
{
    using enum State;
    constexpr State KINDS[] = {NO_EFFECT_SLIP_DAMAGE, POISON, BURN, CURSE, VENOM};
    if (!Lands(execution, LevelFactor(execution), eMissLogType::DODGE_SLIP_DAMAGE))
        return;
    // VALUE_1 is cut to a whole number before it becomes the damage of the state.
    if (State state = OfDetail(KINDS); state != NONE)
        execution.target.SetAbnormalState(
            state, {.Source = &execution.source,
                    .Duration = execution.values[VALUE_3],
                    .MainValue = static_cast<float>(Truncate(execution.values[VALUE_1])),
                    .ActionId = ActionId,
                    .SkillId = execution.skill->SkillId,
                    .Action = this});
}
