/*
 * Starts a use of a skill and carries out its actions over the following steps of the battle.
 * StartAction finds the targets, decides whether the unit can act, and gives the actions that wait
 * for no parent one coroutine per target; these wait for their times, execute, and start the
 * children on the same target. The clock runs on from parent to child. What is under way stands
 * under an id both with its target and in the battle's ExecutedActionList, from Announce until
 * Release.
 */
#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

constexpr int64_t ACTION_ID_OFFSET = 100;   // an execution's id is its action's id times this, and what makes it unique

bool UnitActionController::StartAction(int skillId)
{
    Shared<Skill> skill = skillDictionary[skillId];
    skill->BeginUse(Owner->transform().LocalPosition());
    // A skill without an attack leaves the unit's life steal where it is. HasAttack is completed
    // by ExecActionOnStart, which therefore has to run before the first use.
    if (skill->HasAttack)
        skill->LifeSteal = Owner->TakeLifeSteal();
    ContinuousActionEndDone = false;
    bool hasTarget = FindTargets(*skill);
    if (skill->BlackOutTime > 0 || skillId == Owner->UnionBurstSkillId)
        StartBlackout(*skill);
    battleManager->Screen().ShowSkillName(*Owner, skill->SkillName);

    bool isSilenced = Owner->IsAbnormalState(eAbnormalState::SILENCE) && !Owner->AttackWhenSilence;
    bool hasMotion = skill->AnimId != UnitCtrl::Motion::NONE;   // one that the figure lacks ends at once
    // Silence outweighs ForcePlayNoTarget: a silenced unit doesn't act even where the skill may be
    // played at nobody.
    bool acts = (hasTarget || skill->ForcePlayNoTarget) && !isSilenced;
    // A boss that can't act is still shown with motion and effects, but the result is false and no
    // action is readied or started.
    bool isSeenTrying = !acts && Owner->IsBoss && !Owner->IsConfusionOrConvert();
    if (hasMotion && (acts || isSeenTrying))
        Owner->PlaySkillAnime(skill->AnimId, skill->SkillNum, -1, acts ? skill->CutInSkipTime : 0);
    if (isSeenTrying)
        CreateNormalPrefabWithTargetMotion(skill, 0, true);
    if (!acts)
        return false;
    StartShakes(skill, 0, true);
    battleManager->Screen().ShowSkill(*Owner, skill);
    for (const Ref<UnitCtrl>& target : battleManager->BlackoutUnitTargetList)
        target->DisableSortOrderFrontOnBlackoutTarget = false;

    for (int i = 0; i < skill->ActionParameters.Count(); i++) {
        ActionParameter& action = *skill->ActionParameters[i];
        action.ReadyAction(*Owner, *this, *skill);
        // Other children wait for ExecChildrenAction. Those of a reflexive action have to start
        // here, because ExecAction turns back before it gets to them.
        if (!action.ReferencedByEffect && (!skill->HasParentIndexes.Contains(i) || action.ReferencedByReflection))
            ExecUnitActionWithDelay(skill, skill->ActionParameters[i], true);
    }
    CreateNormalPrefabWithTargetMotion(skill, 0, true);
    return true;
}

// Tells whether anybody was found. The children of a reflexive action don't count, just the
// targets of that action itself.
bool UnitActionController::FindTargets(Skill& skill)
{
    bool isAnybodyThere = false;
    for (const Shared<ActionParameter>& action : skill.ActionParameters) {
        action->BeginUse();
        if (action->ReferencedByReflection)
            continue;   // its parent searches for it
        if (!action->IsSearchAndSorted)
            searchAndSortTarget(skill, *action, Owner->X());
        // A search made beforehand serves for one use; the next one searches anew unless the flag
        // is set again.
        action->IsSearchAndSorted = false;
        if (action->ActionType == eActionType::REFLEXIVE)
            FindTargetsOfChildren(skill, *action);
        isAnybodyThere |= !action->TargetList.IsEmpty();
    }
    return isAnybodyThere;
}

// A reflexive action does nothing itself: its children act from where it leads them.
void UnitActionController::FindTargetsOfChildren(Skill& skill, ActionParameter& action)
{
    enum eRefrexiveType {
        REFLEXIVE_NORMAL = 1,
        REFLEXIVE_ABSOLUTE_SEARCH,
        REFLEXIVE_ABSOLUTE_POSITION,
        REFLEXIVE_NORMAL_NOT_CONSIDER_BODY_WIDTH
    };
    // Turned round for a unit that faces left. With VALUE_1 = 300 at X = 100 this is -300: an
    // absolute search then starts from -200, while an absolute position searches from 100 and
    // hands -300 to the children.
    float ahead = action.Value[eValueNumber::VALUE_1] * (Owner->IsLeftDir() ? -1 : 1);
    float from = 0, position = 0;
    switch (action.ActionDetail1) {
    case REFLEXIVE_NORMAL:
    case REFLEXIVE_NORMAL_NOT_CONSIDER_BODY_WIDTH:
        if (action.TargetList.IsEmpty())
            return;
        from = action.TargetList[0]->X();
        break;
    case REFLEXIVE_ABSOLUTE_SEARCH:
        from = Owner->X() + ahead;
        break;
    case REFLEXIVE_ABSOLUTE_POSITION:
        from = Owner->X();
        position = ahead;
        break;
    }
    for (int index : action.ActionChildrenIndexes) {
        ActionParameter& child = *skill.ActionParameters[index];
        child.Position = position;
        searchAndSortTarget(skill, child, from, action.ActionDetail1 != REFLEXIVE_NORMAL_NOT_CONSIDER_BODY_WIDTH);
    }
}

void UnitActionController::ExecUnitActionWithDelay(const Shared<Skill>& skill, const Shared<ActionParameter>& action,
                                                   bool first)
{
    if (action->TargetList.IsEmpty())
        action->OnInitWhenNoTarget();
    action->Begin(skill, *this);
    for (int i = 0; i < action->TargetList.Count(); i++) {
        // A TargetNum of 0 sets no limit. With 2 and a list of five, indexes 0 and 1 are served
        // and 2 ends the loop.
        if (i > 0 && i >= action->TargetNum && action->TargetNum != 0)
            break;
        AppendCoroutine(ExecActionWithDelayAndTarget(skill, action, action->TargetList[i], 0, first), *skill);
    }
}

// During a blackout only what belongs to whoever acts in it goes on.
void UnitActionController::AppendCoroutine(Routine routine, const Skill& skill, ePauseType pauseType) const
{
    battleManager->AppendCoroutine(std::move(routine), pauseType, skill.BlackOutTime > 0 ? Owner : nullptr);
}

// What is on its way to somebody keeps him on the field, and the wave open.
int64_t UnitActionController::Announce(UnitCtrl& target, int actionId) const
{
    int64_t id = actionId * ACTION_ID_OFFSET;
    // Action 7 gets 700, and 701 while 700 is still listed. Dividing by the offset leads back to
    // 7, as long as no more than 100 of its executions are under way at once.
    while (battleManager->ExecutedActionList.Contains(id))
        id++;
    target.ActionsTargetOnMe.Add(id);
    battleManager->ExecutedActionList.Add(id);
    return id;
}

void UnitActionController::Release(Ref<UnitCtrl> target, int64_t id) const
{
    // The target may be gone by now, but the battle has to hear of the end all the same.
    if (target)
        target->ActionsTargetOnMe.Remove(id);
    battleManager->CallbackActionEnd(id);
}

bool UnitActionController::IsOnItsWay(int skillId) const
{
    const Skill& skill = *skillDictionary[skillId];
    for (int64_t id : battleManager->ExecutedActionList)
        if (skill.FindAction(static_cast<int>(id / ACTION_ID_OFFSET)))
            return true;
    return false;
}

// The arguments are taken by value because a coroutine outlives the call that made it; references
// could dangle after the first co_await.
Routine UnitActionController::ExecActionWithDelayAndTarget(Shared<Skill> skill, Shared<ActionParameter> action,
                                                           Ref<UnitCtrl> target, float time, bool first)
{
    // Children come with first = false, since the clock they are handed contains this time
    // already.
    if (first)
        time += skill->CutInSkipTime;
    int count = action->ActionExecTimeList.Count();
    for (int num = 0; num < count && target; num++) {
        int64_t id = Announce(*target, action->ActionId);
        for (;; co_await NextFrame()) {
            time += BattleDefine::DELTA_TIME;   // also after each execution: those of one step come a step apart
            // Looked at in each step before the time is, so a hit that is just due doesn't fall
            // after a cancel. This way out has to release the id too.
            if (skill->Cancel || action->CancelByIfForAll || !target) {
                action->OnActionEnd();
                Release(target, id);
                co_return;
            }
            if (time >= action->ActionExecTimeList[num].Time)
                break;
        }
        action->IdOffsetDictionary.Set(target->UnitInstanceId, id);
        ExecAction(skill, *action, *target, num, time);
        // The action can find the id in IdOffsetDictionary while it executes. If the entry is
        // still there, the id is released here; if the action removed it, releasing is its duty. A
        // lost target is asked about first, as its UnitInstanceId can't be read any more.
        if (!target || action->IdOffsetDictionary.Remove(target->UnitInstanceId))
            Release(target, id);   // unless the action has taken it over
        bool endsByItself = action->ActionType == eActionType::MOVE || action->ActionType == eActionType::CONTINUOUS_ATTACK;
        if (num + 1 == count && !endsByItself)
            action->OnActionEnd();
    }
}

void UnitActionController::ExecAction(const Shared<Skill>& skill, ActionParameter& action, UnitCtrl& target, int num,
                                      float time)
{
    ActionValues values = action.EffectiveValues();
    Dictionary<int, bool> enabledChildAction;
    ActionExecution execution{*Owner, target, num, *this, skill, time, values, enabledChildAction};
    // Resistance stops the action's own effect, while the code below still decides about its
    // children.
    if (!target.ResistStatus(action.ActionType, action.ActionDetail1, Owner))
        action.ExecAction(execution);
    if (action.ActionType == eActionType::REFLEXIVE)
        return;

    // With an entry, the hits before the last return here and the last one decides: true starts
    // the children, false ends them unplayed. Of three hits, numbers 0 and 1 wait and number 2
    // tells. Without an entry each execution goes on to ExecChildrenAction.
    const bool* hasHit = action.HitOnceDic.TryGet(target.UnitInstanceId);
    bool isLast = num + 1 == action.ActionExecTimeList.Count();
    if (hasHit && !isLast)
        return;
    if (hasHit && !*hasHit)
        for (int index : action.ActionChildrenIndexes)
            skill->ActionParameters[index]->OnActionEnd();
    else
        ExecChildrenAction(skill, action, execution);
}

void UnitActionController::ExecChildrenAction(const Shared<Skill>& skill, const ActionParameter& action,
                                              const ActionExecution& execution)
{
    constexpr int RELEASE = 3;   // a changed form that ends is no action of its own
    bool isLast = execution.num + 1 == action.ActionExecTimeList.Count();
    for (int index : action.ActionChildrenIndexes) {
        const Shared<ActionParameter>& child = skill->ActionParameters[index];
        bool isRelease = child->ActionType == eActionType::MODE_CHANGE && child->ActionDetail1 == RELEASE;
        // A child that enabledChildAction doesn't mention counts as enabled. An attack starts its
        // children with its last hit, so three hits don't start them three times.
        if (isRelease || !execution.enabledChildAction.Get(child->ActionId, true) ||
            (action.ActionType == eActionType::ATTACK && !isLast))
            continue;
        // The child acts on the parent's target, not on its own list, and goes by the parent's
        // clock: after a hit at 0.4, a child timed at 0.5 waits 0.1 more, and one timed at 0.3 is
        // due at once.
        AppendCoroutine(ExecActionWithDelayAndTarget(skill, child, &execution.target, execution.starttime, false), *skill);
    }
}

void UnitActionController::CancelAction(int skillId)
{
    Skill& skill = *skillDictionary[skillId];
    // Waiting executions notice this at their next step and release their ids themselves.
    skill.Cancel = true;
    battleManager->Screen().EndEffects(skill, false);
}

void UnitActionController::EndLoopEffects(Skill& skill)
{
    skill.LoopEffectAlreadyDone = true;
    battleManager->Screen().EndEffects(skill, true);
}
