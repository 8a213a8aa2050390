// Rules of quests: which the player can reach, how often he may fight them today, what they give.
#pragma once

#include "data/InventoryInfo.h"
#include "data/SystemIdDefine.h"

struct RecoverChallengeCountSetting;
struct UserQuestInfo;

namespace Master {
struct QuestData;
}

namespace QuestUtility {

using SystemIdDefine::AreaType;

int GetAreaId(int questId);   // -1 for an unknown quest
AreaType GetQuestDiffStateAreaId(int areaId);
AreaType getAreaType(int questId);   // also of training and events; NONE for an unknown quest
constexpr bool IsMainQuest(int questId) { return questId >= 10000000 && questId < 20000000; }
constexpr bool IsEventQuest(int questId) { return questId >= 10000000 && questId < 11000000; }   // main ones, too
constexpr bool IsTrainingQuest(int questId) { return questId >= 21000000 && questId < 22000000; }
std::string CreateMainQuestName(int questId);   // such as "3-14 Normal"
std::string CreateQuestName(int questId);       // the same for those on the map; others are known by their names
std::string CreateRizuzuzQuestName(int questId);   // of a story event

UserQuestInfo* RecordOf(int questId);   // how the player stands with it, also in an event; null: he hasn't got so far

// The player knows the quest, has the level for it, and its time has come.
bool IsReachable(const Master::QuestData& quest);
bool IsAreaOpen(int areaId);
int GetNewQuestId(AreaType type);               // the last that he can reach; -1 for none
int GetNewQuestId(AreaType type, int areaId);   // the same on this area's world map
List<int> CreateReleaseAreaIdList(bool includeHard);   // with a quest that he can reach
int GetNextAreaReleaseCondition(int areaId);    // the level that opens it

// Hard quests and those for unique equipment can be won so often a day, and again for jewels.
const RecoverChallengeCountSetting& RecoveryOf(int questId);   // for how many jewels
int GetHardChallengableMaxNum(int questId);
int CalcHardChallengableNum(int questId);   // that are left; may be below 0
bool canRecoverChallengeCount(int questId, AreaType type);
bool CanChallengeAnyMore(int questId);   // now, or after buying

// What clearing quests has opened so far
List<int> CreatePossibleReleaseTrainingQuestList();
List<int> CreatePossibleReleaseCoopQuestList();
List<int> CreatePossibleReleaseUniqueEquipQuestList();   // by the quests that opened their places on the map
bool IsTrainingQuestOpen(int questId);
bool IsCoopQuestOpen(int questId);

List<InventoryInfo> FetchQuestRewardDataList(int rewardGroupId);

// The quests that drop an item or a piece of equipment, also those that the player doesn't know yet
List<int> CreateRewardItemList(int itemId);
bool IsExistDropQuest(int itemId);

// The dungeons that are open, left in TempData, and the one that this quest has just opened, or 0 for none
void CreateTemporaryReleaseDungeon(int firstClearQuestId);
bool IsFirstDungeonRelease();   // the first of all dungeons is still to be announced

// Kept until a start has succeeded: one that is sent again is known by it.
void CreateQuestStartToken();

}
