// Makes the program's own sounds: tools/sounds FROM TO CACHE, where FROM holds recipes (see Recipe.h). Their cue sheets
// lie in the same folders as they do. What the cache holds isn't made again.
#include "engine/base/Format.h"
#include "tools/Files.h"
#include "tools/Tables.h"
#include "tools/sounds/Instruments.h"
#include "tools/sounds/SheetFiles.h"
#include "tools/sounds/Speech.h"

#include <algorithm>
#include <iostream>
#include <map>
#include <regex>
#include <sndfile.h>

namespace fs = std::filesystem;

// What a character says in the room stands in the tables, and is only spoken here, by whoever speaks in her battles. Her
// file has her other voices.
static std::string WordsInRoom(const fs::path& path, const std::string& recipes)
{
    // Only the first line under a battle sheet's heading decides who speaks. "sheet vo_btl_100401"
    // followed by "line @_001 lissel: Hi" gives the id 100401 and the name lissel, which is all
    // that stands between the cue's name and the colon.
    static const std::regex BATTLE_VOICES("\nsheet vo_btl_([0-9]+)\nline [^ ]+ ([^:]+):");
    // A row without a time whose trigger is none of these makes at() throw, which stops the run
    // instead of leaving a line out.
    static const std::map<std::string, std::string> OCCASIONS = {{"1", "auto"}, {"2", "tap"}, {"3", "item"}};
    std::string lines;
    for (std::sregex_iterator form(recipes.begin(), recipes.end(), BATTLE_VOICES), end; form != end; ++form) {
        std::string id = (*form)[1], name = (*form)[2];
        lines += "\nsheet vo_room_" + id + "\n";
        // Three parents lead from a/sounds/v/x.sounds to a, so the table is read from a/master.
        // Recipes have to lie exactly one folder below FROM for this.
        ForRows(path.parent_path().parent_path().parent_path() / "master", "room_unit_comments", [&](TableRow& row) {
            // A row with time "0", trigger "2" and voice_id "7" becomes the cue @_tap_007. Any
            // other time makes it a "time" cue, whatever its trigger is.
            if (row["unit_id"] == id)
                lines += Format("line @_{0}_{1:D3} {2}: {3}\n", row["time"] != "0" ? "time" : OCCASIONS.at(row["trigger"]),
                                std::stoi(row["voice_id"]), name, row["description"]);
        });
    }
    return lines;
}

// The fingerprint is taken from this joined text too, so a changed row in the table makes the
// sounds anew even if the recipe file stayed the same.
static std::string ReadRecipeText(const fs::path& path)
{
    std::string recipes = ReadText(path);
    return recipes + WordsInRoom(path, recipes);
}

// The path only gives the default name and the place of an error; the text has to be read before.
static std::vector<SheetRecipe> ReadFile(const fs::path& path, const std::string& recipes)
{
    try {
        return ReadRecipes(path.stem().string(), recipes);
    } catch (const RecipeError& error) {
        throw RecipeError(path.string() + ":" + error.what());
    }
}

// What the data about moving mouths are called, by the middle of a cue's name: vo_navi_100401_mission_001
static const std::map<std::string, std::string> SPOKEN_ON_SCREENS = {
    {"mypage", "home"},
    {"album", "album"},
    {"clan", "clan"},
    {"clanbattlemylog", "clanbattle"},
    {"clanbattlereport", "clanbattle"},
    {"coop", "coop"},
    {"jewelstore", "jewelstore"},
    {"jukebox", "jukebox"},
    {"lose", "lose"},
    {"mission", "mission"},
    {"pctresult", "pct_result"},
    {"result", "vote_result"},
    {"shop", "shop"},
    {"storyeventgacha", "story_event_gacha"},
    {"storyeventmission", "story_event_mission"},
    {"training", "training"},
    {"uniqueepuipmentquest", "unique_equipment_quest"},
    {"vote", "vote_navi"},
};

// A file holds the voices of one character. Each place where it speaks gets the times of its lines.
static void MakeLipSync(const std::vector<SheetRecipe>& sheets, const std::string& fingerprint, const fs::path& to,
                        const FileCache& cache)
{
    struct Line {
        std::string id;
        CueRecipe recipe;
    };
    // By place and the first four characters of the speaker: @_mission_001 in the sheet
    // vo_navi_100401 goes to mission_1004 with the id 100401001. Both clan battle places share one
    // entry. Two recipe files with the same four characters would write the same file, so each
    // needs its own.
    std::map<std::string, std::vector<Line>> places;
    for (const SheetRecipe& sheet : sheets)
        for (const std::string& name : sheet.names)
            for (const CueRecipe& recipe : sheet.cues) {
                const std::string& cue = recipe.cue.name;   // @_mission_001
                size_t number = cue.rfind('_');
                // In "@_001" the last underscore is at 1, and number - 2 below would wrap around
                // to a huge length.
                if (!cue.starts_with("@_") || number < 2)
                    continue;
                auto place = SPOKEN_ON_SCREENS.find(cue.substr(2, number - 2));
                // Without an underscore rfind gives npos, and npos + 1 is 0, so the whole name
                // counts as the speaker.
                std::string speaker = name.substr(name.rfind('_') + 1);
                if (place != SPOKEN_ON_SCREENS.end())
                    places[place->second + "_" + speaker.substr(0, 4)].push_back(
                        {speaker + cue.substr(number + 1), recipe});
            }
    // The fingerprint is that of the whole recipe file, so changing one line makes all of its
    // places anew.
    for (const auto& [place, lines] : places)
        cache.Provide({to / (place + ".json")}, fingerprint, [&] {
            std::string records;
            // The times are measured on the played samples, so they follow the voice as it sounds
            // and not the length of the text.
            for (Line line : lines)
                records += Format("{0}{{\"voice_id\": \"{1}\", \"time\": \"{2}\"}}", records.empty() ? "" : ", ",
                                  line.id, TalkTimes(line.recipe.play(line.recipe.cue)));
            return std::vector{"{\"recordList\": [" + records + "]}"};
        });
}

// The long ones first
static void MakeSounds(const fs::path& from, const fs::path& to, const fs::path& cache)
{
    // Keeps the folders below FROM: FROM/v/x.sounds goes to TO/v.
    auto targetOf = [&](const fs::path& file) { return to / fs::relative(file.parent_path(), from); };
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(from))
        if (entry.path().extension() == ".sounds") {
            files.push_back(entry.path());
            // Here, because several threads that make the same folder can crash the standard library.
            fs::create_directories(targetOf(entry.path()));
        }
    // The size stands in for the time a file takes. A long one begun last would keep one thread
    // busy while the others have nothing left to do.
    std::sort(files.begin(), files.end(),
              [](const fs::path& a, const fs::path& b) { return fs::file_size(a) > fs::file_size(b); });
    // Beside TO and not in it: out/sounds gives out/data/LipSyncOthersData. TO has to come without
    // a slash at its end, as the parent of "out/sounds/" is out/sounds itself.
    fs::path lipSync = to.parent_path() / "data/LipSyncOthersData";
    fs::create_directories(lipSync);
    fs::create_directories(cache);
    RunAll(files.size(), [&](size_t k) {
        std::string recipes = ReadRecipeText(files[k]), fingerprint = Fingerprint(recipes, SOUNDS_VERSION);
        // Read before the cache is asked, so a mistake in a recipe shows even if all its sounds
        // are there.
        std::vector<SheetRecipe> sheets = ReadFile(files[k], recipes);
        MakeLipSync(sheets, fingerprint, lipSync, FileCache(cache));
        for (const SheetRecipe& sheet : sheets)
            for (const std::string& name : sheet.names) {
                fs::path target = targetOf(files[k]) / name;
                // A sheet with several names is made once for each, from the same cues.
                FileCache(cache).Provide({target.string() + ".awb", target.string() + ".acb"}, fingerprint, [&] {
                    CueSheetWriter writer = MakeSheet(name, sheet.cues);
                    // In the order of the paths above: the sounds for .awb, the list for .acb.
                    return std::vector{writer.Sounds(), writer.List()};
                });
            }
    });
}

// One cue as a WAV file, to listen to while writing.
static void MakeCue(const fs::path& path, const std::string& name, const std::string& target)
{
    for (const SheetRecipe& sheet : ReadFile(path, ReadRecipeText(path)))
        for (CueRecipe cue : sheet.cues) {
            // The name is compared as the recipe has it, such as @_mission_001, without the
            // sheet's name. If several sheets have it, the first one is taken.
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
            // This counts single samples and not frames, so the size is right for music too, where
            // left and right take turns.
            sf_write_float(file, samples.data(), static_cast<sf_count_t>(samples.size()));
            sf_close(file);
            return;
        }
    throw RecipeError(path.string() + ": there is no '" + name + "'");
}

int main(int count, char** arguments)
{
    try {
        // Both uses have three arguments, and the first one decides: a file means a single cue. A
        // path that doesn't exist is taken for a folder, and walking through it then fails with an
        // error.
        if (count == 4 && fs::is_regular_file(arguments[1])) {
            MakeCue(arguments[1], arguments[2], arguments[3]);
        } else if (count == 4) {
            MakeSounds(arguments[1], arguments[2], arguments[3]);
        } else {
            std::cerr << "tools/sounds FROM TO CACHE, or RECIPE CUE WAV for a single one\n";
            // 2 stands for a wrong call, 1 below for work that failed.
            return 2;
        }
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
