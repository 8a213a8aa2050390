// The chapters of the chosen event. Its group's number makes their ids: the opening ends in 000, those that explain
// something in a number of their own.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Shared.h"
#include "engine/scene/Routine.h"

struct RizuzuzEventStoryState;
enum class eViewId : int;
namespace Master {
struct RizuzuzPresent;
}

namespace RizuzuzUtility {

int GetOpeningStoryId();
int GetEndingStoryId();   // 0: there is none
int GetCustomTutorialStoryId(int lowerStoryId);
inline int GetTeaserStoryId() { return GetCustomTutorialStoryId(101); }
inline int GetBossTimelyReleaseTutorialStoryId() { return GetCustomTutorialStoryId(202); }
inline int GetHardUnlockTutorialStoryId() { return GetCustomTutorialStoryId(203); }
inline int GetHardBossUnlockTutorialStoryId() { return GetCustomTutorialStoryId(204); }
inline int GetSpecialBossUnlockDetailTutorialStoryId() { return GetCustomTutorialStoryId(211); }
bool IsTutorialStoryExist(int storyId);   // not every event has them all
bool IsStoryLost(int storyId);            // nobody can read it: who has to goes on without it

bool CanReadStory(int storyId);   // the one before it was read
bool CanUnlockEndingStory();
Shared<RizuzuzEventStoryState> GetUnviewedStoryState();   // the one to read next; else the last that is open, or null

// Announces the story that was opened last, once. False: there is none, and the callback doesn't come.
bool CheckAndOpenDialogUnlockStory(Action<> onEnd);

// A minigame that opens with a read story (1) or with a quest (2), by its id. False: none does.
bool ReserveMinigameUnlock(int eventId, int unlockType, int unlockId);

Routine PresentCoroutine(Ref<const Master::RizuzuzPresent> present, Action<> onEnd);   // a present is handed over

void PlayStoryAdventure(int storyId, eViewId returnView, bool isTeaser, bool isVoiceOn);   // a teaser isn't reported

}
