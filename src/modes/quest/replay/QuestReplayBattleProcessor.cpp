/*
 * Ends a watched battle by leaving its outcome in TempData, where the party dialog finds the stars
 * and the fallen. Leaving early only marks the replay as ended.
 */
#include "modes/quest/replay/QuestReplayBattleProcessor.h"

#include "battle/unit/UnitCtrl.h"
#include "modes/battle/BattleReport.h"
#include "player/TempData.h"
#include "ui/screen/ViewDefine.h"

void QuestReplayBattleProcessor::SetupDropItem(UnitCtrl& enemy, int wave, int enemyId)
{
    // Goes past QuestBattleProcessor to the base class on purpose.
    BaseBattleProcessor::SetupDropItem(enemy, wave, enemyId);
}

void QuestReplayBattleProcessor::FinishBattle()
{
    auto temp = TempData::Instance();
    temp->IsQuestReplayEnd = true;
    temp->LatestClearStarNum = BattleReport::GetLatestClearStarNum(battleManager);
    // Cleared first, so that nobody from an earlier battle remains.
    temp->DeadDictionary.Clear();
    for (const Ref<UnitCtrl>& unit : battleManager.UnitCtrls)
        if (unit)
            temp->DeadDictionary.Set(unit->UnitId, unit->IsDead);
    // Comes last, when the outcome is complete.
    battleManager.CallbackRequestFinishBattle();
}

void QuestReplayBattleProcessor::BattleRetire()
{
    TempData::Instance()->IsQuestReplayEnd = true;
    if (BattleReport::ReturnView() == eViewId::QUEST_MAP)
        TempData::Instance()->IsFromMainQuest = false;
}
