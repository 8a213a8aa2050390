/*
 * Opens campaign cards as sample dialogs, for several numbers of days and of today's rewards. Each
 * one fills a new manager with made-up rewards, asks it for the card's type, and lets its Fill()
 * complete the dialog.
 */
#include "motion/presentation/DialogVexelPlayer.h"
#include "outgame/login_bonus/LoginBonusManager.h"
#include "ui/dialog/DialogSamples.h"

// On its second day, if it has one
static void OpenCampaignCard(int days, int rewardsToday = 1)
{
    constexpr int WELCOME_BONUS = 2;
    auto manager = LoginBonusManager::CreateInstance();
    List<InventoryInfo> rewards;
    // Odd days give jewels and even ones gold: 10 jewels, 2000 gold, 30 jewels and so on.
    for (int day = 1; day <= days; day++)
        rewards.Add(day % 2 ? InventoryInfo{.Id = 91002, .Type = eInventoryType::Jewel, .Count = 10 * day}
                            : InventoryInfo{.Id = 94002, .Type = eInventoryType::Gold, .Count = 1000 * day});
    // A card of one day stays on its first, which keeps the index today - 1 within the list.
    int today = std::min(days, 2);
    Master::LoginBonusDetail detail;
    detail.login_bonus_id = WELCOME_BONUS;
    detail.count = static_cast<uint16_t>(today);
    detail.reward_type = static_cast<int>(rewards[today - 1].Type);
    detail.reward_id = rewards[today - 1].Id;
    detail.reward_num = rewards[today - 1].Count;
    // This comes before the type is asked for, which depends on the number of days.
    manager->SetCampaignLoginBonusData(rewards, List<Master::LoginBonusDetail>(rewardsToday, detail),
                                       "You get something for coming.");
    VexelType card;
    manager->TryGetCampaignVexelType(card);
    Dialogs::OpenLoginBonusVexel(card, nullptr, LoginBonusManager::NAVI_CHARACTER_UNIT_ID, 0,
                                 Bind(manager.Get(), &LoginBonusManager::Fill, card));
}

SAMPLE_DIALOG(OpenCampaignCard(1));
SAMPLE_DIALOG(OpenCampaignCard(3));
SAMPLE_DIALOG(OpenCampaignCard(5));
SAMPLE_DIALOG(OpenCampaignCard(7));
// Today's reward comes twice here.
SAMPLE_DIALOG(OpenCampaignCard(7, 2));
SAMPLE_DIALOG(OpenCampaignCard(10));
SAMPLE_DIALOG(OpenCampaignCard(14));
SAMPLE_DIALOG(OpenCampaignCard(16));
