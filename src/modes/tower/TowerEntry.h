// The way into the tower, and what is told there.
#pragma once

#include "data/TowerDefine.h"
#include "data/TowerRecords.h"
#include "engine/base/Callback.h"

struct TowerTempData;

namespace TowerUtility {

// Asks the server, and opens the tower's top, after an opening story if there is a new one. When the server refuses,
// the player stays where he is.
void GoToTowerTop(Action<int> onRefused = nullptr);

// Only asks. A season that has begun since the last time starts with nothing that is left of the one before.
void RequestTowerTop(Action<> onAnswered, Action<int> onRefused = nullptr);

// Tells which stories are new, each once. The callback follows when that was read.
void OpenUnlockedStory(TowerTempData& tower, Action<> callback);

// Who stands on a floor, or has cleared its extra quest
List<TowerClanMemberInfo> SearchArrivedMember(const List<TowerClanMemberInfo>& members, int floorNum,
                                              int exQuestId = TowerDefine::INVALID_EX_QUEST_ID);

inline bool CheckClearedExQuest(const List<int>& clearedIds, int exQuestId) { return clearedIds.Contains(exQuestId); }

}
