/*
 * Lists the rewards of the small game in a scrolling list. The controller first copies the master
 * rows into its own, then creates the list with their number. When the list wants a plate filled,
 * callbackContentSetData hands the row with that index to SetData.
 */
#include "modes/pct/PartsDialogMinigamePctRewardList.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/RewardSlots.h"
#include "data/master/pct/MasterPctReward.h"
#include "engine/ui/UITexture.h"
#include "modes/pct/PctDialogs.h"
#include "outgame/popup/PopUpDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsMinigamePctRewardPlate, pointLabel, itemTextureList, itemLabelList, itemIcons)
FIELDS(PartsDialogMinigamePctRewardList, rewardListController)

ParamDialogMinigamePctReward::ParamDialogMinigamePctReward()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MINIGAME_PCT_REWARD_LIST)
{
    SetTitle(eTextId::REWARD_LIST);
    SetOneButtonParam(eTextId::OK, false);
}

void Dialogs::OpenMinigamePctRewardList()
{
    DialogManager::Instance()->OpenBigCommon(eDialogId::MINIGAME_PCT_REWARD_LIST,
                                             MakeShared<ParamDialogMinigamePctReward>());
}

void PartsMinigamePctRewardListController::Initialize()
{
    // Without this a second call would append every reward again.
    rows.Clear();
    // Type, id and count lie in separate columns; RewardsOf joins them into one list of rewards
    // for each row.
    for (auto row : MasterDataManager::Instance()->masterPctReward->dictionary())
        rows.Add({row->mission_detail,
                  Master::RewardSlots::RewardsOf(row->reward_type, row->reward_id, row->reward_count)});
    // Must follow the loop, as it needs the final number of rows.
    Create(eResourceId::SCROLL_ITEM_PARTS_MINIGAME_PCT_REWARD_PLATE, rows.Count(), true);
}

void PartsMinigamePctRewardListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsMinigamePctRewardPlate>(contents, dataIndex, rows.Count(),
                                              [this](auto& plate, int index) { plate.SetData(rows[index]); });
}

void PartsMinigamePctRewardPlate::SetData(const MinigamePctRewardData& data)
{
    pointLabel->SetText(data.PointText);
    // The number of icons sets the limit: further rewards aren't shown, and the textures and
    // labels need as many entries. With three icons and two rewards, index 2 is switched off.
    for (int i = 0; i < itemIcons.Count(); i++) {
        bool isThere = i < data.RewardList.Count();
        // Set both ways for every icon, so a plate that is filled again shows nothing left from
        // its previous row.
        itemTextureList[i]->SetActive(isThere);
        itemLabelList[i]->SetActive(isThere);
        // An empty place mustn't react to being held.
        itemIcons[i]->SetCollider(isThere);
        if (!isThere)
            continue;
        const InventoryInfo& reward = data.RewardList[i];
        itemTextureList[i]->SetMainTexture(ResourceDefine::GetRewardIconTexture(reward.Id, reward.Type));
        itemLabelList[i]->SetText(eTextId::MULTIPLICATION_NUM, reward.Count);
        Dialogs::TellWhenHeld(*itemIcons[i], reward.Id, reward.Type);
    }
}
