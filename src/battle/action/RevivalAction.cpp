/*
 * Gives HP back to a target, at once or after a wait in which the caster can still be finished
 * off, and destroys a target by damage equal to its HP. For the waiting kind, ExecActionOnStart
 * settles how many revivals are left, ExecAction starts updateRevival and takes one off
 * Value[VALUE_1], and the routine reads that count again at its end to set HasUnDeadTime. The wait
 * learns from the caster's UnDeadTimeHitCount that it is lost.
 */
#include "battle/action/RevivalAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

using enum eValueNumber;

void RevivalAction::ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController&)
{
    if (Type() != eRevivalType::PHOENIX)
        return;
    // With 3 in VALUE_1 and 1 use counted, 2 remain; with 3 uses none remains and HasUnDeadTime
    // goes off.
    Value[VALUE_1] -= static_cast<float>(source.SkillUseCount.Get(skill.SkillId, 0));   // of battles before
    if (Value[VALUE_1] == 0)
        source.HasUnDeadTime = false;
}

static void Revive(UnitCtrl& target, UnitCtrl& source, float hpRate, bool hasEffect, bool hasNumberEffect)
{
    // The share is cut to whole HP: 0.5 of 1001 gives 500.
    target.SetRecovery(BattleUtil::Truncate(hpRate * static_cast<float>(target.MaxHp)), &source,
                       {.isRevival = true, .hasEffect = hasEffect, .hasNumberEffect = hasNumberEffect});
}

void RevivalAction::ExecAction(const ActionExecution& execution)
{
    enum eDisplayType { USE_NUMBER = 1 };
    auto& [source, target, num, controller, skill, starttime, values, enabled] = execution;
    if (Type() == eRevivalType::NORMAL)
        return Revive(target, source, values[VALUE_2], EffectType == eEffectType::COMMON, ActionDetail2 == USE_NUMBER);
    if (Type() != eRevivalType::PHOENIX)
        return;
    controller.AppendCoroutine(updateRevival(&source, &target, skill, values[VALUE_2], values[VALUE_4]), *skill);
    // One more than the count, because 1 is the value that ends the wait: 2 in VALUE_1 gives 3.
    source.UnDeadTimeHitCount = BattleUtil::Truncate(values[VALUE_1]) + 1;
    Value[VALUE_1]--;
}

Routine RevivalAction::updateRevival(Ref<UnitCtrl> source, Ref<UnitCtrl> target, Shared<Skill> skill, float hpRate, float time)
{
    enum { WAITING_MOTION = 1, REVIVAL_MOTION };   // parts of the skill's motion
    UnitActionController& controller = *source->unitActionController;
    for (;; co_await NextFrame()) {
        if (source->UnDeadTimeHitCount == 1)
            co_return;   // somebody has finished it off
        if (!controller.IsPlayingMotion())
            controller.PlayMotion(*skill, WAITING_MOTION);
        time -= source->DeltaTimeForPause();
        // The end of play cuts the wait short, and the target is still revived.
        if (time < 0 || source->Battle().GameState != eBattleGameState::PLAY)
            break;
    }
    Revive(*target, *source, hpRate, true, true);
    // ExecAction has already lowered this count: what was 1 is 0 by now, so this revival was the
    // last.
    source->HasUnDeadTime = Value[VALUE_1] != 0;
    source->UnDeadTimeHitCount = 0;
    if (source->Battle().GameState == eBattleGameState::PLAY)
        co_await NextFrame();   // lives for a step before it is seen to rise
    controller.PlayMotion(*skill, REVIVAL_MOTION);
    controller.CreateNormalPrefabWithTargetMotion(skill, REVIVAL_MOTION);
    controller.AppendCoroutine(controller.waitMotinEnd(skill), *skill);
}

void DestroyAction::ExecAction(const ActionExecution& execution)
{
    execution.target.SetDamage({.Target = &execution.target,
                                .Source = &execution.source,
                                .Damage = execution.target.Hp,
                                .DamageType = DamageData::eDamageType::NONE,
                                .ActionType = eActionType::DESTROY},
                               {.byAttack = false, .hasEffect = false, .actionId = ActionId, .onDefeat = OnDefeatEnemy});
}
