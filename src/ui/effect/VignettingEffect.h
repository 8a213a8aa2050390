// Darkens a camera's picture outside a circle, which closes on a point or opens from it.
#pragma once

#include "engine/base/Callback.h"
#include "engine/render/ImageEffect.h"
#include "engine/render/Material.h"
#include "engine/ui/tween/AnimationCurve.h"

class VignettingEffect final : public ImageEffect {
public:
    // The point in units of the user interface, from the middle of the screen. The effect is enabled until the end, and
    // the frame rate is high meanwhile.
    void PlayForward(float x, float y, Action<> finished = nullptr);   // closes
    void PlayReverse(float x, float y, Action<> finished = nullptr);   // opens

    // As a part of the screen, from its lower left corner.
    static Vector2 ToScreenPos(float x, float y);

    void Render(RenderTexture& source, RenderTexture& destination) override;
    void Fields(FieldList& list) override;

private:
    void Play(bool closes, float x, float y, Action<> finished);
    Routine Animate(bool closes, Action<> finished);

    float value = 0;   // from 0, where the whole picture is seen, to 1, where it is dark
    float posX = 0.5f, posY = 0.5f;
    AnimationCurve animationCurve;   // of the value while it closes; its last key ends it
    Material vignetteMaterial{Shader::Find("Halvane/ImageEffects/Vignetting")};
};
