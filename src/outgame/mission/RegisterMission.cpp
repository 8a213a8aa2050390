/*
 * Ties the missions into the rest of the game by hooking two player events and registering the
 * mission components.
 */
#include "outgame/mission/RegisterMission.h"

#include "engine/scene/Class.h"
#include "outgame/mission/AchievementImpl.h"
#include "outgame/mission/MissionData.h"
#include "outgame/mission/MissionUtility.h"
#include "outgame/mission/PartsMissionMain.h"
#include "outgame/mission/PartsMissionNoticeWindow.h"
#include "outgame/mission/ViewMission.h"
#include "player/PlayerEvents.h"
#include "player/UserData.h"

// Puts three new MissionData in place of what the user held, one for each group. Whoever kept a
// former Shared goes on seeing the old object.
static void GiveMissions(UserData& user)
{
    using enum MissionData::eMissionGroup;
    user.UsualMissionData = MakeShared<MissionData>(USUAL);
    user.RizuzuzMissionData = MakeShared<MissionData>(RIZUZUZ);
    user.EmblemMissionData = MakeShared<MissionData>(EMBLEM);
}

void RegisterMission()
{
    PlayerEvents::OnBegin = &GiveMissions;
    PlayerEvents::OnMissionNotice = &MissionUtility::AddMissionNoticeInfo;
    REGISTER(AchievementImpl);
    REGISTER(PartsMissionList);
    REGISTER(PartsMissionListController);
    REGISTER(PartsMissionMain);
    REGISTER(PartsMissionNoticeWindow);
    REGISTER(PartsMissionReward);
    REGISTER(ViewMission);
}
