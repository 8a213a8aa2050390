/*
 * Puts the entries of a battle's script in order of time once, at construction, so that handing
 * out the next one needs a look at a single entry.
 */
#include "story/battle/StoryBattleTimeline.h"

template <class Entry>
StoryBattleTimeline::Track<Entry> StoryBattleTimeline::Sorted(const List<Entry>& entries)
{
    Track<Entry> track;
    for (int index : SortedOrder(entries.Count(), [&](int a, int b) { return entries[a].Time < entries[b].Time; }))
        track.entries.Add(entries[index]);
    return track;
}

// With the voice flag off the voice track is empty, and NextVoice gives null at every step.
StoryBattleTimeline::StoryBattleTimeline(const StoryBattleData& data)
    : actions(Sorted(data.TimeLineData)),
      voices(Sorted(data.IsUseVoiceTimeLine ? data.VoiceTimeLineData : decltype(data.VoiceTimeLineData)()))
{
}
