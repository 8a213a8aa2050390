// Keeps a unit out of sight at the start of each wave. After a while it comes from the far side, and its skill shows it.
#pragma once

#include "battle/action/ActionParameter.h"
#include "engine/scene/Routine.h"

class WaveStartIdleAction final : public ActionParameter {
public:
    void ExecActionOnWaveStart(Skill& skill, UnitCtrl& source, UnitActionController& controller) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    Routine updateIdle(Ref<UnitCtrl> source);
};
