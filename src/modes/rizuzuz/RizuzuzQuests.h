// The chosen event's quests and areas: which are open, and where the player is on his way.
#pragma once

#include "data/SystemIdDefine.h"
#include "engine/base/List.h"
#include "engine/base/Shared.h"

struct RizuzuzUserEventQuest;
enum class eTextId : int;

namespace RizuzuzUtility {

using SystemIdDefine::AreaType;

// One quest or area, by its id
int GetAreaId(int questId);         // -1: the event has no such quest
bool IsRizuzuzQuest(int questId);   // of the chosen event, while it runs
bool IsRizuzuzArea(int areaId);
Shared<RizuzuzUserEventQuest> GetUserEventQuestInfo(int questId);   // null: the player hasn't got it
bool IsClearQuest(int questId);
bool IsUnlockQuest(int questId);
int GetHardChallengableMaxNum(int questId);   // a day; 0: any number
int CalcHardChallengableNum(int questId);     // left today
// What must be done before: "{0}" in the text becomes a list of quests and bosses. Empty if that is nothing.
std::string GetQuestConditionText(int questId, bool isBoss, eTextId textId);

// The main story's quest that opens the event's
int GetQuestUnlockConditionQuestId();
bool IsUnlockQuest();

// The first quest of the way; 0: there is none
int GetEventFirstQuestId(int eventId);
int GetSelectEventFirstQuestId();   // while it runs

// The newest that the player may fight
int GetNewQuestId(AreaType type);   // -1: none
AreaType GetNewAreaType();
int GetNewQuestIdFromArea(int areaId);   // -1: none

// Areas, and what ends each side
List<int> CreateReleaseAreaIdList(bool includeHard);
List<int> GetNormalAreaQuestList();
int GetFirstHardQuestId();   // 0: none
bool IsReleaseHardQuest();
int GetLastQuestId(AreaType type);
bool IsClearLastQuest(AreaType type);
int GetLastAreaResourceIndex(AreaType type);   // of its world map

}
