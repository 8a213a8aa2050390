// Swirls a camera's picture around its middle, and darkens it.
#pragma once

#include "engine/render/ImageEffect.h"
#include "engine/render/Material.h"

class VortexEffect final : public ImageEffect {
public:
    float angle = 0;       // in degrees, in the middle; the sides stand still
    float intensity = 0;   // from 0 down to -1, which is black

    void Render(RenderTexture& source, RenderTexture& destination) override;

private:
    Material material{Shader::Find("Halvane/ImageEffects/Vortex")};
};
