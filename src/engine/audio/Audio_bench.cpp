// What sound costs: a frame of a sixtieth second with many sources, and the start of a cue.
#include "engine/audio/SoundSource.h"
#include "engine/audio/TestSounds.h"
#include "engine/scene/TestWorld.h"

#include <benchmark/benchmark.h>

namespace {
struct SoundStage {
    explicit SoundStage(int count)
    {
        system = SceneObject::Create("sound")->AddComponent<SoundSystem>();
        // Without an enabled listener the places of the sources would count for nothing.
        system->Mixer().listener.isEnabled = true;
        system->Mixer().settings.controls = {{.name = "SpeedControl", .pitch = 4}};
        TestSheet::Write(folder.path + "/test", {{{.name = "tone", .bus = "SE", .categories = {"SpeedControl"}}, 2},
                                                 {{.id = 1, .name = "music", .isStreamed = true}, 60}});
        system->AddCueSheet("test", folder.path + "/test.acb", folder.path + "/test.awb");
        for (int i = 0; i < count; i++) {
            auto source = SceneObject::Create("source")->AddComponent<SoundSource>();
            source->cueSheet = "test";
            source->cueName = "tone";
            source->isLooping = true;
            source->place = {.is3D = true, .minDistance = 1, .maxDistance = 100};
            sources.push_back(source);
        }
    }

    // Declared first and so removed last, when the world and the sound system that use its files
    // are gone.
    TestFolder folder;
    TestWorld world;
    Ref<SoundSystem> system;
    std::vector<Ref<SoundSource>> sources;
};
}

// Each with its own pitch and, in every frame, a new place. The time is to be compared with the frame's 16.7 ms.
static void PlaySources(benchmark::State& state)
{
    SoundStage stage(static_cast<int>(state.range(0)));
    for (size_t i = 0; i < stage.sources.size(); i++) {
        // With 64 sources the values go from 0 to 0.315, a different one for each.
        stage.sources[i]->SetControl("SpeedControl", 0.005f * static_cast<float>(i));
        stage.sources[i]->Play();
    }
    float turn = 0;
    for (auto _ : state) {
        turn += 0.01f;
        for (size_t i = 0; i < stage.sources.size(); i++)
            stage.sources[i]->sceneObject->SetPosition({std::sin(turn + i) * 20, 0, std::cos(turn + i) * 20});
        stage.world.Frames(1);
    }
}
// Without sources this gives the cost of the bare frame, to be taken off the other result.
BENCHMARK(PlaySources)->Arg(0)->Arg(64)->Unit(benchmark::kMicrosecond);

static void StartCue(benchmark::State& state)
{
    SoundStage stage(1);
    stage.sources[0]->cueName = state.range(0) ? "music" : "tone";
    // One start before the timing, so that work done only for the first one isn't measured.
    stage.sources[0]->Play();
    stage.world.Frames(1);
    for (auto _ : state) {
        stage.sources[0]->Play();
        // Only Play is timed. Stop and two frames in between let each start begin from a stopped
        // source.
        state.PauseTiming();
        stage.sources[0]->Stop();
        stage.world.Frames(2);
        state.ResumeTiming();
    }
}
// The count is fixed because the library would choose it by the short timed part, and the untimed
// frames would then take very long.
BENCHMARK(StartCue)->ArgName("streamed")->Arg(0)->Arg(1)->Iterations(500)->Unit(benchmark::kMicrosecond);
