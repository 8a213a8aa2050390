/*
 * Runs a curve forwards or backwards over time, and Render turns its present value into the
 * material's intensity around a chosen point. Play sets the point, enables the effect and starts
 * the routine that moves the value, disables the effect and calls back.
 */
#include "ui/effect/VignettingEffect.h"

#include "core/util/FrameRateUtil.h"
#include "engine/scene/World.h"
#include "engine/ui/UIRoot.h"

FIELDS(VignettingEffect, animationCurve)

Vector2 VignettingEffect::ToScreenPos(float x, float y)
{
    // At an active width of 1280, x = 320 gives 0.75 and x = -640 gives 0.
    return {x / UIRoot::ActiveWidth() + 0.5f, y / UIRoot::ActiveHeight() + 0.5f};
}

void VignettingEffect::PlayForward(float x, float y, Action<> finished) { Play(true, x, y, std::move(finished)); }
void VignettingEffect::PlayReverse(float x, float y, Action<> finished) { Play(false, x, y, std::move(finished)); }

void VignettingEffect::Play(bool closes, float x, float y, Action<> finished)
{
    Vector2 center = ToScreenPos(x, y);
    posX = center.x;
    posY = center.y;
    SetEnabled(true);
    StartRoutine(Animate(closes, std::move(finished)));
}

Routine VignettingEffect::Animate(bool closes, Action<> finished)
{
    FrameRateUtil::ChangeToMaxRate();
    float end = animationCurve.keys.Last().time;
    for (float time = 0;; time += World::Current().DeltaTime()) {
        // Opening reads the same curve from its end: with an end of 1, time 0.25 reads it at 0.75.
        value = animationCurve.Evaluate(closes ? time : end - time);
        // Waiting before the check lets the value at the end be drawn for a frame too.
        co_await EndOfFrame();
        if (time >= end)
            break;
    }
    FrameRateUtil::ChangeToDefaultRate();
    SetEnabled(false);   // before the callback, which may play the next one
    finished();
}

void VignettingEffect::Render(RenderTexture& source, RenderTexture& destination)
{
    // Keeps the division finite when the value reaches 1. A value of 0 gives intensity 0, and 0.5
    // gives 1.
    float open = std::max(1 - value, 1e-6f);
    vignetteMaterial.SetFloat("_Intensity", 1 / open - 1);
    vignetteMaterial.SetVector("_Offset", {posX, posY});
    vignetteMaterial.SetVector("_ScreenRatio", {UIRoot::ActiveWidth() / 200, UIRoot::ActiveHeight() / 200});
    destination.Fill(source, &vignetteMaterial);
}
