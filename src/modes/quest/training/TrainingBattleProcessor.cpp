/*
 * Ends a training battle by queueing one of two server requests, a finish or a retreat, both named
 * by the stage's current battle id.
 */
#include "modes/quest/training/TrainingBattleProcessor.h"

#include "modes/battle/BattleReport.h"
#include "modes/quest/TrainingRequests.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "ui/screen/ViewDefine.h"

int TrainingBattleProcessor::GetSystemId() const { return static_cast<int>(eSystemId::SPECIAL_QUEST); }

void TrainingBattleProcessor::QueueFinish()
{
    // Time left and unit HP are read from the battle manager here, so this has to run while the
    // battle's final state still stands.
    ApiManager::Instance()->AddTrainingQuestFinishPostParam(
        {.questId = battleManager.Stage->CurrentBattleId,
         .remainTime = battleManager.GetMiliLimitTime(),
         .unitHpList = BattleReport::CreateUnitHpInfoList(battleManager)});
}

// Whoever gives up finds himself before the levels, wherever he came from.
void TrainingBattleProcessor::BattleRetire()
{
    TempData::Instance()->ReturnViewOnRematch = static_cast<int>(eViewId::QUEST_SPECIAL_LEVEL);
    ApiManager::Instance()->AddTrainingQuestRetirePostParam({.questId = battleManager.Stage->CurrentBattleId});
}
