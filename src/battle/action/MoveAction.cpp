/*
 * Moves the caster in one of several ways chosen by ActionDetail1. Jumps set the position at once,
 * and those that return use odd executions for the way back. Runs go through a chain of
 * coroutines, each of which appends the next: the approach, the arrival motion and, if the skill
 * has a motion for it, the way home. MoveEnd is lowered when a run begins and raised in Arrive,
 * and endAction stays cancelled until the arrival.
 */
#include "battle/action/MoveAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using enum eValueNumber;
using BattleDefine::DELTA_TIME;

// The motions of a run, after the skill's first one
enum RunMotion { RUN = 1, ARRIVAL, RUN_BACK, RETURN };

// Turns a distance ahead into a change of x: 100 becomes -100 for a unit that looks to the left.
static float Directed(const UnitCtrl& unit, float distance) { return unit.IsLeftDir() ? -distance : distance; }

void MoveAction::ExecActionOnStart(Skill& skill, UnitCtrl&, UnitActionController&)
{
    endAction = skill.FindAction(ActionDetail2);
}

void MoveAction::ExecAction(const ActionExecution& execution)
{
    // Cancelled anew at each execution, because an earlier run that arrived has cleared the flag.
    // Only moveByVerocityEnd clears it.
    if (endAction)
        endAction->CancelByIfForAll = true;
    UnitCtrl& owner = execution.source;
    FixedTransform& place = owner.transform();
    Vector3 home = execution.skill->OwnerReturnPosition;
    // Executions count from 0, so 0 leads out, 1 back, 2 out again.
    bool isWayBack = execution.num % 2 == 1;
    float distance = execution.values[VALUE_1];
    switch (static_cast<eMoveType>(ActionDetail1)) {
    case eMoveType::TARGET_POS_RETURN:
        return isWayBack ? place.SetLocalPosition(home) : JumpTo(execution);
    case eMoveType::ABSOLUTE_POS_RETURN:
        if (isWayBack) {
            place.SetLocalPosition(home);
            // Already home, so the callback set on the way out must not move the unit again at the
            // end of the action.
            OnActionEnd = nullptr;
            return;
        }
        place.SetLocalPosX(owner.X() + Directed(owner, distance));
        OnActionEnd = Bind(&owner, [this, owner = &owner, home] {   // cut off out there, it comes home all the same
            owner->transform().SetLocalPosition(home);
            OnActionEnd = nullptr;
        });
        return;
    case eMoveType::TARGET_POS:
        JumpTo(execution);
        // This kind has no second execution to lead it back, so a coroutine restores the height; x
        // stays as the jump left it.
        return execution.controller.AppendCoroutine(resetPositionY(&owner, home.y), *execution.skill);
    case eMoveType::ABSOLUTE_POS:
        return place.SetLocalPosX(owner.X() + Directed(owner, distance));
    case eMoveType::TARGET_MOVE_BY_VELOSITY:
    case eMoveType::ABSOLUTE_MOVE_BY_VELOCITY:
        return StartRun(execution, ActionDetail1 == static_cast<int>(eMoveType::TARGET_MOVE_BY_VELOSITY));
    case eMoveType::ABSOLUTE_MOVE_DONOT_USE_DIRECTION:
        if (isWayBack)
            return place.SetLocalPosition(home);
        // The sign depends on the unit's side and not on where it looks, so the facing is set
        // afresh afterwards.
        place.SetLocalPosX(owner.X() + (owner.IsOther ? -distance : distance));
        return owner.SetDirectionAuto();
    }
}

// Beside the target, on the side from which the unit looks at it. A negative distance leads past it.
void MoveAction::JumpTo(const ActionExecution& execution) const
{
    constexpr float MOVE_POSITION_Y = 1;
    auto& [owner, target, num, controller, skill, starttime, values, enabled] = execution;
    float gap = values[VALUE_1];
    float bodies = target.BodyWidth * 0.5f + owner.BodyWidth * 0.5f;
    // The gap is meant between the bodies, so half of each width is added in its own direction.
    // With widths of 200 and 100, a gap of 100 becomes 250 and one of -30 becomes -180; 0 is left
    // alone and means the target's very spot.
    if (gap != 0)
        gap += gap > 0 ? bodies : -bodies;
    // Subtracted, because the unit should stand before the target: looking right at 500 with a gap
    // of 250, it lands at 250.
    owner.transform().SetLocalPosX(target.FootX() - Directed(owner, gap));
    bool isReturning = ActionDetail1 == static_cast<int>(eMoveType::TARGET_POS_RETURN);
    // Limited to the kind whose way back sets the whole position and with it the old height.
    if (isReturning && values[VALUE_3] == MOVE_POSITION_Y)
        owner.transform().SetLocalPosY(target.transform().LocalPosition().y);
}

// It may stand behind its opponents now.
Routine MoveAction::resetPositionY(Ref<UnitCtrl> owner, float home)
{
    // Being disabled or hurt ends the wait as well as the end of the motion does. The owner is
    // tested after each frame, as it may be gone by then.
    while (owner && owner->IsPlayingBattleMotion() && !owner->IsUnableActionState() &&
           owner->CurrentState != ActionState::DAMAGE)
        co_await NextFrame();
    if (!owner)
        co_return;
    owner->transform().SetLocalPosY(home);
    // Others are in the midst of something and keep their direction.
    for (const Ref<UnitCtrl>& opponent : owner->Battle().OpponentsOf(*owner))
        if (opponent->CurrentState == ActionState::IDLE || opponent->CurrentState == ActionState::WALK)
            opponent->SetDirectionAuto();
}

void MoveAction::StartRun(const ActionExecution& execution, bool isToTarget)
{
    const auto& [owner, target, num, controller, skill, starttime, values, enabled] = execution;
    // The runs end only when a distance is covered, so at speed 0 their coroutines would go on
    // forever.
    if (values[VALUE_2] <= 0)
        return Log::Warning(Format("action {0} does nothing: it is to run without any speed", ActionId));
    controller.PlayMotion(*skill, RUN, true);
    Run run{&owner, skill, values[VALUE_2]};
    if (isToTarget) {
        controller.CreateNormalPrefabWithTargetMotion(skill, RUN);
        controller.AppendCoroutine(targetMoveByVerocity(run, &target, values[VALUE_1]), *skill);
    } else
        controller.AppendCoroutine(absoluteMoveByVerocity(run, values[VALUE_1]), *skill);
}

Routine MoveAction::targetMoveByVerocity(Run run, Ref<UnitCtrl> target, float distance)
{
    // Unlike in JumpTo, the owner's own width isn't counted.
    distance += target->BodyWidth * 0.5f;
    run.owner->unitActionController->MoveEnd = false;
    // Fixed at the start. If the target gets behind the runner, the signed distance below turns
    // negative and counts as arrival, so the unit doesn't turn around.
    float direction = run.owner->X() < target->X() ? 1 : -1;
    bool isUnionBurst = run.skill->SkillId == run.owner->UnionBurstSkillId;
    for (; run.owner; co_await NextFrame()) {
        UnitCtrl& owner = *run.owner;
        UnitActionController& controller = *owner.unitActionController;
        // A union burst isn't stopped by IsUnableActionState alone, other skills are. Broken off
        // like this, the run never reaches Arrive, and endAction stays cancelled.
        if (owner.IsCancelActionState(isUnionBurst) || (!isUnionBurst && owner.IsUnableActionState())) {
            controller.EndLoopEffects(*run.skill);
            controller.EndSkill(*run.skill);
            controller.CancelAction(run.skill->SkillId);
            co_return;
        }
        owner.transform().SetLocalPosX(owner.X() + direction * run.speed * DELTA_TIME);
        // A target that is gone counts as reached. Checked after the step, so the unit may come
        // nearer than asked by up to one step.
        if (target && (target->X() - owner.X()) * direction > distance)
            continue;
        controller.EndLoopEffects(*run.skill);
        Arrive(run);
        co_return;
    }
}

// Nothing holds it up, not even a stun.
Routine MoveAction::absoluteMoveByVerocity(Run run, float distance)
{
    run.owner->unitActionController->MoveEnd = false;
    for (float start = run.owner->X(); run.owner; co_await NextFrame()) {
        UnitCtrl& owner = *run.owner;
        owner.transform().SetLocalPosX(owner.X() + Directed(owner, run.speed) * DELTA_TIME);
        // Measured from the start and without a sign, so it holds for both directions. At ten a
        // step, a distance of 95 ends at 100.
        if (std::abs(start - owner.X()) < distance)
            continue;
        Arrive(run);
        co_return;
    }
}

void MoveAction::Arrive(const Run& run)
{
    UnitActionController& controller = *run.owner->unitActionController;
    controller.MoveEnd = true;
    controller.PlayMotion(*run.skill, ARRIVAL);
    controller.AppendCoroutine(moveByVerocityEnd(run), *run.skill);
}

Routine MoveAction::moveByVerocityEnd(Run run)
{
    Ref<UnitActionController> controller = run.owner->unitActionController;
    if (endAction) {
        // Cleared first, as the action would otherwise still count as cancelled when it is
        // executed.
        endAction->CancelByIfForAll = false;
        controller->ExecUnitActionWithDelay(run.skill, endAction, false);
    }
    controller->CreateNormalPrefabWithTargetMotion(run.skill, ARRIVAL);
    while (controller && controller->IsGoingOn(*run.skill) && controller->IsPlayingMotion())
        co_await NextFrame();
    if (!controller || !controller->IsGoingOn(*run.skill))
        co_return;
    // Without a motion for the way back the unit stays where it arrived, and the skill has to be
    // ended here.
    if (!controller->HasMotion(*run.skill, RUN_BACK)) {
        controller->EndSkill(*run.skill);
        co_return;
    }
    controller->PlayMotion(*run.skill, RUN_BACK, true);
    controller->AppendCoroutine(moveByVerocityReturn(run), *run.skill);
}

Routine MoveAction::moveByVerocityReturn(Run run)
{
    float home = run.skill->OwnerReturnPosition.x;
    float direction = home > run.owner->X() ? 1 : -1;
    for (; run.owner; co_await NextFrame()) {
        UnitCtrl& owner = *run.owner;
        owner.transform().SetLocalPosX(owner.X() + direction * run.speed * DELTA_TIME);
        // Goes on while home is still ahead. From 95 to 0 at ten a step it gets to 5, then to -5,
        // where the product turns negative. The second test stops a unit that lands on home
        // exactly, where the product is 0.
        if ((home - owner.X()) * direction >= 0 && !BattleUtil::Approximately(owner.X(), home))
            continue;
        // Takes back the overshoot of the last step.
        owner.transform().SetLocalPosX(home);
        UnitActionController& controller = *owner.unitActionController;
        controller.PlayMotion(*run.skill, RETURN);
        controller.AppendCoroutine(controller.waitMotinEnd(run.skill), *run.skill);
        co_return;
    }
}
