// What every screen may have to tell the player: that a feature is still locked, or that a maintenance begins.
#pragma once

#include "engine/base/Callback.h"

enum class eSystemId : int;

namespace UserUtil {

bool NoticeUnreleaseContentsText(eSystemId systemId);   // only if it is locked

// Warns of a maintenance that begins within the hour, and again within five minutes. Then goes on.
void OpenMaintenanceAnnounceDialog(const Action<>& submitCallback);

}
