// What quests are called, and what has opened with them.
#pragma once

#include <string>

namespace QuestUtility {

std::string CreateMainQuestName(int questId);   // such as "3-14 Normal"
bool IsAreaOpen(int areaId);                    // the player can fight in it

// The dungeons that are open, left in TempData, and the one that this quest has just opened, or 0 for none
void CreateTemporaryReleaseDungeon(int firstClearQuestId);
bool IsFirstDungeonRelease();   // the first of all dungeons is still to be announced

}
