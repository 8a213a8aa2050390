#include "TestDrawnGame.h"

#include <benchmark/benchmark.h>

// How often the triangles in front of the cameras would cover the screen, cut at its edges.
static double CountScreenfuls()
{
    double area = 0;
    for (const Drawable* drawable : Drawable::All()) {
        if (!drawable->isVisible || !drawable->indices.empty())
            continue;
        for (size_t i = 0; i + 3 < drawable->vertices.size(); i += 4) {
            Vector3 low = drawable->toWorld.Point(drawable->vertices[i].position);
            Vector3 high = drawable->toWorld.Point(drawable->vertices[i + 2].position);
            constexpr float TOP = 1, RIGHT = 16 / 9.0f;
            float width = std::clamp(high.x, -RIGHT, RIGHT) - std::clamp(low.x, -RIGHT, RIGHT);
            float height = std::clamp(high.y, -TOP, TOP) - std::clamp(low.y, -TOP, TOP);
            area += std::abs(width * height);
        }
    }
    return area / (4 * 16 / 9.0);
}

// A frame of the home screen, drawn. It has 33 ms, 60 draw calls and 10 screenfuls of pixels.
static void HomeFrame(benchmark::State& state)
{
    DrawnGame game;
    game.Go(eViewId::HOME);
    game.world.Frames(60);
    int calls = 0;
    for (auto _ : state) {
        game.world.Frames(1, 1 / 30.0f);
        calls = std::max(calls, Renderer::DrawCallCount());
    }
    state.counters["draw_calls"] = calls;
    state.counters["screenfuls"] = CountScreenfuls();
}
BENCHMARK(HomeFrame)->Unit(benchmark::kMillisecond);
