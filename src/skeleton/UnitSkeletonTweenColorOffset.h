// Blends the colour that is added to a unit's figure, such as from black to a blinding white.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class UnitSkeletonController;

class UnitSkeletonTweenColorOffset final : public Component {
public:
    void AttachUnitSkeletonController(Ref<UnitSkeletonController> figure) { unitSkeletonController = figure; }
    void Begin(Color fromColorOffset, Color toColorOffset, float duration, Action<> onEnd = nullptr);
    void Interrupt() { StopRoutine(tween); }   // the colour stays as it is then, and onEnd is never called
    bool IsExecuting() const { return tween.IsRunning(); }

private:
    Routine Blend(Color from, Color to, float duration, Action<> onEnd);

    Ref<UnitSkeletonController> unitSkeletonController;
    Routine tween;
};
