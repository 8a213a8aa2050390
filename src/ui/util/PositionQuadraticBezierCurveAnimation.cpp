/*
 * Runs one coroutine that sets the position anew in each frame, by the share of the duration that
 * has passed. Begin drops a running move first, so two never pull at the same object.
 */
#include "ui/util/PositionQuadraticBezierCurveAnimation.h"

#include "engine/scene/World.h"
#include "ui/util/MathUtil.h"

void PositionQuadraticBezierCurveAnimation::Begin(Vector3 p0, Vector3 p1, Vector3 p2, float duration, Action<> onEnd)
{
    Interrupt();
    execCoroutine = Move(p0, p1, p2, duration, std::move(onEnd));
    StartRoutine(execCoroutine);
}

void PositionQuadraticBezierCurveAnimation::Interrupt()
{
    StopRoutine(execCoroutine);
    // A stopped routine doesn't reach its own end, where this is cleared otherwise.
    isExecuting = false;
}

Routine PositionQuadraticBezierCurveAnimation::Move(Vector3 p0, Vector3 p1, Vector3 p2, float duration, Action<> onEnd)
{
    isExecuting = true;
    for (float elapsed = 0; elapsed < duration; elapsed += World::Current().DeltaTime()) {
        sceneObject->SetPosition(MathUtil::GetQuadraticBezierCurve(p0, p1, p2, elapsed / duration));
        co_await NextFrame();
    }
    // The last step of the loop falls short of p2. A duration of 0 skips the loop and comes
    // straight here, without a division by zero.
    sceneObject->SetPosition(p2);
    // Before the callback, which thus finds the move done.
    isExecuting = false;
    onEnd();
}
