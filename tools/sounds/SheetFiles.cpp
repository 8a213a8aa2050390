/*
 * Plays recipes into a cue sheet, and fills targets from a cache of files. MakeSheet names, plays
 * and adds one cue after the other. Provide calls its maker only if the cache lacks the files,
 * then links the targets to them.
 */
#include "tools/sounds/SheetFiles.h"

#include "tools/Files.h"
#include "tools/sounds/Instruments.h"

namespace fs = std::filesystem;

static constexpr int STREAMED_FROM = 10 * SAMPLE_RATE;   // a longer one isn't held whole

CueSheetWriter MakeSheet(const std::string& name, std::vector<CueRecipe> recipes,
                         const std::function<void(const Cue&, const std::vector<float>&)>& heard)
{
    CueSheetWriter writer;
    for (CueRecipe& recipe : recipes) {
        // Only the first mark of each kind is replaced. For sheet se_skill_12, # becomes 12;
        // without an underscore it becomes the whole name.
        for (const auto& [mark, meaning] : {std::pair{'@', name}, {'#', name.substr(name.rfind('_') + 1)}})
            if (size_t at = recipe.cue.name.find(mark); at != std::string::npos)
                recipe.cue.name.replace(at, 1, meaning);
        std::vector<float> samples;
        try {
            samples = recipe.play(recipe.cue);
        } catch (const RecipeError& error) {
            throw RecipeError(recipe.cue.name + ": " + error.what());
        }
        int channels = recipe.isMusic ? 2 : 1;
        // Comes after play, which may still change the cue. Counted per channel, so stereo isn't
        // taken for twice its length.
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
    // The last file is written last, so if it is there, the others were written before it.
    if (!fs::exists(cached(targets.back()))) {
        std::vector<std::string> files = make();
        for (size_t i = 0; i < targets.size(); i++)
            WriteFile(cached(targets[i]), files[i]);
    }
    for (const fs::path& target : targets)
        Link(cached(target), target);
}
