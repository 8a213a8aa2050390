// Ways from and to the quest map, beside the rules of rules/QuestMapUtility.h.
#pragma once

#include "engine/base/Callback.h"
#include "rules/QuestMapUtility.h"

enum class eSystemId : int;

namespace QuestMapUtility {

bool IsStartAreaClearFX();   // the last battle has cleared an area's last quest for the first time

void ChangeWorld(int questId);   // the map opens anew at this quest
void ChangeWorld1(AreaType type);   // these two only say where it will open
void ChangeWorld2(AreaType type);

// The tutorial of what has just opened. Those that need the map's own help call back.
void CheckAndStartContentReleaseTutorial(eSystemId systemId, Action<> onDungeon, Action<> onRoom1F, Action<> onHardQuest,
                                         Action<> onWorldMap2);
void ExecWorldMap2TutorialEntry(Action<> callback);

}
