/*
 * Registers the story dialogs with fixed arguments, so that each can be shown without playing up
 * to it. The dialogs with rewards draw on one short list of gifts.
 */
#include "core/text/TextId.h"
#include "data/InventoryInfo.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterCharaStoryStatus.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/dialog/DialogSamples.h"

// Keeps the first `count` gifts: 1 leaves the jewels alone, 3 keeps the whole list, and a larger
// number adds nothing. With 0 the reward dialog wouldn't open.
static List<InventoryInfo> SampleGifts(int count)
{
    List<InventoryInfo> gifts{{.Id = 91002, .Type = eInventoryType::Jewel, .Count = 50, .Received = 50},
                              {.Id = 20001, .Type = eInventoryType::Item, .Count = 2, .Received = 3},
                              {.Id = 94002, .Type = eInventoryType::Gold, .Count = 5000, .Received = 5000}};
    while (gifts.Count() > count)
        gifts.RemoveAt(gifts.Count() - 1);
    return gifts;
}

SAMPLE_DIALOG(OpenGuildMember(1));
SAMPLE_DIALOG(OpenStoryLocks({"Clear quest 1-3 Normal.", "Reach bond level 4 with Lissel."}));
SAMPLE_DIALOG(OpenStoryRewardResult(SampleGifts(1)));
SAMPLE_DIALOG(OpenStoryRewardResult(SampleGifts(3)));
// The same single gift as above, but with the row of a character's story, so that the part about
// his values shows too.
SAMPLE_DIALOG(OpenStoryRewardResult(SampleGifts(1),
                                    MasterDataManager::Instance()->masterCharaStoryStatus->Get(1001001)));
SAMPLE_DIALOG(OpenStorySeasonalReward(nullptr));
SAMPLE_DIALOG(OpenSekaiStoryList({4006002, 4006001}, true, nullptr));
SAMPLE_DIALOG(OpenStoryChunkList(nullptr, eTextId::NONE, nullptr));
SAMPLE_DIALOG(OpenStoryStatusBonus(1001002));
SAMPLE_DIALOG(OpenStoryStatusBonusList(1001, 1001002));
SAMPLE_DIALOG(OpenStoryUnlockCondition(2001002));
SAMPLE_DIALOG(OpenTowerStoryList({7001000}, eTextId::TOWER_STORY_LIST, nullptr));
SAMPLE_ASKING_DIALOG(OpenUnreadStoryDialog(nullptr));   // comes once a day
