// The story that plays next, or does now: what its scene needs to know, and where it leads afterwards.
#pragma once

#include "engine/base/Callback.h"

enum class eViewId : int;

struct StoryTempData {
    void Reset();   // StoryDetailId stays: it is chosen before the story is set up
    void SetupStoryData(int loadStoryID, eViewId returnViewId, bool isStoryBattle);
    void SetupTutorialStoryData(int loadStoryID);

    void SetVoiceDownload(bool isWanted) { isVoiceDownload = isWanted; }
    bool VoiceDownload() const;   // the player can also do without any voices

    int StoryID = 0;
    int CurrentCommandIndex = 0;   // where it goes on after a battle, a game or a movie
    int StoryDetailId = 0;         // reported as read
    eViewId ReturnViewId{};
    bool IsSkip = false;
    bool IsStoryBattle = false, IsTutorialStory = false, IsTrialStory = false;
    bool IsInsertSpecialStory = false;   // another story came before it

    // Set while an event's own screen plays the story; called when the character on it changes.
    Action<> StoryCommandEventCharacterChangeCallback;
    bool IsEventTopAdv() const { return static_cast<bool>(StoryCommandEventCharacterChangeCallback); }

private:
    bool isVoiceDownload = false;
};
