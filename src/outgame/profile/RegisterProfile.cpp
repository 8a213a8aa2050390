#include "outgame/profile/RegisterProfile.h"

#include "outgame/profile/PartsDialogUserProfile.h"
#include "outgame/profile/PartsPlayerProfileAchievement.h"
#include "outgame/profile/PartsPlayerProfileStatus.h"

void RegisterProfile()
{
    REGISTER(PartsDialogUserProfile);
    REGISTER(PartsPlayerProfileAchievement);
    REGISTER(PartsPlayerProfileStatus);
}
