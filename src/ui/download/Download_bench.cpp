// Downloads as a player has them, at 60 frames a second: small files beside the frames that they take, and large ones
// beside libcurl, which fetches, hashes and writes the same files and does nothing else.
#include "core/save/SavedataManager.h"
#include "engine/app/Clock.h"
#include "engine/app/Preferences.h"
#include "engine/app/TestFolder.h"
#include "engine/scene/TestWorld.h"
#include "resource/AssetManager.h"
#include "resource/ResourcesManager.h"
#include "resource/TestFileServer.h"

#include <benchmark/benchmark.h>
#include <curl/curl.h>
#include <fstream>

namespace {

// A small game world with its own file server and an empty device folder. Both benchmarks build
// one, so that they fetch the same files.
struct DownloadBench {
    DownloadBench(int count, size_t size)
    {
        object->AddComponent<SavedataManager>();
        object->AddComponent<ResourcesManager>();
        assets = object->AddComponent<AssetManager>();
        world.Frames(3);
        CustomPreference::SetStartValues("1.0");
        for (int i = 0; i < count; i++) {
            std::string bytes(size, 'x'), name = "a/" + std::to_string(i);
            // The name at the front makes the contents differ. The server keeps files by their
            // hash, and equal ones would fall together into one.
            bytes.replace(0, name.size(), name);
            auto handle = MakeShared<AssetHandle>(name, server.Add(bytes), "common", static_cast<int>(size),
                                                  AssetHandle::AssetType::AssetBundle);
            assets->RegistHandle(handle);
            names.Add(name);
        }
    }

    // Plays frames at a fixed pace until the download is done, and reports how many it took and
    // how long the slowest one worked, without the sleep after it.
    void Fetch(benchmark::State& state)
    {
        constexpr double FRAME = 1.0 / 60;
        Routine fetching = assets->StartRoutine(assets->DownloadAssetGroup(names, nullptr, nullptr));
        int frames = 0;
        double slowest = 0;
        for (double next = Clock::RealNow(); !fetching.IsFinished(); frames++) {
            double begin = Clock::RealNow();
            world.Frames(1);
            slowest = std::max(slowest, Clock::RealNow() - begin);
            // A frame that begins late moves the schedule to its own beginning, so that lost time
            // isn't made up by a burst of frames without a pause. When the next time has already
            // passed, the sleep below returns at once.
            next = std::max(next + FRAME, begin);
            std::this_thread::sleep_for(std::chrono::duration<double>(next - Clock::RealNow()));
        }
        state.counters["frames"] = frames;
        state.counters["slowest_frame_ms"] = slowest * 1000;
    }

    // The order matters: the preferences need the folder's path, and the object is created after
    // the world.
    TestFileServer server;
    TestFolder folder;
    Preferences preferences{folder.path};
    TestWorld world;
    Ref<SceneObject> object = SceneObject::Create("framework");
    Ref<AssetManager> assets;
    List<std::string> names;
};

}

// So many files of so many bytes
static void Download(benchmark::State& state)
{
    DownloadBench bench(static_cast<int>(state.range(0)), static_cast<size_t>(state.range(1)));
    for (auto _ : state)
        bench.Fetch(state);
}
// 20 MB in small files, then 300 MB in large ones. Real time is measured because the sleep between
// frames would be missing from processor time.
BENCHMARK(Download)
    ->Args({2000, 10'000})
    ->Args({5, 60'000'000})
    ->Iterations(1)
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

static void DownloadWithCurlAlone(benchmark::State& state)
{
    struct Target {
        std::ofstream file;
        Md5 md5;
    };
    DownloadBench bench(static_cast<int>(state.range(0)), static_cast<size_t>(state.range(1)));
    for (auto _ : state) {
        // One handle serves for all files, which lets libcurl keep its connection open between
        // them.
        CURL* handle = curl_easy_init();
        // An empty string turns off proxies, also those that the environment names.
        curl_easy_setopt(handle, CURLOPT_PROXY, "");
        curl_easy_setopt(handle, CURLOPT_BUFFERSIZE, 256 * 1024L);
        // The plus makes a plain function pointer of the lambda, which a variadic function needs.
        // libcurl passes 1 as the second argument, so the third is the number of bytes; returning
        // any other number would abort the transfer.
        curl_easy_setopt(
            handle, CURLOPT_WRITEFUNCTION, +[](char* data, size_t, size_t size, void* place) {
                Target& target = *static_cast<Target*>(place);
                target.md5.Add({data, size});
                target.file.write(data, static_cast<std::streamsize>(size));
                return size;
            });
        // The hash is the file's name in the address and on the disk, and also what its content
        // must add up to.
        for (const auto& [hash, bytes] : bench.server.files) {
            Target target{std::ofstream(bench.folder.path + "/" + hash, std::ios::binary), {}};
            curl_easy_setopt(handle, CURLOPT_URL, (bench.server.Url() + hash).c_str());
            curl_easy_setopt(handle, CURLOPT_WRITEDATA, &target);
            // An error page counts as success for libcurl here; the comparison of hashes catches
            // it.
            if (curl_easy_perform(handle) != CURLE_OK || target.md5.Text() != hash)
                state.SkipWithError("curl failed");
        }
        curl_easy_cleanup(handle);
    }
}
BENCHMARK(DownloadWithCurlAlone)->Args({5, 60'000'000})->Iterations(1)->UseRealTime()->Unit(benchmark::kMillisecond);
