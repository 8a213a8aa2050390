/*
 * Offers reward dialogs as samples, with fixed values in place of a real result. SampleReward
 * builds the entries, and each SAMPLE_DIALOG line wraps one call to an opener, mostly with nullptr
 * where a callback would go.
 */
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzPresent.h"
#include "motion/presentation/VexelType.h"
#include "outgame/reward/PartsDialogMissionRewardAccept.h"
#include "outgame/reward/RewardDialogs.h"
#include "ui/dialog/DialogSamples.h"

static InventoryInfo SampleReward(eInventoryType type, int id, int count)
{
    // Count and Received are the same, as for a reward that was received in full.
    return {.Id = id, .Type = type, .Count = count, .Received = count};
}

SAMPLE_DIALOG(OpenPresentRewardAccept({SampleReward(eInventoryType::Jewel, 91002, 150),
                                       SampleReward(eInventoryType::Item, 20001, 3),
                                       SampleReward(eInventoryType::Equip, 100021, 1),
                                       SampleReward(eInventoryType::Stamina, 93001, 60)},
                                      true, true, nullptr));
// The 1 after the list picks the overload with firstRewardCount, and marks the single reward as
// one of the first time.
SAMPLE_DIALOG(OpenRewardAccept(eAcceptType::MISSION, {SampleReward(eInventoryType::TeamExp, 0, 80)}, 1, true, true,
                               nullptr));
// Two titles for two rewards, since they belong together by position.
SAMPLE_DIALOG(OpenRewardAcceptWithCategory(eAcceptType::CLAN, {"First place", "For everybody"},
                                           {SampleReward(eInventoryType::Item, 22003, 2),
                                            SampleReward(eInventoryType::Gold, 94002, 5000)},
                                           false, nullptr));
SAMPLE_DIALOG(PlayTreasureRewardGetAnimation(VexelType::TREASURE_CHEST_01, {SampleReward(eInventoryType::Jewel, 91002, 50)},
                                             {SampleReward(eInventoryType::Item, 20001, 3)}, nullptr));
// Three pieces in all, so this shows the big dialog with the list; the next sample, with one
// piece, shows the small one.
SAMPLE_DIALOG(OpenClearReward({{31001, {1101}}, {31002, {1102}}}, {{10, {1103}}}, nullptr));
SAMPLE_DIALOG(OpenTowerResultClearReward({1102}, nullptr, nullptr));
// The first number is the level reached, the second the gain: from 10 to 12.
SAMPLE_DIALOG(OpenPlayerLevelUp(12, 2, nullptr));
SAMPLE_DIALOG(OpenArenaRankingReward());
SAMPLE_DIALOG(OpenGrandArenaRankingReward());
// Row 1 has to exist in the master data, as the result of Get is dereferenced at once.
SAMPLE_DIALOG(OpenEventPresentRewardAccept(*MasterDataManager::Instance()->masterRizuzuzPresent->Get(1), nullptr));
