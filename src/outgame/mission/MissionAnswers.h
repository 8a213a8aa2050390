// What a mission's reward changes in the player's state, be it a usual mission, one of an event or one of the tutorial.
#pragma once

#include "data/InventoryInfo.h"

struct UserStaminaInfo;

namespace TaskImplUtility {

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

}
