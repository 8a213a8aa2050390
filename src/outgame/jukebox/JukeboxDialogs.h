// A song of the jukebox, before the player buys it or chooses it for a place.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Fields.h"

NAMED_ENUM(eJukeboxDialogType, DETAIL, CHANGE, PURCHASE)

namespace Dialogs {

// The place is home (0) or a floor of the guild house. What is only told (DETAIL) has nothing to confirm.
void OpenDialogJukeboxConfirm(int musicId, int tabIndex, bool isAuditionable, eJukeboxDialogType type,
                              Action<> onConfirmed);

}
