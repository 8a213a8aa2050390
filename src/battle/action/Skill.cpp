/*
 * Spreads a skill's level to its actions, finds an action by its id and resets what belongs to one
 * use. Level and actions stay from use to use.
 */
#include "battle/action/Skill.h"

FIELDS(Skill, Optional(ActionParametersOnPrefab), Optional(SkillEffects), Optional(ShakeEffects), Optional(BlurEffects),
       Optional(ZoomEffect), Optional(SkillMotionType), Optional(ForcePlayNoTarget), Optional(BlackOutTime),
       Optional(BlackoutEndWithMotion), Optional(BlackoutColor), Optional(CutInMovieFadeStartTime),
       Optional(CutInMovieFadeDurationTime), Optional(CutInSkipTime), Optional(TrackDamageNum), Optional(SlowEffect))

void Skill::SetLevel(int level)
{
    Level = level;
    for (const Shared<ActionParameter>& action : ActionParameters)
        action->SetLevel(static_cast<float>(level));
}

Shared<ActionParameter> Skill::FindAction(int actionId) const
{
    // The first match counts if two actions share an id.
    for (const Shared<ActionParameter>& action : ActionParameters)
        if (action->ActionId == actionId)
            return action;
    return nullptr;
}

void Skill::BeginUse(Vector3 ownerPosition)
{
    // Without this, a cancelled use would stop the effects of the next one as well.
    Cancel = DefeatByThisSkill = LoopEffectAlreadyDone = IsBranchMotionRunning = false;
    DefeatEnemyCount = LifeSteal = EffectBranchId = 0;
    OwnerReturnPosition = ownerPosition;
}
