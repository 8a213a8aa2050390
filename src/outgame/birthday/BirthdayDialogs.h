// Asking for the player's birthday, and thanking for it.
#pragma once

#include "engine/base/Callback.h"

namespace Dialogs {

void OpenBirthDayInput(Action<int, int> finishCallback, Action<> cancelCallback, int initMonth, int initDay);
void OpenBirthDayInputConfirm(int month, int day, Action<> okCallback, Action<> cancelCallback);
void OpenBirthDayInputFinish(int month, int day, Action<> finishCallback);

}
