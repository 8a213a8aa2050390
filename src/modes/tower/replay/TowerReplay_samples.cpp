/*
 * Offers the list of clears and the details of a watched clear as sample dialogs, for a floor and
 * an extra floor, and the list also empty. OpenPartyDetail takes no arguments, so WatchedLast
 * first writes into the shared replay data what it reads.
 */
#include "battle/BattleManager.h"
#include "battle/ReplayTempData.h"
#include "core/SingletonTree.h"
#include "modes/tower/replay/PartsDialogTowerClearParty.h"
#include "modes/tower/replay/TestClears.h"
#include "modes/tower/replay/TowerReplay.h"
#include "ui/dialog/DialogSamples.h"

static constexpr int FLOOR = 71001003, EXTRA_FLOOR = 71101003;

static void WatchedLast(int questId, int battles)
{
    auto replay = CreateSingletonTree<BattleManager>().Get<ReplayTempData>();
    replay->ResetData();
    replay->TargetId = questId;
    replay->TeamLevel = 31;
    replay->AdditionalDetailTitleString = "Floor 3";
    // Only their number matters here: more than one seed means several battles.
    replay->seedList.Resize(battles);
    const TowerReplaySummary clear = SomeClears(1)[0];
    for (const TowerReplayPartyInfo& party : clear.PartyList) {
        replay->replayPartyListForView.Add(party.UnitInfo);
        replay->powerList.Add(party.Power);
    }
}

SAMPLE_DIALOG(OpenTowerClearParty(SomeClears(30), FLOOR));
SAMPLE_DIALOG(OpenTowerClearParty(SomeClears(3), EXTRA_FLOOR));
SAMPLE_DIALOG(OpenTowerClearParty({}, FLOOR));
SAMPLE_DIALOG(WatchedLast(FLOOR, 1); TowerReplay::OpenPartyDetail());
SAMPLE_DIALOG(WatchedLast(EXTRA_FLOOR, 2); TowerReplay::OpenPartyDetail());
