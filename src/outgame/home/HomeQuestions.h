// What home asks of features that don't exist yet, in one place. A feature that comes answers its question where it is
// asked, and the question goes from here. Dialogs have stand-ins that say which they are, and call back when closed.
#pragma once

#include "engine/base/Callback.h"

enum class eDialogId : int;

namespace HomeQuestions {

void OpenPending(eDialogId dialog, Action<> onClosed = nullptr);
void OpenChargesStamina();
void OpenChargesGold(Action<> onClosed = nullptr);
void OpenChargesJewel(Action<> onClosed = nullptr);

}
