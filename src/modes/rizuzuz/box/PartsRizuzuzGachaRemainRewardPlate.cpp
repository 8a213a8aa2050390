/*
 * Draws the lines of a box's contents, for what is left as well as for the lineup. The controller
 * keeps the items, works out the height of each line and lets the scroll list ask for plates. A
 * plate then turns itself into a heading or a prize, according to the item it is given.
 */
#include "modes/rizuzuz/box/PartsRizuzuzGachaRemainRewardPlate.h"

#include "core/text/TextId.h"
#include "data/master/event/MasterOddsNameData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "outgame/popup/PopUpDialogs.h"
#include "resource/ResourceId.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRizuzuzGachaRemainRewardPlate::PartsItemParam, Base, NameLabel, CountLabel, ThumbTexture, BottomLineSprite,
       RewardButton)
FIELDS(PartsRizuzuzGachaRemainRewardPlate, pickupItemTitleBase, normalItemTitleBase, pickupRemainProgressLabel,
       normalRemainProgressLabel, rewardItemParam)

using ItemViewType = BoxRewardItemData::ItemViewType;

// Must agree with the layout of the plate, as the list places its lines by these heights: a
// heading and two prizes take 30 + 80 + 80 = 190.
int PartsRizuzuzGachaRemainRewardPlate::GetItemHeight(const BoxRewardItemData& item)
{
    constexpr int TITLE_ITEM_HEIGHT = 30, REWARD_ITEM_HEIGHT = 80;
    return item.itemViewType == ItemViewType::Item ? REWARD_ITEM_HEIGHT : TITLE_ITEM_HEIGHT;
}

void PartsRizuzuzGachaRemainRewardPlate::InitReward(const BoxRewardItemData& item, CountViewType counts)
{
    // A plate can have shown another kind of line before, so the three parts are switched on or
    // off each time.
    pickupItemTitleBase->SetActive(item.itemViewType == ItemViewType::PickUpTitle);
    normalItemTitleBase->SetActive(item.itemViewType == ItemViewType::NormalTitle);
    rewardItemParam.Base->SetActive(item.itemViewType == ItemViewType::Item);
    if (item.itemViewType == ItemViewType::Item) {
        ShowReward(item);
        if (counts == CountViewType::Max)
            rewardItemParam.CountLabel->SetTextNum(item.MaxCount);
        else
            rewardItemParam.CountLabel->SetText(eTextId::PROGRESS_PARAM, item.RemainCount, item.MaxCount);
        return;
    }
    CustomUILabel& progress =
        item.itemViewType == ItemViewType::PickUpTitle ? *pickupRemainProgressLabel : *normalRemainProgressLabel;
    // Here the item itself decides between the total and the progress; counts matters for prizes
    // alone.
    if (item.boxCountViewType == BoxRewardItemData::BoxCountViewType::Max)
        progress.SetText(eTextId::RIZUZUZ_GACHA_INFO_REMAIN_ALL, item.MaxCount);
    else
        progress.SetText(eTextId::RIZUZUZ_GACHA_REMAIN_PROGRESS, item.RemainCount, item.MaxCount);
}

// What is random has the name and the picture of its list.
void PartsRizuzuzGachaRemainRewardPlate::ShowReward(const BoxRewardItemData& item)
{
    const EventBoxGachaRewardData& reward = item.rewardData;
    // If the list of odds is not found, odds stays null and the prize is shown by its own id and
    // type like an ordinary one.
    auto odds = reward.IsRandomReward() ? RizuzuzUtility::GetBoxGachaOddsViewData(reward.OddsFileName) : nullptr;
    std::string name = odds ? odds->name : RewardUtility::GetRewardName(reward.RewardId, reward.RewardType);
    // The number is what one hit gives, not how many are left. A single piece goes without it.
    if (reward.RewardCount < 2)
        rewardItemParam.NameLabel->SetText(name);
    else
        rewardItemParam.NameLabel->SetText(eTextId::RIZUZUZ_GACHA_REWARD_COUNT, name, reward.RewardCount);
    rewardItemParam.ThumbTexture->SetMainTexture(
        odds ? ResourceDefine::LoadRewardItemIconTexture(odds->icon_type)
             : ResourceDefine::GetRewardIconTexture(reward.RewardId, reward.RewardType));
    rewardItemParam.BottomLineSprite->SetActive(!item.BottomLineDisable);

    CustomUIButton& button = *rewardItemParam.RewardButton;
    // Assigned and not added, so a plate that is used again drops the handler of its previous
    // prize.
    if (odds)
        button.onLongPress = {Bind(&button, [&button, id = odds->id] {
            Dialogs::OpenDialogPopBoxGachaRandomRewardData(button, id);
        })};
    else
        button.onLongPress = {Bind(&button, [&button, reward] {
            // The handler holds a copy of the reward, because it runs long after this call, when
            // the item may have been replaced.
            RizuzuzUtility::OpenRewardConditionPopup(button, reward.RewardId, reward.RewardType);
        })};
}

void PartsRizuzuzGachaRemainRewardListController::Init(const List<BoxRewardItemData>& items,
                                                       PartsRizuzuzGachaRemainRewardPlate::CountViewType counts)
{
    // Both are kept before the list is created, since the lines are filled from them later, as
    // they scroll into view. Being a copy, the items do not depend on the caller's list.
    itemList = items;
    countViewType = counts;
    List<int> itemSizeList;
    // One height for each item in the same order, so that a line's index fits both lists.
    for (const BoxRewardItemData& item : itemList)
        itemSizeList.Add(PartsRizuzuzGachaRemainRewardPlate::GetItemHeight(item));
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_RIZUZUZ_GACHA_REMAIN_REWARD_PLATE, itemList.Count(), itemSizeList,
                   true);
}

void PartsRizuzuzGachaRemainRewardListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    // The index is that of the line, and headings count as lines too, so it leads straight into
    // itemList.
    FillContents<PartsRizuzuzGachaRemainRewardPlate>(
        contents, dataIndex, itemList.Count(),
        [this](auto& plate, int index) { plate.InitReward(itemList[index], countViewType); });
}
