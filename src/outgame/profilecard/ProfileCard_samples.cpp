#include "outgame/profilecard/ProfileCardDialogs.h"
#include "outgame/profilecard/ProfileSetting.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenMyProfileBase(MakeShared<MyProfileSetting>()));
