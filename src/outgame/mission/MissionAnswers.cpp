#include "outgame/mission/MissionAnswers.h"

#include "data/player/CurrencyRecords.h"
#include "data/player/UserData.h"
#include "outgame/present/PresentInfo.h"

void TaskImplUtility::CommonMissionAcceptTask(const ParamCommonMissionAccept& param)
{
    auto user = UserData::Instance();
    user->PresentInfo->AddPresentCount(param.AddPresentCount);
    if (param.TeamLevel != -1 && param.TeamExp != -1)
        user->UpdateTeamLevel(param.TeamLevel, param.TeamExp);
    if (param.StaminaInfo)
        user->UpdateStaminaInfo(param.StaminaInfo->UserStamina, param.StaminaInfo->StaminaFullRecoveryTime);
    user->UpdateUserInventoryByList(param.Rewards);
}
