/*
 * Gives changes in ExecAction, notes them in targetAndValueList and takes them back when the
 * caster's pose is over. ReadyAction clears what the last use left behind and lets the leader
 * start HoldPose, which waits for the first part of the motion, loops the pose and ends it. The
 * flag triggered connects them: hits set it to end the pose, and once it is set ExecAction gives
 * nothing more.
 */
#include "battle/action/LoopMotionBuffDebuffAction.h"

#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using enum eValueNumber;

// Parts of the skill's motion after the first
enum { POSE = 1, RELEASED, TIME_IS_UP };

// ActionDetail2 is either what ends the pose, or the id of the action that this one joins.
bool LoopMotionBuffDebuffAction::Leads() const
{
    constexpr int RELEASE_TYPE_MAX = 10;
    // Small numbers are release types, so only an action whose id is above 10 can be joined: 1
    // leads, 300 joins the action 300.
    return ActionDetail2 <= RELEASE_TYPE_MAX;
}

void LoopMotionBuffDebuffAction::ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller)
{
    if (Leads() && !controller.HasNextAnime(skill.SkillId))
        Log::Warning(Format("the figure of unit {0} has no pose to hold in skill {1}, which has no effect then",
                            source.UnitId, skill.SkillId));
    if (Leads())
        return;
    if (auto leader = skill.FindAction(ActionDetail2).As<LoopMotionBuffDebuffAction>())
        leader->childActions.Add(this);
}

void LoopMotionBuffDebuffAction::ReadyAction(UnitCtrl& source, UnitActionController& controller, Skill& skill)
{
    ActionParameter::ReadyAction(source, controller, skill);
    hitCount = 0;
    if (!Leads())
        return;
    triggered = !controller.HasNextAnime(skill.SkillId);   // nobody would take back what they give
    // The children run no routine of their own. The end of the last use has set their flag, and
    // without this they would give nothing in the next.
    for (LoopMotionBuffDebuffAction* child : childActions)
        child->triggered = triggered;
    if (!triggered)
        source.AppendCoroutine(HoldPose(&source, controller.skillDictionary[skill.SkillId]), ePauseType::SYSTEM, &source);
}

void LoopMotionBuffDebuffAction::ExecAction(const ActionExecution& execution)
{
    enum eReleaseType { DAMAGED = 1 };
    if (triggered)
        return;
    UnitCtrl &source = execution.source, &target = execution.target;
    // Only hits by attack count, and the pose ends with the one that makes the count equal to
    // ActionDetail3: with 3, the third.
    if (ActionDetail2 == DAMAGED)
        source.OnDamageForLoopTrigger =
            Bind(this, [this](bool byAttack, float, bool) { triggered |= byAttack && ++hitCount == ActionDetail3; });
    int value = SignedAmount(execution);
    target.SetBuffParam({.Kind = BuffParamKind::NUM, .Value = value, .Despelable = true});   // is seen, or missed
    // Whoever is immune to debuffs must not get into the list either, or the release would raise a
    // value that was never lowered.
    if (value < 0 && target.IsAbnormalState(eAbnormalState::NO_DEBUF))
        return;
    target.EnableBuffParam(GetChangeParamKind(), value, true, &source);
    targetAndValueList.Add({&target, GetChangeParamKind(), value});
}

Routine LoopMotionBuffDebuffAction::HoldPose(Ref<UnitCtrl> source, Shared<Skill> skill)
{
    auto play = [&](int part) {
        source->unitActionController->CreateNormalPrefabWithTargetMotion(skill, part);
        source->PlaySkillAnime(skill->AnimId, skill->SkillNum, part, 0, part == POSE);
    };
    // isActionCancel does more than answer: when it returns true, the skill has been cancelled and
    // everything taken back, so callers only have to stop.
    while (!isActionCancel(*source, *skill) && source->IsPlayingBattleMotion())
        co_await NextFrame();
    // The loop above ends for a finished motion as well as for a cancel, and after a cancel no
    // pose may begin.
    if (skill->Cancel)
        co_return;
    play(POSE);

    bool hasTimer = Value[VALUE_4] > 0, isTimeUp = false;
    float time = Value[VALUE_4];
    do {
        co_await NextFrame();
        if (isActionCancel(*source, *skill))
            co_return;
        time -= source->DeltaTimeForPause();
        bool isDecided = source->Battle().GameState != eBattleGameState::PLAY;   // and waits for him
        // Without a positive VALUE_4 the time falls below 0 at once, and hasTimer keeps that from
        // ending the pose.
        isTimeUp = isDecided || (hasTimer && time < 0);
    } while (!isTimeUp && !triggered);
    source->unitActionController->EndLoopEffects(*skill);
    // Before the closing motion, so the changes last as long as the pose and not as long as the
    // skill.
    ReleaseBuffDebuff(*source);
    // If the time runs out in the same step as the deciding hit, the motion for the time is
    // played.
    play(isTimeUp ? TIME_IS_UP : RELEASED);

    do {
        co_await NextFrame();
        if (isActionCancel(*source, *skill))
            co_return;
    } while (source->IsPlayingBattleMotion());
    source->SetState(ActionState::IDLE);
}

bool LoopMotionBuffDebuffAction::isActionCancel(UnitCtrl& source, Skill& skill)
{
    bool isInBurst = skill.SkillId == source.UnionBurstSkillId;
    if (!skill.Cancel && !source.IsUnableActionState() && !source.IsCancelActionState(isInBurst))
        return false;
    source.CancelByAwake = source.CancelByConvert = false;
    source.unitActionController->CancelAction(skill.SkillId);
    source.unitActionController->EndLoopEffects(skill);
    ReleaseBuffDebuff(source);
    return true;
}

void LoopMotionBuffDebuffAction::ReleaseBuffDebuff(UnitCtrl& source)
{
    // Set first, so that an ExecAction that comes late adds nothing to a list that has already
    // been worked off.
    triggered = true;
    // The list is emptied before the loop, so a second release finds nothing and no value is taken
    // back twice.
    for (const BuffDebuffData& it : std::exchange(targetAndValueList, {}))
        it.Target->EnableBuffParam(it.BuffParamKind, it.Value, false, &source);
    for (LoopMotionBuffDebuffAction* child : childActions)
        child->ReleaseBuffDebuff(source);
}
