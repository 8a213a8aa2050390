// Counts down how long the player's lobby stays open. There is one for the whole program.
#pragma once

#include "core/time/TimeUtil.h"
#include "engine/base/Callback.h"

namespace CoopTimer {

void StartLobbyTimer(Action<TimeUtil::TimeLeftParam> callback);   // at once, and with every change
void StopLobbyTimer();

}
