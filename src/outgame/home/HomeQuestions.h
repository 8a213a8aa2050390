// What home asks of features that don't exist yet, in one place. A feature that comes answers its question where it is
// asked, and the question goes from here. A notice stands in for each, and calls back when closed.
#pragma once

#include "engine/base/Callback.h"

namespace HomeQuestions {

void OpenChargesGold(Action<> onClosed = nullptr);
void OpenChargesJewel(Action<> onClosed = nullptr);

}
