/*
 * Decides which other actions of a skill run. The answer to a condition drops the losing branch
 * and puts a branch number into the skill's EffectBranchId. A branch is dropped either on the
 * action itself, by CancelByIfForAll, or in a single execution, by enabledChildAction. Whether the
 * skill fells somebody is known only later, so that question is answered by callbacks hung on the
 * skill's actions at the start. Counters kept by the unit let later uses depend on earlier ones.
 */
#include "battle/action/ConditionAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/Skill.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

using enum eValueNumber;

// What is asked for; below the first of them stands a chance in percent.
constexpr int IF_UNABLE_ACTION = 100, IF_DARK = 200, IF_CONVERT = 300, IF_DECOY = 400, IF_SLIP_DAMAGE = 500;
constexpr int IF_SEAL = 600;      // + its kind
constexpr int IF_HP = 900;        // + so many percent are not left
constexpr int IF_DEFEAT = 1000;   // the skill fells somebody
constexpr int IF_COUNT = 1200;    // + ten times the counter + how often it was used
constexpr int IF_DIGIT = 100, IF_DIGIT_COUNT = 10;

static bool HoldsByChance(const UnitCtrl& target, int percent)
{
    return target.Battle().random.Float(0, 100) < static_cast<float>(percent);
}

static bool HasSlipDamage(const UnitCtrl& target, int code)
{
    using enum eAbnormalState;
    // The order is that of the codes: 500 asks for BURN, 503 for VENOM. Codes outside the table
    // hold for nobody.
    static constexpr eAbnormalState STATES[] = {BURN, CURSE, POISON, VENOM};
    int kind = code - IF_SLIP_DAMAGE;
    return kind >= 0 && kind < static_cast<int>(std::size(STATES)) && target.IsAbnormalState(STATES[kind]);
}

static bool HasLessHp(const UnitCtrl& target, int code)
{
    // 930 holds below 30 percent: at 299 of 1000 HP, but not at 300. 1100 leaves 0 percent and
    // does not hold even at 1 HP.
    return target.LifeAmount() < static_cast<float>(code % IF_DIGIT) / 100;
}

static bool HoldsForAll(const UnitCtrl& target, int code)
{
    if (code < IF_UNABLE_ACTION)
        return HoldsByChance(target, code);
    if (code == IF_DECOY)
        return target.IsAbnormalState(eAbnormalState::DECOY);
    // This comes before the test for HP, as these codes are above IF_HP too. 1213 asks whether
    // counter 1 stands at 3; a counter not yet used reads as 0.
    if (code > IF_COUNT) {
        int counter = code % IF_DIGIT / IF_DIGIT_COUNT;
        return target.SkillExecCountDictionary.Get(counter, 0) == code % IF_DIGIT_COUNT;
    }
    return code > IF_HP ? HasLessHp(target, code) : HasSlipDamage(target, code);
}

// Knows no counters: 1213 asks here for less than 13 percent of HP. The ranges are tested from the
// top down, since a code above IF_HP is above IF_SEAL as well.
static bool HoldsForChildren(const UnitCtrl& target, int code)
{
    if (code < IF_UNABLE_ACTION)
        return HoldsByChance(target, code);
    if (code > IF_HP)
        return HasLessHp(target, code);
    if (code > IF_SEAL) {
        auto seal = target.SealDictionary.TryGet(static_cast<eStateIconType>(code - IF_SEAL));
        return seal && seal->GetCurrentCount() > 0;
    }
    switch (code) {
    case IF_UNABLE_ACTION: return target.IsUnableActionState();
    case IF_DARK: return target.IsAbnormalState(eAbnormalState::DARK);
    case IF_CONVERT: return target.IsAbnormalState(eAbnormalState::CONVERT);
    default: return HasSlipDamage(target, code);
    }
}

static int BranchOf(const ActionParameter& action, bool holds)
{
    return BattleUtil::Truncate(action.Value[holds ? VALUE_1 : VALUE_2]);
}

static void ShowBranch(const ActionParameter& action, const ActionExecution& execution, bool holds)
{
    auto& [source, target, num, controller, skill, starttime, values, enabled] = execution;
    skill->EffectBranchId = BranchOf(action, holds);
    controller.AppendCoroutine(controller.UpdateBranchMotion(skill), *skill);
}

void IfForAllAction::cancelAction(const Skill& skill, int actionId)
{
    Shared<ActionParameter> action = skill.FindAction(actionId);
    if (!action || action->CancelByIfForAll)
        return;   // two conditions may name each other
    // Marked before going on to its branches, or a condition that names itself would never come to
    // an end.
    action->CancelByIfForAll = true;
    if (action.As<IfForAllAction>())
        for (int branch : {action->ActionDetail2, action->ActionDetail3})
            cancelAction(skill, branch);
}

void IfForAllAction::ExecAction(const ActionExecution& execution)
{
    if (ActionDetail1 != IF_DEFEAT)   // that shows by itself
        Branch(execution, HoldsForAll(execution.target, ActionDetail1));
}

void IfForAllAction::Branch(const ActionExecution& execution, bool holds) const
{
    cancelAction(*execution.skill, holds ? ActionDetail3 : ActionDetail2);
    ShowBranch(*this, execution, holds);
}

void IfForAllAction::ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController&)
{
    if (ActionDetail1 == IF_DEFEAT)
        WatchForDefeats(skill, source);
}

// Unlike cancelAction, this leaves the branches of a dropped condition as they are.
static void Drop(const Skill& skill, int actionId)
{
    if (Shared<ActionParameter> action = skill.FindAction(actionId))
        action->CancelByIfForAll = true;
}

// Whether the skill has felled nobody shows when the last of its other actions has ended, or finds nobody at all.
void IfForAllAction::WatchForDefeats(Skill& skill, UnitCtrl& source)
{
    // Takes the last entry as the latest, so the list must be in order of time.
    auto lastTime = [](const ActionParameter& action) {
        return action.ActionExecTimeList.IsEmpty() ? 0 : action.ActionExecTimeList.Last().Time;
    };
    Shared<ActionParameter> last = skill.ActionParameters[0];
    for (const Shared<ActionParameter>& action : skill.ActionParameters) {
        action->OnDefeatEnemy += Bind(this, [this, &skill] {
            skill.DefeatByThisSkill = true;
            skill.EffectBranchId = BranchOf(*this, true);
            Drop(skill, ActionDetail3);
        });
        // The branches wait for the decision, so they must not be the action whose end brings it.
        // Among equal times the later entry wins.
        bool isBranch = action->ActionId == ActionDetail2 || action->ActionId == ActionDetail3;
        if (!isBranch && action.Get() != this && lastTime(*action) >= lastTime(*last))
            last = action;
    }
    last->OnActionEnd += Bind(this, [this, &skill, unit = Ref(&source)] {
        // The coroutine keeps the skill by a Shared, which is looked up by id because only a
        // reference is at hand.
        unit->AppendCoroutine(waitFrameEnd(unit->unitActionController->skillDictionary[skill.SkillId]), ePauseType::SYSTEM, unit);
    });
    last->OnInitWhenNoTarget += Bind(this, [this, &skill] { TakeBranchWithoutDefeat(skill); });
}

void IfForAllAction::TakeBranchWithoutDefeat(Skill& skill) const
{
    // Without a branch for a defeat there is nothing to drop, and EffectBranchId stays as it was.
    if (ActionDetail2 == 0)
        return;
    skill.EffectBranchId = BranchOf(*this, false);
    Drop(skill, ActionDetail2);
}

Routine IfForAllAction::waitFrameEnd(Shared<Skill> skill)
{
    // A defeat reported later in the frame in which the last action ends still counts.
    co_await NextFrame();
    if (!skill->DefeatByThisSkill)
        TakeBranchWithoutDefeat(*skill);
}

void IfForChildlenAction::ExecAction(const ActionExecution& execution)
{
    bool holds = HoldsForChildren(execution.target, ActionDetail1);
    // The winner is set last, so an action named by both branches stays enabled.
    execution.enabledChildAction.Set(holds ? ActionDetail3 : ActionDetail2, false);
    execution.enabledChildAction.Set(holds ? ActionDetail2 : ActionDetail3, true);
    ShowBranch(*this, execution, holds);
}

void IfHasTargetAction::ExecAction(const ActionExecution& execution)
{
    Shared<ActionParameter> probe = execution.skill->FindAction(ActionDetail2);
    bool hasTarget = probe && !probe->TargetList.IsEmpty();
    if (!hasTarget)
        IfForAllAction::cancelAction(*execution.skill, ActionDetail1);
    execution.skill->EffectBranchId = BranchOf(*this, hasTarget);
}

void SkillExecCountAction::ExecActionOnWaveStart(Skill&, UnitCtrl& source, UnitActionController&)
{
    if (source.SkillExecCountDictionary.ContainsKey(ActionDetail1))
        source.SkillExecCountDictionary.Set(ActionDetail1, 0);
}

void SkillExecCountAction::ExecAction(const ActionExecution& execution)
{
    Dictionary<int, int>& counts = execution.source.SkillExecCountDictionary;
    // With a limit of 3, five uses count 1, 2, 3, 3, 3. Conditions can ask for a single digit
    // only, 0 to 9.
    counts.Set(ActionDetail1, std::min(BattleUtil::Truncate(execution.values[VALUE_1]), counts.Get(ActionDetail1, 0) + 1));
}
