// A rehearsal can be kept among the player's own battles. When all places are taken, he chooses which one goes for it.
#pragma once

#include "modes/clan_battle/MyLog.h"

class CustomUIButton;

namespace RehearsalLog {

void SetUpButton(CustomUIButton& button, bool isOnlyAuto);   // for the rehearsal that has just ended; it works once
MyLog OfLastBattle();

}
