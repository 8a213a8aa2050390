// What the answers about missions change in the player's state, be they usual ones, those of an event or those of the
// tutorial.
#pragma once

#include "outgame/mission/MissionData.h"

struct TutorialMissionAccept;
struct UserStaminaInfo;

namespace TaskImplUtility {

struct ParamCommonMissionIndex {
    const List<Shared<UserMissionInfo>>& Missions;
    int64_t DailyResetTime;
    const List<Shared<UserSeasonPackInfo>>& SeasonPacks;
    MissionData::eMissionGroup TargetMissionGroup = MissionData::eMissionGroup::USUAL;
};
void CommonMissionIndexTask(const ParamCommonMissionIndex& param);

struct ParamCommonMissionAccept {
    int TeamLevel = -1, TeamExp = -1;           // -1: not told
    Shared<UserStaminaInfo> StaminaInfo = {};   // may be empty
    List<InventoryInfo> Rewards = {};
    int AddPresentCount = 0;   // rewards that went to the box of presents

    // For the screen that shows the rewards
    bool FlagExchangeTeamExp = false;           // coins came for experience that a player of the last level can't use
    List<int> RoomItemLvUpMissionIdList = {};   // missions that raised the level of something in the room
};
void CommonMissionAcceptTask(const ParamCommonMissionAccept& param);
ParamCommonMissionAccept CommonOf(const TutorialMissionAccept& answer);   // which the first tutorial has brought

}
