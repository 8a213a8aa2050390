#include "tools/sounds/SheetFiles.h"

#include "tools/sounds/Instruments.h"

#include <atomic>
#include <fstream>
#include <mutex>
#include <sstream>
#include <thread>
#include <unistd.h>

namespace fs = std::filesystem;

// Counted up when the same recipes would give other sounds.
static constexpr int VERSION = 2;
static constexpr int STREAMED_FROM = 10 * SAMPLE_RATE;   // a longer one isn't held whole

std::string ReadText(const fs::path& path)
{
    std::ifstream file(path, std::ios::binary);
    std::ostringstream text;
    if (!file || !(text << file.rdbuf()))
        throw RecipeError(path.string() + ": can't be read");
    return text.str();
}

void WriteFile(const fs::path& path, const std::string& bytes)
{
    fs::path unfinished = path.string() + "." + std::to_string(getpid());
    if (!(std::ofstream(unfinished, std::ios::binary) << bytes).flush())
        throw RecipeError(path.string() + ": can't be written");
    fs::rename(unfinished, path);
}

std::string Fingerprint(const std::string& bytes)
{
    uint64_t hash = 0xCBF29CE484222325 + VERSION;
    for (unsigned char byte : bytes)
        hash = (hash ^ byte) * 0x100000001B3;
    return std::to_string(hash);
}

CueSheetWriter MakeSheet(const std::string& name, std::vector<CueRecipe> recipes,
                         const std::function<void(const Cue&, const std::vector<float>&)>& heard)
{
    CueSheetWriter writer;
    for (CueRecipe& recipe : recipes) {
        if (size_t at = recipe.cue.name.find('@'); at != std::string::npos)
            recipe.cue.name.replace(at, 1, name);
        std::vector<float> samples;
        try {
            samples = recipe.play(recipe.cue);
        } catch (const RecipeError& error) {
            throw RecipeError(recipe.cue.name + ": " + error.what());
        }
        int channels = recipe.isMusic ? 2 : 1;
        recipe.cue.isStreamed = samples.size() / channels > STREAMED_FROM;
        writer.Add(recipe.cue, samples, channels);
        if (heard)
            heard(recipe.cue, samples);
    }
    return writer;
}

static void Link(const fs::path& made, const fs::path& target)
{
    if (fs::exists(target) && fs::equivalent(made, target))
        return;
    fs::remove(target);
    fs::create_hard_link(made, target);
}

void FileCache::Provide(const std::vector<fs::path>& targets, const std::string& fingerprint,
                        const std::function<std::vector<std::string>()>& make) const
{
    auto cached = [&](const fs::path& target) {
        return folder / (target.stem().string() + "." + fingerprint + target.extension().string());
    };
    if (!fs::exists(cached(targets.back()))) {
        std::vector<std::string> files = make();
        for (size_t i = 0; i < targets.size(); i++)
            WriteFile(cached(targets[i]), files[i]);
    }
    for (const fs::path& target : targets)
        Link(cached(target), target);
}

void RunAll(size_t count, const std::function<void(size_t)>& job)
{
    std::atomic<size_t> next = 0;
    std::mutex lock;
    std::string errors;
    {
        std::vector<std::jthread> threads;
        for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++)
            threads.emplace_back([&] {
                for (size_t k = next++; k < count; k = next++)
                    try {
                        job(k);
                    } catch (const std::exception& error) {
                        std::lock_guard guard(lock);
                        errors += std::string(error.what()) + "\n";
                    }
            });
    }
    if (!errors.empty())
        throw RecipeError(errors);
}
