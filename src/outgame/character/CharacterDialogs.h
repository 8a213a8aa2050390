// All about one character.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Shared.h"

struct UnitData;

namespace Dialogs {

void OpenDialogCharacterDetail(Shared<UnitData> unitData, bool trialStoryView);

// Only she, over the whole screen; turned by 90 degrees, she fills one that is held upright and follows the fingers.
void OpenCharacterView(int unitId, int rarity, bool isReality, bool isRotate);

}
