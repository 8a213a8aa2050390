// Opens the master data when the game starts, and brings the player's state in line with it.
#pragma once

namespace DataUtility {

// False when the database is damaged or too old; the game must start anew then.
bool OpenMasterData();

// The same with the player's state. When it can't be used, a dialog restarts the game, which fetches it anew.
bool InitializeMasterData();

}
