// What sets a battle within a story apart: nobody else hears of it, it is the same each time, and it leads back into the
// story. Its script (StoryBattleData) says what happens when.
#pragma once

#include "story/scene/StoryBattleData.h"

namespace StoryBattle {

constexpr int SEED = 0;
constexpr int SYSTEM_ID = 106;

Ref<StoryBattleData> LoadTimeline();   // of the battle that is set up; null: the units fight by themselves
void CleanUpData();                    // the guests leave
void ReturnToStory();                  // won, lost or given up

// Hands out the script's entries, each once, when its time is over. Of several that are due only one comes a frame.
class Timeline {
public:
    explicit Timeline(const StoryBattleData& data);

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

}
