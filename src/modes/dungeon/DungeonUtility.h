// Rules of the dungeon that others ask, too.
#pragma once

namespace DungeonUtility {

void UpdateDungeonOpenStatus(int areaId);   // the areas up to this one need no announcement any more
void ChangeDungeonMapView(int areaId);      // the player is in this area

}
