// What stays on the device: the store and the game's own data in it.
#pragma once

void RegisterSave();
