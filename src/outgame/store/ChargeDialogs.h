// Jewels buy back what quests have taken: stamina, and the tries of a day.
#pragma once

#include "engine/base/Callback.h"

namespace Dialogs {

// These ask for confirmation, tell what it brought, and then call back.
void OpenChargesStamina(Action<> execChargeStaminaCallback = nullptr);
void OpenChargesBattleLimit(int targetQuestId, Action<> execChargeBattleLimitCallback);

}
