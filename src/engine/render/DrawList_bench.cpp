/*
 * Measures how long a full frame takes with many sprites and texts over a large picture. The scene
 * is built once from textures computed here; then each round draws a frame and waits for the card.
 * The two arguments choose whether everything moves between frames, and how large the sprites are.
 */
#include "engine/render/Camera.h"
#include "engine/render/Card.h"
#include "engine/render/Material.h"
#include "engine/render/TestScreen.h"
#include "engine/scene/TestWorld.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextLayout.h"

#include <benchmark/benchmark.h>

// 1,000 sprites of four atlases in 40 runs, with 300 letters between them, over a picture that fills the screen.
static void FullScreen(benchmark::State& state)
{
    bool isMoving = state.range(0);
    float size = static_cast<float>(state.range(1));
    TestScreen screen(1280, 720);
    TestWorld world;
    auto camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    // Half of 720, so that one unit is one pixel of the screen.
    camera->orthographicSize = 360;
    auto font = Font::Load("content");
    GlyphAtlas glyphs(*font);
    Renderer::SetGlyphs(&glyphs);

    std::vector<std::unique_ptr<Texture>> atlases;
    for (int i = 0; i < 5; i++) {
        Picture picture(1024, 1024);
        // One block of 64 pixels in four is half transparent, and the pattern shifts by a block
        // every 65536 / 1024 = 64 rows.
        for (size_t p = 0; p < picture.pixels.size(); p++)
            picture.pixels[p] = (p / 64 + p / 65536) % 4 ? 0xFF000000 | static_cast<uint32_t>(p * 77) : 0x80808080;
        atlases.push_back(std::make_unique<Texture>(picture));
    }
    std::vector<std::unique_ptr<Drawable>> drawables;
    TextLayout layout(*font);
    TextStyle style;
    auto add = [&](int atlas) -> Drawable& {
        drawables.push_back(std::make_unique<Drawable>());
        drawables.back()->material = &atlases[atlas]->DefaultMaterial();
        return *drawables.back();
    };
    AddQuad(add(4), {-640, -360, 1280, 720}, {0, 0, 1, 1}, WHITE);
    for (int run = 0; run < 40; run++) {
        Drawable& sprites = add(run % 4);
        // Sprites stand 48 apart: those 32 wide leave gaps, while those 64 wide overlap by 16, so
        // more pixels are painted more than once.
        for (int i = 0; i < 25; i++)
            AddQuad(sprites, {-640.0f + i * 48, -360.0f + run * 16, size, size}, {i / 32.0f, 0, size / 512, size / 512},
                    WHITE);
        // Without a material, a text can join the run of the sprites around it.
        Drawable& text = *drawables.emplace_back(std::make_unique<Drawable>());
        layout.SetText("8 Letters", style, {300, 40});
        for (const GlyphQuad& quad : layout.Quads(glyphs, 1))
            AddQuad(text,
                    {quad.place.x + run * 10 - 300, quad.place.y + run * 10 - 200, quad.place.width, quad.place.height},
                    quad.uv, quad.top, Vertex::LETTER, quad.page);
    }
    // The first frame has to send textures and vertices, so it is drawn before the measuring
    // begins.
    Renderer::DrawFrame();
    glFinish();
    int frame = 0;
    for (auto _ : state) {
        // Shifting x between 0 and 1 changes toWorld from one frame to the next, so the draw list
        // must transform and send all vertices again.
        if (isMoving)
            for (auto& drawable : drawables)
                drawable->toWorld.m[12] = static_cast<float>(frame & 1);
        frame++;
        Renderer::DrawFrame();
        glFinish();
    }
    state.counters["calls"] = Renderer::DrawCallCount();
}
BENCHMARK(FullScreen)
    ->ArgsProduct({{0, 1}, {32, 64}})
    ->MeasureProcessCPUTime()
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);
