// For scripts that want to know where the player stands: `print arena` tells of both arenas. `print replay` tells what everybody
// has done in the last replay, and whether the server had kept the same.
#pragma once

void AddArenaPrint();
