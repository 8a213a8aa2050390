// Asking for the player's birthday, and thanking for it.
#pragma once

#include "engine/base/Callback.h"

namespace Dialogs {

// All of it, one after the other. The second callback is for cancelling.
void OpenBirthDayInputDialog(Action<> finishCallback, Action<> cancelCallback, int initMonth = 1, int initDay = 1);

void OpenBirthDayInput(Action<int, int> finishCallback, Action<> cancelCallback, int initMonth, int initDay);
void OpenBirthDayInputConfirm(int month, int day, Action<> okCallback, Action<> cancelCallback);
void OpenBirthDayInputFinish(int month, int day, Action<> finishCallback);

}
