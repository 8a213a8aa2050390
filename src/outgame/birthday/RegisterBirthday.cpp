#include "outgame/birthday/RegisterBirthday.h"

#include "engine/scene/Class.h"
#include "outgame/birthday/BirthdayDialogs.h"
#include "outgame/birthday/PartsDialogBirthDayInput.h"
#include "ui/dialog/DialogSamples.h"

void RegisterBirthday()
{
    REGISTER(PartsDialogBirthDayInput);
    REGISTER(PartsDialogBirthDayInputConfirm);
    SAMPLE_DIALOG(OpenBirthDayInput(nullptr, nullptr, 1, 1));
    SAMPLE_DIALOG(OpenBirthDayInputConfirm(2, 29, nullptr, nullptr));
    SAMPLE_DIALOG(OpenBirthDayInputFinish(2, 29, nullptr));
}
