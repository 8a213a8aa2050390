#include "outgame/mission/RegisterMission.h"

#include "engine/scene/Class.h"
#include "outgame/mission/AchievementImpl.h"
#include "outgame/mission/PartsMissionMain.h"
#include "outgame/mission/PartsMissionNoticeWindow.h"
#include "outgame/mission/ViewMission.h"

void RegisterMission()
{
    REGISTER(AchievementImpl);
    REGISTER(PartsMissionList);
    REGISTER(PartsMissionListController);
    REGISTER(PartsMissionMain);
    REGISTER(PartsMissionNoticeWindow);
    REGISTER(PartsMissionReward);
    REGISTER(ViewMission);
}
