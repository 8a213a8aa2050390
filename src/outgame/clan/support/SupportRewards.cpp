/*
 * Finds out whether a lent character has earned something and presents it. Both functions read the
 * two bonuses in ClanTempData, which must be up to date before the call; nothing here clears them.
 */
#include "outgame/clan/support/SupportRewards.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "outgame/reward/PartsDialogMissionRewardAccept.h"
#include "outgame/reward/RewardDialogs.h"
#include "player/TempData.h"
#include "sound/SoundManager.h"

static bool IsPaid(const InventoryInfo& bonus)
{
    // Either sign is enough for no bonus: an invalid type or an amount of 0.
    return bonus.Type != eInventoryType::INVALID_VALUE && bonus.Received > 0;
}

bool SupportRewards::IsAnyNew()
{
    auto store = ClanTempData::Instance();
    return IsPaid(store->ClanTimeBonusInfo) || IsPaid(store->ClanCountBonusInfo);
}

void SupportRewards::Show(Action<> onClosed)
{
    if (!IsAnyNew())
        return onClosed();
    auto store = ClanTempData::Instance();
    // The two lists run in parallel. An unpaid bonus is left out of both, so each title keeps the
    // index of its reward.
    List<std::string> titles;
    List<InventoryInfo> rewards;
    for (auto [title, bonus] : {std::pair(eTextId::SUPPORT_REWARD, &store->ClanTimeBonusInfo),
                                {eTextId::DISPATCH_REWARD, &store->ClanCountBonusInfo}})
        if (IsPaid(*bonus)) {
            titles.Add(ConstText::Name(title));
            rewards.Add(*bonus);
        }
    SoundManager::Instance()->PlaySe(eSE::SYS_RECIEVE_GIFT);
    Dialogs::OpenRewardAcceptWithCategory(eAcceptType::CLAN, titles, rewards, TempData::Instance()->IsSendPresent,
                                          std::move(onClosed));
}
