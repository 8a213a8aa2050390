/*
 * Collects what a live battle has done and queues it for the server when the battle ends. The base
 * class tells of one battle at once; the grand arena class appends each battle to the history
 * lists in TempData and adds its finish request only when the fight is decided. Both then go
 * through BattleReport, with the battle manager's callback to carry on after it. Arena and
 * OpponentId are the points where the two differ, so seed and damage records need no second
 * version.
 */
#include "modes/arena/battle/ArenaBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "modes/arena/GrandArenaRequests.h"
#include "modes/arena/battle/ArenaBattle.h"
#include "modes/battle/BattleReport.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"

ArenaBattleProcessor::ArenaBattleProcessor(BattleManager& battle) : VersusBattleProcessor(battle)
{
    // The grand arena inherits this constructor, so a battle's damages must be in the history
    // lists before the processor of the next one is made.
    BattleReport::ForgetDamages();
}

const ArenaParametersBase& ArenaBattleProcessor::Arena() const { return *UserData::Instance()->ArenaParameters; }

int ArenaBattleProcessor::OpponentId() const
{
    // An opponent must still be selected when the battle ends; the defeat dialog clears the
    // selection only as the player leaves it.
    return UserData::Instance()->ArenaParameters->GetSelectedSearchOpponent()->ViewerId;
}

Shared<UnitDamageInfo> ArenaBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    auto record = BattleReport::CreateDamageData(unit);
    if (unit.IsOther)
        record->viewerId = OpponentId();
    return record;
}

void ArenaBattleProcessor::FinishBattle()
{
    auto temp = TempData::Instance();
    // The 1 is the wave's number: an ordinary fight has just one battle. The grand arena counts
    // its own from 1 in the same place.
    ArenaWaveResult result{temp->UnitDamageInfoList, BattleReport::CreateUnitHpInfoList(battleManager, OpponentId()), 1,
                           battleManager.GetMiliLimitTime()};
    // One list holds both sides; the viewer id put in by CreateDamageData tells the opponent's
    // units apart.
    result.unitDamageList.AddRange(temp->EnemyDamageInfoList);
    int fight = battleManager.Stage->ArenaBattleId;
    BattleReport::ResultApiSendExec(battleManager,
                                    Bind(this,
                                         [fight, result] {
                                             ApiManager::Instance()->AddArenaFinishPostParam({fight, {result}});
                                         }),
                                    Bind(&battleManager, &BattleManager::CallbackRequestFinishBattle));
}

const ArenaParametersBase& GrandArenaBattleProcessor::Arena() const
{
    return *UserData::Instance()->GrandArenaParameters;
}

int GrandArenaBattleProcessor::OpponentId() const
{
    return UserData::Instance()->GrandArenaParameters->GetSelectedSearchOpponent()->ViewerId;
}

static List<ArenaWaveResult> ResultsOfFight()
{
    const TempData& temp = *TempData::Instance();
    List<ArenaWaveResult> results;
    // The lists run side by side: entry i of each belongs to the same battle, which holds because
    // FinishBattle adds exactly one to each. Entry 0 is told as wave 1.
    for (int i = 0; i < temp.GrandArenaResult.Count(); i++) {
        List<UnitHpInfo> units;
        for (const Shared<UnitHpInfo>& unit : temp.UnitRemainingHpInfoList[i])
            units.Add(*unit);
        results.Add({temp.GetGrandArenaWaveDamageInfo(i), units, i + 1, temp.GrandArenaMiliLimitTimeList[i]});
    }
    return results;
}

// The server hears of the whole fight at once, and of each battle only its log.
void GrandArenaBattleProcessor::FinishBattle()
{
    auto temp = TempData::Instance();
    temp->UnitDamageHistoryList.Add(temp->UnitDamageInfoList);
    temp->EnemyDamageHistoryList.Add(temp->EnemyDamageInfoList);
    List<Shared<UnitHpInfo>> units;
    for (const UnitHpInfo& unit : BattleReport::CreateUnitHpInfoList(battleManager, OpponentId()))
        units.Add(MakeShared<UnitHpInfo>(unit));
    temp->UnitRemainingHpInfoList.Add(units);
    temp->GrandArenaMiliLimitTimeList.Add(battleManager.GetMiliLimitTime());
    // The result must be in before the request is prepared and before the callback, since both ask
    // IsFightOver, which counts these entries.
    temp->GrandArenaResult.Add(battleManager.BattleResult);
    temp->GrandArenaBattleNo++;

    auto tell = [fight = battleManager.Stage->ArenaBattleId] {
        // After a first victory nothing is added here; after a second the request carries two
        // waves, and after a fight of three battles it carries three.
        if (ArenaBattle::IsFightOver())
            ApiManager::Instance()->AddGrandArenaFinishPostParam({fight, ResultsOfFight()});
    };
    BattleReport::ResultApiSendExec(battleManager, Bind(this, tell),
                                    Bind(&battleManager, &BattleManager::CallbackRequestFinishBattle));
}

// A defeat is told by a dialog of its own, which brings its time.
float GrandArenaBattleProcessor::GetResultWaitTime(eBattleResult result) const
{
    return result == eBattleResult::WIN ? ArenaBattleProcessor::GetResultWaitTime(result) : 0.5f;
}

eResourceId GrandArenaBattleProcessor::getVexelResourceId() const
{
    return eResourceId::VEXEL_COMBINEANIMATION_BATTLEWIN_UP_LOOP;
}
