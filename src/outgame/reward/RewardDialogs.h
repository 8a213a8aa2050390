// What the player has got.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/base/List.h"

struct InventoryInfo;
enum class VexelType : int;
enum class eAcceptType : int;
namespace Master {
struct RizuzuzPresent;
}

namespace Dialogs {

void OpenRewardAccept(eAcceptType type, const List<InventoryInfo>& rewards, bool isSendToPresent,
                      bool isExchangedWithGold, const std::string& infoText, const std::string& bottomText,
                      Action<> onClosed, const List<int>& roomItemLvUpMissionList = {});
void OpenRewardAccept(eAcceptType type, const List<InventoryInfo>& rewards, int firstRewardCount, bool isSendToPresent,
                      bool isExchangedWithGold, Action<> onClosed);
void OpenRewardAcceptWithCategory(eAcceptType type, const List<std::string>& titles,   // one for each reward
                                  const List<InventoryInfo>& rewards, bool isSendToPresent, Action<> onClosed);
void OpenRewardAcceptWithCategoryList(eAcceptType type, const std::string& infoText, const List<std::string>& titles,
                                      const List<List<InventoryInfo>>& rewards, bool isSendToPresent,
                                      Action<> onClosed);
// Of a dungeon or a raid, those of the first time before the others. The second one opens a chest before.
void OpenTreasureReward(const List<InventoryInfo>& firstRewards, const List<InventoryInfo>& rewards, Action<> onClosed);
void PlayTreasureRewardGetAnimation(VexelType chest, const List<InventoryInfo>& firstRewards,
                                    const List<InventoryInfo>& rewards, Action<> onClosed);
void OpenPresentRewardAccept(const List<InventoryInfo>& rewards, bool isOverLimit, bool isExpiration,
                             Action<> onClosed);
void OpenEventPresentRewardAccept(const Master::RizuzuzPresent& present, Action<> onClosed);
void OpenPlayerLevelUp(int afterLevel, int increasedLevel, Action<> onClosed);
void OpenArenaRankingReward();   // what ranks there earn
void OpenGrandArenaRankingReward();
void OpenClearReward(const Dictionary<int, List<int>>& dungeonItems,   // furniture, by dungeon and by floor; without
                     const Dictionary<int, List<int>>& towerItems, Action<> doneCallback);   // any: nothing
void OpenTowerResultClearReward(const List<int>& items, Action<> callback, Action<> cancelCallback);

}
