/*
 * Holds the caster in a looping motion for a limited time and reacts if an attack hits him
 * meanwhile. The damage callback only raises triggerSuccess, and the coroutine appended by
 * ExecAction polls it every frame. ReadyAction cancels the followers, and HoldPose lifts that only
 * after a hit, so both must find them through FollowersIn.
 */
#include "battle/action/LoopTriggerAction.h"

#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

List<Shared<ActionParameter>> LoopTriggerAction::FollowersIn(const Skill& skill) const
{
    List<Shared<ActionParameter>> followers;
    for (int id : {ActionDetail2, ActionDetail3})
        if (Shared<ActionParameter> action = skill.FindAction(id))
            followers.Add(action);
    return followers;
}

void LoopTriggerAction::ExecActionOnStart(Skill&, UnitCtrl& source, UnitActionController&)
{
    constexpr int DAMAGED = 2;
    if (ActionDetail1 == DAMAGED)
        source.OnDamageForLoopTrigger = Bind(this, [this](bool byAttack, float, bool) { triggerSuccess |= byAttack; });
}

void LoopTriggerAction::ReadyAction(UnitCtrl& source, UnitActionController& controller, Skill& skill)
{
    ActionParameter::ReadyAction(source, controller, skill);
    for (const Shared<ActionParameter>& follower : FollowersIn(skill))
        follower->CancelByIfForAll = true;   // until somebody hits
}

void LoopTriggerAction::ExecAction(const ActionExecution& execution)
{
    // The callback raises the flag outside the pose too, so without this a hit from before the
    // execution would count as a success.
    triggerSuccess = false;
    auto& [source, target, num, controller, skill, starttime, values, enabled] = execution;
    controller.AppendCoroutine(HoldPose(&source, skill, values[eValueNumber::VALUE_4]), *skill);
}

Routine LoopTriggerAction::HoldPose(Ref<UnitCtrl> source, Shared<Skill> skill, float duration)
{
    enum { LOOP_MOTION = 1, SUCCESS_MOTION, FAILURE_MOTION };   // parts of the skill's motion
    UnitActionController& controller = *source->unitActionController;
    // Hits during this wait for the earlier motion count already, as the flag was lowered before
    // it.
    while (controller.IsGoingOn(*skill) && controller.IsPlayingMotion())
        co_await NextFrame();
    controller.PlayMotion(*skill, LOOP_MOTION, true);
    controller.CreateNormalPrefabWithTargetMotion(skill, LOOP_MOTION);

    co_await NextFrame();
    // The time is checked after it is reduced, so even a duration of 0 lasts one pass.
    do {
        co_await NextFrame();
        duration -= BattleDefine::DELTA_TIME;
    } while (controller.IsGoingOn(*skill) && !triggerSuccess && duration >= 0);
    if (!controller.IsGoingOn(*skill))
        co_return;

    controller.PlayMotion(*skill, triggerSuccess ? SUCCESS_MOTION : FAILURE_MOTION);
    controller.AppendCoroutine(controller.waitMotinEnd(skill), *skill);
    if (!triggerSuccess)
        co_return;
    controller.EndLoopEffects(*skill);
    controller.CreateNormalPrefabWithTargetMotion(skill, SUCCESS_MOTION);
    for (const Shared<ActionParameter>& follower : FollowersIn(*skill)) {
        // Has to come before the execution, since ReadyAction left the follower cancelled.
        follower->CancelByIfForAll = false;
        controller.ExecUnitActionWithDelay(skill, follower, false);
    }
}
