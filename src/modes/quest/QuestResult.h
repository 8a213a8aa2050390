// What follows the battle of a quest. In the end the player is back on the map.
#pragma once

class BattleManager;
enum class eBattleResult : int;

void ShowQuestResult(BattleManager& battle, eBattleResult result);
