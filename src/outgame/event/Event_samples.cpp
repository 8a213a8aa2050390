/*
 * Offers the event dialogs as samples with made-up content: one teaser, and the login reward in
 * each of its three sizes.
 */
#include "data/InventoryInfo.h"
#include "outgame/event/EventDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenEventTeaserDialog(eResourceId::RIZUZUZ_EVENT_TEASER_NEW_VER142, 10023, "To the Story", nullptr,
                                    nullptr));

static List<InventoryInfo> SampleRewards(int count)
{
    List<InventoryInfo> rewards;
    for (int i = 0; i < count; i++)
        rewards.Add({.Id = 20001, .Type = eInventoryType::Item, .Count = i + 1, .Received = i + 1});
    return rewards;
}

SAMPLE_DIALOG(OpenEventLoginBonusReward(1, SampleRewards(1), nullptr));
SAMPLE_DIALOG(OpenEventLoginBonusReward(2, SampleRewards(2), nullptr));
// Five rewards on the third login: more than two is enough for the big dialog.
SAMPLE_DIALOG(OpenEventLoginBonusReward(3, SampleRewards(5), nullptr));
