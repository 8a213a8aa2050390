// Works out a number from how things stand, and gives it to another action of the skill for this use: added to one of its
// values, or multiplied with it. ActionDetail1 names that action, ActionDetail2 the value.
#pragma once

#include "battle/action/ActionParameter.h"

class GiveValueAction : public ActionParameter {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_2}); }
    void ExecActionOnStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    virtual float PartOf(float hp, float maxHp) const = 0;
    virtual void setValue(ActionParameter& action, eValueNumber number, float value) const = 0;
    float createValue(const ActionExecution& execution) const;
};

class GiveValueAdditiveAction final : public GiveValueAction {
    float PartOf(float hp, float) const override { return hp; }
    void setValue(ActionParameter& action, eValueNumber number, float value) const override
    {
        action.AdditionalValue = ActionValues(0);   // only the latest gift counts
        action.AdditionalValue[number] = value;
    }
};

class GiveValueMultipleAction final : public GiveValueAction {
    float PartOf(float hp, float maxHp) const override { return hp / maxHp; }
    void setValue(ActionParameter& action, eValueNumber number, float value) const override
    {
        action.MultipleValue = ActionValues(1);
        action.MultipleValue[number] = value;
    }
};
