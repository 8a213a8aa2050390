#include "modes/rizuzuz/RegisterRizuzuz.h"

#include "engine/scene/Class.h"
#include "modes/rizuzuz/box/RegisterBox.h"
#include "modes/rizuzuz/top/PartsEventTopBosses.h"
#include "modes/rizuzuz/top/PartsEventTopRewards.h"
#include "modes/rizuzuz/top/ViewRizuzuzMission.h"
#include "modes/rizuzuz/top/ViewRizuzuzTop.h"
#include "story/scene/StoryScene.h"
#include "ui/header/UnlockContentsAnimation.h"

void RegisterRizuzuz()
{
    RegisterBox();
    REGISTER(PartsEventTopBosses);
    REGISTER(PartsEventTopRewards);
    REGISTER(ViewRizuzuzMission);
    REGISTER(ViewRizuzuzTop);
}
