// All about one character.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Shared.h"

struct UnitData;

namespace Dialogs {

void OpenDialogCharacterDetail(Shared<UnitData> unitData, bool trialStoryView);

}
