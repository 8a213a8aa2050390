/*
 * Shows the rewards of a story: a single one, a single one with the status gains of a character,
 * or a list of several. OpenStoryRewardResult gathers everything into a param and picks the dialog
 * by the number of rewards and gains. InitializeParam asks the same questions again to switch the
 * matching parts on, so the two must stay in step. The lists are filled line by line through the
 * callbacks of their scroll controllers, which keep the data for that.
 */
#include "story/menus/PartsDialogStoryRewardResult.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/StatusParam.h"
#include "data/UnitDefine.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterCharaStoryStatus.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceId.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsStoryRewardPlate, titleRoot, rewardRoot, rewardIcon, rewardLabel)
FIELDS(PartsStoryRewardStatusUpPlate, keyLabel, valueLabel)
FIELDS(PartsDialogStoryRewardResult, singleReward, rewardIcon, rewardLabel, statusupParts, statusupTitleLabel,
       statusupScrollViewController, rewardListController, alertObject)

ParamDialogStoryRewardResult::ParamDialogStoryRewardResult()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_STORY_REWARD_RESULT)
{
}

void Dialogs::OpenStoryRewardResult(const List<InventoryInfo>& rewards, Ref<const Master::CharaStoryStatus> status,
                                    Action<> onHide)
{
    // Without rewards no dialog opens, and `onHide` isn't called either.
    if (rewards.IsEmpty())
        return;
    auto param = MakeShared<ParamDialogStoryRewardResult>();
    param->RewardList = rewards;
    // One reward that came short is enough: a Count of 10 with 7 Received sets the flag, and full
    // ones after it don't clear it.
    for (const InventoryInfo& reward : rewards)
        param->IsOverLimit |= reward.Received != reward.Count;   // the rest is lost, or waits among the presents
    // Gains are shown only beside a single reward; with several they are left out. A status needs
    // at least one entry in chara_id, since the first one gives the name.
    if (status && rewards.Count() == 1) {
        int unitId = UnitUtility::GetUnitId(status->chara_id[0], 1);
        auto profile = MasterDataManager::Instance()->masterUnitProfile->Get(unitId);
        // Without a profile the name stays empty, and the gains are still shown.
        param->CharaName = profile ? profile->unit_name : "";
        // Types and rates belong together by index, and a type of 0 is an unused place. Types 1,
        // 0, 3 with rates 5, 0, 2 give two gains: 1 by 5 and 3 by 2.
        for (int i = 0; i < status->status_type.Count(); i++)
            if (status->status_type[i] > 0)
                param->CharaStatusupList.Add({static_cast<eParamType>(status->status_type[i]), status->status_rate[i]});
    }
    param->SetTitle(eTextId::STORY_REWARD_RESULT_DIALOG_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    param->center.enabledSe = CustomUIButton::eButtonSE::OK;
    // Goes into StartHideCallback, unlike the closing action of the story lists, which is their
    // FinishHideCallback.
    param->StartHideCallback = std::move(onHide);
    // Three rewards open the list, one without gains the middle dialog, and one with gains a big
    // dialog again.
    if (rewards.Count() > 1)
        DialogManager::Instance()->OpenBigCommon(eDialogId::STORY_REWARD_LIST, param);
    else if (param->CharaStatusupList.IsEmpty())
        DialogManager::Instance()->OpenMiddleCommon(eDialogId::STORY_REWARD_ONLY_RESULT, param);
    else
        DialogManager::Instance()->OpenBigCommon(eDialogId::STORY_REWARD_AND_STATUSUP_RESULT, param);
}

void PartsDialogStoryRewardResult::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogStoryRewardResult>();
    // Never both true for a param from OpenStoryRewardResult, which gathers gains only for a
    // single reward.
    bool isList = param->RewardList.Count() > 1, hasStatus = !param->CharaStatusupList.IsEmpty();
    rewardListController->SetActive(isList);
    singleReward->SetActive(!isList);
    statusupParts->SetActive(hasStatus);
    // Set before the list returns below, as the notice belongs to both forms.
    alertObject->SetActive(param->IsOverLimit);
    if (isList)
        return rewardListController->Init(param->RewardList);

    // There is a first reward, because an empty list never gets as far as a dialog.
    const InventoryInfo& reward = param->RewardList[0];
    // Moved off the middle to leave room for the status gains.
    singleReward->SetLocalPosY(hasStatus ? 140 : 0);
    rewardIcon->SetMainTexture(ResourceDefine::GetRewardIconTexture(reward.Id, reward.Type));
    // The number is what was received: 7 when only 7 of 10 came, and the alert tells of the rest.
    rewardLabel->SetText(eTextId::REWARD_TEXT, RewardUtility::GetRewardName(reward.Id, reward.Type), reward.Received);
    if (hasStatus) {
        statusupTitleLabel->SetText(eTextId::STORY_REWARD_RESULT_DIALOG_STATUS_UP_TITLE, param->CharaName);
        statusupScrollViewController->SetData(param->CharaStatusupList);
    }
}

void PartsDialogStoryRewardResult::SetDepth(int depth)
{
    rewardListController->SetSortOrder(depth + 1);
    // Two above the reward list: at a depth of 10 they get 11 and 13, so the two scroll lists
    // never share an order.
    statusupScrollViewController->SetSortOrder(depth + 3);
}

void PartsStoryRewardListController::Init(const List<InventoryInfo>& rewards)
{
    rewardList = rewards;
    // One entry more than there are rewards, for the title in front: 3 rewards give 4 heights, and
    // only index 0 has the title's.
    List<int> heights(rewards.Count() + 1, PartsStoryRewardPlate::REWARD_ITEM_HEIGHT);
    heights[0] = PartsStoryRewardPlate::TITLE_ITEM_HEIGHT;
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_STORY_REWARD_PLATE, heights.Count(), heights, true);
}

void PartsStoryRewardListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    // Counts the title as the heights do, so index 1 shows reward 0. Changing one of the two
    // places without the other would shift the rewards.
    FillContents<PartsStoryRewardPlate>(contents, dataIndex, rewardList.Count() + 1, [this](auto& plate, int index) {
        if (index == 0)
            plate.SetTitle();
        else
            plate.SetReward(rewardList[index - 1]);
    });
}

void PartsStoryRewardPlate::SetTitle()
{
    // Both roots are set in either method, so a plate can change from a title to a reward and
    // back.
    titleRoot->SetActive(true);
    rewardRoot->SetActive(false);
}

void PartsStoryRewardPlate::SetReward(const InventoryInfo& reward)
{
    titleRoot->SetActive(false);
    rewardRoot->SetActive(true);
    rewardIcon->SetMainTexture(ResourceDefine::GetRewardIconTexture(reward.Id, reward.Type));
    std::string name = RewardUtility::GetRewardName(reward.Id, reward.Type);
    // The break goes in front of the word found; names without it stay as they are.
    if (size_t place = name.find(ConstText::Name(eTextId::UNIT_MATERIAL)); place != std::string::npos)
        name.insert(place, "\n");   // whose they are stands on a line of its own
    rewardLabel->SetText(eTextId::REWARD_TEXT, name, reward.Received);
}

void PartsStoryRewardStatusUpListController::SetData(const List<ParamDialogStoryRewardResult::Statusup>& statuses)
{
    // Kept before Create, as the callback reads the gains from here.
    characterStatusList = statuses;
    Create(eResourceId::SCROLL_ITEM_STORY_REWARD_STATUS_UP_PLATE, statuses.Count(), true);
}

void PartsStoryRewardStatusUpListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    // This list has no title, so the index is that of the gain itself.
    FillContents<PartsStoryRewardStatusUpPlate>(contents, dataIndex, characterStatusList.Count(),
                                                [this](auto& plate, int index) { plate.Init(characterStatusList[index]); });
}

void PartsStoryRewardStatusUpPlate::Init(const ParamDialogStoryRewardResult::Statusup& status)
{
    // A kind the dictionary doesn't know gets no name, but its value is still shown.
    const eTextId* name = UnitDefine::ParameterKindDictionary().TryGet(status.Key);
    keyLabel->SetText(name ? *name : eTextId::NONE);
    valueLabel->SetText(eTextId::STORY_STATUS_UP_NUMBER, status.Value);
}
