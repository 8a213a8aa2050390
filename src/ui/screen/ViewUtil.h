// Leads the player to a screen from anywhere, by whatever way that takes.
#pragma once

#include "engine/scene/Routine.h"

namespace ViewUtil {

// The end of every start: with the texts and parts that all screens use loaded, it goes on to what comes first.
Routine CoroutineGotoLoginBonusOrHome();

}
