// What the screens of an event's boxes open: what is left in the player's, what all of them hold, how he draws, and the
// ways to the next one.
#pragma once

#include "engine/base/Callback.h"

namespace Dialogs {

// Both lists also lead to the next box, once the player may have it; the callback comes when he has. Forced, the second
// one is the only way on.
void OpenRizuzuzGachaLineup(int firstLapNum, Action<> onReset);
void OpenRizuzuzGachaRemainReward(Action<> onReset, bool forceReset = false);

void OpenRizuzuzGachaSetting(Action<> onClose);

}

namespace RizuzuzUtility {

void OpenRizuzuzGachaLineupDialog(Action<> onReset);     // asks the server first, if it hasn't told yet
void OpenRizuzuzGachaCompleteDialog(Action<> onClose);   // the player's box is empty: on to the next one

}
