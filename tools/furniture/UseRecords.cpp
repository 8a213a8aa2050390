/*
 * Builds the JSON records of furniture use by pasting formatted text together. UseFieldsOf gives a
 * piece for the inside of an item's setup record, while KeepUseRecords hands whole files to
 * kit.keep: one for each set of items used together, and one index of items and sets. Both
 * describe ways of use through ChoiceOf, so an item and a role in a set get the same fields.
 */
#include "tools/furniture/UseRecords.h"

#include "engine/base/HashIndex.h"
#include "tools/drawing/Format.h"

// Everybody but the mascot, who floats
static constexpr const char* PEOPLE = "[true, true, true, true, true, true, true, false]";

static std::string Join(const std::vector<std::string>& texts)
{
    // The comma depends on what is gathered so far, so empty texts at the start leave no comma
    // behind.
    std::string all;
    for (const std::string& text : texts)
        all += (all.empty() ? "" : ", ") + text;
    return all;
}

static std::string Numbers(const std::vector<int>& numbers)
{
    std::vector<std::string> texts;
    for (int number : numbers)
        texts.push_back(std::to_string(number));
    return "[" + Join(texts) + "]";
}

// How a motion is chosen, and what is heard with each
static std::string ChoiceOf(const std::vector<ItemUse::Way>& ways)
{
    std::vector<std::string> params;
    int total = 0;
    for (const ItemUse::Way& way : ways) {
        total += way.weight;
        params.push_back(Format("{\"loopCountMin\": %d, \"loopCountMax\": %d, \"inSeName\": \"%s\", \"middleSeName\": "
                                "\"%s\", \"ousSeName\": \"%s\", \"randomWeight\": %d}",
                                way.least, way.most, way.sounds[0].c_str(), way.sounds[1].c_str(),
                                way.sounds[2].c_str(), way.weight));
    }
    // A single way needs no choice, so count and total are 0 though its entry keeps its weight.
    // Weights 30 and 70 give 2 and 100.
    bool isRandom = ways.size() > 1;
    return Format("\"randomAnimeCount\": %d, \"randomWeightTotal\": %d, \"personalAnimeArray\": %s, "
                  "\"animeParamList\": [",
                  isRandom ? int(ways.size()) : 0, isRandom ? total : 0, PEOPLE) +
           Join(params) + "]";
}

// The text begins with a comma and has no braces around it, so it must follow another field in an
// object that the caller closes.
std::string UseFieldsOf(const ItemUse& use, const RoomItemRow& row)
{
    std::vector<std::string> cells;
    // With a width of 3, x 0, 1 and 2 become -2, -1 and 0.
    for (Point cell : use.cells)   // counted from the other corner there
        cells.push_back(Format("{\"x\": %d, \"y\": %d}", int(cell.x) + 1 - row.width, int(cell.y)));
    return ",\n\"startAnimePosList\": [" + Join(cells) + "]" +
           Format(", \"animeId\": %d, \"isReversePos\": %s, \"syncAnimeId\": %d, \"syncAnimeIndex\": %d,\n", use.item,
                  use.isFromBothSides ? "true" : "false", use.set, use.role) +
           Format("\"animeData\": {\"cueSheetName\": \"%s\", \"cueSheetNameHash\": %d, \"effectIdList\": %s, "
                  "\"itemVoiceId\": %d, \"voiceTiming\": 1,\n    ",
                  use.sounds.c_str(), int(HashOf(use.sounds) >> 1), Numbers(use.effects).c_str(), use.words) +
           ChoiceOf(use.ways) + "}";
}

static std::string RecordOf(const TogetherUse& set)
{
    std::vector<std::string> roles, patterns;
    // Each role goes to ChoiceOf as a list of one, so its random count and total are 0.
    for (const ItemUse::Way& role : set.roles)
        roles.push_back("{" + ChoiceOf({role}) + "}");
    for (const std::vector<int>& pattern : set.patterns)
        patterns.push_back("{\"pattern\": " + Numbers(pattern) + "}");
    return Format("{\"syncAnimeId\": %d, \"cueSheetName\": \"%s\", \"cueSheetNameHash\": %d, \"fadeOutBgmTiming\": 0.5,\n"
                  "\"playBgmTiming\": \"MID\", \"bgmCueSheetName\": \"%s\", \"bgmCueName\": \"%s\",\n",
                  set.id, set.sounds.c_str(), int(HashOf(set.sounds) >> 1), set.music.c_str(), set.music.c_str()) +
           "\"animeParamList\": [" + Join(roles) + "],\n\"patternList\": [" + Join(patterns) + "]}\n";
}

void KeepUseRecords(const Uses& uses, const Kit& kit)
{
    std::vector<std::string> items, sets;
    // The key of the map serves as the item's id and as that of its motion.
    for (const auto& [id, use] : uses.items)
        items.push_back(Format("\n    {\"itemId\": %d, \"animeId\": %d, \"effectIdList\": %s, \"soundCueSheet\": \"%s\"}",
                               id, id, Numbers(use.effects).c_str(), use.sounds.c_str()));
    // A set goes to two places: a short entry in the index, and a file of its own named after its
    // id. The index is kept after the loop, when its entries are complete.
    for (const TogetherUse& set : uses.sets) {
        sets.push_back(Format("\n    {\"syncAnimeId\": %d, \"soundCueSheet\": \"%s\"}", set.id, set.sounds.c_str()));
        kit.keep(Format("data/RoomSyncData/%d.json", set.id), RecordOf(set));
    }
    kit.keep("data/RoomResourceData/RoomResourceData.json",
             "{\"DataList\": [" + Join(items) + "],\n\"SyncDataList\": [" + Join(sets) + "]}\n");
}
