/*
 * Draws the source over the whole destination through the swirl material; an intensity of -0.25
 * multiplies the colours by 0.75.
 */
#include "ui/screen/VortexEffect.h"

void VortexEffect::Render(RenderTexture& source, RenderTexture& destination)
{
    material.SetFloat("_Intensity", angle * PI / 180);
    float light = 1 + intensity;
    Rect everything{0, 0, static_cast<float>(destination.Width()), static_cast<float>(destination.Height())};
    destination.Draw(source, everything, {0, 0, 1, 1}, {light, light, light, 1}, &material);
}
