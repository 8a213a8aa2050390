// How somebody turns to an item, a gift, a chat or a game with others.
#include "modes/room/character/RoomCharacterManager.h"

void RoomCharacter::ChangeItemAnime(int, int, RoomPos, bool) { ChangeWaitAI(); }
void RoomCharacter::ChangeItemMove(int, int, RoomPos, bool) { ChangeWaitAI(); }

void RoomCharacter::LeaveEvents() {}

void RoomCharacterManager::EndEvents() {}
