/*
 * Hands SAMPLE_DIALOG the calls that open the clan battle's dialogs, with made-up arguments. Two
 * of them run SampleStanding first, which writes into the shared top info.
 */
#include "data/ClanRecords.h"
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "modes/clan_battle/DamageHistory.h"
#include "modes/clan_battle/top/ClanBattleDialogs.h"
#include "modes/clan_battle/top/ClanBattleState.h"
#include "ui/dialog/DialogSamples.h"

static constexpr int SAMPLE_BATTLE = 1004, SAMPLE_ENEMY = 4010101;

static List<DamageReport> SampleReports()
{
    List<DamageReport> reports;
    // The list runs in order of rank, and the damage falls with it: 90000, 45000, 30000, 22500,
    // 18000. The unit ids go from 100101 to 100501.
    for (int rank = 1; rank <= 5; rank++) {
        auto favorite = MakeShared<UnitDataForView>();
        favorite->Id = 100001 + rank * 100;
        favorite->UnitRarity = favorite->PromotionLevel = 1;
        reports.Add({.ViewerId = rank, .Name = "Member " + std::to_string(rank), .FavoriteUnit = favorite,
                     .Damage = 90000 / rank, .Rank = rank, .Emblem = nullptr});
    }
    return reports;
}
static void SampleStanding()
{
    // A reference into the store, so the values stay there after the dialog, and fields that are
    // not set here keep what they held.
    ClanBattleTopInfo& top = ClanBattleState::Top();
    top.ClanBattleId = SAMPLE_BATTLE;
    top.Period = top.LapNum = 1;
    top.RemainingCount = 2;
    top.Point = 70;
}
SAMPLE_DIALOG(OpenClanBattleNotice(SAMPLE_BATTLE, 1, true, nullptr));
SAMPLE_DIALOG(OpenClanBattleNotice(SAMPLE_BATTLE, 2, false, nullptr));
SAMPLE_DIALOG(OpenDialogClanBattleChallengeRecovery({20, 130, 2, 4}, false, nullptr, nullptr));
SAMPLE_DIALOG(SampleStanding(); OpenDialogClanBattlePointConfirm());
SAMPLE_DIALOG(SampleStanding();
              OpenClanBattleDamageRanking(SAMPLE_BATTLE, SAMPLE_ENEMY, 1, 1, 90000, SampleReports(), 1));
SAMPLE_DIALOG(OpenClanBattleDamageRankingReward(1, SAMPLE_BATTLE));
