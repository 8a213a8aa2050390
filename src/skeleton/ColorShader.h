// Colours one thing in the scene and fades it in and out, while others with the same material stay as they are.
#pragma once

#include "engine/base/Callback.h"
#include "engine/render/DrawnComponent.h"

class ColorShader final : public Object {
public:
    // Takes over the colour of the renderer's material. Without the offset in use, setting one is not seen.
    void Init(Ref<DrawnComponent> renderer, bool isUseColorOffset);
    Ref<DrawnComponent> CurRenderer() const { return renderer; }

    Color CurColor() const { return curColor; }
    void SetCurColor(Color color);
    Color CurColorOffset() const { return curColorOffset; }   // added to the coloured picture
    void SetCurColorOffset(Color offset);

    int Depth() const { return renderer->SortingOrder(); }
    void SetDepth(int depth) { renderer->SetSortingOrder(depth); }

    // The alpha goes from 0 to 1, or from 1 to 0, as long as the host is active. A new fade replaces the running one,
    // whose onFinish is never called.
    void FadeIn(Component& host, float timeMax, Action<> onFinish = nullptr);
    void FadeOut(Component& host, float timeMax, Action<> onFinish = nullptr);
    bool IsFadeProccess() const { return fade.IsRunning(); }

private:
    void StartFade(Component& host, Routine next);
    Routine Fade(float from, float to, float timeMax, Action<> onFinish);

    Ref<DrawnComponent> renderer;
    PropertyBlock properties;
    bool isUseColorOffset = false;
    Color curColor = WHITE;
    Color curColorOffset = WHITE;
    Routine fade;
};
