/*
 * Shows what a dungeon gave, at once or after a chest has opened. Both ways meet in
 * OpenTreasureReward, which joins the two lists and passes them to the common reward dialog.
 */
#include "data/InventoryInfo.h"
#include "data/QuestDefine.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "outgame/reward/PartsDialogMissionRewardAccept.h"
#include "outgame/reward/RewardDialogs.h"
#include "player/TempData.h"
#include "sound/SoundManager.h"

void Dialogs::OpenTreasureReward(const List<InventoryInfo>& firstRewards, const List<InventoryInfo>& rewards,
                                 Action<> onClosed)
{
    SoundManager::Instance()->PlaySe(eSE::SYS_RECIEVE_GIFT);
    List<InventoryInfo> all = firstRewards;
    all.AddRange(rewards);
    // The count tells the dialog where the first-time rewards end in the joined list: with one of
    // them and two others, index 0 is first-time, 1 and 2 are not.
    OpenRewardAccept(eAcceptType::DUNGEON, all, firstRewards.Count(), TempData::Instance()->IsSendPresent, false,
                     std::move(onClosed));
}

// The chest tells when it is open, and once more when it is gone.
void Dialogs::PlayTreasureRewardGetAnimation(VexelType chest, const List<InventoryInfo>& firstRewards,
                                             const List<InventoryInfo>& rewards, Action<> onClosed)
{
    auto sounds = SoundManager::Instance();
    AudioPlayback opening = sounds->PlaySe(eSE::SYS_ITEMBOX_GET);
    // Shared, because the callback holds copies of what it captures, and both of its calls must
    // see the same flag.
    auto isOpen = std::make_shared<bool>(false);
    OpenTreasureBoxRewardAnimation(chest, Bind(sounds, [=] {
                                       // The first call finds false and goes on; the second finds
                                       // true and leaves, or the rewards would open twice.
                                       if (std::exchange(*isOpen, true))
                                           return;
                                       sounds->StopSe(opening, QuestDefine::STOP_TREASURE_REWARD_SE_FADE_TIME);
                                       OpenTreasureReward(firstRewards, rewards, onClosed);
                                   }));
}
