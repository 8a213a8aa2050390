/*
 * Runs another action of the skill at an interval, again and again, on each target it is executed
 * for. Each target gets a coroutine of its own, while one more plays the loop motion on the unit.
 * They meet in Use, which counts the strikes that go on and tells the motion when the last has
 * ended. The action for attacks nearby strikes nothing itself: it puts a state with its values on
 * the target.
 */
#include "battle/action/ContinuousAttackAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using enum eValueNumber;

constexpr int LOOP_MOTION = UnitActionController::LOOP_MOTION_NUMBER;

void ContinuousAttackAction::ReadyAction(UnitCtrl& source, UnitActionController& controller, Skill& skill)
{
    ActionParameter::ReadyAction(source, controller, skill);
    // Coroutines of an earlier use keep their own Use, so their counts do not mix with the new
    // ones.
    use = MakeShared<Use>();
}

void ContinuousAttackAction::Begin(const Shared<Skill>& skill, UnitActionController& controller)
{
    if (controller.HasMotion(*skill, LOOP_MOTION))
        controller.AppendCoroutine(UpdateMotionRoopForContinuousDamage(use, &controller, skill), *skill);
}

void ContinuousAttackAction::ExecAction(const ActionExecution& execution)
{
    // PayWithHp divides by this value, so 0 must not get through.
    if (Is(eContinuouAttackType::HP_RESUCE) && Value[VALUE_3] <= 0)
        return Log::Warning(Format("action {0} does nothing: its unit would lose all HP in no time", ActionId));
    Shared<ActionParameter> child = execution.skill->FindAction(ActionDetail2);
    if (child && child->ActionExecTimeList.IsEmpty())
        return Log::Warning(Format("action {0} does nothing: its unit's template gives no time to {1}, which it is to run",
                                   ActionId, ActionDetail2));
    Strikes strikes{use, &execution.controller, execution.skill, &execution.target, 0};
    if (Is(eContinuouAttackType::NONE)) {
        // The strikes take the execution's id over from the dictionary and release it when they
        // end.
        strikes.executionId = IdOffsetDictionary.Get(execution.target.UnitInstanceId, 0);
        IdOffsetDictionary.Remove(execution.target.UnitInstanceId);
    }
    execution.enabledChildAction.Set(ActionDetail2, false);   // it runs at the interval, not by itself
    use->ContinuousTargetCount++;
    execution.controller.AppendCoroutine(updateContinuousAttack(strikes), *execution.skill);
}

Routine ContinuousAttackAction::updateContinuousAttack(Strikes strikes)
{
    const auto& [use, controller, skill, target, executionId] = strikes;
    Shared<ActionParameter> child = skill->FindAction(ActionDetail2);
    if (child && child->OnActionEnd)
        OnActionEnd = child->OnActionEnd;
    if (child && OnDamageHit)
        child->OnDamageHit = OnDamageHit;

    // Starting at a full interval makes the first strike fall into the first step. It also uses up
    // part of VALUE_3: with 0.51 and 2.6 the strikes end after 2.09 seconds.
    float interval = Value[VALUE_1], time = interval, lastAttackTime = 0;
    for (; controller && !skill->Cancel; co_await NextFrame()) {
        time += controller->Owner->DeltaTimeForPause();
        if (time - lastAttackTime > interval) {
            // Asked only when a strike is due, so a dead target ends the loop at what would be its
            // next strike.
            if (!target || target->Hp <= 0)
                break;
            if (child)
                controller->ExecAction(skill, *child, *target, 0, 0);
            lastAttackTime = time;
        }
        // HP_RESUCE has no end by time here: its VALUE_3 tells in how many seconds a full life is
        // spent.
        bool isOver = Is(eContinuouAttackType::HP_RESUCE) ? !controller->IsGoingOn(*skill) : time > Value[VALUE_3];
        if (isOver)
            break;
    }
    if (controller)
        EndStrikes(strikes);
}

void ContinuousAttackAction::EndStrikes(const Strikes& strikes) const
{
    strikes.use->continuousEnd = --strikes.use->ContinuousTargetCount < 1;
    if (!Is(eContinuouAttackType::NONE))
        return;
    // With three targets the count goes 2, 1, 0, and just the last one reports the end. The
    // controller's flag is touched only then, as the left side is asked first.
    if (strikes.use->continuousEnd && !std::exchange(strikes.controller->ContinuousActionEndDone, true))
        OnActionEnd();
    strikes.controller->Release(strikes.target, strikes.executionId);
}

Routine ContinuousAttackAction::UpdateMotionRoopForContinuousDamage(Shared<Use> use,
                                                                    Ref<UnitActionController> controller,
                                                                    Shared<Skill> skill)
{
    if (controller && controller->Owner->IsCoopUnit)
        controller->Owner->Battle().UnitList.AddIfNoContains(controller->Owner);   // a partner's then fights along
    for (bool hasEffects = false; controller; co_await NextFrame()) {
        if (use->ContinuousTargetCount > 0 && Is(eContinuouAttackType::HP_RESUCE))
            PayWithHp(*controller->Owner);
        bool isPlaying = controller->IsPlayingMotion();
        // continuousEnd is set by a strike that ends. If none has begun and none is on its way,
        // nobody would set it, so the skill ends once its motion is over.
        bool isForNobody = !isPlaying && use->ContinuousTargetCount == 0 && !controller->IsOnItsWay(skill->SkillId);
        if (use->continuousEnd || isForNobody || !controller->IsGoingOn(*skill) || controller->Owner->Hp <= 0) {
            controller->EndLoopEffects(*skill);
            controller->EndSkill(*skill);
            co_return;
        }
        if (isPlaying)
            continue;
        // The effects are made once, with the first loop motion; the motion is started again each
        // time it has run out.
        if (!std::exchange(hasEffects, true))
            controller->CreateNormalPrefabWithTargetMotion(skill, LOOP_MOTION);
        controller->PlayMotion(*skill, LOOP_MOTION);
    }
}

void ContinuousAttackAction::PayWithHp(UnitCtrl& owner) const
{
    float perSecond = static_cast<float>(owner.MaxHp) / Value[VALUE_3];
    // At least 1 HP goes each step. With 6000 HP and a VALUE_3 of 10, 600 a second make 10 in a
    // step of a sixtieth.
    int damage = BattleUtil::FloatToInt(std::max(perSecond * owner.DeltaTimeForPause(), 1.0f));
    owner.SetDamage({&owner, nullptr, damage, DamageData::eDamageType::NONE},
                    {.byAttack = false, .hasEffect = false, .energyAdd = false, .actionId = ActionId});
}

void ContinuousAttackNearByAction::ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller)
{
    // Added with or, so that the mark set for a union burst is not wiped out by another skill's
    // action.
    controller.Skill1IsChargeTime |= skill.SkillId == source.UnionBurstSkillId;
}

void ContinuousAttackNearByAction::ExecAction(const ActionExecution& execution)
{
    constexpr float DURATION = 90;   // only told: it lasts as long as there is TP
    if (execution.target.IsCoopUnit)
        execution.target.Battle().Screen().ShowLifeGauge(execution.target);
    // VALUE_2 becomes the main value and VALUE_1 the second one, not in the order of their
    // numbers.
    execution.target.SetAbnormalState(eAbnormalState::CONTINUOUS_ATTACK_NEARBY,
                                      {.Source = &execution.source,
                                       .Duration = DURATION,
                                       .MainValue = execution.values[VALUE_2],
                                       .SubValue = execution.values[VALUE_1],
                                       .IsEnergyReduceMode = true,
                                       .EnergyReduceRate = execution.values[VALUE_4],
                                       .ActionId = ActionId,
                                       .SkillId = execution.skill->SkillId,
                                       .Action = this});
}
