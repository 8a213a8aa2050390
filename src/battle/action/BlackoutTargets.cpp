/*
 * Gathers the targets of a skill for its blackout, starts the blackout, and picks the effects
 * shown in a cut-in. AddBlackoutTarget searches for targets itself, whereas StartBlackout takes
 * the lists its actions already hold. Only a union burst goes on to darken the screen and change
 * the speed of the battle.
 */
#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

// Stops at the shorter of count and list, so a count above the number found does no harm.
static void AddTargets(UnitCtrl& owner, const List<Ref<UnitCtrl>>& targets, int count)
{
    for (int i = 0; i < count && i < targets.Count(); i++)
        owner.Battle().unionBursts.AddBlackOutTarget(owner, *targets[i]);
}

// Children are searched for once for each target of their parent, as the random numbers of all devices have it.
void UnitActionController::AddBlackoutTarget(int skillId)
{
    Skill& skill = *skillDictionary[skillId];
    for (const Shared<ActionParameter>& action : skill.ActionParameters) {
        // These are reached below through their reflexive parent, which decides where they look.
        if (action->ReferencedByReflection)
            continue;
        searchAndSortTarget(skill, *action, Owner->X());
        AddTargets(*Owner, action->TargetList, action->TargetNum);
        int count = std::min(action->TargetNum, action->TargetList.Count());
        // With two targets the children are searched for twice, which keeps the number of draws.
        for (int i = 0; i < count && action->ActionType == eActionType::REFLEXIVE; i++) {
            FindTargetsOfChildren(skill, *action);
            for (int child : action->ActionChildrenIndexes)
                AddTargets(*Owner, skill.ActionParameters[child]->TargetList, skill.ActionParameters[child]->TargetNum);
        }
    }
}

void UnitActionController::StartBlackout(const Skill& skill)
{
    for (int i = 0; i < skill.ActionParameters.Count() && skill.BlackOutTime > 0; i++) {
        const ActionParameter& action = *skill.ActionParameters[i];
        int all = action.TargetList.Count();
        // Here a TargetNum of 0 stands for all targets found, and a negative one counts as 1.
        // Actions with a parent are left out unless a reflexive one refers to them.
        if (!skill.HasParentIndexes.Contains(i) || action.ReferencedByReflection)
            AddTargets(*Owner, action.TargetList, action.TargetNum == 0 ? all : std::max(action.TargetNum, 1));
    }
    if (skill.SkillId != Owner->UnionBurstSkillId)
        return;
    BattleTimeScale& speed = battleManager->battleTimeScale;
    battleManager->unionBursts.SetSkillExeScreen(*Owner, skill.BlackOutTime, skill.BlackoutColor);
    // Ends a slow effect still running, even if this burst brings none of its own.
    speed.StopSlowEffect();
    if (skill.SlowEffect.Enable)
        speed.StartSlowEffect(skill.SlowEffect, Owner, skill.CutInSkipTime);
}

// Only what is just to be seen: what flies or falls by chance would make a battle another one without a cut-in.
List<Routine> UnitActionController::EffectsOfCutIn(const Shared<Skill>& skill)
{
    List<Routine> effects;
    // A flag left from an earlier use would still mark the skill as broken off.
    skill->Cancel = false;
    for (const NormalSkillEffect& effect : skill->SkillEffects)
        if (effect.TargetMotionIndex == 0 && !effect.IsFirearm() && !effect.IsSeries() &&
            effect.EffectBehavior != eEffectBehavior::SKILL_AREA_RANDOM)
            effects.Add(createNormalPrefabWithDelay(skill, effect, false, true, false));
    return effects;
}
