/*
 * Opens the dialogs of both arenas with made-up values, so that their different states can be
 * looked at one by one. The simple ones get all they show as arguments or from the player's own
 * data. The past fights need more: OpenPastFights first fills TempData with a list and a detail
 * for each arena, and only then calls ArenaHistory::OpenAgain.
 */
#include "data/ArenaParameters.h"
#include "data/UnitDataForView.h"
#include "modes/arena/ArenaDialogs.h"
#include "modes/arena/ArenaHistoryRecords.h"
#include "modes/arena/history/ArenaHistory.h"
#include "modes/arena/ranking/PartsDialogArenaRanking.h"
#include "modes/arena/ranking/PartsDialogSelectGroup.h"
#include "player/TempData.h"
#include "ui/dialog/DialogSamples.h"

static const InventoryInfo COINS{.Id = 90003, .Type = eInventoryType::Item, .Count = 30, .Received = 30, .Stock = 70};
static const InventoryInfo JEWELS{.Id = 91002, .Type = eInventoryType::Jewel, .Count = 500, .Received = 500};

// Four defences give the text with a number, while the 0 below takes the branch with a text of its
// own.
SAMPLE_DIALOG(OpenArenaYesterdayResult(false, 4, nullptr));
SAMPLE_DIALOG(OpenArenaYesterdayResult(true, 0, nullptr));
// From 120 to 45 is a climb of 75, and 45 is also the highest rank, so this counts as a new record
// and the jewels are shown.
SAMPLE_DIALOG(OpenRankingUp(120, 45, 45, 1, {JEWELS}, true));
// Here 1112 isn't the highest rank, 7, so there is no new record, and the empty list leaves the
// reward hidden.
SAMPLE_DIALOG(OpenRankingUp(1203, 1112, 7, 1, {}, false));
SAMPLE_DIALOG(OpenArenaGetTimeReward(COINS, true));
SAMPLE_DIALOG(OpenNormalArenaChallengeCountReset(nullptr, nullptr));
SAMPLE_DIALOG(OpenNormalArenaIntervalCancel(nullptr));
SAMPLE_DIALOG(OpenGrandArenaChallengeCountReset(nullptr, nullptr));
SAMPLE_DIALOG(OpenGrandArenaIntervalCancel(nullptr));

SAMPLE_ASKING_DIALOG(OpenArenaRanking(false, nullptr));
SAMPLE_ASKING_DIALOG(OpenArenaRanking(true, nullptr));
SAMPLE_DIALOG(OpenSelectGroup(2, {{1, 1}, {2, 1}, {3, 0}, {4, 1}}, nullptr));

// The newest one has somebody whom this game doesn't know.
static List<Shared<UnitDataForView>> SampleParty(const List<int>& unitIds)
{
    List<Shared<UnitDataForView>> party;
    for (int unitId : unitIds) {
        party.Add(MakeShared<UnitDataForView>());
        party.Last()->Id = unitId;
        party.Last()->UnitRarity = 3;
        party.Last()->PromotionLevel = 2;
        party.Last()->Power = 2345;
    }
    return party;
}

static void OpenPastFights(bool isGrand)
{
    using namespace ArenaDefine;
    auto temp = TempData::Instance();
    // Without clearing, a second opening would add four more rows to those of the first.
    temp->VersusResultList.Clear();
    temp->GrandArenaHistoryList.Clear();
    for (int i = 0; i < 4; i++) {
        auto row = MakeShared<GrandArenaHistoryInfo>();
        row->LogId = i + 1;
        // Over the four rows this gives 0, 1, 0, 1, and the line below 0, 1, 2, 0, so neighbouring
        // rows differ.
        row->IsChallenge = i % 2;
        row->WinOrLose = i % 3;
        row->WinNumber = 2;
        row->OpponentUser = MakeShared<GrandArenaOppnentUserInfo>();
        row->OpponentUser->UserName = "Lady Heron";
        row->OpponentUser->TeamLevel = 100;
        row->OpponentUser->TotalPower = 123456;
        temp->GrandArenaHistoryList.Add(row);
        // Both lists get the same fight under the same id, and share one opponent object.
        temp->VersusResultList.Add(
            MakeShared<VersusResult>(VersusResult{i + 1, 0, row->WinOrLose, row->IsChallenge, row->OpponentUser}));
    }
    const auto own = SampleParty({100101, 100201, 100501, 100601, 100701}), others = SampleParty({101401, 999901});
    temp->ArenaHistoryDetail = MakeShared<VersusResultDetail>(
        VersusResultDetail{1, 0, 100, "Lady Heron", RESULT_LOSE, nullptr, own, others, {}});
    // The values go by the order of the struct's members, so a member put in between would shift
    // all after it.
    temp->GrandArenaHistoryDetail = MakeShared<GrandArenaHistoryDetailInfo>(
        GrandArenaHistoryDetailInfo{1,
                                    1,
                                    5,
                                    100,
                                    "Lady Heron",
                                    {RESULT_WIN, RESULT_LOSE, RESULT_NO_GAME},
                                    nullptr,
                                    MakeShared<GrandArenaDeck>(GrandArenaDeck{own, own, own}),
                                    MakeShared<GrandArenaDeck>(GrandArenaDeck{others, own, own}),
                                    nullptr});
    temp->ReplayBattleId = 1;
    ArenaHistory::OpenAgain(isGrand);
}
SAMPLE_DIALOG(OpenPastFights(false));
SAMPLE_DIALOG(OpenPastFights(true));
