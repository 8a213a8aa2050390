// Blurs what lies near the upper and lower edge of a camera's picture, which makes a landscape look small and near.
#pragma once

#include "engine/render/ImageEffect.h"

class TiltShift final : public ImageEffect {
public:
    void Render(RenderTexture& source, RenderTexture& destination) override;
    void Fields(FieldList& list) override;

private:
    void OnDisable() override;

    // Parts of the height, from each edge: fully blurred up to the first, sharp from the second.
    Vector2 top{0.14f, 0.36f}, bottom{0.12f, 0.26f};
    static constexpr int STEPS = 3;
    std::unique_ptr<RenderTexture> smaller[STEPS];   // each has half the size of the one before
};
