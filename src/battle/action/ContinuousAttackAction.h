// Attacks that go on for a while: one that holds its unit in a motion and strikes again and again, and one that makes
// its bearer hurt whoever is near.
#pragma once

#include "battle/action/ActionParameter.h"
#include "engine/scene/Routine.h"

// Runs another action of the skill on each target, at an interval, until the target falls or the time is over.
class ContinuousAttackAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1, eValueNumber::VALUE_3}); }
    void ReadyAction(UnitCtrl& source, UnitActionController& controller, Skill& skill) override;
    void Begin(const Shared<Skill>& skill, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    NAMED_ENUM_IN_CLASS(eContinuouAttackType, HP_RESUCE = 1, ENERGY_REDUCE, NONE)   // the first costs HP
    bool Is(eContinuouAttackType type) const { return ActionDetail1 == static_cast<int>(type); }

    struct Use {
        int ContinuousTargetCount = 0;   // that are being struck
        bool continuousEnd = false;      // nobody is any more
    };
    struct Strikes {
        Shared<Use> use;
        Ref<UnitActionController> controller;
        Shared<Skill> skill;
        Ref<UnitCtrl> target;
        int64_t executionId;   // 0: the wave doesn't wait for them
    };
    Routine updateContinuousAttack(Strikes strikes);
    void EndStrikes(const Strikes& strikes) const;
    Routine UpdateMotionRoopForContinuousDamage(Shared<Use> use, Ref<UnitActionController> controller,
                                                Shared<Skill> skill);
    void PayWithHp(UnitCtrl& owner) const;

    Shared<Use> use = MakeShared<Use>();   // the present one
};

class ContinuousAttackNearByAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_2, eValueNumber::VALUE_4}); }
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;
};
