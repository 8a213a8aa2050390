/*
 * Keeps a colour and an offset in a property block and hands the block to the renderer at each
 * change, so the shared material is only read. Fades are routines on a host that go through
 * SetCurColor frame by frame, and one handle holds the running one. Init has to come first, as the
 * setters use the renderer.
 */
#include "skeleton/ColorShader.h"

#include "engine/scene/World.h"

void ColorShader::Init(Ref<DrawnComponent> newRenderer, bool withColorOffset)
{
    renderer = newRenderer;
    isUseColorOffset = withColorOffset;
    properties = {};
    Ref<Material> material = renderer->GetMaterial();
    curColor = material ? material->GetColor("_Color") : WHITE;
    properties.SetColor("_Color", curColor);
    if (isUseColorOffset) {
        curColorOffset = TRANSPARENT;
        properties.SetColor("_ColorOffset", curColorOffset);
    }
}

void ColorShader::SetCurColor(Color color)
{
    curColor = color;
    properties.SetColor("_Color", color);
    renderer->SetProperties(properties);
}

void ColorShader::SetCurColorOffset(Color offset)
{
    curColorOffset = offset;
    if (isUseColorOffset)
        properties.SetColor("_ColorOffset", offset);
    renderer->SetProperties(properties);
}

void ColorShader::FadeIn(Component& host, float timeMax, Action<> onFinish)
{
    StartFade(host, Fade(0, 1, timeMax, onFinish));
}

void ColorShader::FadeOut(Component& host, float timeMax, Action<> onFinish)
{
    StartFade(host, Fade(1, 0, timeMax, onFinish));
}

void ColorShader::StartFade(Component& host, Routine next)
{
    host.StopRoutine(fade);
    fade = next;
    host.StartRoutine(next);
}

// Its start is seen for a frame even when it takes no time.
Routine ColorShader::Fade(float from, float to, float timeMax, Action<> onFinish)
{
    Color color = curColor;   // whoever sets another one meanwhile doesn't change it
    for (float time = 0; time <= timeMax;) {
        // Without the test a fade that takes no time would divide 0 by 0.
        SetCurColor(color.WithAlpha(time > 0 ? Lerp(from, to, time / timeMax) : from));
        time += World::Current().DeltaTime();
        co_await NextFrame();
    }
    // Steps of 0.25 leave the loop at 0.75 when timeMax is 0.8, so the exact end is set here.
    SetCurColor(color.WithAlpha(to));
    // Cleared before the call, since onFinish may start a new fade, whose handle would be lost
    // otherwise.
    fade = nullptr;
    onFinish();
}
