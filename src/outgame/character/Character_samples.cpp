#include "data/UnitStatus.h"
#include "outgame/character/CharacterDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenDialogCharacterDetail(UnitUtility::GetUnitMaxParam(100101), true));
