/*
 * Chooses the processor for a battle that the server has begun, and gives the quests their
 * stories, respawn places and closing requests. OpenQuestBattle reads the stage from TempData, so
 * the reply to the start has to be applied before it. During the battle the master data is looked
 * up by the stage's CurrentBattleId, and a quest that isn't found there yields no story and the
 * ERROR system. At the end either the tutorial or the result request takes over, and both go on to
 * the same callback of the battle manager.
 */
#include "modes/quest/QuestBattleProcessor.h"

#include "battle/unit/UnitCtrl.h"
#include "data/QuestRecords.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/training/TrainingBattleProcessor.h"
#include "modes/rizuzuz/quest/RizuzuzBattleProcessor.h"
#include "network/ApiManager.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/UnitDamageInfo.h"

BattleOpening OpenQuestBattle()
{
    // The choice falls only when createProcessor is called, by the category of the stage that the
    // battle manager then holds; a category without a branch of its own gets the plain quest
    // processor.
    return {.stage = TempData::Instance()->BattleStageData,
            .party = PartyOfBattle(),
            .createProcessor = [](BattleManager& battle) -> std::unique_ptr<BaseBattleProcessor> {
                if (battle.Stage->CurrentBattleCategory == eBattleCategory::TRAINING)
                    return std::make_unique<TrainingBattleProcessor>(battle);
                if (battle.Stage->CurrentBattleCategory == eBattleCategory::RIZUZUZ_BATTLE)
                    return std::make_unique<RizuzuzBattleProcessor>(battle);
                return std::make_unique<QuestBattleProcessor>(battle);
            }};
}

// The drops are built from WaveEnemy, so the stage parameters must be filled before a processor is
// made. Damages noted in an earlier battle are forgotten here, before this one can add its own.
QuestBattleProcessor::QuestBattleProcessor(BattleManager& battle)
    : BaseBattleProcessor(battle), drops(UserData::Instance()->QuestStageParameter->WaveEnemy)
{
    BattleReport::ForgetDamages();
}

Shared<UnitDamageInfo> QuestBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    return BattleReport::CreateDamageData(unit);
}

// Only a shadow in a boss battle stands at SUB_POS_5. The list of enemies is read after
// IsBossBattle has held, so index must be a valid place in it there.
eUnitRespawnPos QuestBattleProcessor::getUnitRespawnPos(int index) const
{
    return battleManager.IsBossBattle && battleManager.EnemyList[index]->IsShadow
               ? eUnitRespawnPos::SUB_POS_5
               : BaseBattleProcessor::getUnitRespawnPos(index);
}

// The pointer to a member lets one function serve the stories of both the start and the end of a
// wave. CurrentWave counts from 0, and 0 as a result means no story: with two stories listed, wave
// 2 fails the check 2 >= 2 and gets 0 instead of reading past the end.
static int StoryOfWave(const BattleManager& battle, List<int> Master::QuestData::* stories)
{
    auto quest = MasterDataManager::Instance()->masterQuestData->Get(battle.Stage->CurrentBattleId);
    if (!quest || battle.CurrentWave >= ((*quest).*stories).Count())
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

bool QuestBattleProcessor::TellsStories() const { return !TempData::Instance()->IsAlreadyCleared; }

static eSystemId SystemOf(SystemIdDefine::AreaType area)
{
    switch (area) {
    case SystemIdDefine::AreaType::NORMAL: return eSystemId::NORMAL_QUEST;
    case SystemIdDefine::AreaType::HARD: return eSystemId::HARD_QUEST;
    case SystemIdDefine::AreaType::UNIQUE_EQUIP: return eSystemId::UNIQUE_EQUIPMENT;
    default: return eSystemId::ERROR;
    }
}

int QuestBattleProcessor::GetSystemId() const
{
    auto quest = MasterDataManager::Instance()->masterQuestData->Get(battleManager.Stage->CurrentBattleId);
    return static_cast<int>(quest ? SystemOf(quest->area_type()) : eSystemId::ERROR);
}

// The ranking after the battle only names the last wave.
void QuestBattleProcessor::FinishWave()
{
    TempData::Instance()->EnemyDamageInfoList.Clear();
    TempData::Instance()->EnemyColorIdList.Clear();
    BaseBattleProcessor::FinishWave();
}

// In the tutorial the step is updated in place of the usual result request. Otherwise QueueFinish
// is handed over to add the request; it is virtual, so a derived class can report in its own way
// and keep the rest.
void QuestBattleProcessor::FinishBattle()
{
    Action<> goOn = Bind(&battleManager, &BattleManager::CallbackRequestFinishBattle);
    if (TutorialState::IsStartTutorial()) {
        TutorialManager::Instance()->SetTutorialApiTask(TutorialDefine::eApiTask::QUEST_FINISH, true);
        TutorialUtility::ExecTaskUpdateStep(goOn);
        return;
    }
    BattleReport::ResultApiSendExec(battleManager, Bind(this, &QuestBattleProcessor::QueueFinish), goOn);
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

eResourceId QuestBattleProcessor::getVexelResourceId() const
{
    return eResourceId::VEXEL_COMBINEANIMATION_BATTLEWIN_UP_LOOP;
}
