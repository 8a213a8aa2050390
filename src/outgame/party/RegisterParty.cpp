#include "outgame/party/RegisterParty.h"

#include "outgame/party/PartsDialogSameCharaSetting.h"
#include "ui/dialog/DialogSamples.h"

void RegisterParty()
{
    REGISTER(PartsDialogSameCharaSetting);
    SAMPLE_DIALOG(OpenSameSettingCharaDialog(nullptr));
}
