// Stories that other answers ask for.
#pragma once

#include "data/TutorialRecords.h"

struct Visit;

namespace Stories {

List<int> OpenOfEvents(Visit& visit);   // that he may read, or has read

// A battle within a story: who the enemies are, and who fights in the player's place. A refusal when nobody knows it.
TutorialStoryQuestStart Battle(int storyQuestId);

}
