/*
 * Describes the fields of both mission requests and brings their answers into the game. The list
 * of missions gets its emblem data first and then goes to the common index task. An answer about
 * rewards is repacked into the parameter of the common accept task.
 */
#include "outgame/mission/MissionRequests.h"

#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterEmblemData.h"
#include "data/master/emblem/MasterEmblemMissionData.h"
#include "network/Api.h"
#include "outgame/emblem/SortDefine.h"
#include "outgame/mission/MissionAnswers.h"
#include "outgame/mission/MissionUtility.h"

// Fields in Optional may be missing from an answer and then keep their defaults, so a TeamLevel of
// -1 means it wasn't told.
FIELDS(MissionRequestFlag, questClearRank)
FIELDS(MissionIndexPostParam, requestFlag)
FIELDS(MissionIndexReceiveParam, Missions, Optional(SeasonPack), DailyResetTime)
FIELDS(MissionAcceptPostParam, type, id, buyId)
FIELDS(MissionAcceptReceiveParam, Optional(TeamLevel), Optional(TeamExp), Optional(StaminaInfo), Optional(Rewards),
       FlagExchangeTeamExp, Optional(AddPresentCount), Optional(ReleaseContents), Optional(RoomItemLevelMission))

DEFINE_API(MissionIndex)
DEFINE_API(MissionAccept)

// Emblem missions are listed as their emblems are.
static void complementEmblemMissionInfo(UserMissionInfo& info)
{
    auto master = MasterDataManager::Instance();
    auto mission = master->masterEmblemMissionData->GetFromAllKind(info.MissionId);
    auto emblem =
        !mission
            ? nullptr
            : master->masterEmblemData->Get(MissionUtility::SearchEmblemIdFromRewardId(mission->mission_reward_id));
    // Other missions, and those whose reward leads to no emblem, keep the order and the filter
    // that the server sent.
    if (!emblem)
        return;
    info.DispOrder = emblem->disp_oder;
    info.SortFilterType = static_cast<int>(MissionUtility::ConversionSortType(mission->system_id));
}

// Changes the shared infos in place before handing them over, so the task already gets the
// emblems' order and filter.
void MissionIndexReceiveParam::Apply()
{
    for (const Shared<UserMissionInfo>& info : Missions)
        complementEmblemMissionInfo(*info);
    TaskImplUtility::CommonMissionIndexTask({Missions, DailyResetTime, SeasonPack});
}

TaskImplUtility::ParamCommonMissionAccept MissionAcceptReceiveParam::Common() const
{
    // Filled by position: the order is that of ParamCommonMissionAccept, in which the presents
    // come before the exchange flag, unlike in the fields above.
    return {TeamLevel, TeamExp, StaminaInfo, Rewards, AddPresentCount, FlagExchangeTeamExp, RoomItemLevelMission};
}

void MissionAcceptReceiveParam::Apply() { TaskImplUtility::CommonMissionAcceptTask(Common()); }
