// The dialogs around the lists of stories.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

struct InventoryInfo;
namespace Master {
struct CharaStoryStatus;
}

namespace Dialogs {

// With the row of a character's story, also what it adds to his values. Without rewards nothing opens.
void OpenStoryRewardResult(const List<InventoryInfo>& rewards, Ref<const Master::CharaStoryStatus> status = nullptr,
                           Action<> onHide = nullptr);
void OpenStorySeasonalReward(Action<> onClosed);   // of a login bonus that was told as a story
void OpenStoryUnlockCondition(int storyId);        // why a story of the main one is locked
void OpenStoryLocks(const List<std::string>& messages);   // why any other one is
void OpenGuildMember(int guildId);

}
