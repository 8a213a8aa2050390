// How the battle of a quest begins: a party is chosen, the server agrees, and the battle opens.
#pragma once

#include "engine/base/Callback.h"

enum class ePartyType : int;

namespace QuestStart {

int StaminaFor(int questId);   // while a campaign runs, less; not for training

// For the quest that the player has selected
void OpenBattle();
void ChooseParty(Action<> onAgreed = &OpenBattle);   // by the server
void Ask(Action<> onAgreed = &OpenBattle);           // with the party that he chose last

// The two halves of OpenBattle, for a screen with a farewell of its own
void Leave();   // the party calls out, the details close, the music fades
void Leave(ePartyType party);
void EnterBattle(bool isCoveredAtOnce = false);

}
