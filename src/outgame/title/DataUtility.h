// What has to happen around the player's state when the game starts.
#pragma once

namespace DataUtility {

// False when the master data can't be used. Then a dialog restarts the game, which fetches it anew.
bool InitializeMasterData();

}
