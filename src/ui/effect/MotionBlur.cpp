/*
 * Blends each new picture into a kept texture and shows that texture.
 */
#include "ui/effect/MotionBlur.h"

#include <algorithm>

FIELDS(MotionBlur, blurAmount)

void MotionBlur::Render(RenderTexture& source, RenderTexture& destination)
{
    constexpr float MOST = 0.92f;   // more would never fade
    if (!traces || traces->Width() != source.Width() || traces->Height() != source.Height()) {
        traces = std::make_unique<RenderTexture>(source.Width(), source.Height());
        // A new texture starts with the present picture, so the first frame shows no traces of
        // emptiness.
        traces->Fill(source);
    }
    Rect everything{0, 0, static_cast<float>(source.Width()), static_cast<float>(source.Height())};
    // At a blurAmount of 0.8 the new picture counts for 0.2.
    traces->Draw(source, everything, {0, 0, 1, 1}, WHITE.WithAlpha(1 - std::clamp(blurAmount, 0.0f, MOST)));
    destination.Fill(*traces);
}
