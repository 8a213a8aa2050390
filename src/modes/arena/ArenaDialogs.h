// The dialogs of both arenas.
#pragma once

#include "data/InventoryInfo.h"
#include "engine/base/Callback.h"

namespace Dialogs {

// How yesterday's defence has done, and the parties that defend now
void OpenArenaYesterdayResult(bool isGrand, int defenceCount, Action<> onEdit);

// The player stands higher than before. The highest rank is that of the season, once there are some.
void OpenRankingUp(int oldRank, int newRank, int highestRank, int group, const List<InventoryInfo>& rewards,
                   bool isNormalArena);

void OpenArenaGetTimeReward(const InventoryInfo& reward, bool isSendPresent);   // some of it lies among the presents

// For jewels: all challenges again, or no more waiting. They ask the server themselves.
void OpenNormalArenaChallengeCountReset(Action<> onReset, Action<int> onRefused);
void OpenNormalArenaIntervalCancel(Action<> onCancelled);
void OpenGrandArenaChallengeCountReset(Action<> onReset, Action<int> onRefused);
void OpenGrandArenaIntervalCancel(Action<> onCancelled);

}
