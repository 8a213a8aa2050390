/*
 * Builds a unit's skills from two sources: its template, which gives timelines and effects, and
 * the master data, which gives kinds, values and targets. Initialize makes the normal attack,
 * registers a copy of the template's skill under each id in skillDictionary, and fills those that
 * have a level with actions. ExecActionOnStart and ExecActionOnWaveStart go through the same
 * dictionary, so they have to come after it.
 */
#include "battle/BattleDefine.h"
#include "battle/BattleManager.h"
#include "battle/action/AttackAction.h"
#include "battle/action/SkillDefine.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using Motion = UnitCtrl::Motion;

FIELDS(UnitActionController, Optional(Attack), Optional(AttackTimes), Optional(UnionBurstList), Optional(MainSkillList),
       Optional(SpecialSkillList), Optional(MainSkillEvolutionList))

void UnitActionController::Initialize(UnitCtrl& owner, const UnitParameter& parameter)
{
    Owner = &owner;
    battleManager = &owner.Battle();
    CreateNormalAttack();
    RegisterSkills(*parameter.SkillData);
    // The normal attack is complete already and has no row to read here. A skill of level 0 stays
    // registered, but gets no actions from the master data.
    for (const auto& [id, skill] : skillDictionary)
        if (int level = owner.SkillLevels.Get(id, 0); id != ATTACK_ID && level != 0) {
            setSkillParameter(*skill, id);
            // Comes last, since the actions from the master data are there only after
            // setSkillParameter.
            skill->SetLevel(level);
        }
}

static void SetTimeline(ActionParameter& action, const ActionParameterOnPrefab& authored)
{
    action.ActionExecTimeList = authored.Hits();
    // Adds to the sum instead of setting it: weights of 1, 1 and 2 add 4, and a second call for
    // the same action would count them again.
    for (const ActionExecTime& hit : action.ActionExecTimeList)
        action.ActionWeightSum += hit.Weight;
    action.ActionEffectList = authored.ActionEffectList;
    action.EffectType = authored.EffectType;
    action.KnockAnimationCurve = authored.KnockAnimationCurve;
    action.KnockDownAnimationCurve = authored.KnockDownAnimationCurve;
}

void UnitActionController::CreateNormalAttack()
{
    // A copy, so that the template stays as it was authored.
    auto made = MakeShared<Skill>(Attack);
    Skill& attack = *made;
    attack.SkillId = ATTACK_ID;
    attack.AnimId = Motion::ATTACK;
    attack.skillAreaWidth = Owner->SearchAreaSize;
    attack.HasAttack = true;

    auto action = MakeShared<AttackAction>();
    action->TargetAssignment = eTargetAssignment::OTHER_SIDE;
    action->TargetSort = PriorityPattern::NEAR;
    action->TargetNum = 1;
    action->TargetWidth = Owner->SearchAreaSize;
    action->Direction = DirectionType::FRONT;
    action->ActionType = eActionType::ATTACK;
    action->ActionDetail1 = Owner->AtkType;
    action->ActionId = UnitUtility::GetCharaId(Owner->UnitId) * 10000;
    action->Value[eValueNumber::VALUE_3] = 1;   // as strong as the unit itself

    attack.ActionParameters = {action};
    // Has to come before the timing, which asks for ReferencedByEffect.
    BindEffects(attack, attack.SkillEffects);
    // Either may be null. With 0.3 for the shot and 0.5 for the hit, an attack that no effect
    // carries hits at 0.3, and one that an effect carries at 0.5.
    const float* shot = BattleDefine::WEAPON_EFFECT_DELAY(Owner->WeaponMotionType);
    const float* hit = BattleDefine::WEAPON_HIT_DELAY(Owner->WeaponMotionType);
    if (shot && !action->ReferencedByEffect)
        hit = shot;   // nothing flies, so it hits as it leaves the weapon
    ActionParameterOnPrefab timeline;
    // Times from the template win over those of the weapon. Otherwise there is one hit, at 0 if no
    // delay is known.
    timeline.ExecTime = AttackTimes.IsEmpty() ? List<float>{hit ? *hit : 0} : AttackTimes;
    SetTimeline(*action, timeline);
    skillDictionary.Set(ATTACK_ID, made);
}

void UnitActionController::RegisterSkills(const Master::UnitSkillData& skills)
{
    auto add = [this](const List<int>& ids, const List<Skill>& authored, int firstNumber) {
        for (int i = 0; i < ids.Count(); i++) {
            // An empty place is skipped but still counts: ids {5, 0, 7} numbered from 1 get
            // SkillNum 1 and 3, and stay in step with their templates.
            if (ids[i] == 0)
                continue;
            if (i >= authored.Count())
                Log::Warning(Format("the template of unit {0} says nothing of skill {1}, which has no effect then",
                                    Owner->PrefabId, ids[i]));
            // Without a template an empty skill is registered, so that looking up the id still
            // finds one.
            auto skill = MakeShared<Skill>(i < authored.Count() ? authored[i] : Skill());
            skill->SkillNum = firstNumber + i;
            skillDictionary.Set(ids[i], skill);
        }
    };
    add(skills.UnionBurstIds(), UnionBurstList, 0);
    add(skills.MainSkillIds, MainSkillList, 1);
    // Numbered like the main skills, so SkillNum alone doesn't tell the two apart.
    add(skills.MainSkillEvolutionIds, MainSkillEvolutionList, 1);
    add(skills.SpSkillIds, SpecialSkillList, 1);
}

void UnitActionController::setSkillParameter(Skill& skill, int skillId)
{
    auto row = MasterDataManager::Instance()->masterSkillData->Get(skillId);
    skill.SkillId = skillId;
    skill.SkillName = row->name;
    // A width of 0 in the row stands for the unit's own reach.
    skill.skillAreaWidth = row->skill_area_width != 0 ? static_cast<float>(row->skill_area_width) : Owner->SearchAreaSize;
    // NONE leaves AnimId as it came with the copy of the template.
    switch (skill.SkillMotionType) {
    case SkillMotionType::DEFAULT: skill.AnimId = Owner->animeIdDictionary[skillId]; break;
    case SkillMotionType::AWAKE: skill.AnimId = Motion::AWAKE; break;
    case SkillMotionType::ATTACK: skill.AnimId = Motion::ATTACK; break;
    case SkillMotionType::EVOLUTION: skill.AnimId = Motion::SKILL_EVOLUTION; break;
    case SkillMotionType::NONE: break;
    }
    List<Master::SkillAction> actions = row->ActionDataList();
    for (int i = 0; i < actions.Count(); i++)
        createActionValue(skill, actions[i], i);
    // Waits until the list is complete: an action may depend on one that stands after it, and the
    // links are indexes into this list.
    dependActionSolve(skill);
    for (const Shared<ActionParameter>& action : skill.ActionParameters)
        action->Initialize(*Owner);
}

// Many skills have one of each kind.
static void TellOnce(eActionType missing, int skillId)
{
    static HashSet<eActionType> told;
    if (told.Add(missing))
        Log::Warning(Format("nobody can carry out actions of the kind {0}; skill {1} has one", NameOf(missing), skillId));
}

void UnitActionController::createActionValue(Skill& skill, const Master::SkillAction& row, int place)
{
    auto type = static_cast<eActionType>(row.action_type);
    Shared<ActionParameter> action = SkillDefine::CreateAction(type);
    if (!action)
        return TellOnce(type, skill.SkillId);
    action->MasterData = row;
    action->ActionId = row.action_id;
    action->ActionType = type;
    action->ActionDetail1 = row.action_detail[0];
    action->ActionDetail2 = row.action_detail[1];
    action->ActionDetail3 = row.action_detail[2];
    for (int i = 0; i < row.action_value.Count(); i++)
        action->Value[static_cast<eValueNumber>(i)] = static_cast<float>(row.action_value[i]);
    action->TargetAssignment = static_cast<eTargetAssignment>(row.target_assignment);
    action->TargetSort = static_cast<PriorityPattern>(row.target_type);
    action->TargetNth = row.target_number;
    action->TargetNum = row.target_count;
    // A range below 1, such as 0 or -1, stands for the unit's own reach.
    action->TargetWidth = row.target_range >= 1 ? static_cast<float>(row.target_range) : Owner->SearchAreaSize;
    action->Direction = static_cast<DirectionType>(row.target_area);
    action->DepenedActionId = row.DependActionId;

    // Goes by the place of the row, not by the index in ActionParameters. If the second of three
    // rows was left out above, the third gets index 1 but still takes timeline 2. A row beyond the
    // template gets no times here.
    if (place < skill.ActionParametersOnPrefab.Count())
        SetTimeline(*action, skill.ActionParametersOnPrefab[place]);
    skill.ActionParameters.Add(action);
}

void UnitActionController::dependActionSolve(Skill& skill)
{
    const auto& actions = skill.ActionParameters;
    for (int i = 0; i < actions.Count(); i++)
        for (const Shared<ActionParameter>& parent : actions)
            if (actions[i]->DepenedActionId != 0 && parent->ActionId == actions[i]->DepenedActionId) {
                // If the action at index 1 depends on the one at index 0, the parent lists 1 as a
                // child, and HasParentIndexes holds 1, which keeps StartAction from starting it
                // unless the parent is reflexive.
                parent->ActionChildrenIndexes.Add(i);
                skill.HasParentIndexes.AddIfNoContains(i);
                actions[i]->ReferencedByReflection |= parent->ActionType == eActionType::REFLEXIVE;
            }
    BindEffects(skill, skill.SkillEffects);
}

void UnitActionController::ExecActionOnStart()
{
    for (const auto& [id, skill] : skillDictionary)
        for (const Shared<ActionParameter>& action : skill->ActionParameters) {
            // The cast gives null for what is no attack. One attack among the actions is enough,
            // and |= keeps what was set before, as for the normal attack.
            skill->HasAttack |= dynamic_cast<AttackActionBase*>(action.Get()) != nullptr;
            action->ExecActionOnStart(*skill, *Owner, *this);
        }
}

void UnitActionController::ExecActionOnWaveStart()
{
    for (const auto& [id, skill] : skillDictionary)
        for (const Shared<ActionParameter>& action : skill->ActionParameters)
            action->ExecActionOnWaveStart(*skill, *Owner, *this);
}
