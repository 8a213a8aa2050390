/*
 * Sets a mixture of two colours on the figure each frame, and exactly the last one when the time
 * is up.
 */
#include "skeleton/UnitSkeletonTweenColorOffset.h"

#include "engine/scene/World.h"
#include "skeleton/UnitSkeletonController.h"

void UnitSkeletonTweenColorOffset::Begin(Color fromColorOffset, Color toColorOffset, float duration, Action<> onEnd)
{
    Interrupt();
    tween = Blend(fromColorOffset, toColorOffset, duration, std::move(onEnd));
    StartRoutine(tween);
}

Routine UnitSkeletonTweenColorOffset::Blend(Color from, Color to, float duration, Action<> onEnd)
{
    for (float time = 0; time < duration && unitSkeletonController; time += World::Current().DeltaTime()) {
        unitSkeletonController->SetCurColorOffset(Lerp(from, to, time / duration));
        co_await NextFrame();
    }
    if (unitSkeletonController)
        unitSkeletonController->SetCurColorOffset(to);
    // Cleared before the call, so that an onEnd which begins another blend doesn't have its new
    // tween erased here.
    tween = nullptr;
    onEnd();
}
