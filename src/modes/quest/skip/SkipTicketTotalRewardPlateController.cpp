/*
 * Shows the summed rewards as a scrolling grid of icons. Init keeps the list and creates the
 * cells, and the callback then fills them by index.
 */
#include "modes/quest/skip/SkipTicketTotalRewardPlateController.h"

#include "outgame/item/ItemIcon.h"
#include "outgame/popup/PopUpDialogs.h"
#include "resource/ResourceId.h"

FIELDS(PartsSkipTicketTotalRewardIcon, itemIcon)

void PartsSkipTicketTotalRewardIcon::Initialize(const InventoryInfo& reward)
{
    itemIcon->SetId(reward.Id, reward.Type);
    itemIcon->SetMode(ItemIcon::Mode::ONLY_POSSESSION_NUMBER);
    // The number on the icon is what the runs brought, not what the player owns.
    itemIcon->SetPossessionNum(reward.Received);
    Dialogs::TellWhenHeld(*itemIcon, reward.Type);
}

void SkipTicketTotalRewardPlateController::Init(const List<InventoryInfo>& rewards)
{
    // Kept as a copy, because the callback reads it whenever cells are filled, also after Init has
    // returned.
    totalRewardList = rewards;
    Create(eResourceId::SCROLL_ITEM_PARTS_SKIP_TICKET_TOTAL_REWARD_PLATE, rewards.Count(), true);
}

void SkipTicketTotalRewardPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsSkipTicketTotalRewardIcon>(
        contents, dataIndex, totalRewardList.Count(),
        [this](auto& icon, int index) { icon.Initialize(totalRewardList[index]); });
}
