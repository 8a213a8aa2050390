/*
 * Moves the target in the way that ActionDetail1 names. Throwing up and pushing away run as
 * routines, step by step, with the target put into the DAMAGE state, and finish with EndKnock.
 * Carrying it to another opponent happens at once or along an arc, and leaves the state alone. The
 * routines look at their target again after each wait, because it may be gone by then.
 */
#include "battle/action/KnockAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/unit/TargetOrder.h"
#include "battle/unit/UnitCtrl.h"
#include "core/util/CustomEasing.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using enum eValueNumber;
using BattleDefine::DELTA_TIME;

void KnockAction::ExecAction(const ActionExecution& execution)
{
    auto type = static_cast<eKnockType>(ActionDetail1);
    bool isUpDown = type == eKnockType::KNOCK_UP_DOWN;
    // The length of a knock is its distance divided by these speeds, so a 0 would make a rise that
    // never ends. Only the way down needs VALUE_4.
    if ((isUpDown || type == eKnockType::KNOCK_BACK) && (Value[VALUE_3] <= 0 || (isUpDown && Value[VALUE_4] <= 0)))
        return Log::Warning(Format("action {0} does nothing: it is to push without any speed", ActionId));
    switch (type) {
    case eKnockType::KNOCK_UP_DOWN:
        return Knock(execution.target, updateKnockUpDown(&execution.target));
    case eKnockType::KNOCK_BACK:
        return Knock(execution.target, updateKnockback(&execution.target, &execution.source));
    case eKnockType::MOVE_TARGET:
    case eKnockType::MOVE_TARGET_PARABORIC:
        return MoveTarget(execution, type == eKnockType::MOVE_TARGET_PARABORIC);
    case eKnockType::KNOCK_UP:
        return;
    }
}

// It can't act meanwhile; during a burst it is among those who go on.
void KnockAction::Knock(UnitCtrl& target, Routine routine) const
{
    BattleManager& battle = target.Battle();
    battle.AppendCoroutine(std::move(routine), ePauseType::IGNORE_BLACK_OUT, nullptr);
    // A unit that is already helpless gets the new routine too, but isn't put into the state
    // again.
    if (target.CurrentState == ActionState::DAMAGE)
        return;
    if (!battle.BlackOutUnitList->IsEmpty())
        battle.BlackOutUnitList->AddIfNoContains(&target);
    target.SetState(ActionState::DAMAGE);
}

Routine KnockAction::updateKnockUpDown(Ref<UnitCtrl> target)
{
    if (!target)   // it only begins with the next step
        co_return;
    float height = target->IsBoss ? 0 : Value[VALUE_1];   // a boss is too heavy, but helpless all the same
    // A count and not a flag, since several knocks can run on one unit at the same time.
    target->KnockBackEnableCount++;
    for (bool isRising : {true, false}) {
        const AnimationCurve& curve = isRising ? KnockAnimationCurve : KnockDownAnimationCurve;
        // Taken from VALUE_1 and not from height, so a boss is held as long as others are: 300 at
        // a speed of 600 makes 0.5 seconds.
        float seconds = Value[VALUE_1] / Value[isRising ? VALUE_3 : VALUE_4];
        // Read anew for the way down, which starts from wherever the way up has ended.
        float start = target->transform().LocalPosition().y;
        for (float time = 0; time < seconds;) {
            // Cut off at seconds, so the last step evaluates the curve at exactly 1.
            time = std::min(time + DELTA_TIME, seconds);
            target->transform().SetLocalPosY(start + height * curve.Evaluate(time / seconds) * (isRising ? 1 : -1));
            co_await NextFrame();
            if (!target)
                co_return;
        }
    }
    target->EndKnock();
}

Routine KnockAction::updateKnockback(Ref<UnitCtrl> target, Ref<UnitCtrl> source)
{
    constexpr float FIELD = BattleDefine::BATTLE_FIELD_SIZE;
    if (!target || !source)
        co_return;
    float start = target->X();
    float distance = target->IsBoss ? 0 : Value[VALUE_1];
    // Away from the source, but stopping at the edge of the field: 50 before it, a push of 200
    // moves the target only 50. If both stand on the same spot, it goes left.
    float knock = start > source->X() ? std::min(distance, FIELD - start) : std::max(-distance, -FIELD - start);
    // At least one step long. A boss, or a unit already at the edge, has a distance of 0, and the
    // curve would be asked for 0 / 0.
    float seconds = std::max(std::abs(knock) / Value[VALUE_3], DELTA_TIME);
    target->KnockBackEnableCount++;
    for (float time = 0;; co_await NextFrame()) {
        if (!target)
            co_return;
        target->transform().SetLocalPosX(start + knock * KnockAnimationCurve.Evaluate(time / seconds));
        time += DELTA_TIME;
        if (time > seconds)
            break;
    }
    target->EndKnock();
}

void KnockAction::MoveTarget(const ActionExecution& execution, bool isThrown)
{
    UnitCtrl& source = execution.source;
    List<Ref<UnitCtrl>> opponents = source.Battle().OpponentsOf(source);
    if (opponents.IsEmpty())
        return;
    source.BaseX = source.X();
    TargetOrder::Sort(opponents, [&](const UnitCtrl& a, const UnitCtrl& b) {
        return TargetOrder::CompareDistanceAsc(a, b, source.BaseX);
    });
    // Places count from 0, and one beyond the list means its last: 5 among 3 opponents gives 2.
    int place = std::clamp(BattleUtil::Truncate(execution.values[VALUE_2]), 0, opponents.Count() - 1);
    float there = opponents[place]->X();
    // A positive VALUE_1 ends on the source's side of that opponent, a negative one behind it.
    // With the source at 0, the opponent at 500 and a VALUE_1 of 100, it is 400.
    float x = there + execution.values[VALUE_1] * (source.X() > there ? 1 : -1);
    if (isThrown)
        source.Battle().AppendCoroutine(updateParaboricKnock(&execution.target, x), ePauseType::SYSTEM, &source);
    else
        execution.target.transform().SetLocalPosX(x);
}

Routine KnockAction::updateParaboricKnock(Ref<UnitCtrl> target, float x)
{
    constexpr float DURATION = 0.5f, HEIGHT = 300;
    using enum CustomEasing::eType;
    Vector3 start = target->transform().LocalPosition();
    CustomEasing rise(outCubic, start.y, start.y + HEIGHT, DURATION / 2);
    CustomEasing fall(inQuad, start.y + HEIGHT, start.y, DURATION / 2);
    CustomEasing along(linear, start.x, x, DURATION);
    for (float time = 0; time <= DURATION;) {
        co_await NextFrame();
        if (!target)
            co_return;
        time += DELTA_TIME;
        // GetCurVal is told the length of a step, not the time so far, so each easing is asked
        // once a frame, and fall not before the second half.
        float y = (time < DURATION / 2 ? rise : fall).GetCurVal(DELTA_TIME);
        target->transform().SetLocalPosition({along.GetCurVal(DELTA_TIME), y, 0});
    }
}
