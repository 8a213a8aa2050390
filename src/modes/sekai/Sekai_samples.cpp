/*
 * Registers both reward dialogs as samples, for raid 1 and ranking 1.
 */
#include "modes/sekai/ranking/PartsDialogSekaiDamageRankingReward.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenGlobalRaidFixReward(1));
SAMPLE_DIALOG(OpenGlobalRaidDamageRankingReward(1));
