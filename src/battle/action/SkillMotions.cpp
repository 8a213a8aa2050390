/*
 * Plays a skill's motions and ends the skill when they are over. The two routines wait step by
 * step while the skill goes on and a motion plays, then finish through EndSkill, which does
 * nothing if the skill was cancelled or the unit has turned to something else.
 */
#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

bool UnitActionController::HasMotion(const Skill& skill, int motion) const
{
    return Owner->GetCurrentSkeletonCtrl()->IsAnimation(skill.AnimId, skill.SkillNum, motion);
}

bool UnitActionController::HasNextAnime(int skillId) const
{
    const Skill& skill = *skillDictionary[skillId];
    // For other motions the answer is no, even if the figure had a loop for them.
    bool canGoOn = skill.AnimId == UnitCtrl::Motion::SKILL || skill.AnimId == UnitCtrl::Motion::SKILL_EVOLUTION;
    return canGoOn && HasMotion(skill, LOOP_MOTION_NUMBER);
}

bool UnitActionController::IsPlayingMotion() const { return Owner->IsPlayingBattleMotion(); }

bool UnitActionController::IsGoingOn(const Skill& skill) const
{
    return !skill.Cancel && Owner->IsUsing(skill.SkillId);
}

// Some actions go on when their unit has turned to something else, but then it isn't seen at them.
void UnitActionController::PlayMotion(const Skill& skill, int motion, bool isLoop) const
{
    if (IsGoingOn(skill))
        Owner->PlaySkillAnime(skill.AnimId, skill.SkillNum, motion, 0, isLoop);
}

void UnitActionController::EndSkill(const Skill& skill) const
{
    if (IsGoingOn(skill))
        Owner->SkillEndProcess();
}

Routine UnitActionController::waitMotinEnd(Shared<Skill> skill)
{
    while (IsGoingOn(*skill) && IsPlayingMotion())
        co_await NextFrame();
    // Asked again, since the wait also ends when the skill is broken off, and then the blackout
    // isn't this skill's to end.
    if (skill->BlackoutEndWithMotion && IsGoingOn(*skill))
        battleManager->unionBursts.SetBlackoutTimeZero();
    EndSkill(*skill);
}

// Also where no branch was taken it is ended here: nobody else would.
Routine UnitActionController::UpdateBranchMotion(Shared<Skill> skill)
{
    // A second call returns at once, so the same motion isn't waited for and ended twice.
    if (skill->IsBranchMotionRunning || !HasMotion(*skill, LOOP_MOTION_NUMBER))
        co_return;
    skill->IsBranchMotionRunning = true;
    while (IsGoingOn(*skill) && IsPlayingMotion())
        co_await NextFrame();
    // Read after the wait, so a branch chosen while the motion was playing still counts.
    if (skill->EffectBranchId != 0) {
        PlayMotion(*skill, skill->EffectBranchId);
        while (IsGoingOn(*skill) && IsPlayingMotion())
            co_await NextFrame();
    }
    EndSkill(*skill);
}
