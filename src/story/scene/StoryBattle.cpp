/*
 * Prepares a battle within a story and leads back out of it. A Timeline holds the actions and
 * voices of the loaded data in order of time.
 */
#include "story/scene/StoryBattle.h"

#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

template <class Entry>
StoryBattle::Timeline::Track<Entry> StoryBattle::Timeline::Sorted(const List<Entry>& entries)
{
    Track<Entry> track;
    // Sorts indices and copies the entries in that order, so the loaded data stays unchanged.
    for (int index : SortedOrder(entries.Count(), [&](int a, int b) { return entries[a].Time < entries[b].Time; }))
        track.entries.Add(entries[index]);
    return track;
}

// Without the voice flag the voices come from an empty list, whatever the data holds.
StoryBattle::Timeline::Timeline(const StoryBattleData& data)
    : actions(Sorted(data.TimeLineData)), voices(Sorted(data.IsUseVoiceTimeLine ? data.VoiceTimeLineData : decltype(data.VoiceTimeLineData)()))
{
}

Ref<StoryBattleData> StoryBattle::LoadTimeline()
{
    // Needs BattleStageData to be set, since the current battle's id selects the timeline.
    return ResourceManager::Instance()->LoadResourceImmediately<StoryBattleData>(
        eResourceId::STORY_BATTLE_TIMELINE, TempData::Instance()->BattleStageData->CurrentBattleId, false);
}

void StoryBattle::CleanUpData() { UserData::Instance()->DeleteGuestUnitData(); }

void StoryBattle::ReturnToStory()
{
    LoadingManager::Instance()->DisableTips();
    ViewManager::Instance()->ChangeViewReturnId(eViewId::STORY_ADVENTURE);
}
