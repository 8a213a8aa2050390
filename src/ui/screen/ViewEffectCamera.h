// Draws the screen into a whirl that swallows it, before another screen comes. It is a camera of its own, which sees
// what the others see, and stays on until it is switched off.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class Camera;
class VortexEffect;

class ViewEffectCamera final : public Component {
public:
    void StartVortex(Action<> finished = nullptr);
    Routine StartVortexCoroutine(Action<> finished);   // the same, to be waited for
    void SetCameraOff();
    Ref<Camera> EffectCamera() const { return effectCamera; }

    void Fields(FieldList& list) override;

private:
    void Wake() override { SetCameraOff(); }

    Ref<Camera> effectCamera;
    Ref<VortexEffect> vortex;

    // In seconds. The camera's size is the part of the world that it sees: a larger one makes the picture smaller.
    float cameraSizeDuration = 2.2f, cameraSizeTo = -5;
    float shaderAngleDuration = 2.2f, angleTo = 1000;
    float fadeOutDuration = 1.2f, fadeOutEndTime = 1.6f;
    float changeViewTime = 1.6f;   // it takes at least this long
};
