// The album of somebody who has seen a lot: it opens with 1,000 memories in 50 ms, a picture has 100 ms to show itself,
// and fifty of them leave nothing behind.
#include "TestDrawnGame.h"
#include "engine/render/Texture.h"
#include "outgame/album/memory/PartsMemoryStill.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewBase.h"

#include <benchmark/benchmark.h>
#include <ctime>

static double CpuMilliseconds()
{
    timespec time;
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
}

static const char* MANY = R"(
    WITH RECURSIVE number(i) AS (SELECT 1000 UNION ALL SELECT i + 1 FROM number WHERE i < 1999)
    INSERT INTO still (still_id, story_group_id, story_id, still_group_id)
    SELECT i, 2001 + i % 2, 2001001 + 1000 * (i % 2), i FROM number;)";

// Without drawing. A list shows 15 to 25 pictures at a time, and most of these are no files here: so the time of one is
// measured by itself. Of open_ms nine tenths are the music that is decoded meanwhile: `perf record` tells them apart.
static void MemoriesOpen(benchmark::State& state)
{
    DrawnGame game(MANY);
    game.world.onDraw = nullptr;
    double all = 0, picture = 0;
    for (auto _ : state) {
        game.Go(eViewId::MENU);
        double before = CpuMilliseconds();
        game.Go(eViewId::MENU_ALBUM_STILL_AND_MOVIE);
        all += CpuMilliseconds() - before;
        auto resources = ResourceManager::Instance();
        resources->UnloadResourceId(eResourceId::ICON_ALBUM_THUMB_STILL, 5);
        before = CpuMilliseconds();
        resources->LoadResourceImmediately<Texture>(eResourceId::ICON_ALBUM_THUMB_STILL, 5);
        picture += CpuMilliseconds() - before;
    }
    state.counters["open_ms"] = all / double(state.iterations());
    state.counters["small_picture_ms"] = picture / double(state.iterations());
}
BENCHMARK(MemoriesOpen)->Unit(benchmark::kMillisecond);

static double UsedKilobytes() { return static_cast<double>(HeldMemory()) / 1024; }

static void MemoriesSeenInARow(benchmark::State& state)
{
    DrawnGame game;
    game.Go(eViewId::MENU_ALBUM_STILL_AND_MOVIE);
    Ref<PartsMemoryStill> still =
        ViewManager::Instance()->CurrentView()->sceneObject->GetComponentInChildren<PartsMemoryStill>(true);
    const List<int> seen{1, 2, 5, 8, 9};
    auto show = [&](int id) {
        still->Show({id});
        game.world.Frames(1);
    };
    for (int id : seen) {   // what is only made once
        show(id);
        still->Release();
    }
    double longest = 0, before = UsedKilobytes();
    for (auto _ : state)
        for (int i = 0; i < 50; i++) {
            double start = CpuMilliseconds();
            show(seen[i % seen.Count()]);
            longest = std::max(longest, CpuMilliseconds() - start);
            still->Release();
        }
    state.counters["longest_ms"] = longest;
    state.counters["left_kB"] = (UsedKilobytes() - before) / double(state.iterations());
}
BENCHMARK(MemoriesSeenInARow)->Unit(benchmark::kMillisecond);
