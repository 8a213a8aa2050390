// Makes the program's own sounds: tools/sounds FROM TO CACHE, where FROM holds recipes (see Recipe.h). Their cue sheets
// lie in the same folders as they do. What the cache holds isn't made again.
#include "tools/sounds/Mix.h"
#include "tools/sounds/Recipe.h"

#include <algorithm>
#include <filesystem>
#include <iostream>
#include <mutex>
#include <sndfile.h>
#include <sstream>
#include <thread>
#include <unistd.h>

namespace fs = std::filesystem;

// Counted up when the same recipes would give other sounds.
static constexpr int VERSION = 2;
static constexpr int STREAMED_FROM = 10 * SAMPLE_RATE;   // a longer one isn't held whole

static std::string ReadText(const fs::path& path)
{
    std::ifstream file(path, std::ios::binary);
    std::ostringstream text;
    if (!file || !(text << file.rdbuf()))
        throw RecipeError(path.string() + ": can't be read");
    return text.str();
}

static void WriteFile(const fs::path& path, const std::string& bytes)
{
    fs::path unfinished = path.string() + "." + std::to_string(getpid());
    if (!(std::ofstream(unfinished, std::ios::binary) << bytes).flush())
        throw RecipeError(path.string() + ": can't be written");
    fs::rename(unfinished, path);
}

static std::vector<SheetRecipe> ReadFile(const fs::path& path)
{
    try {
        return ReadRecipes(path.stem().string(), ReadText(path));
    } catch (const RecipeError& error) {
        throw RecipeError(path.string() + ":" + error.what());
    }
}

static std::string Fingerprint(const fs::path& recipe)
{
    uint64_t hash = 0xCBF29CE484222325 + VERSION;
    for (unsigned char byte : ReadText(recipe))
        hash = (hash ^ byte) * 0x100000001B3;
    return std::to_string(hash);
}

static CueSheetWriter MakeSheet(const std::string& name, std::vector<CueRecipe> recipes)
{
    CueSheetWriter writer;
    for (CueRecipe& recipe : recipes) {
        if (size_t at = recipe.cue.name.find('@'); at != std::string::npos)
            recipe.cue.name.replace(at, 1, name);
        std::vector<float> samples = recipe.play(recipe.cue);
        int channels = recipe.isMusic ? 2 : 1;
        recipe.cue.isStreamed = samples.size() / channels > STREAMED_FROM;
        writer.Add(recipe.cue, samples, channels);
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

static void MakeFile(const fs::path& path, const fs::path& target, const fs::path& cache)
{
    std::string fingerprint = Fingerprint(path);
    for (const SheetRecipe& sheet : ReadFile(path))
        for (const std::string& name : sheet.names) {
            std::string made = (cache / (name + "." + fingerprint)).string();
            if (!fs::exists(made + ".acb")) {
                CueSheetWriter writer = MakeSheet(name, sheet.cues);
                WriteFile(made + ".awb", writer.Sounds());
                WriteFile(made + ".acb", writer.List());
            }
            for (const char* extension : {".acb", ".awb"})
                Link(made + extension, (target / name).string() + extension);
        }
}

// As many files at once as there are cores, the long ones first.
static void MakeSounds(const fs::path& from, const fs::path& to, const fs::path& cache)
{
    auto targetOf = [&](const fs::path& file) { return to / fs::relative(file.parent_path(), from); };
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(from))
        if (entry.path().extension() == ".sounds") {
            files.push_back(entry.path());
            // Here, because several threads that make the same folder can crash the standard library.
            fs::create_directories(targetOf(entry.path()));
        }
    std::sort(files.begin(), files.end(),
              [](const fs::path& a, const fs::path& b) { return fs::file_size(a) > fs::file_size(b); });
    fs::create_directories(cache);
    std::atomic<size_t> next = 0;
    std::mutex lock;
    std::string errors;
    {
        std::vector<std::jthread> threads;
        for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++)
            threads.emplace_back([&] {
                for (size_t k = next++; k < files.size(); k = next++)
                    try {
                        MakeFile(files[k], targetOf(files[k]), cache);
                    } catch (const std::exception& error) {
                        std::lock_guard guard(lock);
                        errors += std::string(error.what()) + "\n";
                    }
            });
    }
    if (!errors.empty())
        throw RecipeError(errors);
}

// One cue as a WAV file, to listen to while writing.
static void MakeCue(const fs::path& path, const std::string& name, const std::string& target)
{
    for (const SheetRecipe& sheet : ReadFile(path))
        for (CueRecipe cue : sheet.cues) {
            if (cue.cue.name != name)
                continue;
            std::vector<float> samples = cue.play(cue.cue);
            SF_INFO format{};
            format.samplerate = SAMPLE_RATE;
            format.channels = cue.isMusic ? 2 : 1;
            format.format = SF_FORMAT_WAV | SF_FORMAT_PCM_16;
            SNDFILE* file = sf_open(target.c_str(), SFM_WRITE, &format);
            if (!file)
                throw RecipeError(target + ": can't be written");
            sf_write_float(file, samples.data(), static_cast<sf_count_t>(samples.size()));
            sf_close(file);
            return;
        }
    throw RecipeError(path.string() + ": there is no '" + name + "'");
}

int main(int count, char** arguments)
{
    try {
        if (count == 4 && fs::is_regular_file(arguments[1])) {
            MakeCue(arguments[1], arguments[2], arguments[3]);
        } else if (count == 4) {
            MakeSounds(arguments[1], arguments[2], arguments[3]);
        } else {
            std::cerr << "tools/sounds FROM TO CACHE, or RECIPE CUE WAV for a single one\n";
            return 2;
        }
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
