// Actions that bring something bad over their target, if they succeed. All of them draw once for each execution, whatever
// becomes of it.
#pragma once

#include "battle/action/StateAction.h"

enum class eMissLogType : int;

class AilmentAction : public StateAction {
public:
    void SetLevel(float level) override { Scale(level, {eValueNumber::VALUE_1, eValueNumber::VALUE_3}); }

protected:
    static float LevelFactor(const ActionExecution& execution);   // lowers the chance for a target above the skill's level
    static bool Lands(const ActionExecution& execution, float chance, eMissLogType missLogType);   // draws
};

// Slower or quicker, or unable to do anything at all
class ChangeSpeedAction final : public AilmentAction {
public:
    void ExecAction(const ActionExecution& execution) override;
};

// The same, but it waits for the end of the target's next union burst, and goes away if none comes in time.
class UbChangeSpeedAction final : public AilmentAction {
public:
    void ExecAction(const ActionExecution& execution) override;
};

// The target turns against its own side.
class CharmAction final : public AilmentAction {
public:
    void ExecAction(const ActionExecution& execution) override;
};

// The target's physical attacks miss.
class BlindAction final : public AilmentAction {
public:
    void ExecAction(const ActionExecution& execution) override;
};

class SilenceAction final : public AilmentAction {
public:
    void ExecAction(const ActionExecution& execution) override;
};

// Poison and the like: hurts by the second.
class SlipDamageAction final : public AilmentAction {
public:
    void ExecAction(const ActionExecution& execution) override;
};
