// The outside accounts that keep a player's game data.
#pragma once

void RegisterAccount();
