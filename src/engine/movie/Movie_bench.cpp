// What a movie of 1280 x 720 costs: decoding, which other threads do, and its part of a frame on the main thread.
#include "engine/movie/MovieScreen.h"
#include "engine/movie/TestMovie.h"
#include "engine/render/Camera.h"
#include "engine/render/TestScreen.h"
#include "engine/scene/Assets.h"
#include "engine/scene/TestWorld.h"

#include <benchmark/benchmark.h>

#include <thread>

static std::string TitleMovie()
{
    return std::filesystem::read_symlink("/proc/self/exe").parent_path().string() +
           "/content/movies/view_title_h264.usm";
}

static void DecodeMovie(benchmark::State& state)
{
    int pictures = 0;
    for (auto _ : state) {
        MovieFile file(TitleMovie());
        PictureDecoder decoder;
        MoviePicture picture;
        for (MoviePacket packet; file.Read(packet); pictures++) {
            decoder.Add(pictures, std::move(packet));
            decoder.Decode(pictures, picture);
        }
    }
    state.SetItemsProcessed(pictures);
}
BENCHMARK(DecodeMovie)->Unit(benchmark::kMillisecond);

// Sixty frames a second of which every second one has a new picture; the graphics card is the processor here.
static void PlayMovie(benchmark::State& state)
{
    TestScreen screen(1280, 720);
    TestWorld world;
    SceneObject::Create("camera")->AddComponent<Camera>()->orthographicSize = 360;
    auto object = SceneObject::Create("movie");
    object->SetLocalScale({1280, 720, 0});
    auto movie = object->AddComponent<MovieScreen>();
    movie->player.SetFile(TitleMovie());
    movie->player.SetLooping(true);
    movie->player.Start();
    bool isDrawn = state.range(0);
    for (auto _ : state) {
        world.Frame(1.0f / 60);
        if (isDrawn)
            Renderer::DrawFrame();
        state.PauseTiming();
        std::this_thread::sleep_for(std::chrono::milliseconds(12));
        state.ResumeTiming();
    }
}
BENCHMARK(PlayMovie)->ArgName("drawn")->Arg(0)->Arg(1)->Iterations(240)->Unit(benchmark::kMillisecond);
