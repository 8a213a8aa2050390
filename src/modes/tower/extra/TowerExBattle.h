// Three parties fight on an extra floor of the tower, one after the other, against the same enemies, until one has
// won. Whoever has the server's answer to the start calls Open; the rest follows by itself, and leads back to the
// tower.
#pragma once

struct BattleOpening;
enum class eBattleCategory : int;

namespace TowerExBattle {

void Open();   // the first party's battle
BattleOpening Opening();   // the next one, without a screen yet

int PartyIn(eBattleCategory category);   // which of the three fights, from 0; the same when they are watched again
bool IsAnotherPartyLeft();   // after the one that fights
void PrepareNextParty();     // it meets what the last one has left

}
