// Where the time runs out in the tower, the bell strikes: everybody who still stands loses life by it, and the player sees
// whom it fells. The server has it in its books already.
#pragma once

#include "engine/base/Callback.h"

class BattleManager;

namespace TowerTimeUp {

void Show(BattleManager& battle, Action<> onEnd);   // after any other end, and without a screen, nothing is to be seen

}
