// Actions that bring a state over their target without fail. What the state does to a unit stands in UnitStates.cpp; the
// ailments, which may miss, in AilmentAction.
#pragma once

#include "battle/action/ActionParameter.h"

#include <span>

enum class eAbnormalState : int;

class StateAction : public ActionParameter {
protected:
    eAbnormalState OfDetail(std::span<const eAbnormalState> states) const;   // which of them ActionDetail1 means, if any
    void Give(const ActionExecution& execution, eAbnormalState state, float seconds, float mainValue = 0) const;
};

class BarrierAction final : public StateAction {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1, eValueNumber::VALUE_3}); }
    void ExecAction(const ActionExecution& execution) override;
};

class NoDamageAction final : public StateAction {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1}); }
    void ExecAction(const ActionExecution& execution) override;
};

// Draws all single attacks of the other side to its target.
class DecoyAction final : public StateAction {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1}); }
    void ExecAction(const ActionExecution& execution) override;
};

class RegenerationAction final : public StateAction {
public:
    void SetLevel(float level) override
    {
        Scale(level, {eValueNumber::VALUE_1, eValueNumber::VALUE_3, eValueNumber::VALUE_5});
    }
    void ExecAction(const ActionExecution& execution) override;
};

// No state of the table, but a mark that units have beside them: nobody sees its target any more.
class StealthAction final : public ActionParameter {
public:
    void ExecAction(const ActionExecution& execution) override;
};
