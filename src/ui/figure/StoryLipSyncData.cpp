/*
 * Looks up lip sync records and turns their time text into alternating stretches of talk and
 * silence. FromTimes skips pieces without a comma or with unreadable numbers.
 */
#include "ui/figure/StoryLipSyncData.h"

#include "engine/base/Text.h"

FIELDS(LipSyncData::LipSyncRecord, voice_id, time, is_enable, is_new_method)
FIELDS(LipSyncData, records)

const LipSyncData::LipSyncRecord* LipSyncData::GetRecord(int index) const
{
    return index >= 0 && index < records.Count() ? &records[index] : nullptr;
}

List<StoryLipSyncDataDetail> StoryLipSyncData::FromTimes(const std::string& times, float shorter)
{
    using enum StoryLipSyncDataDetail::eLipsyncState;
    List<StoryLipSyncDataDetail> details;
    std::string_view rest = times;
    for (float before = 0; !rest.empty();) {
        std::string_view piece = rest.substr(0, rest.find(';'));
        // The last piece has no semicolon behind it, so the step is capped at what is left;
        // remove_prefix must not go past the end.
        rest.remove_prefix(std::min(piece.size() + 1, rest.size()));
        size_t comma = piece.find(',');
        if (comma == piece.npos)
            continue;
        std::optional<float> start = ParseFloat(piece.substr(0, comma)), end = ParseFloat(piece.substr(comma + 1));
        if (!start || !end)
            continue;
        // A gap since the last end becomes silence: after "0.5,1.0", a start at 1.2 gives 0.2
        // seconds.
        if (*start != before)
            details.Add({*start - before - shorter, SILENCE});
        details.Add({*end - *start - shorter, TALK});
        before = *end;
    }
    return details;
}
