// The ordered handler lists of buttons, tweens and value widgets.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

// Handlers may copy, swap and empty the list that runs them. Those taken out meanwhile are not called any more, those
// put in wait for the next time.
void RunHandlers(const List<Action<>>& handlers);
