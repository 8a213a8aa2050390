/*
 * Opens dialogs with made-up arguments, one call for each SAMPLE_DIALOG. Some of these dialogs get
 * no content through their arguments but read it from shared temporary data. For them a helper
 * fills that data first, inside the same macro, so the order of the two statements matters. The
 * ids of quests, units and items are written out here and have to fit the game's data.
 */
#include "data/eBattleCategory.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleRewards.h"
#include "modes/quest/detail/DialogQuestDetail.h"
#include "modes/quest/replay/PartsDialogQuestCaptureReplay.h"
#include "modes/quest/result/DialogQuestFailed.h"
#include "modes/quest/result/QuestRetry.h"
#include "modes/quest/skip/SkipTicketDialogs.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "modes/quest/where/PartsDialogBulkRarityUpHowtogetBig.h"
#include "modes/rizuzuz/PartsDialogSpecialBattleTicketInfo.h"
#include "ui/dialog/DialogSamples.h"

// Passes the same run twice: two results with 2 of item 20001 and 100 gold each, so 4 items and
// 200 gold altogether.
static void SampleSkip()
{
    QuestResult run;
    run.RewardList = {{.Id = 20001, .Type = eInventoryType::Item, .Count = 2, .Received = 2}};
    run.AcquiredGold = 100;
    SkipTicketTempData::CreateInstance()->ParseRandomSearchTask({run, run}, {}, 1);
}
SAMPLE_DIALOG(OpenSkipTicketConfirm({20, 60, true}, {2, 5}, nullptr));
SAMPLE_DIALOG(OpenSkipTicketConfirmByChallengeNum({1, 3, true}, {1, 5}, nullptr));
SAMPLE_DIALOG(OpenVizevereBossSkipTicketConfirm(1, {2, 9}, {1, 5}, nullptr));
SAMPLE_DIALOG(SampleSkip(); OpenSkipTicketResultDialog(11001001, false, nullptr));
SAMPLE_DIALOG(SampleSkip(); OpenBossSkipTicketResultDialog(1002301, nullptr));
SAMPLE_DIALOG(SampleSkip(); OpenSkipTicketTotalReward());
// The newer games of other players know more units.
static List<QuestReplayData> SampleReplays()
{
    constexpr int UNKNOWN_UNIT = 999901;
    QuestReplayData replay;
    // The unknown unit stands between two others, so the sample also shows what becomes of a unit
    // that follows it.
    for (int unitId : {100201, UNKNOWN_UNIT, 100101}) {
        replay.UnitInfo.Add(MakeShared<UnitDataForView>());
        replay.UnitInfo.Last()->Id = unitId;
    }
    return {replay};
}
SAMPLE_DIALOG(DialogManager::Instance()->OpenFullSizeCommon(
    eDialogId::QUEST_CAPTURE_REPLAY, MakeShared<ParamDialogQuestCaptureReplay>(SampleReplays(), 11001005)));
SAMPLE_DIALOG(OpenQuestDetail({11001001, 11001002}, 11001002, nullptr, nullptr, nullptr));
SAMPLE_DIALOG(OpenQuestDetail({21001001, 21002001}, 21001001, nullptr, nullptr, nullptr));
SAMPLE_DIALOG(OpenQuestFailed(eBattleCategory::QUEST, 100101, [] { return 2; }));
SAMPLE_DIALOG(OpenTrainingQuestRetryConfirm(nullptr, 1, 1));
SAMPLE_DIALOG(OpenHowToGet(100025, 2, {}));
SAMPLE_DIALOG(OpenHowToGetUnitMaterial(31016, 0, {}));
SAMPLE_DIALOG(OpenSpecialBattleTicketInfo());
static void SampleBosses()
{
    constexpr int BOSS = 3001020;
    // A reference into the shared data, so the rewards outlive this function; with a copy they
    // would be lost. ShowRewardDialog gets only nullptr and depends on them.
    List<BossReward>& rewards = ClanBattleTempData::Init()->ClanBattleTopInfo.BossReward;
    for (int lap : {1, 2})
        rewards.Add({.ClanBattleId = 1001, .LapNum = lap, .Id = BOSS,
                     .RewardInfo = {{.Id = 20001, .Type = eInventoryType::Item, .Count = 2, .Received = 2}}});
}
SAMPLE_DIALOG(SampleBosses(); ClanBattleUtil::ShowRewardDialog(nullptr));
