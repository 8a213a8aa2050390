// An enemy that waits for the player: who it is, and more of it for whoever touches it.
#pragma once

class UnitIcon;

bool ShowEnemyIcon(UnitIcon& icon, int enemyId);   // false: there is none, and the icon is hidden
