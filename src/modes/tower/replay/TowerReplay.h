// Clears of others in the tower: the list of their parties, and their battles to watch again, one after the other to
// the same end. From there the way leads back to the same list.
#pragma once

#include "engine/base/List.h"

class CustomUIButton;
struct BattleOpening;
struct TowerReplayReceiveParam;
struct TowerReplaySummary;

namespace TowerReplay {

void OpenList(int questId);   // of a floor, or of an extra floor
void Watch(const TowerReplaySummary& clear, int questId);

// The first battle, as it was; an error tells what is missing, or unknown to this version of the game. Then each
// next one, as long as there is one.
BattleOpening Prepare(const TowerReplayReceiveParam& answer, int questId);
BattleOpening Opening();

// After the battles
void OpenPartyDetail();
void OpenDamageReport();
void Report(CustomUIButton& button);   // as improper; it can't be pressed any more then

}
