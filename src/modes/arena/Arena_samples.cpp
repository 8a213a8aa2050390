#include "modes/arena/ArenaDialogs.h"
#include "ui/dialog/DialogSamples.h"

static const InventoryInfo COINS{.Id = 90003, .Type = eInventoryType::Item, .Count = 30, .Received = 30, .Stock = 70};
static const InventoryInfo JEWELS{.Id = 91002, .Type = eInventoryType::Jewel, .Count = 500, .Received = 500};

SAMPLE_DIALOG(OpenArenaYesterdayResult(false, 4, nullptr));
SAMPLE_DIALOG(OpenArenaYesterdayResult(true, 0, nullptr));
SAMPLE_DIALOG(OpenRankingUp(120, 45, 45, 1, {JEWELS}, true));
SAMPLE_DIALOG(OpenRankingUp(1203, 1112, 7, 1, {}, false));
SAMPLE_DIALOG(OpenArenaGetTimeReward(COINS, true));
SAMPLE_DIALOG(OpenNormalArenaChallengeCountReset(nullptr, nullptr));
SAMPLE_DIALOG(OpenNormalArenaIntervalCancel(nullptr));
SAMPLE_DIALOG(OpenGrandArenaChallengeCountReset(nullptr, nullptr));
SAMPLE_DIALOG(OpenGrandArenaIntervalCancel(nullptr));
