/*
 * Shrinks the picture step by step, stretches it back up through the same textures and lays the
 * result over a sharp copy, the more opaque the larger blurSize is.
 */
#include "ui/effect/BlurOptimized.h"

// Halving a picture mixes each four pixels into one, and stretching it mixes neighbours again.
void BlurOptimized::Render(RenderTexture& source, RenderTexture& destination)
{
    int width = source.Width(), height = source.Height();
    // The steps are made together, so checking the first is enough. 1280x720 gives 640x360,
    // 320x180 and 160x90.
    if (!smaller[0] || smaller[0]->Width() != width / 2 || smaller[0]->Height() != height / 2)
        for (int i = 0; i < STEPS; i++)
            smaller[i] = std::make_unique<RenderTexture>(width >> (i + 1), height >> (i + 1));

    destination.Fill(source);
    if (blurSize <= 0)
        return;
    smaller[0]->Fill(source);
    for (int i = 1; i < STEPS; i++)
        smaller[i]->Fill(*smaller[i - 1]);
    for (int i = STEPS - 1; i > 0; i--)
        smaller[i - 1]->Fill(*smaller[i]);
    Rect everything{0, 0, static_cast<float>(width), static_cast<float>(height)};
    // A blurSize of 0.75 gives half opacity.
    destination.Draw(*smaller[0], everything, {0, 0, 1, 1}, WHITE.WithAlpha(Clamp01(blurSize / FULL_SIZE)));
}
