// The battles of the tower on the screen. Whoever has the server's answer to a start calls Open; the result follows by
// itself, and leads back to the tower.
#pragma once

#include "engine/base/List.h"

class CustomUIButton;
enum class eBattleCategory : int;
struct BattleOpening;
struct RewardData;

namespace TowerBattle {

void Open();
BattleOpening Opening();   // the same without a screen yet

// For the pages of the result, which all modes share
bool IsOfTower(eBattleCategory category);   // rehearsals, too
List<RewardData> Rewards();
void SetUpPostButton(CustomUIButton& button);   // shows the clan the battle on the screen; hidden after any other

}
