/*
 * Turns the JSON of the race scenarios into objects and resolves their rails. Read fills the plain
 * fields first, then ReadRails splits the text of each rail into placed hurdles, whose names
 * IndexOf looks up among the hurdles just loaded. JSON that cannot be read gives null, while a
 * wrong entry, name or runner number throws.
 */
#include "modes/race/rules/RaceScenarioData.h"

#include "engine/base/Json.h"
#include "engine/base/Text.h"

FIELDS(RaceHurdleSpecData, name, kind, width, imageName, skeletonId, maxHp, warpRailPointX, addMoveSpeed, time,
       scaleKind)
FIELDS(RaceEventData, targetRunner, compKind, targetRunningDistance, delay, accelRunner, maxMoveSpeed)
FIELDS(RaceScenarioContents, name, rails, events)
FIELDS(RaceScenarioData, hurdles, contents)

bool RaceEventData::CheckCondition(float runningDistance) const
{
    switch (compKind) {
    case eCompKind::Equal: return runningDistance == targetRunningDistance;
    case eCompKind::Greater: return runningDistance > targetRunningDistance;
    case eCompKind::Less: return runningDistance < targetRunningDistance;
    }
    return false;
}

std::unique_ptr<Object> RaceScenarioData::Read(const std::string& json)
{
    auto data = std::make_unique<RaceScenarioData>();
    if (!ReadJson(json, FieldsOf<RaceScenarioData>(), data.get()))
        return nullptr;
    // Needs the hurdles loaded, and adds to railHurdleInfoList without clearing it, so a second
    // call would double the lists.
    data->ReadRails();
    return data;
}

static int IndexOf(const List<RaceHurdleSpecData>& hurdles, std::string_view name)
{
    for (int i = 0; i < hurdles.Count(); i++)
        if (hurdles[i].name == name)
            return i;
    throw std::runtime_error("the race has no hurdle called '" + std::string(name) + "'");
}

static List<RaceHurdleDataInfo> ReadRail(std::string_view rail, const List<RaceHurdleSpecData>& hurdles)
{
    List<RaceHurdleDataInfo> placed;
    while (!Trim(rail).empty()) {
        size_t end = std::min(rail.find(','), rail.size());
        std::string_view entry = Trim(rail.substr(0, end));
        size_t blank = std::min(entry.find(' '), entry.size());
        // For '700 stone' the blank is at 3, so the place is 700 and the rest, trimmed, is the
        // name.
        std::optional<float> place = ParseFloat(entry.substr(0, blank));
        if (!place)
            throw std::runtime_error("'" + std::string(entry) + "' of a race should be like '700 stone'");
        placed.Add({IndexOf(hurdles, Trim(entry.substr(blank))), *place});
        // Skips the comma too, 10 characters for '700 stone,'. The last entry has none, and min
        // keeps the prefix within the text.
        rail.remove_prefix(std::min(end + 1, rail.size()));
    }
    return placed;
}

void RaceScenarioData::ReadRails()
{
    for (RaceScenarioContents& scenario : contents) {
        for (const std::string& rail : scenario.rails)
            scenario.railHurdleInfoList.Add(ReadRail(rail, hurdles));
        // Runner numbers count from 0: with four rails, 0 to 3 pass.
        for (const RaceEventData& event : scenario.events)
            for (int runner : {event.targetRunner, event.accelRunner})
                if (runner < 0 || runner >= scenario.rails.Count())
                    throw std::runtime_error("the race '" + scenario.name + "' has no rail " + std::to_string(runner));
    }
}
