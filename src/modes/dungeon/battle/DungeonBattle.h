// A floor's battle on the screen, from the server's answer to its start until the player is back on the dungeon's map.
#pragma once

namespace DungeonBattle {

void Open();

}
