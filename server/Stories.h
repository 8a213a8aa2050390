// Battles within stories.
#pragma once

#include "data/TutorialRecords.h"

namespace Stories {

// Who the enemies are, and who fights in the player's place. A refusal when nobody knows the battle.
TutorialStoryQuestStart Battle(int storyQuestId);

}
