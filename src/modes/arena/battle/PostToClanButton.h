// The button of a result that shows the battle to the player's clan, once.
#pragma once

#include "outgame/clan/battlelog/BattleLogPost.h"

class BattleManager;

void SetUpPostToClanButton(CustomUIButton& button, BattleManager& battle);   // of the arena, which has just ended
void SetUpPostToClanButton(CustomUIButton& button, Action<const ClanUtility::BattleLogPost&> post);
