// Whoever has just won may fight there again, as long as stamina and tries last.
#pragma once

#include "engine/base/Callback.h"

namespace QuestRetry {

void Ask();   // for the quest that was chosen; what is short can be bought first
bool IsTraining(int questId);

}

namespace Dialogs {

void OpenQuestRetryConfirm(Action<> onOk, int consumeStamina, int currentStamina);
void OpenTrainingQuestRetryConfirm(Action<> onOk, int consumeCount, int currentRestCount);

}
