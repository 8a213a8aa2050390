// What events will bring, and what they give.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

struct InventoryInfo;
enum class eResourceId : int;

namespace Dialogs {

void OpenEventTeaserDialog(eResourceId teaserResourceId, int64_t teaserResourceIndex, const std::string& mainButtonText,
                           Action<> mainButtonClickCallback, Action<> closeCallback);
// The number of rewards, not loginCount, decides the size of the dialog. The rewards are copied,
// so the caller's list may go away afterwards.
void OpenEventLoginBonusReward(int loginCount, const List<InventoryInfo>& rewards, Action<> onClosed);

}
