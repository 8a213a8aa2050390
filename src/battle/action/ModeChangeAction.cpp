/*
 * Changes a unit's form and brings it back. ExecActionOnStart prepares a hidden second figure, and
 * without one IsModeChange stays false and the change does nothing. ExecAction looks for the
 * release action of the same skill and hands it to the coroutine updateModeChange, which waits for
 * the new form, then for its end, and runs the release while the unit changes back. The target's
 * execution id travels along and is released at each exit of the coroutine.
 */
#include "battle/action/ModeChangeAction.h"

#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

constexpr int END_MOTION = 1;   // a part of the skill's motion, in both forms
constexpr int CHANGED_FORM = 1;

void ModeChangeAction::ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller)
{
    source.CreateAttackPattern(ActionDetail2);
    if (Type() != eModeChangeType::RELEASE) {
        // The unit keeps the figure, so several such actions share one and it is loaded once.
        if (!source.UnitSkeletonCtrlModeChange)
            LoadFigure(source);
        skill.IsModeChange = bool(source.UnitSkeletonCtrlModeChange);
    }
    // Or-ed in, so that the release action, for which the right side is false, doesn't clear what
    // an ENERGY action has set.
    controller.Skill1IsChargeTime |= skill.SkillId == source.UnionBurstSkillId && Type() == eModeChangeType::ENERGY;
}

void ModeChangeAction::LoadFigure(UnitCtrl& source) const
{
    eSkeletonType type = source.IsShadow ? eSkeletonType::SD_SHADOW_MODE_CHANGE : eSkeletonType::SD_MODE_CHANGE;
    auto figure = BattleSkeletonController::LoadCreateImmidiate(type, source.PrefabId, source.SkinRarity, source.sceneObject);
    if (!figure)
        return Log::Warning(Format("unit {0} keeps its form: there is no figure for another one", source.UnitId));
    // Stays hidden until the unit changes; it only has to be ready by then.
    figure->sceneObject->SetActive(false);
    figure->sceneObject->SetLocalScale({source.Scale, source.Scale, 1});
    figure->Owner = &source;
    figure->SetAnimeEventDelegateForBattle(Bind(figure, [figure = figure.Get()] { figure->IsStopState = true; }), CHANGED_FORM);
    source.UnitSkeletonCtrlModeChange = figure;
}

void ModeChangeAction::ExecAction(const ActionExecution& execution)
{
    auto& [source, target, num, controller, skill, starttime, values, enabled] = execution;
    if (Type() == eModeChangeType::RELEASE)
        return source.ChangeAttackPattern(ActionDetail2, skill->Level);
    if (!skill->IsModeChange)
        return;
    BattleManager& battle = source.Battle();
    Shared<ActionParameter> release;
    for (const Shared<ActionParameter>& action : skill->ActionParameters)
        if (auto other = action.As<ModeChangeAction>(); other && other->Type() == eModeChangeType::RELEASE) {
            // The release takes over this action's targets. The loop has no break, so with several
            // releases the last one found is run.
            other->TargetList = TargetList;
            release = other;
        }
    if (source.IsCoopUnit && battle.UnitList.AddIfNoContains(&source))   // a partner's then fights along
        battle.Screen().ShowLifeGauge(source);
    controller.Skill1ModeChanging = true;
    // The new pattern is handed over as a callback for the change of the motion prefix, while a
    // RELEASE switches patterns at once.
    source.OnMotionPrefixChanged = Bind(&source, &UnitCtrl::ChangeAttackPattern, ActionDetail2, skill->Level, 0.0f);
    if (!release)
        return;
    // Taken out of the dictionary, as from here on the coroutine alone carries the id and has to
    // release it.
    int64_t id = IdOffsetDictionary[target.UnitInstanceId];
    IdOffsetDictionary.Remove(target.UnitInstanceId);
    float value = values[eValueNumber::VALUE_1];
    controller.AppendCoroutine(updateModeChange(&target, &source, skill, release, value, id), *skill);
}

bool ModeChangeAction::IsModeOver(UnitCtrl& source, float& time, float value) const
{
    // Here value is a length in seconds: with 5, the mode is over once the summed frame times
    // reach 5.
    if (Type() == eModeChangeType::TIME)
        return (time += source.DeltaTimeForPause()) >= value;
    source.IsReduceEnergyDictionary[static_cast<int>(eReduceEnergyType::MODE_CHANGE)] = true;
    // Here value is TP per second: at 200, a unit with 999 TP lasts just under five seconds. The
    // test for exactly 0 below relies on SetEnergy not going under it.
    source.SetEnergy(source.Energy() - source.DeltaTimeForPause() * value, eSetEnergyType::BY_MODE_CHANGE);
    return source.Energy() == 0;
}

static void PlayEndMotion(UnitCtrl& source, const Skill& skill)
{
    source.Play(skill.AnimId, source.GetCurrentSkeletonCtrl()->ConvertAnimeIdToAnimeName(
                                  skill.AnimId, skill.SkillNum, END_MOTION, source.MotionPrefix()));
}

// Its execution lasts as long as the other form, so that nobody decides a wave while the unit changes back.
Routine ModeChangeAction::updateModeChange(Ref<UnitCtrl> target, Ref<UnitCtrl> source, Shared<Skill> skill,
                                           Shared<ActionParameter> release, float value, int64_t id)
{
    UnitActionController& controller = *source->unitActionController;
    // Until the motion prefix has changed, death, a disabling state or the end of the skill calls
    // the whole thing off. The flag and the id are given back, and the release action isn't run.
    for (; source->MotionPrefix() != CHANGED_FORM; co_await NextFrame())
        if (source->Hp == 0 || source->IsUnableActionState() || !source->IsUsing(skill->SkillId)) {
            controller.Skill1ModeChanging = false;
            co_return controller.Release(target, id);
        }

    bool isOver = false;
    for (float time = 0;; co_await NextFrame()) {
        // Kept once true: TP gained while the unit finishes its current action must not prolong
        // the mode.
        isOver |= IsModeOver(*source, time, value);
        if (source->Hp == 0)
            co_return controller.Release(target, id);
        // IdleOnly ends the mode at once; otherwise a unit whose time is over first finishes what
        // it is doing.
        if (source->IdleOnly || (isOver && source->CurrentState == ActionState::IDLE))
            break;
    }
    // Takes back what IsModeOver sets on each frame of an ENERGY mode.
    source->IsReduceEnergyDictionary[static_cast<int>(eReduceEnergyType::MODE_CHANGE)] = false;
    PlayEndMotion(*source, *skill);
    source->ModeChangeEnd = true;
    controller.Skill1ModeChanging = false;
    controller.ExecUnitActionWithDelay(skill, release, false);
    controller.CreateNormalPrefabWithTargetMotion(skill, END_MOTION, false, true);
    controller.StartShakes(skill, END_MOTION);
    do
        co_await NextFrame();
    while (source->IsPlayingBattleMotion());
    // Comes before the check for DIE, so that a unit that died during the end motion doesn't keep
    // its execution open.
    controller.Release(target, id);
    if (source->CurrentState == ActionState::DIE)
        co_return;   // as it is

    source->ReturnToOwnForm();
    // The same part is played a second time, now after the return to the unit's own form, provided
    // that there is such a motion.
    if (controller.HasMotion(*skill, END_MOTION)) {
        PlayEndMotion(*source, *skill);
        do
            co_await NextFrame();
        while (source->IsPlayingBattleMotion());
    }
    source->ModeChangeEnd = false;
    source->PlayAnime(UnitCtrl::Motion::IDLE, true);
    source->SkillEndProcess();
}
