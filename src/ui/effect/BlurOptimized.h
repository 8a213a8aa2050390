// Blurs a camera's picture, from not at all to softly.
#pragma once

#include "engine/render/ImageEffect.h"

class BlurOptimized final : public ImageEffect {
public:
    static constexpr float FULL_SIZE = 1.5f;
    float blurSize = 0;

    void Render(RenderTexture& source, RenderTexture& destination) override;

private:
    static constexpr int STEPS = 3;
    std::unique_ptr<RenderTexture> smaller[STEPS];   // each half as wide and high as the one before
};
