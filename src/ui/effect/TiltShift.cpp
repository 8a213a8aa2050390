#include "ui/effect/TiltShift.h"

#include "engine/render/Drawable.h"

FIELDS(TiltShift, top, bottom)

void TiltShift::OnDisable()
{
    for (auto& picture : smaller)
        picture = nullptr;
}

// The destination still shows the source.
void TiltShift::Render(RenderTexture& source, RenderTexture& destination)
{
    int width = source.Width(), height = source.Height();
    if (!smaller[0] || smaller[0]->Width() != width / 2 || smaller[0]->Height() != height / 2)
        for (int i = 0; i < STEPS; i++)
            smaller[i] = std::make_unique<RenderTexture>(width >> (i + 1), height >> (i + 1));
    smaller[0]->Fill(source);
    smaller[1]->Fill(*smaller[0]);
    smaller[2]->Fill(*smaller[1]);
    smaller[1]->Fill(*smaller[2]);

    std::vector<Vertex> strips;
    auto add = [&](float from, float to, float alphaFrom, float alphaTo) {
        auto corner = [&](float x, float y, float alpha) {
            return Vertex{{x * width, y * height}, {x, y}, PackColor(WHITE.WithAlpha(alpha))};
        };
        for (auto vertex : {corner(0, to, alphaTo), corner(0, from, alphaFrom), corner(1, from, alphaFrom),
                            corner(1, to, alphaTo)})
            strips.push_back(vertex);
    };
    add(0, top.x, 1, 1);
    add(top.x, top.y, 1, 0);
    add(1 - bottom.y, 1 - bottom.x, 0, 1);
    add(1 - bottom.x, 1, 1, 1);
    destination.Draw(*smaller[1], strips);
}
