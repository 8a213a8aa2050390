// Hands out the entries of a battle's script, each once, when its time is over. Of several that are due only one comes a
// step, in their order.
#pragma once

#include "story/battle/StoryBattleData.h"

class StoryBattleTimeline {
public:
    explicit StoryBattleTimeline(const StoryBattleData& data);

    const StoryBattleTimeLineData* NextAction(float battleTime) { return Next(actions, battleTime); }
    const StoryBattleVoiceTimeLineData* NextVoice(float battleTime) { return Next(voices, battleTime); }

private:
    template <class Entry>
    struct Track {
        List<Entry> entries;   // by their times
        int next = 0;
    };
    template <class Entry>
    static Track<Entry> Sorted(const List<Entry>& entries);
    template <class Entry>
    static const Entry* Next(Track<Entry>& track, float battleTime)
    {
        bool isDue = track.next < track.entries.Count() && track.entries[track.next].Time < battleTime;
        return isDue ? &track.entries[track.next++] : nullptr;
    }

    Track<StoryBattleTimeLineData> actions;
    Track<StoryBattleVoiceTimeLineData> voices;
};
