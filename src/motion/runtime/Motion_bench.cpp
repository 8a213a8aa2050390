/*
 * Measures what one frame costs for a motion of a hundred animated planes. The motion is written
 * as text, placed on a MotionStage and stepped a sixtieth of a second per round.
 */
#include "engine/render/Camera.h"
#include "engine/render/TestScreen.h"
#include "motion/runtime/TestMotion.h"

#include <benchmark/benchmark.h>

// A root with 100 planes that move, turn, grow and fade.
static void HundredPlanes(benchmark::State& state)
{
    TestScreen screen(1280, 720);
    MotionStage stage;
    SceneObject::Create("Camera")->AddComponent<Camera>();
    std::string text = "textures atlas=common\nmotion root\n    label only frames=0,600 next=only\n";
    for (int i = 0; i < 100; i++)
        text += "    plane p" + std::to_string(i) + " textures=white size=40,40\n" +
                "        position 0:0," + std::to_string(i) + " 300:500,0 600:0,0\n        rotate 0:0 600:360\n" +
                "        scale 0:1 300:2 600:1\n        alpha 0:1 300:0.5 600:1\n";
    Ref<VxRoot> root = stage.Place(text);
    // Ten frames ahead of the clock keep the start of the motion out of the measured time.
    stage.Frames(10);
    for (auto _ : state)
        stage.Frames(1);
    // Drawn once outside the timed loop, so that the call counter has a frame to count.
    Renderer::DrawFrame();
    state.counters["calls"] = Renderer::DrawCallCount();
    state.counters["parts"] = static_cast<double>(root->DataList().size());
}
BENCHMARK(HundredPlanes)->Unit(benchmark::kMicrosecond);
