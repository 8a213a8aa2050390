// For scripts that want to know where the player stands: `print arena` tells of both arenas. `print ranking` tells how
// much of their rankings has come, and `print replay` what everybody has done in the last replay, and whether that was
// kept so.
#pragma once

void AddArenaPrint();
