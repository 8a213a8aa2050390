/*
 * Shows the items of a login bonus and closes on a tap. InitParam fills the icons and the text
 * from the list in TempData before the dialog is shown. finishShow then plays the animation made
 * for that number of items, and taps count only after it has run its length. Once the dialog is
 * hidden, the action given at the opening is called.
 */
#include "story/menus/DialogStorySeasonalReward.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/animator/Animator.h"
#include "engine/base/Format.h"
#include "engine/render/Texture.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UITexture.h"
#include "player/TempData.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogStorySeasonalReward, touchScreen, seasonalAnimator, getItemListLabel, itemGrid,
          itemIcons, itemNumLabels)

void Dialogs::OpenStorySeasonalReward(Action<> onClosed)
{
    Ref<DialogBase> dialog = DialogManager::Instance()->Open(eDialogId::STORY_SEASONAL_REWARD);
    dialog->GetComponent<DialogStorySeasonalReward>()->InitParam(std::move(onClosed));
    dialog->Show();
}

void DialogStorySeasonalReward::InitParam(Action<> onClosed)
{
    closeAction = std::move(onClosed);
    isEnableTouchAction = false;
    touchScreen->onClick = {Bind(this, &DialogStorySeasonalReward::onClickScreen)};

    const List<InventoryInfo>& rewards = TempData::Instance()->LoginBonusTemp.DispAdvLoginBonusItemList;
    std::string lines;
    // Goes over the slots, not the rewards: with 5 slots and 3 rewards, slots 3 and 4 are hidden.
    for (int i = 0; i < itemIcons.Count(); i++) {
        bool isThere = i < rewards.Count();
        itemIcons[i]->SetActive(isThere);
        if (!isThere)
            continue;
        const InventoryInfo& reward = rewards[i];
        itemIcons[i]->SetMainTexture(ResourceDefine::GetRewardIconTexture(reward.Id, reward.Type));
        itemNumLabels[i]->SetText(eTextId::ROOM_ICON_NUM_FORMAT, reward.Count);
        std::string name = RewardUtility::GetRewardName(reward.Id, reward.Type);
        // A reward without a name keeps its icon but gets no line. A single one is named without
        // its number.
        if (!name.empty())
            lines += (lines.empty() ? "" : "\n") +
                     (reward.Count < 2 ? name : ConstText::Format(eTextId::ROOM_DEAL_NUM_FORMAT, name, reward.Count));
    }
    itemGrid->Reposition();
    getItemListLabel->SetText(eTextId::STORY_SEASONAL_REWARD_GET, lines);
}

void DialogStorySeasonalReward::finishShow()
{
    int count = TempData::Instance()->LoginBonusTemp.DispAdvLoginBonusItemList.Count();
    // The count picks the state, in two digits: 3 items play ADV_LoginBonusGetItemAnime_03.
    seasonalAnimator->Play(Format("ADV_LoginBonusGetItemAnime_{0:D2}", count), 0, 0);
    // Enters the new state, so that Length() is the length of this animation.
    seasonalAnimator->Advance(0);
    StartRoutine(Timer(seasonalAnimator->Length(), Bind(this, [this] { isEnableTouchAction = true; })));
}

void DialogStorySeasonalReward::onClickScreen()
{
    if (isEnableTouchAction)
        Hide();
}

// Emptied before the call, so an action that opens the dialog again doesn't lose the new one.
void DialogStorySeasonalReward::finishHide() { std::exchange(closeAction, nullptr)(); }
