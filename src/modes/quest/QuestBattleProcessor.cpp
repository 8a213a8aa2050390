#include "modes/quest/QuestBattleProcessor.h"

#include "battle/unit/UnitCtrl.h"
#include "data/QuestRecords.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/quest/QuestRequests.h"
#include "network/ApiManager.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"

BattleOpening OpenQuestBattle()
{
    return {.stage = TempData::Instance()->BattleStageData,
            .party = PartyOfBattle(),
            .createProcessor = [](BattleManager& battle) { return std::make_unique<QuestBattleProcessor>(battle); }};
}

QuestBattleProcessor::QuestBattleProcessor(BattleManager& battle)
    : BaseBattleProcessor(battle), drops(UserData::Instance()->QuestStageParameter->WaveEnemy)
{
    auto temp = TempData::Instance();
    temp->UnitDamageInfoList.Clear();
    temp->EnemyDamageInfoList.Clear();
    temp->EnemyColorIdList.Clear();
}

Shared<UnitDamageInfo> QuestBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    int viewerId = unit.IsOther ? 0 : UserData::Instance()->UserInfo->ViewerId;
    auto record = TempData::Instance()->CreateDamageData(unit.UnitId, viewerId, unit.Rarity, unit.IsOther, 0);
    record->skinData = unit.UnitParameter->UniqueData->SkinData;
    return record;
}

eUnitRespawnPos QuestBattleProcessor::getUnitRespawnPos(int index) const
{
    return battleManager.IsBossBattle && battleManager.EnemyList[index]->IsShadow
               ? eUnitRespawnPos::SUB_POS_5
               : BaseBattleProcessor::getUnitRespawnPos(index);
}

static int StoryOfWave(const BattleManager& battle, List<int> Master::QuestData::* stories)
{
    auto quest = MasterDataManager::Instance()->masterQuestData->Get(battle.Stage->CurrentBattleId);
    if (!quest || TempData::Instance()->IsAlreadyCleared || battle.CurrentWave >= ((*quest).*stories).Count())
        return 0;
    return ((*quest).*stories)[battle.CurrentWave];
}

int QuestBattleProcessor::GetNextWaveStartStoryId() const
{
    return StoryOfWave(battleManager, &Master::QuestData::waveStartStoryIds);
}

int QuestBattleProcessor::GetWaveEndStoryId() const
{
    return StoryOfWave(battleManager, &Master::QuestData::waveEndStoryIds);
}

// The ranking after the battle only names the last wave.
void QuestBattleProcessor::FinishWave()
{
    TempData::Instance()->EnemyDamageInfoList.Clear();
    TempData::Instance()->EnemyColorIdList.Clear();
    BaseBattleProcessor::FinishWave();
}

void QuestBattleProcessor::FinishBattle()
{
    Action<> goOn = Bind(&battleManager, &BattleManager::CallbackRequestFinishBattle);
    if (TutorialState::IsStartTutorial()) {
        TutorialManager::Instance()->SetTutorialApiTask(TutorialDefine::eApiTask::QUEST_FINISH, true);
        TutorialUtility::ExecTaskUpdateStep(goOn);
        return;
    }
    BattleReport::ResultApiSendExec(Bind(this, &QuestBattleProcessor::QueueFinish), goOn);
}

void QuestBattleProcessor::QueueFinish()
{
    ApiManager::Instance()->AddQuestFinishPostParam({.questId = battleManager.Stage->CurrentBattleId,
                                                     .remainTime = battleManager.GetMiliLimitTime(),
                                                     .unitHpList = BattleReport::CreateUnitHpInfoList(battleManager),
                                                     .autoClear = battleManager.OnlyAutoClearFlag,
                                                     .fps = SaveDataManager::Instance()->BattleFrameRate()});
}

void QuestBattleProcessor::BattleRetire()
{
    ApiManager::Instance()->AddQuestRetirePostParam({.questId = battleManager.Stage->CurrentBattleId});
}
