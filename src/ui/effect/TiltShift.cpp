/*
 * Copies a strip at each of two opposite edges into smaller textures and paints it back over the
 * same picture, blurred at the edge and fading out inwards. The smaller textures are kept between
 * frames and dropped when the effect is disabled.
 */
#include "ui/effect/TiltShift.h"

#include "engine/render/Drawable.h"

FIELDS(TiltShift, top, bottom)

void TiltShift::OnDisable()
{
    half = nullptr;
    quarter = nullptr;
}

void TiltShift::Render(RenderTexture& source, RenderTexture& destination)
{
    int width = source.Width(), height = source.Height();
    if (!half || half->Width() != width / 2 || half->Height() != height / 2) {
        half = std::make_unique<RenderTexture>(width / 2, height / 2);
        quarter = std::make_unique<RenderTexture>(width / 4, height / 4);
    }
    // Only the size of source is used; the strips are read from destination and painted onto it.
    BlurStrip(destination, 0, top);
    // The negative reach leads inwards from edge 1: with 0.1 and 0.2 the strip covers 0.8 to 1.
    BlurStrip(destination, 1, bottom * -1);
}

// Halving a picture mixes each four pixels into one, and stretching it mixes neighbours again.
void TiltShift::BlurStrip(RenderTexture& picture, float edge, Vector2 reach)
{
    Rect part{0, std::min(edge, edge + reach.y), 1, std::abs(reach.y)};
    auto in = [&part](RenderTexture& target) {
        float width = static_cast<float>(target.Width()), height = static_cast<float>(target.Height());
        return Rect{0, part.y * height, width, part.height * height};
    };
    // The strip keeps its relative place in the smaller textures, so part serves for each of them.
    half->Draw(picture, in(*half), part);
    quarter->Draw(*half, in(*quarter), part);

    std::vector<Vertex> quads;
    auto add = [&](float x, float reached, float alpha) {
        float y = edge + reached;
        quads.push_back({{x * picture.Width(), y * picture.Height()}, {x, y}, PackColor(WHITE.WithAlpha(alpha))});
    };
    // The first quad is opaque throughout, the second fades from 1 to 0.
    for (auto [from, to, alpha] : {std::tuple(0.0f, reach.x, 1.0f), {reach.x, reach.y, 0.0f}}) {
        add(0, to, alpha);
        add(0, from, 1);
        add(1, from, 1);
        add(1, to, alpha);
    }
    picture.Draw(*quarter, quads);
}
