// The battles of the tower on the screen. Whoever has the server's answer to a start calls Open; the result follows by
// itself, and leads back to the tower.
#pragma once

namespace TowerBattle {

void Open();

}
