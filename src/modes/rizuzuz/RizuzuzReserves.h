// What is still to be shown of the chosen event. Who brings something about reserves it here, and the event's screens show
// it once, also after a restart: a mark for each kind, and lists of scenes and of presents.
#pragma once

#include "data/RizuzuzDefine.h"

namespace RizuzuzUtility {

using RizuzuzDefine::eSaveType;
bool CheckRizuzuzSave(eSaveType type);
void SetRizuzuzSave(eSaveType type);
void SetRizuzuzSave(eSaveType type, int eventId);   // of any event
void ResetRizuzuzSave(eSaveType type);

}
