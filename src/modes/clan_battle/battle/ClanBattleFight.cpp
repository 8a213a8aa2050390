/*
 * Starts a clan battle fight: marks the party type, then gives the battle view the stage, the
 * party, a maker for the ClanBattleProcessor and the result dialog to open at the end.
 */
#include "modes/clan_battle/battle/ClanBattleFight.h"

#include "data/ePartyType.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/battle/ViewBattle.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/battle/ClanBattleProcessor.h"
#include "modes/clan_battle/battle/DialogBossResult.h"
#include "player/TempData.h"
#include "ui/screen/LoadingManager.h"

// The processor needs a BattleManager, which Open doesn't have, so the battle view gets this
// function instead of a finished object.
static std::unique_ptr<BaseBattleProcessor> CreateProcessor(BattleManager& battle)
{
    return std::make_unique<ClanBattleProcessor>(battle);
}

void ClanBattleFight::Open()
{
    auto temp = TempData::Instance();
    temp->SelectedPartyType = static_cast<int>(ePartyType::CLAN_BATTLE);
    ClanBattleTempData::Instance()->ClanBattleTopInfo.ClanBattleId = 0;   // whatever comes of it, the map asks anew
    LoadingManager::Instance()->DisableTips();
    ViewBattle::Open({.stage = temp->BattleStageData, .party = PartyOfBattle(), .createProcessor = CreateProcessor},
                     Dialogs::OpenBossResult);
}
