// Runs one action after some seconds of game time. A new one takes the place of the one that still waits.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class DelayExec final : public Component {
public:
    void Begin(float delayTime, Action<> exec);
    void Interrupt() { StopRoutine(std::exchange(wait, nullptr)); }
    bool IsExecuting() const { return wait.IsRunning(); }

private:
    Routine Wait(float delayTime, Action<> exec);

    Routine wait;
};
