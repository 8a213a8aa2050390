// Actions that decide over the other actions of their skill. What they ask of a unit stands in one number, ActionDetail1.
#pragma once

#include "battle/action/ActionParameter.h"
#include "engine/scene/Routine.h"

// Asks and then runs one branch of the skill: the action ActionDetail2 if it is so, ActionDetail3 if not. The other one is
// dropped for this use.
class IfForAllAction : public ActionParameter {
public:
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

    static void cancelAction(const Skill& skill, int actionId);   // a condition takes both its branches along

protected:
    void Branch(const ActionExecution& execution, bool holds) const;

private:
    void WatchForDefeats(Skill& skill, UnitCtrl& source);
    void TakeBranchWithoutDefeat(Skill& skill) const;
    Routine waitFrameEnd(Shared<Skill> skill);
};

// Does the same anew for each target, and only among the actions that depend on it.
class IfForChildlenAction final : public ActionParameter {
public:
    void ExecAction(const ActionExecution& execution) override;
};

// Drops an action when another one of the skill finds nobody.
class IfHasTargetAction final : public ActionParameter {
public:
    void ExecAction(const ActionExecution& execution) override;
};

// Counts how often it was used in this wave, for conditions to come.
class SkillExecCountAction final : public ActionParameter {
public:
    void ExecActionOnWaveStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;
};
