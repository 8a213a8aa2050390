// Make another action of the skill stronger the longer its unit gathers strength, or the more it is hurt meanwhile.
#pragma once

#include "battle/action/ActionParameter.h"
#include "engine/scene/Routine.h"

// Turns damage into strength: what the unit takes during the charge, or what another action deals.
class DamageChargeAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1}); }
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    NAMED_ENUM_IN_CLASS(eDamageChargeType, PASSIVE_DAMAGE = 1, ACTIVE_DAMAGE, PASSIVE_DAMAGE_LOOP)
    bool Is(eDamageChargeType type) const { return ActionDetail1 == static_cast<int>(type); }

    void ChargeByOwnHits(Skill& skill, UnitActionController& controller);
    Routine PlayMotionLoopForDamageCharge(Ref<UnitActionController> controller, Shared<Skill> skill);
};

// Holds a union burst until it is tapped again or as strong as it gets, or a skill until its unit has arrived.
class ChargeAction final : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1}); }
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    NAMED_ENUM_IN_CLASS(eChargeActionType, TAP = 1, MOVE)
    bool IsByTap() const { return ActionDetail1 == static_cast<int>(eChargeActionType::TAP); }

    Routine playMotionLoopForCharge(Ref<UnitActionController> controller, Shared<Skill> skill);
    void chargeEnd(UnitActionController& controller, const Shared<Skill>& skill,
                   const Shared<ActionParameter>& released) const;
};
