// Rules of story events.
#pragma once

#include "data/RizuzuzDefine.h"
#include "engine/base/Shared.h"

enum class eEventPeriod : int;
enum class eSystemId : int;
struct EventStatus;
struct RizuzuzTempData;

namespace RizuzuzUtility {

RizuzuzTempData& SelectedEvent();   // the chosen one, and all that is known of it

eEventPeriod CalcEventPeriod(int eventId);     // by the clock, whatever the server last said
eEventPeriod UpdateEventPeriod(int eventId);   // keeps it, too
bool IsTheEventHeld();                       // any, by the clock
int GetOriginalEventId(int eventId);         // which it repeats, or itself
Shared<EventStatus> GetOpenEventStatus();    // of the one that runs, as the server said; empty if there is none
Shared<EventStatus> GetSelectEventStatus();  // of the chosen one, while it runs

// The quest of the main story that opened the running event's quests, or 0. When it has just been cleared, this is
// announced once.
int GetOpenEventQuestUnlockConditionQuestId();
bool IsQuestOpenTutorialEnable();
void StartQuestOpenTutorial();

bool IsEventSystemId(eSystemId systemId);     // a part of story events
bool IsReleasedContent(eSystemId systemId);   // of the chosen event: whether that part is open

// What the chosen event shows before it begins: a story, once, and from then on a picture that leads to it.
void ExecTeaser();

// The chosen event's stories that explain something, by their last three digits
int GetCustomTutorialStoryId(int lowerStoryId);
inline int GetBossTimelyReleaseTutorialStoryId() { return GetCustomTutorialStoryId(202); }
inline int GetHardUnlockTutorialStoryId() { return GetCustomTutorialStoryId(203); }
inline int GetHardBossUnlockTutorialStoryId() { return GetCustomTutorialStoryId(204); }
bool IsTutorialStoryExist(int storyId);   // not every event has them all

// What explains the chosen event: one page for each text of these kinds. The ids number the pictures of the pages. False
// when there is none.
bool GetHowToPlayTextArray(const List<RizuzuzDefine::DescriptionType>& selected, List<int>& resIds,
                           List<std::string>& textArray);

}
