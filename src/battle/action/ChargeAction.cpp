/*
 * Lets one action gather strength for another. DamageChargeAction adds a share of damage taken or
 * dealt to VALUE_1 of the stronger action, through callbacks set up at the start. ChargeAction
 * counts the time it is held and writes the result into AdditionalValue of the action it releases.
 * Where a unit stands charging, a coroutine loops the charge motion and then plays the release.
 * Since frames pass in between, it has to check again and again that the controller still exists
 * and the skill isn't cancelled.
 */
#include "battle/action/ChargeAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/UnitActionController.h"
#include "battle/effect/SkillEffect.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitDefine.h"

using enum eValueNumber;
using BattleDefine::DELTA_TIME;

constexpr int CHARGE_MOTION = UnitActionController::LOOP_MOTION_NUMBER;
constexpr int RELEASE_MOTION = UnitActionController::END_MOTION_NUMBER;

void DamageChargeAction::ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller)
{
    Shared<ActionParameter> charged = skill.FindAction(ActionDetail2);
    if (Is(eDamageChargeType::ACTIVE_DAMAGE))
        ChargeByOwnHits(skill, controller);
    else if (charged && (Is(eDamageChargeType::PASSIVE_DAMAGE) || Is(eDamageChargeType::PASSIVE_DAMAGE_LOOP)))
        source.OnDamage += Bind(this, [this, owner = &source, to = charged.Get()](bool byAttack, float damage, bool) {
            // Only attacks taken while the charge loop is on count. With a VALUE_1 of 0.5, a hit
            // of 200 adds 100.
            if (byAttack && owner->IsOnDamageCharge)
                to->Value[VALUE_1] += Value[VALUE_1] * damage;
        });
    // The value from before any charge is kept and put back once the charged action ends.
    // Otherwise each use would start with the charges of all earlier ones.
    if (charged)
        charged->OnActionEnd += Bind(charged.Get(), [action = charged.Get(), uncharged = charged->Value[VALUE_1]] {
            action->Value[VALUE_1] = uncharged;
        });
}

// The actions that depend on this one get stronger by what another one deals, and follow it.
void DamageChargeAction::ChargeByOwnHits(Skill& skill, UnitActionController& controller)
{
    Shared<ActionParameter> dealing = skill.FindAction(ActionDetail3);
    if (!dealing)
        return;
    // Each hit of the dealing action strengthens every child, so the children must not start
    // before its last hit.
    dealing->OnDamageHit += Bind(this, [this, skill = &skill](float damage) {
        for (int index : ActionChildrenIndexes)
            skill->ActionParameters[index]->Value[VALUE_1] += Value[VALUE_1] * damage;
    });
    // The end of the dealing action starts the children, when the whole charge is in their values.
    dealing->OnActionEnd += Bind(this, [this, id = skill.SkillId, controller = &controller] {
        const Shared<Skill>& own = controller->skillDictionary[id];
        for (int index : ActionChildrenIndexes)
            controller->ExecUnitActionWithDelay(own, own->ActionParameters[index], false);
    });
}

void DamageChargeAction::ExecAction(const ActionExecution& execution)
{
    // If they also ran as ordinary children of this action, they would act twice, the first time
    // before the charge is complete.
    if (Is(eDamageChargeType::ACTIVE_DAMAGE))
        for (int index : ActionChildrenIndexes)   // they follow the other action
            execution.enabledChildAction.Set(execution.skill->ActionParameters[index]->ActionId, false);
    if (!Is(eDamageChargeType::PASSIVE_DAMAGE) && !Is(eDamageChargeType::PASSIVE_DAMAGE_LOOP))
        return;
    // From here on the callback set up at the start adds the damage taken.
    execution.source.IsOnDamageCharge = true;
    execution.controller.CreateNormalPrefabWithTargetMotion(execution.skill, CHARGE_MOTION);
    execution.controller.AppendCoroutine(PlayMotionLoopForDamageCharge(&execution.controller, execution.skill),
                                         *execution.skill);
}

// Controller and skill are taken by value, as the routine goes on over many frames after its
// caller has returned. The controller is a Ref that can become empty meanwhile.
Routine DamageChargeAction::PlayMotionLoopForDamageCharge(Ref<UnitActionController> controller, Shared<Skill> skill)
{
    // The motion that began the skill plays to its end before the loop takes over.
    while (controller && controller->IsGoingOn(*skill) && controller->IsPlayingMotion())
        co_await NextFrame();
    if (!controller || skill->Cancel)
        co_return;
    controller->PlayMotion(*skill, CHARGE_MOTION, true);
    UnitCtrl& owner = *controller->Owner;
    for (const NormalSkillEffect& effect : ActionEffectList)
        owner.Battle().Screen().ShowEffect({effect, skill, owner, owner});
    // Starting with one step and comparing with <= gives one frame for each step in VALUE_3: three
    // steps wait three frames, rounding aside.
    float time = DELTA_TIME;
    for (; !skill->Cancel && controller->Owner->Hp > 0 && time <= Value[VALUE_3]; time += DELTA_TIME) {
        co_await NextFrame();
        // Has to come before the loop condition, which reads the owner's HP through the
        // controller.
        if (!controller)
            co_return;
    }

    // Stands before all the exits below, so the looping effects end after a cancel or a death too.
    controller->EndLoopEffects(*skill);
    if (skill->Cancel)
        co_return;
    // A dead owner releases nothing: the skill is ended and its pending actions are cancelled.
    if (controller->Owner->Hp <= 0) {
        controller->EndSkill(*skill);
        controller->CancelAction(skill->SkillId);
        co_return;
    }
    // Hits taken during the release motion no longer add to the charge.
    controller->Owner->IsOnDamageCharge = false;
    controller->PlayMotion(*skill, RELEASE_MOTION);
    controller->CreateNormalPrefabWithTargetMotion(skill, RELEASE_MOTION);
    controller->StartShakes(skill, RELEASE_MOTION, true);
    controller->AppendCoroutine(controller->waitMotinEnd(skill), *skill);
}

void ChargeAction::ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller)
{
    // Or-ed in, so that another action of the unit can't reset what one has set.
    controller.Skill1IsChargeTime |= IsByTap() && skill.SkillId == source.UnionBurstSkillId;
}

void ChargeAction::ExecAction(const ActionExecution& execution)
{
    if (IsByTap()) {
        execution.controller.Skill1Charging = true;
        // The energy is held at its maximum while charging, and chargeEnd empties it.
        execution.source.SetEnergy(UnitDefine::MAX_ENERGY, eSetEnergyType::BY_CHARGE_SKILL);
    }
    execution.enabledChildAction.Set(ActionDetail2, false);   // it waits for its release
    execution.controller.CreateNormalPrefabWithTargetMotion(execution.skill, CHARGE_MOTION);
    execution.controller.AppendCoroutine(playMotionLoopForCharge(&execution.controller, execution.skill),
                                         *execution.skill);
}

// Nobody taps in an arena: there a burst is always let go at its strongest.
static bool IsArena(eBattleCategory category)
{
    return category == eBattleCategory::ARENA || category == eBattleCategory::ARENA_REPLAY ||
           category == eBattleCategory::GRAND_ARENA || category == eBattleCategory::GRAND_ARENA_REPLAY;
}

Routine ChargeAction::playMotionLoopForCharge(Ref<UnitActionController> controller, Shared<Skill> skill)
{
    Shared<ActionParameter> released = skill->FindAction(ActionDetail2);
    // VALUE_4 counts from 0 and the enum is one further on, so 2 picks the enum value 3. Clamping
    // keeps wrong data within 0 to 6.
    auto chargedValue = static_cast<eValueNumber>(std::clamp(BattleUtil::Truncate(Value[VALUE_4]) + 1, 0, 6));
    bool isFull = IsArena(controller->Owner->Battle().BattleCategory);
    float time = 0, charge = 0;
    for (; controller && !skill->Cancel; co_await NextFrame()) {
        // Serves as the start of the loop too: an earlier motion still playing isn't cut off.
        if (!controller->IsPlayingMotion())
            controller->PlayMotion(*skill, CHARGE_MOTION, true);
        if (IsByTap()) {
            time += DELTA_TIME;
            // VALUE_1 is the gain per second, VALUE_3 the longest time. With 2 and 3, letting go
            // after 1.5 seconds gives 3, while an arena has the full 6 from the first frame.
            charge = isFull ? Value[VALUE_1] * Value[VALUE_3] : charge + DELTA_TIME * Value[VALUE_1];
        }
        // A tap charge ends when its time is up or Skill1Charging has been cleared. The other kind
        // lasts until the move ends, and its charge stays 0.
        bool isOver = IsByTap() ? time > Value[VALUE_3] || !controller->Skill1Charging : controller->MoveEnd;
        if (!isOver)
            continue;
        // Assigned, not added, so a former charge is replaced. It must be in place before
        // chargeEnd starts the action.
        if (released)
            released->AdditionalValue[chargedValue] = charge;
        chargeEnd(*controller, skill, released);
        co_return;
    }
    if (controller && IsByTap())
        controller->Skill1Charging = false;   // broken off: the next tap begins anew
}

void ChargeAction::chargeEnd(UnitActionController& controller, const Shared<Skill>& skill,
                             const Shared<ActionParameter>& released) const
{
    if (IsByTap()) {
        controller.EndLoopEffects(*skill);
        controller.Skill1Charging = false;
        // The burst is paid for only here, when the charge is let go.
        controller.Owner->SetEnergy(0, eSetEnergyType::BY_CHARGE_SKILL);
    }
    if (released) {
        // Started together with the release motion, with its charge already set.
        controller.ExecUnitActionWithDelay(skill, released, false);
        controller.PlayMotion(*skill, RELEASE_MOTION);
        controller.CreateNormalPrefabWithTargetMotion(skill, RELEASE_MOTION);
        controller.StartShakes(skill, RELEASE_MOTION);
    }
    if (!IsByTap())
        return;   // the run ends the skill
    // With an action released, the skill lasts until the release motion is over. Without one no
    // such motion was started, so the skill ends at once.
    if (released)
        controller.AppendCoroutine(controller.waitMotinEnd(skill), *skill);
    else
        controller.EndSkill(*skill);
}
