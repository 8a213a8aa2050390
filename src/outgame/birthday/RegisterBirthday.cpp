/*
 * Registers the two birthday dialog parts, for input and for confirmation.
 */
#include "outgame/birthday/RegisterBirthday.h"

#include "outgame/birthday/PartsDialogBirthDayInput.h"

void RegisterBirthday()
{
    REGISTER(PartsDialogBirthDayInput);
    REGISTER(PartsDialogBirthDayInputConfirm);
}
