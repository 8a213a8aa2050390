// What the game's modes show.
#pragma once

void RegisterModes();
