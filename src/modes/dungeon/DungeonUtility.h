// Rules of the dungeon that others ask, too.
#pragma once

enum class eTextId : int;

namespace DungeonUtility {

constexpr int GetDungeonDifficulty(int areaId) { return areaId % 10; }   // 1 to 5
eTextId GetDungeonDifficultyTextId(int difficulty);

void UpdateDungeonOpenStatus(int areaId);   // the areas up to this one need no announcement any more
void ChangeDungeonMapView(int areaId);      // the player is in this area

}
