// The dialogs around the lists of stories.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

struct InventoryInfo;
enum class eTextId : int;
namespace Master {
struct CharaStoryStatus;
}

namespace Dialogs {

// With the row of a character's story, also what it adds to his values. Without rewards nothing opens.
void OpenStoryRewardResult(const List<InventoryInfo>& rewards, Ref<const Master::CharaStoryStatus> status = nullptr,
                           Action<> onHide = nullptr);
void OpenStorySeasonalReward(Action<> onClosed);   // of a login bonus that was told as a story
void OpenStoryUnlockCondition(int storyId);        // why a story of the main one is locked
void OpenStoryLocks(const List<std::string>& messages, int questId = 0);   // why any other one is; it leads to the quest
void OpenStoryUnlockConditionSmall(int storyId);   // why the song that comes with a story can't be had yet
void OpenGuildMember(int guildId);

// What a character's stories add to whose values: of all that he may know of, and of one
void OpenStoryStatusBonusList(int characterId, int latestStoryId);
void OpenStoryStatusBonus(int storyId);

// Once a day, from an hour that the server tells on, a story that waits for its reader; `next` follows in any case.
void OpenUnreadStoryDialog(Action<> next);

// The lists as dialogs, over the screens of events, of the tower and of the raid
void OpenStoryEvent(int storyGroupId, Action<> onClosed);
void OpenStoryChunkList(Action<> onSelect, eTextId message, Action<> onClosed);   // the tower's seasons
void OpenTowerStoryList(const List<int>& storyIds, eTextId message, Action<> onClosed);
void OpenSekaiStoryList(const List<int>& storyIds, bool isAllUnlockedAndRead, Action<> onClosed);

}
