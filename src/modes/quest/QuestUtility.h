// What quests are called.
#pragma once

#include <string>

namespace QuestUtility {

std::string CreateMainQuestName(int questId);   // such as "3-14 Normal"

}
