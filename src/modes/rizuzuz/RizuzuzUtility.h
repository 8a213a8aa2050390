// Story events: which one runs, how far it is, and the ways in. What the chosen one brings is told in the files beside this:
// RizuzuzQuests, RizuzuzBosses, RizuzuzStories, RizuzuzMissions, RizuzuzTutorials and RizuzuzReserves.
#pragma once

#include "engine/base/Shared.h"

enum class eEventPeriod : int;
enum class eSystemId : int;
enum class eViewId : int;
struct EventStatus;
struct RizuzuzTempData;

namespace RizuzuzUtility {

RizuzuzTempData& SelectedEvent();   // the chosen one, and all that is known of it
void ChooseEvent();   // the one that runs, for who was led here by what belongs to no event in particular

eEventPeriod CalcEventPeriod(int eventId);     // by the clock, whatever the server last said
eEventPeriod UpdateEventPeriod(int eventId);   // keeps it, too
bool IsTheEventHeld();                         // any, by the clock
int GetOriginalEventId(int eventId);           // which it repeats, or itself
Shared<EventStatus> GetOpenEventStatus();      // of the one that runs, as the server said; empty if there is none
Shared<EventStatus> GetSelectEventStatus();    // of the chosen one, while it runs

// Chooses the event and goes there: to this view of it, or with NONE to its first screen. What the player hasn't read yet
// comes before: its preview, its opening or its ending.
void MoveEventTop(int eventId, eViewId moveViewId);

bool IsEventSystemId(eSystemId systemId);     // a part of story events
bool IsReleasedContent(eSystemId systemId);   // of the chosen event: whether that part is open

enum EventMovieType { MOVIE_INTRO = 1, MOVIE_LOOP };

}
