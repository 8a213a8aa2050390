/*
 * Registers both dialogs for choosing a design as samples, each with a default setting.
 */
#include "outgame/profilecard/ClanProfileSetting.h"
#include "outgame/profilecard/ProfileCardDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenMyProfileBase(MakeShared<MyProfileSetting>()));
SAMPLE_DIALOG(OpenClanProfileBase(MakeShared<ClanProfileSetting>()));
