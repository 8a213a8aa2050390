// What the end of a battle or of a quiz brings about in the chosen event. Its screens tell it later.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Shared.h"

struct UnitData;

namespace RizuzuzUtility {

void UnlockQuests(const List<int>& questIds);
void UnlockStory(int storyId);                  // -1: none
void UnlockUnit(const Shared<UnitData>& unit);  // who has joined; may be null
void ReservePresents(const List<int>& presentIds);
void UpdateBossTickets();   // the event shows how many the player has now

// What then happens on the map: a row of its events, or 0. The quest and the quiz may be 0, too.
int GetReserveMapEventId(int clearedQuestId, const List<int>& openedQuizIds, int answeredQuizId);

}
