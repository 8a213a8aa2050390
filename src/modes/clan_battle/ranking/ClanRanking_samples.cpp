/*
 * Registers sample dialogs: the rewards of a battle with two periods and of one with a single
 * period, then two differing results of the former.
 */
#include "modes/clan_battle/ClanBattleTopInfo.h"
#include "modes/clan_battle/ranking/ClanRankingDialogs.h"
#include "ui/dialog/DialogSamples.h"

static constexpr int ONE_PERIOD = 1002, TWO_PERIODS = 1004;

SAMPLE_DIALOG(OpenClanBattleRankingReward(TWO_PERIODS, 1));
SAMPLE_DIALOG(OpenClanBattleRankingReward(ONE_PERIOD, 1));
SAMPLE_DIALOG(OpenParamDialogClanBattleRankingRelease({TWO_PERIODS, 1, 128, 3}, nullptr));
SAMPLE_DIALOG(OpenParamDialogClanBattleRankingRelease({TWO_PERIODS, 0, 9, 0}, nullptr));
