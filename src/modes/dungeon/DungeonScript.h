// What scripts can wait for in the dungeon: where the player is, and with how much life
#pragma once

void AddDungeonPrint();
