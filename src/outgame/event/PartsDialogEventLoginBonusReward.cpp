/*
 * Shows the rewards of an event login in a dialog whose size and layout follow their number.
 * OpenEventLoginBonusReward packs rewards and message into a param for the DialogManager;
 * InitializeParam unpacks it, turns on one layout and passes the rewards to that layout's list.
 * The list controller keeps them, because its rows are filled by callback.
 */
#include "outgame/event/PartsDialogEventLoginBonusReward.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "outgame/event/EventDialogs.h"
#include "outgame/reward/PartsDialogMissionRewardAccept.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogEventLoginBonusReward::Layout, RootObject, MessageLabel, RewardList)
FIELDS(PartsDialogEventLoginBonusReward, layouts)

ParamDialogEventLoginBonusReward::ParamDialogEventLoginBonusReward(const List<InventoryInfo>& rewards,
                                                                   const std::string& message)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_EVENT_LOGINBONUS_REWARD), RewardList(rewards),
      MessageText(message)
{
}

void Dialogs::OpenEventLoginBonusReward(int loginCount, const List<InventoryInfo>& rewards, Action<> onClosed)
{
    auto param = MakeShared<ParamDialogEventLoginBonusReward>(
        rewards, ConstText::Format(eTextId::EVENT_LOGIN_BONUS_DIALOG_MESSAGE, loginCount));
    param->SetTitle(eTextId::EVENT_LOGIN_BONUS_DIALOG_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(onClosed));
    auto dialogs = DialogManager::Instance();
    // No reward at all also opens the small dialog. These limits must agree with the layout that
    // InitializeParam picks.
    if (rewards.Count() < 2)
        dialogs->OpenSmallCommon(eDialogId::EVENT_LOGINBONUS_SMALL_REWARD, param);
    else if (rewards.Count() == 2)
        dialogs->OpenMiddleCommon(eDialogId::EVENT_LOGINBONUS_MIDDLE_REWARD, param);
    else
        dialogs->OpenBigCommon(eDialogId::EVENT_LOGINBONUS_LARGE_REWARD, param);
}

void PartsDialogEventLoginBonusReward::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogEventLoginBonusReward>();
    // Clamped first, then turned into an index: with three layouts, 0 or 1 reward gives 0, 2 give
    // 1 and 5 give 2. At least one layout must be set up, or the range is invalid.
    int used = std::clamp(param->RewardList.Count(), 1, layouts.Count()) - 1;
    for (int i = 0; i < layouts.Count(); i++)
        layouts[i].RootObject->SetActive(i == used);
    layouts[used].MessageLabel->SetText(param->MessageText);
    layouts[used].RewardList->Init(param->RewardList);
}

void PartsDialogEventLoginBonusReward::SetDepth(int depth)
{
    // Hidden layouts get the order too, so it doesn't matter whether this runs before or after
    // InitializeParam.
    for (const Layout& layout : layouts)
        layout.RewardList->SetSortOrder(depth + 1);
}

void EventLoginBonusRewardListController::Init(const List<InventoryInfo>& rewards)
{
    // Stored before Create, since callbackContentSetData reads rewards and count from here.
    rewardList = rewards;
    Create(eResourceId::SCROLL_ITEM_EVENT_LOGINBONUS_REWARD, rewardList.Count(), true);
    ForceItemUpdate();
}

void EventLoginBonusRewardListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsMissionRewardList>(
        contents, dataIndex, rewardList.Count(),
        [this](PartsMissionRewardList& plate, int index) { plate.InitReward(rewardList[index], false); });
}
