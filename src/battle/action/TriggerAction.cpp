/*
 * Waits for something to happen in the battle and then makes its caster use the skill that this
 * action belongs to. ExecActionOnStart keeps the caster and the skill's id and hangs a handler on
 * the caster's events or on those of the watched unit; what follows runs from there. The handlers
 * check the moment, the caster's condition and a random draw before they start the skill or a
 * revival. isUsed holds back the triggers on low HP and on idle updates once they have had their
 * turn. When the skill takes effect, the action itself only has work to do for STEALTH_FREE.
 */
#include "battle/action/TriggerAction.h"

#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

using enum eValueNumber;

static Ref<UnitCtrl> FindOnSide(UnitCtrl& source, int unitId)
{
    // 0 stands for the caster itself. An id that nobody on its side bears gives null, and then no
    // handler is bound.
    if (unitId == 0)
        return &source;
    for (const Ref<UnitCtrl>& unit : source.Battle().SideOf(source))
        if (unit->UnitId == unitId)
            return unit;
    return nullptr;
}

void TriggerAction::ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController&)
{
    caster = &source;
    skillId = skill.SkillId;
    watched = FindOnSide(source, ActionDetail2);
    if (!watched)
        return;
    // HP, DEAD and STEALTH_FREE listen to the caster, the others to the watched unit. Even where
    // that is somebody else, it is the caster that acts.
    switch (Type()) {
    case eTriggerType::DODGE:
        watched->OnDodge += Bind(this, &TriggerAction::OnHit);
        break;
    case eTriggerType::DAMAGED:
        watched->OnDamage += Bind(this, [this](bool byAttack, float, bool) {
            if (byAttack)
                OnHit();
        });
        break;
    case eTriggerType::CRITICAL_DAMAGED:
    case eTriggerType::CRITICAL_DAMAGED_WITH_SUMMON:
        watched->OnDamage += Bind(this, [this](bool, float, bool isCritical) {
            if (isCritical)
                OnCritical();
        });
        break;
    case eTriggerType::HP: return WatchHp();
    case eTriggerType::DEAD: return WatchDeath();
    case eTriggerType::LIMIT_TIME:
        watched->OnUpdateWhenIdle += Bind(this, &TriggerAction::OnIdle);
        break;
    case eTriggerType::STEALTH_FREE:
        caster->OnUpdateWhenIdle += Bind(this, &TriggerAction::OnIdle);
        break;
    }
}

// Drawn whenever its event happens, also where it then can't begin: so the draws after it stay the same.
bool TriggerAction::HasLuck() const { return caster->Battle().random.Float(0, 1) <= Value[VALUE_1] / 100; }

bool TriggerAction::CanAct() const
{
    return !caster->IsDead && !caster->IdleOnly && !caster->IsAbnormalState(eAbnormalState::SILENCE);
}

bool TriggerAction::IsAtIt() const { return caster->CurrentState == ActionState::SKILL && caster->CurrentSkillId == skillId; }

void TriggerAction::Awake()
{
    // Both are set before SetState, so they already hold while the state changes.
    caster->CancelByAwake = true;
    caster->CurrentTriggerSkillId = skillId;
    caster->SetState(ActionState::SKILL, 0, skillId);
}

void TriggerAction::OnHit()
{
    bool hasLuck = HasLuck();
    if (!hasLuck || !CanAct() || IsAtIt() || caster->TargetEnemyList.IsEmpty())
        return;
    const Skill& skill = *caster->unitActionController->skillDictionary[skillId];
    // With a motion for it, the skill takes over the unit's state. Without one only its actions
    // start, and the state stays.
    if (caster->GetCurrentSkeletonCtrl()->IsAnimation(skill.AnimId, skill.SkillNum))
        caster->SetState(ActionState::SKILL, 0, skillId);
    else
        caster->unitActionController->StartAction(skillId);   // beside what it does
}

static bool HasLivingSummon(const UnitCtrl& unit)
{
    for (const auto& [id, summoned] : unit.SummonUnitDictionary)
        if (summoned && !summoned->IsDead)
            return true;
    return false;
}

void TriggerAction::OnCritical()
{
    // The draw comes last here: a critical hit that can't start the skill takes no random number.
    bool isAlone = Type() == eTriggerType::CRITICAL_DAMAGED_WITH_SUMMON && !HasLivingSummon(*watched);
    if (!isAlone && CanAct() && HasLuck())
        Awake();
}

void TriggerAction::OnIdle(float restTime)
{
    bool isTime = Type() == eTriggerType::LIMIT_TIME ? restTime <= Value[VALUE_3]
                                                     : caster->IsStealth && caster->ActionsTargetOnMe.IsEmpty();
    if (isUsed || !isTime || !CanAct())
        return;
    // Set before the draw, so a failed one isn't tried again at the next update. While the caster
    // can't act, the chance stays open.
    isUsed = true;
    if (HasLuck())
        Awake();
}

// At 0 % the unit doesn't die at once: its skill may revive it.
void TriggerAction::WatchHp()
{
    // Joined with what is there, so a threshold above 0 doesn't take away a flag that is already
    // set.
    caster->HasUnDeadTime |= Value[VALUE_3] == 0;
    caster->OnHpChange = Bind(this, [this](bool, float, bool) { OnHpChange(); });
}

void TriggerAction::OnHpChange()
{
    bool hasLuck = HasLuck();
    // From a count of 3, the first hit leaves 2 and the second leaves 1, which kills the unit.
    // Below 2 no such countdown runs, and the trigger may work again.
    if (caster->HasUnDeadTime) {
        if (caster->UnDeadTimeHitCount < 2)
            isUsed = false;
        else if (--caster->UnDeadTimeHitCount == 1)
            caster->SetState(ActionState::DIE);
    }
    // With a VALUE_3 of 30 and 1000 MaxHp the threshold is 300: 301 HP is still too much, 300 is
    // enough.
    float threshold = Value[VALUE_3] / 100 * static_cast<float>(caster->MaxHp);
    if (isUsed || !hasLuck || !CanAct() || IsAtIt() || static_cast<float>(caster->Hp) > threshold)
        return;
    isUsed = true;
    if (IsBurstRunning())
        caster->AppendCoroutine(waitChargeSkillTurnNone(), ePauseType::SYSTEM);
    else
        AwakeAtLowHp();
}

bool TriggerAction::IsBurstRunning() const
{
    bool isTaken = caster->Battle().unionBursts.ChargeSkillTurn != eChargeSkillTurn::NONE;
    return isTaken || caster->CurrentState == ActionState::SKILL_1;
}

// This belongs to nobody, so that it comes before whatever lets a unit die that has no HP left.
Routine TriggerAction::waitChargeSkillTurnNone()
{
    while (IsBurstRunning())
        co_await NextFrame();
    AwakeAtLowHp();
}

void TriggerAction::AwakeAtLowHp()
{
    // Asked again because the caster may have died during the wait. With no HP left it goes on
    // only in its undead time.
    if (caster->IsDead || (caster->Hp <= 0 && !caster->HasUnDeadTime))
        return;
    caster->SkillUseCount[skillId]++;
    const Skill& skill = *caster->unitActionController->skillDictionary[skillId];
    if (skill.BlackOutTime > 0) {
        caster->Battle().GamePause(true);
        caster->Battle().unionBursts.SetSkillExeScreen(*caster, skill.BlackOutTime, skill.BlackoutColor);
        caster->SetSortOrderFront();
    }
    Awake();
}

void TriggerAction::WatchDeath()
{
    // ActionDetail3 limits the uses, and 0 means no limit. If they are already spent, nothing is
    // bound and no revival follows.
    if (ActionDetail3 != 0 && caster->SkillUseCount[skillId] >= ActionDetail3)
        return;
    caster->OnDeadForRevival += Bind(this, &TriggerAction::Revive);
    if (ActionExecTimeList.IsEmpty())
        return;
    // Has to be read before the loop below clears the times.
    delay = ActionExecTimeList[0].Time;
    for (ActionExecTime& time : ActionExecTimeList)
        time.Time = 0;   // once it stands again nothing else waits
}

void TriggerAction::Revive(Ref<UnitCtrl> fallen)
{
    if (fallen->IsAbnormalState(eAbnormalState::SILENCE))
        return fallen->DieForGood();
    // Counted before the draw, so a failed draw costs a use too. Silence above costs none.
    int uses = ++fallen->SkillUseCount[skillId];
    if (!HasLuck())
        return fallen->DieForGood();
    // With a limit of 2, the second use clears the event, so the next death finds no handler.
    if (uses == ActionDetail3)
        fallen->OnDeadForRevival = nullptr;
    bool isBurst = skillId == fallen->UnionBurstSkillId;
    bool isInBlackout = isBurst || fallen->unitActionController->skillDictionary[skillId]->BlackOutTime > 0;
    fallen->AppendCoroutine(
        fallen->SetStateWithDelayForRevival(delay, isBurst ? ActionState::SKILL_1 : ActionState::SKILL, skillId),
        ePauseType::SYSTEM, isInBlackout ? fallen : nullptr);
}

// Nobody has seen it leave.
void TriggerAction::ExecAction(const ActionExecution& execution)
{
    // For the other types the work was done when the skill started.
    if (Type() != eTriggerType::STEALTH_FREE)
        return;
    UnitCtrl& source = execution.source;
    source.IdleOnly = true;
    source.Battle().RemoveFromSide(source);
    source.CureAllAbnormalState();
    source.Battle().CallbackDead(source);
    source.sceneObject->SetActive(false);
}
