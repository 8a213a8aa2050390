#include "ui/effect/BlurOptimized.h"

// Shrinking and stretching does the work: each step mixes neighbouring pixels.
void BlurOptimized::Render(RenderTexture& source, RenderTexture& destination)
{
    int width = source.Width(), height = source.Height();
    if (!quarter || quarter->Width() != width / 4 || quarter->Height() != height / 4) {
        quarter = std::make_unique<RenderTexture>(width / 4, height / 4);
        eighth = std::make_unique<RenderTexture>(width / 8, height / 8);
    }
    destination.Fill(source);
    if (blurSize <= 0)
        return;
    quarter->Fill(source);
    eighth->Fill(*quarter);
    quarter->Fill(*eighth);
    Rect everything{0, 0, static_cast<float>(width), static_cast<float>(height)};
    destination.Draw(*quarter, everything, {0, 0, 1, 1}, WHITE.WithAlpha(Clamp01(blurSize / FULL_SIZE)));
}
