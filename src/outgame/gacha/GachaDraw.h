// The draw itself, once the player has agreed: the server makes it, he pays, and its presentation follows. All work on
// the draw that is prepared in TempData.
#pragma once

#include "data/GachaDefine.h"
#include "engine/base/Callback.h"

namespace GachaUtility {

void RequestGachaRun(int gachaId, int number, int currentCostNum, Action<> callBack, eGachaDrawType gachaDrawType);

void PlayNormalGachaAnimation();   // for nothing, or for gold
void PlayJewelGachaAnimation();
void PlayTutorialGachaAnimation();   // the first one, which costs nothing

}
