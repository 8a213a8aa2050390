// Makes the stories that the game reads: tools/stories FROM SOUNDS TO CACHE, where FROM holds their scripts and SOUNDS
// the recipes of those who speak. Each script gives its rows, the voices for its "vo" commands, and when they talk.
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "story/script/Parser.h"
#include "tools/Files.h"
#include "tools/sounds/Instruments.h"
#include "tools/sounds/SheetFiles.h"
#include "tools/sounds/Speech.h"
#include "ui/figure/StoryLipSyncData.h"

#include <iostream>
#include <map>
#include <set>
#include <sstream>

namespace fs = std::filesystem;

using Speakers = std::map<std::string, std::string>;   // how each is made, by name

// Keeps the whole "speaker" line, because RecipeOfVoices puts it into its recipes as it is. If two
// files define the same name, the one read last wins, and the order of reading isn't fixed, so
// names have to be unique.
static Speakers FindSpeakers(const fs::path& sounds)
{
    Speakers speakers;
    for (const auto& entry : fs::recursive_directory_iterator(sounds)) {
        if (entry.path().extension() != ".sounds")
            continue;
        std::istringstream lines(ReadText(entry.path()));
        // Lines with fewer than two words fail the second read and are skipped.
        for (std::string line, word, name; std::getline(lines, line);)
            if (std::istringstream words(line); words >> word >> name && word == "speaker")
                speakers[name] = line;
    }
    return speakers;
}

// A voice speaks the texts up to the next tap.
static std::string RecipeOfVoices(const List<CommandStruct>& rows, const Speakers& speakers)
{
    std::string cues, recipe = "defaults bus=VO categories=VO loudness=-16 room=0.04\n", voice;
    std::set<std::string> known;
    for (const CommandStruct& row : rows) {
        // Waits for the next PRINT, which uses it up; later PRINTs stay silent until another VO.
        // Of two VOs in a row only the second is spoken.
        if (row.Number == CommandNumber::VO)
            voice = row.Args[0];
        if (row.Number != CommandNumber::PRINT || voice.empty())
            continue;
        std::string name = row.Args[0];   // Lissel speaks as lissel
        name[0] = static_cast<char>(std::tolower(name[0]));
        auto speaker = speakers.find(name);
        if (speaker == speakers.end())
            throw RecipeError(voice + ": nobody among the sounds speaks as '" + name + "'");
        // A speaker's line goes in once, however often she speaks, and only if she does. So
        // changing a voice alters the fingerprints of just those stories where it is heard.
        if (known.insert(name).second)
            recipe += speaker->second + "\n";
        // The script writes a line break as a backslash and an n. A recipe's line holds the whole
        // text, so "Hi\nthere" is spoken as "Hi there".
        cues += "line " + voice + " " + name + ": " + ReplaceAll(row.Args[1], "\\n", " ") + "\n";
        voice.clear();
    }
    // The defaults alone would make a recipe without a single cue, so a story without voices gives
    // an empty text, which MakeStory checks for.
    return cues.empty() ? "" : recipe + cues;
}

static void MakeStory(const fs::path& script, const Speakers& speakers, const fs::path& to, const fs::path& cache)
{
    std::optional<int> id = ParseInt(script.stem().string());
    if (!id)
        throw RecipeError(script.string() + ": a script is named after its story's id");
    std::string bytes;
    try {
        bytes = Parser::ConvertStoryDataTextToBinary(ReadText(script));
        // Written on each run, before the voices and without the cache, so silent stories get
        // their rows too.
        WriteFile(to / "storydata" / Format("{0:D7}", *id), bytes);
        // The commands are read back from the bytes just written, so the voices follow what the
        // rows really hold.
        std::string recipe = RecipeOfVoices(Parser::ConvertBinaryToCommandList(bytes), speakers);
        if (recipe.empty())
            return;
        // The sheet has the id with seven digits, the times have it plain: story 1234 gives
        // vo_adv_0001234 and 1234.json.
        std::string sheet = Format("vo_adv_{0:D7}", *id), target = to / "sounds/v/t" / sheet;
        fs::path times = to / "data/LipSyncData" / (std::to_string(*id) + ".json");
        FileCache(cache).Provide({times, target + ".awb", target + ".acb"}, Fingerprint(recipe, SOUNDS_VERSION), [&] {
            LipSyncData data;
            // The recipe names no sheets of its own, so its cues are all in the first. The
            // callback fills the records while the sheet is made, so ToJson has to come
            // afterwards.
            CueSheetWriter writer = MakeSheet(sheet, ReadRecipes(sheet, recipe)[0].cues, [&](const Cue& cue, const auto& samples) {
                // The cue vo_adv_1234567_001 gets the id 1234567001.
                std::string voice = ReplaceAll(ReplaceAll(cue.name, "vo_adv_", ""), "_", "");
                data.records.Add({.voice_id = voice, .time = TalkTimes(samples)});
            });
            return std::vector{ToJson(data), writer.Sounds(), writer.List()};
        });
    } catch (const std::exception& error) {
        throw RecipeError(script.string() + ": " + error.what());
    }
}

static void MakeStories(const fs::path& from, const fs::path& sounds, const fs::path& to, const fs::path& cache)
{
    // Read once before the threads start, which then only look things up in it.
    Speakers speakers = FindSpeakers(sounds);
    std::vector<fs::path> scripts;
    for (const auto& entry : fs::directory_iterator(from))
        if (entry.path().extension() == ".txt")
            scripts.push_back(entry.path());
    // Made here, before several threads write into them.
    for (const char* folder : {"storydata", "sounds/v/t", "data/LipSyncData"})
        fs::create_directories(to / folder);
    fs::create_directories(cache);
    RunAll(scripts.size(), [&](size_t k) { MakeStory(scripts[k], speakers, to, cache); });
}

int main(int count, char** arguments)
{
    if (count != 5) {
        std::cerr << "tools/stories FROM SOUNDS TO CACHE\n";
        return 2;
    }
    try {
        MakeStories(arguments[1], arguments[2], arguments[3], arguments[4]);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
