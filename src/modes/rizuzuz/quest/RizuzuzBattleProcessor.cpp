/*
 * Gives the battle its event side: the stories around each wave, the system id, and the reports of
 * its end. Stories come from the master row of the quest being fought, the system id from the side
 * selected in SelectedEvent(). The two reports are only added to the API queue here; sending them
 * is left to others.
 */
#include "modes/rizuzuz/quest/RizuzuzBattleProcessor.h"

#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "modes/battle/BattleReport.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/quest/RizuzuzQuestRequests.h"
#include "network/ApiManager.h"
#include "player/TempData.h"

using RizuzuzUtility::SelectedEvent;

// The member pointer picks the list, so the start and end stories share one lookup.
static int StoryOfWave(const BattleManager& battle, List<int> Master::RizuzuzQuest::* stories)
{
    auto quest = MasterDataManager::Instance()->masterRizuzuzQuest->Get(battle.Stage->CurrentBattleId);
    // Waves index the list from 0. With two stories, waves 0 and 1 have one each and wave 2 gets
    // 0, as does a quest without a master row.
    return quest && battle.CurrentWave < ((*quest).*stories).Count() ? ((*quest).*stories)[battle.CurrentWave] : 0;
}

int RizuzuzBattleProcessor::GetNextWaveStartStoryId() const
{
    return StoryOfWave(battleManager, &Master::RizuzuzQuest::WaveStartStoryIds);
}

int RizuzuzBattleProcessor::GetWaveEndStoryId() const
{
    return StoryOfWave(battleManager, &Master::RizuzuzQuest::WaveEndStoryIds);
}

int RizuzuzBattleProcessor::GetSystemId() const
{
    switch (SelectedEvent().SelectedAreaType) {
    case SystemIdDefine::AreaType::RIZUZUZ_HARD: return static_cast<int>(eSystemId::RIZUZUZ_HARD_QUEST);
    case SystemIdDefine::AreaType::RIZUZUZ_NORMAL: return static_cast<int>(eSystemId::RIZUZUZ_NORMAL_QUEST);
    default: return 0;
    }
}

void RizuzuzBattleProcessor::QueueFinish()
{
    ApiManager::Instance()->AddRizuzuzQuestFinishPostParam(
        {.eventId = SelectedEvent().SelectedEventId,
         .questId = battleManager.Stage->CurrentBattleId,
         .remainTime = battleManager.GetMiliLimitTime(),
         .unitHpList = BattleReport::CreateUnitHpInfoList(battleManager)});
}

void RizuzuzBattleProcessor::BattleRetire()
{
    ApiManager::Instance()->AddRizuzuzQuestRetirePostParam(
        {.eventId = SelectedEvent().SelectedEventId, .questId = battleManager.Stage->CurrentBattleId});
}
