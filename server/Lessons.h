// What new players learn by doing it: their first battles, equipment and draw. Each is an ordinary one, but nothing can
// go wrong with it.
#pragma once

#include "data/TutorialRecords.h"
#include "server/Api.h"

namespace Lessons {

// As if he had never fought there. The victory also brings him to the next level.
TutorialQuestStart BeginQuest(Visit& visit, int questId);
TutorialQuestFinish WinQuest(Visit& visit);

TutorialUnitEquip PutOn(Visit& visit, int unitId, int slot);

TutorialGachaIndex Gachas(const Visit& visit);
TutorialGachaExec Draw(Visit& visit);   // somebody whom he doesn't know yet

}
