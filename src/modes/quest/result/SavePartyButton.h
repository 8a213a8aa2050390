// The button of a result that saves the party which has just fought, as far as it is the player's own.
#pragma once

class CustomUIButton;
enum class eBattleCategory : int;

void SetUpSavePartyButton(CustomUIButton& button, eBattleCategory category);
