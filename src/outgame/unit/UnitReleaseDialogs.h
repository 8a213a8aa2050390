// Dialogs about characters whom the player doesn't have yet.
#pragma once

#include "engine/base/Callback.h"

namespace Dialogs {

// Who she is and what brings her. Once all of that is there the player can welcome her; `onClickOk` gets her id. Each icon
// leads to where more can be found, and `updateDisp` comes when something was.
void OpenUnitReleaseDialog(int unitId, Action<int> onClickOk, Action<> updateDisp);

// Her profile once she is the player's, before that who she is; of one whom the chosen event brings, also by what.
void TellOfUnit(int unitId);

void OpenUnitUnget(int unitId);   // only what she costs, and where to find that

}
