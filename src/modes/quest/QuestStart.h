// How the battle of a quest begins: a party is chosen, the server agrees, and the battle opens.
#pragma once

namespace QuestStart {

int StaminaFor(int questId);   // while a campaign runs, less

// For the quest that the player has selected
void ChooseParty();
void Ask();          // with the party that he chose last
void OpenBattle();   // the server has agreed

}
