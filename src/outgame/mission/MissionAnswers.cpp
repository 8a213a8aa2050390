/*
 * Carries the answers about missions over into the player's state. The index task picks one of the
 * user's three mission stores by the group and hands it the new list, while the accept task
 * applies presents, level, stamina and stock. A tutorial answer is first turned into the common
 * parameters, so that it can take the same path.
 */
#include "outgame/mission/MissionAnswers.h"

#include "data/CurrencyRecords.h"
#include "data/TutorialRecords.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

void TaskImplUtility::CommonMissionIndexTask(const ParamCommonMissionIndex& param)
{
    auto user = UserData::Instance();
    bool isOfEvent = param.TargetMissionGroup == MissionData::eMissionGroup::RIZUZUZ;
    bool isOfEmblems = param.TargetMissionGroup == MissionData::eMissionGroup::EMBLEM;
    const Shared<MissionData>& missions = isOfEvent     ? user->RizuzuzMissionData
                                          : isOfEmblems ? user->EmblemMissionData
                                                        : user->UsualMissionData;
    missions->CreateMissionDataList(param.Missions, param.SeasonPacks, param.DailyResetTime);
}

void TaskImplUtility::CommonMissionAcceptTask(const ParamCommonMissionAccept& param)
{
    auto user = UserData::Instance();
    user->PresentInfo->AddPresentCount(param.AddPresentCount);
    // One -1 is enough to leave both alone: level 11 with experience -1 changes nothing.
    if (param.TeamLevel != -1 && param.TeamExp != -1)
        user->UpdateTeamLevel(param.TeamLevel, param.TeamExp);
    if (param.StaminaInfo)
        user->UpdateStaminaInfo(param.StaminaInfo->UserStamina, param.StaminaInfo->StaminaFullRecoveryTime);
    user->UpdateUserInventoryByList(param.Rewards);
}

TaskImplUtility::ParamCommonMissionAccept TaskImplUtility::CommonOf(const TutorialMissionAccept& answer)
{
    // Filled by position, so the order has to follow the struct. RoomItemLvUpMissionIdList, the
    // last field, stays empty.
    return {answer.TeamLevel, answer.TeamExp,         answer.StaminaInfo,
            answer.Rewards,   answer.AddPresentCount, answer.FlagExchangeTeamExp};
}
