// What the player reads after the battle of a quest: the stars, and what he has won. Then he is back on the map.
#pragma once

enum class eBattleResult : int;

void ShowQuestResult(eBattleResult result);
