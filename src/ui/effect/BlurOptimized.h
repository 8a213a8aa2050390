// Blurs a camera's picture, from not at all to softly.
#pragma once

#include "engine/render/ImageEffect.h"

class BlurOptimized final : public ImageEffect {
public:
    static constexpr float FULL_SIZE = 1.5f;
    float blurSize = 0;

    void Render(RenderTexture& source, RenderTexture& destination) override;

private:
    std::unique_ptr<RenderTexture> quarter, eighth;
};
