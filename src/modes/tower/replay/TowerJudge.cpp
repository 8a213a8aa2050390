/*
 * Fights all battles of a clear in a row and tells how the last one ended. Prepare gives the first
 * opening; after each battle its processor says whether another party follows, and Opening then
 * builds that battle from the stage in TempData.
 */
#include "modes/tower/replay/TowerJudge.h"

#include "battle/ReplayTempData.h"
#include "battle/unit/UnitCtrl.h"
#include "core/SingletonTree.h"
#include "modes/battle/GeneralReplayBattleProcessor.h"
#include "modes/battle/PlainBattle.h"
#include "modes/tower/replay/TowerReplay.h"
#include "player/TempData.h"
#include "player/UserData.h"

FIELDS(TowerCase, QuestId, Clear)
FIELDS(TowerVerdict, IsWon, Fallen)

// Whoever judges for the server doesn't play himself.
static void NeedPlayer()
{
    TempData::CreateInstance();
    auto user = UserData::CreateInstance();
    if (!user->UserInfo)
        user->UserInfo = MakeShared<UserInfo>();
}

TowerVerdict JudgeTowerClear(const TowerCase& clear)
{
    constexpr float FRAME = 1;   // the figures needn't move smoothly
    NeedPlayer();
    // Prepare appends its parties to this data, so those of an earlier clear have to go first.
    CreateSingletonTree<BattleManager>().Get<ReplayTempData>()->ResetData();
    BattleOpening opening = TowerReplay::Prepare(clear.Clear, clear.QuestId);
    while (true) {
        PlainBattle battle(opening);
        if (!battle.Play(FRAME))
            throw std::runtime_error("the battle doesn't come to an end");
        // Made anew for each battle, so those fallen in earlier ones don't count.
        TowerVerdict verdict{battle.result == eBattleResult::WIN, {}};
        for (const Ref<UnitCtrl>& unit : battle.Battle().UnitCtrls)
            if (unit && unit->IsDead)
                verdict.Fallen.Add(unit->UnitId);
        // Asked while the battle still exists, as the processor may work on its enemies.
        if (!dynamic_cast<GeneralReplayBattleProcessor&>(battle.Battle().Processor()).PrepareNextParty())
            return verdict;
        opening = TowerReplay::Opening();
    }
}
