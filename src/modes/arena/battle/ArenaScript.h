// For scripts that want to know where the player stands: `print arena` tells of both arenas.
#pragma once

void AddArenaPrint();
