// Leaves traces of the last frames in a camera's picture, so that what moves fast is blurred.
#pragma once

#include "engine/render/ImageEffect.h"

class MotionBlur final : public ImageEffect {
public:
    float blurAmount = 0.8f;   // how much of the last picture stays; at 1 nothing new would come

    void Render(RenderTexture& source, RenderTexture& destination) override;
    void Fields(FieldList& list) override;

private:
    void OnDisable() override { traces = nullptr; }

    std::unique_ptr<RenderTexture> traces;
};
