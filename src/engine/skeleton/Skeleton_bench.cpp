/*
 * Measures a whole frame for a crowd of figures: time moves on by a sixtieth of a second, the pose
 * is applied and the quads are collected. The data is built once before the timed loop, and all
 * figures share it.
 */
#include "engine/skeleton/AnimationState.h"

#include <benchmark/benchmark.h>

// A battle's worth of small figures: each has 30 parts on as many bones, which all turn and move.
static void MovingAndDrawingFigures(benchmark::State& state)
{
    constexpr int PARTS = 30;
    SkeletonFile file;
    file.bones.Add({"root", "", 0, 0, 0, 1, 1});
    file.skins.Add({"default", {}});
    SkeletonAnimation idle;
    idle.name = "idle";
    for (int i = 0; i < PARTS; i++) {
        // Makes chains of five: part0 hangs at the root, part1 to part4 each at the one before,
        // and part5 at the root again.
        std::string name = "part" + std::to_string(i), parent = i % 5 ? "part" + std::to_string(i - 1) : "root";
        file.regions.Add({name, 0, 0, 64, 64, 0, 0});
        file.bones.Add({name, parent, 0, 40, 0, 1, 1});
        file.slots.Add({name, name, name, {}});
        file.skins[0].attachments.Add({name, name, "", 0, 0, 0, 1, 1, {}});
        SkeletonAnimation::BoneTrack track;
        track.bone = name;
        // An eighth is exact in binary, so the last of the 17 keys lies at exactly 2.
        for (float time = 0; time <= 2; time += 0.125f) {
            track.rotate.AddRange({time, SkeletonAnimation::SMOOTH, time * 10});
            track.move.AddRange({time, SkeletonAnimation::LINEAR, 0, time});
        }
        idle.bones.Add(track);
    }
    file.animations.Add(idle);
    auto data = std::make_shared<SkeletonData>(file, 0.5f, Vector2{1024, 1024});

    std::vector<Skeleton> skeletons(state.range(0), Skeleton(data));
    std::vector<AnimationState> states(skeletons.size(), AnimationState(data));
    for (AnimationState& playing : states)
        playing.SetAnimation(0, "idle", true);
    std::vector<Vertex> vertices;
    for (auto _ : state)
        for (size_t i = 0; i < skeletons.size(); i++) {
            states[i].Update(1.0f / 60);
            states[i].Apply(skeletons[i]);
            // Keeps the memory, so later rounds don't measure the vector's growth.
            vertices.clear();
            skeletons[i].AppendQuads(vertices);
            benchmark::DoNotOptimize(vertices.data());
        }
}
// The 20 arrives as range(0); the time shown is for all figures together.
BENCHMARK(MovingAndDrawingFigures)->Arg(20)->Unit(benchmark::kMicrosecond);
