// The player's state: what scripts can ask of it.
#pragma once

void RegisterPlayer();
