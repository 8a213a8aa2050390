/*
 * Samples of the detail dialog and of the full-screen view, both plain and rotated.
 */
#include "data/UnitStatus.h"
#include "outgame/character/CharacterDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenDialogCharacterDetail(UnitUtility::GetUnitMaxParam(100101), true));
SAMPLE_DIALOG(OpenCharacterView(100101, 3, false, false));
SAMPLE_DIALOG(OpenCharacterView(100201, 1, false, true));
