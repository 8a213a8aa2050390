// Blurs what lies near the upper and lower edge of a camera's picture, which makes a landscape look small and near.
#pragma once

#include "engine/render/ImageEffect.h"

class TiltShift final : public ImageEffect {
public:
    void Render(RenderTexture& source, RenderTexture& destination) override;
    bool IsPaintingOver() const override { return true; }
    void Fields(FieldList& list) override;

private:
    void OnDisable() override;
    void BlurStrip(RenderTexture& picture, float edge, Vector2 reach);

    // Parts of the height, from each edge: fully blurred up to the first, sharp from the second.
    Vector2 top{0.08f, 0.24f}, bottom{0.1f, 0.2f};
    std::unique_ptr<RenderTexture> half, quarter;
};
