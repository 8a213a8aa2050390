// Moves its object along a curve from the first to the third point, bent towards the second.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class PositionQuadraticBezierCurveAnimation final : public Component {
public:
    void Begin(Vector3 p0, Vector3 p1, Vector3 p2, float duration, Action<> onEnd = nullptr);   // in seconds
    void Interrupt();   // leaves it where it is, and doesn't call back
    bool IsExecuting() const { return isExecuting; }

private:
    Routine Move(Vector3 p0, Vector3 p1, Vector3 p2, float duration, Action<> onEnd);

    Routine execCoroutine;
    bool isExecuting = false;
};
