/*
 * Carries out what skills change about a unit for a while: its attack pattern, its union burst and
 * its form. The two timed changes remember the old id, put in the new one and append a routine
 * that restores the old one after the limit. A change of form has no timer: ChangeForm shows the
 * other figure and plays its motion, and ReturnToOwnForm is called from outside to undo it.
 */
#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

void UnitCtrl::ChangeAttackPattern(int patternId, int spSkillLevel, float limitTime)
{
    // Read before StartPattern, because the routine below must return to the pattern that ran
    // until now.
    int oldPatternId = currentActionPatternId;
    StartPattern(patternId);
    for (int skill : UnitParameter->SkillData->SpSkillIds)
        if (auto known = unitActionController->skillDictionary.TryGet(skill))
            (*known)->SetLevel(spSkillLevel);
    if (limitTime > 0)
        AppendCoroutine(updateChangeActionPattern(oldPatternId, limitTime), ePauseType::SYSTEM, this);
}

Routine UnitCtrl::updateChangeActionPattern(int oldPatternId, float limitTime)
{
    // DeltaTimeForPause is 0 while the unit stands still, so the limit stands still with it. With
    // steps of 0.25 s and a limit of 1 it waits four times and restores the pattern on its fifth
    // run.
    for (float time = DeltaTimeForPause(); time <= limitTime; time += DeltaTimeForPause())
        co_await NextFrame();
    currentActionPatternId = oldPatternId;
    patternPlace.ReturnTo(attackPatternDictionary[oldPatternId]);
}

void UnitCtrl::ChangeChargeSkill(int skillId, float limitTime)
{
    if (!unitActionController->skillDictionary.ContainsKey(skillId))
        return Log::Warning(Format("unit {0} keeps its union burst: it has no skill {1}", UnitId, skillId));
    // Keeps IsSkillReady false, so the new burst can't begin until this is cleared.
    isAwakeMotion = true;
    int oldSkillId = std::exchange(UnionBurstSkillId, skillId);
    AppendCoroutine(updateChangeSkillNum(oldSkillId, limitTime), ePauseType::SYSTEM, this);
}

// Never lets go: whatever replaces the burst later is undone, too.
Routine UnitCtrl::updateChangeSkillNum(int oldSkillId, float limitTime)
{
    for (float time = DeltaTimeForPause();; time += DeltaTimeForPause()) {
        if (time > limitTime)
            UnionBurstSkillId = oldSkillId;
        co_await NextFrame();
    }
}

void UnitCtrl::ShowForm(int prefix)
{
    // Comes first, so that GetCurrentSkeletonCtrl below answers with the figure of the new form.
    motionPrefix = prefix;
    Ref<BattleSkeletonController> figure = GetCurrentSkeletonCtrl();
    figure->sceneObject->SetActive(true);
    figure->sceneObject->SetLocalPosX(OverlapPosX);
    SetSortOrder(IsFront);
    SetLeftDirection(isLeftDir);
}

void UnitCtrl::ChangeForm()
{
    // Must precede ShowForm, while the current figure is still the old one.
    SetAlpha(0);
    ShowForm(1);
    // Emptied before the call, so a handler runs once, and one that it sets itself is kept.
    std::exchange(OnMotionPrefixChanged, nullptr)();
    if (!GetCurrentSkeletonCtrl()->IsAnimation(Motion::SKILL, 0, -1, motionPrefix))
        return SetState(ActionState::IDLE);
    PlaySkillAnime(Motion::SKILL, 0, -1);
    AppendCoroutine(updateModeChange(), ePauseType::SYSTEM, this);
}

Routine UnitCtrl::updateModeChange()
{
    while (CurrentState == ActionState::SKILL_1 && IsPlayingBattleMotion())
        co_await NextFrame();
    // Something else may have ended the skill meanwhile, such as a hit or death; that state must
    // not be overwritten with IDLE.
    if (CurrentState == ActionState::SKILL_1)
        SetState(ActionState::IDLE);
}

void UnitCtrl::ReturnToOwnForm()
{
    // The colour is taken from the changed figure before ShowForm switches, then handed to the own
    // figure at full opacity.
    Color color = GetCurrentSkeletonCtrl()->CurColor();
    GetCurrentSkeletonCtrl()->sceneObject->SetActive(false);
    ShowForm(-1);
    GetCurrentSkeletonCtrl()->SetCurColor(color.WithAlpha(1));
}

void UnitCtrl::SkillEndProcess()
{
    SetState(ActionState::IDLE);
    CancelByConvert = false;
}
