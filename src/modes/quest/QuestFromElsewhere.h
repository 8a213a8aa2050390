// The way to a quest from any screen but its map: its details, a party, and the battle.
#pragma once

#include "engine/base/Callback.h"

namespace QuestUtility {

struct QuestVisit {
    Action<> onStart = nullptr;   // before the battle opens
    Action<> onSkip = nullptr;    // it was over at once
    Action<> onClose = nullptr;   // of the details
    bool isDisableFadeout = false;
    bool isFromMainQuest = false;   // the map presents what he has won there
};
void GoQuestUnusual(int questId, const QuestVisit& visit);

}
