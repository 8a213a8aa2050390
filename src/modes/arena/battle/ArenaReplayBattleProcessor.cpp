/*
 * Runs a recorded battle again and, at its end, changes the view back to the arena it came from.
 * FinishBattle sends no request, and the grand arena differs only in the view it returns to and in
 * its victory animation. The damages are still gathered in TempData, where the script's replay
 * print compares them with the recorded ones.
 */
#include "modes/arena/battle/ArenaReplayBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "modes/battle/BattleReport.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/UnitDamageInfo.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

ArenaReplayBattleProcessor::ArenaReplayBattleProcessor(BattleManager& battle) : VersusBattleProcessor(battle)
{
    BattleReport::ForgetDamages();
}

Shared<UnitDamageInfo> ArenaReplayBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    // Defence mode swaps the sides. With it off, a unit with IsOther set is the opponent's; with
    // it on, the same unit compares true with true and counts as the player's.
    bool isOpponent = unit.IsOther != battleManager.Stage->IsDefenceMode;
    // Opponents get viewer id 0, which is enough to tell them from the player.
    auto record = TempData::Instance()->CreateDamageData(
        unit.UnitId, isOpponent ? 0 : UserData::Instance()->UserInfo->ViewerId, unit.Rarity, isOpponent, 0);
    record->skinData = unit.UnitParameter->UniqueData->SkinData;
    return record;
}

void ArenaReplayBattleProcessor::FinishBattle()
{
    LoadingManager::Instance()->DisableTips();
    ViewManager::Instance()->ChangeViewReturnId(ReturnView());
}

eViewId ArenaReplayBattleProcessor::ReturnView() const { return eViewId::NORMAL_ARENA_TOP; }
eViewId GrandArenaReplayBattleProcessor::ReturnView() const { return eViewId::GRAND_ARENA_TOP; }

eResourceId GrandArenaReplayBattleProcessor::getVexelResourceId() const
{
    return eResourceId::VEXEL_COMBINEANIMATION_BATTLEWIN_UP_LOOP;
}
