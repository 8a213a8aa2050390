/*
 * Samples of the three birthday dialogs, two of them with 29 February.
 */
#include "outgame/birthday/BirthdayDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenBirthDayInput(nullptr, nullptr, 1, 1));
SAMPLE_DIALOG(OpenBirthDayInputConfirm(2, 29, nullptr, nullptr));
SAMPLE_DIALOG(OpenBirthDayInputFinish(2, 29, nullptr));
