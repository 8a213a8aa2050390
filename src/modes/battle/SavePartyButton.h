// The button of a result or a report that saves the party which has fought, as far as it is the player's own.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Shared.h"

class CustomUIButton;
struct UnitDamageInfo;
enum class eBattleCategory : int;

void SetUpSavePartyButton(CustomUIButton& button, eBattleCategory category);   // of the battle that has just ended

// Those of another player's party count that he has himself, if told so.
void SetUpSavePartyButton(CustomUIButton& button, eBattleCategory category, const List<Shared<UnitDamageInfo>>& party,
                          bool isPossessionCheck);
