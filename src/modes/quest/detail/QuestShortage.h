// What a quest needs and the player lacks: much of it can be bought.
#pragma once

#include "engine/base/Callback.h"

namespace QuestShortage {

void OfferStamina();
void OfferTries(int questId, Action<> onRecovered);   // or tells that nothing more is possible today

}
