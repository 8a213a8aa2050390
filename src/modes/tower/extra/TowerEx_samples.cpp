/*
 * Prepares two samples of the result dialog of an extra floor. Fought puts made-up parties, enemy
 * life and damage histories into the shared data, which has to happen before the dialog is opened.
 */
#include "battle/BattleManager.h"
#include "core/SingletonTree.h"
#include "data/ePartyType.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/extra/DialogTowerExResult.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogSamples.h"

static void Fought(const List<float>& lives)
{
    auto user = UserData::Instance();
    auto temp = TempData::Instance();
    user->SetPartyUnitIdArray(ePartyType::TOWER_EX_1, {100101, 100201, 100501, 0, 0});
    user->SetPartyUnitIdArray(ePartyType::TOWER_EX_2, {100601, 100701, 100801, 101001, 101601});
    user->SetPartyUnitIdArray(ePartyType::TOWER_EX_3, {101901, 0, 0, 0, 0});
    CreateSingletonTree<BattleManager>().Get<TowerTempData>()->ExEnemyLifeList = lives;
    auto done = MakeShared<UnitDamageInfo>(user->UserInfo->ViewerId, 100101, 900, 3);
    // Both samples write to the same TempData, so without this the battles of one would be added
    // to those of the other.
    temp->UnitDamageHistoryList = temp->EnemyDamageHistoryList = {};
    temp->EnemyColorHistoryList = {};
    // One battle for each value in lives: two values mean that the third party didn't fight.
    for (int i = 0; i < lives.Count(); i++) {
        temp->UnitDamageHistoryList.Add({done});
        temp->EnemyDamageHistoryList.Add({done});
        temp->EnemyColorHistoryList.Add({0});
    }
}

// Won by the second party, at index 1: the enemies were at 62 percent after the first battle and
// at 0 after the second.
SAMPLE_DIALOG(Fought({0.62f, 0}); OpenTowerExResult(true, 1, true));
// Lost by all three parties, with a tenth of the enemies' life left.
SAMPLE_DIALOG(Fought({0.8f, 0.35f, 0.1f}); OpenTowerExResult(false, 2, false));
