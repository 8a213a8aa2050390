/*
 * Shows which rewards belong to which ranks, for two openers: one for the clan's rank in a period
 * or the whole battle, one for damage done to a boss. Each opener turns master rows into lists of
 * ClanRankReward, adds them to the param as tabs and only then opens the dialog. The dialog keeps
 * the param and gives the chosen tab's list to the scroll controller. That one holds a copy and
 * fills its plates from it by index.
 */
#include "modes/clan_battle/ranking/PartsDialogClanBattleRankingReward.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleBossDamageRank.h"
#include "data/master/clan_battle/MasterClanBattleOddsData.h"
#include "data/master/clan_battle/MasterClanBattlePeriodRankReward.h"
#include "data/master/clan_battle/MasterClanBattleTotalRank.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/ranking/ClanRankingDialogs.h"
#include "modes/clan_battle/top/ClanBattleDialogs.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/TutorialState.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsClanBattleDamageRankingRewardPlate, rankingRangeLabel, rewardItems)
FIELDS(PartsDialogClanBattleRankingReward, scrollContoller, tabObject, topInfomationLabel)

ParamDialogClanBattleRankingReward::ParamDialogClanBattleRankingReward(eResourceId parts, eTextId title, eTextId info)
    : ParamDialogCommonAbstract(parts), Info(info)
{
    SetTitle(title);
    SetOneButtonParam(eTextId::CLOSE, false);
}

// Takes rows of any type that has rank_from, rank_to and Rewards(), which is how the period table
// and the total table share it. RandomCount keeps its default of 0, so these rows show no icon for
// drawn rewards.
static List<ClanRankReward> RewardsOf(const auto& rows)
{
    List<ClanRankReward> rewards;
    for (auto row : rows)
        rewards.Add({row->rank_from, row->rank_to, row->Rewards()});
    return rewards;
}

void Dialogs::OpenClanBattleRankingReward(int clanBattleId, int period)
{
    auto master = MasterDataManager::Instance();
    auto param = MakeShared<ParamDialogClanBattleRankingReward>(
        eResourceId::PARTS_DIALOG_CLAN_BATTLE_RANKING_REWARD, eTextId::REWARD_LIST, eTextId::CLAN_BATTLE_RANKING_REWARD_INFO);
    // A period of 0 means the whole battle and has no period rows of its own, so the first tab
    // falls back to period 1.
    param->Tabs.Add(RewardsOf(master->masterClanBattlePeriodRankReward->GetListWithClanBattleIdAndPeriod(
        clanBattleId, std::max(1, period))));
    if (!ClanBattleUtil::IsOnePeriodSeason(clanBattleId)) {
        param->Tabs.Add(RewardsOf(master->masterClanBattleTotalRank->GetListWithClanBattleId(clanBattleId)));
        // The comparison gives the tab's index: period 0 selects tab 1, the whole battle, and
        // period 3 selects tab 0. It stays inside this branch because a one-period season has no
        // tab 1.
        param->SelectedTab = period == 0;
    }
    DialogManager::Instance()->OpenBigCommon(eDialogId::CLAN_BATTLE_RANKING_REWARD, param);
}

void Dialogs::OpenClanBattleDamageRankingReward(int damageRankId, int)
{
    auto master = MasterDataManager::Instance();
    // The number of drawn rewards depends on the player's team level, so two players can see
    // different counts for the same rank.
    int level = UserData::Instance()->UserInfo->TeamLevel;
    List<ClanRankReward> rewards;
    // Goes through the whole table and keeps the rows of this damage rank. They stay in the order
    // the dictionary gives them, as nothing sorts them afterwards. A row with odds group 0 has no
    // drawn rewards and gets a count of 0 without a lookup.
    for (auto row : master->masterClanBattleBossDamageRank->dictionary())
        if (row->damage_rank_id == damageRankId)
            rewards.Add({row->ranking_from, row->ranking_to, row->Rewards(),
                         row->odds_group_id == 0 ? 0
                                                 : master->masterClanBattleOddsData->GetDesignationOddsCount(
                                                       row->odds_group_id, level)});
    auto param = MakeShared<ParamDialogClanBattleRankingReward>(
        eResourceId::PARTS_DIALOG_CLAN_BATTLE_DAMAGE_RANKING_REWARD, eTextId::DAMAGE_RANKING_REWARD,
        eTextId::CLAN_BATTLE_DAMAGE_RANKING_ADD_REWARD_INFO_SCORE);
    // A single tab, so InitializeParam hides the tab buttons.
    param->Tabs.Add(rewards);
    DialogManager::Instance()->OpenBigCommon(eDialogId::CLAN_BATTLE_BOSS_DAMAGE_RANKING_REWARD, param);
}

void PartsDialogClanBattleRankingReward::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogClanBattleRankingReward>();
    if (!param)
        return;
    // Must come before the tabs are set up, because changeTab reads the lists from here.
    paramReward = param;
    topInfomationLabel->SetText(param->Info);
    tabObject->SetActive(param->Tabs.Count() > 1);
    tabObject->SetTabButtonCallback(Bind(this, &PartsDialogClanBattleRankingReward::changeTab));
    tabObject->SetSelectedTab(param->SelectedTab);
    // Fills the list for the first time, without relying on SetSelectedTab to run the callback.
    changeTab(param->SelectedTab);
}

// The index has to lie within Tabs. Both openers add at least one list, and they select tab 1 only
// after adding a second.
void PartsDialogClanBattleRankingReward::changeTab(int tab) { scrollContoller->Show(paramReward->Tabs[tab]); }

void PartsClanBattleDamageRankingRewardScrollController::Show(const List<ClanRankReward>& rows)
{
    // Copied before Create, since the plates are filled later by index from this member and its
    // count must match the one given there.
    rewards = rows;
    Create(eResourceId::SCROLL_ITEM_CLAN_BATTLE_DAMAGE_RANKING_REWARD, rewards.Count(), true);
    ForceItemUpdate();
}

void PartsClanBattleDamageRankingRewardScrollController::callbackContentSetData(const ScrollContents& contents,
                                                                                int dataIndex)
{
    // The count goes along as the limit for the indices that reach the lambda.
    FillContents<PartsClanBattleDamageRankingRewardPlate>(
        contents, dataIndex, rewards.Count(), [this](auto& plate, int index) { plate.Initialize(rewards[index]); });
}

// Stands for rewards that are still to be drawn: a treasure box with their number instead of an
// item.
static void ShowRandomReward(ItemIcon& icon, int count)
{
    constexpr int RANDOM_ICON_INDEX = 1;
    icon.SetTreasureBoxIcon(RANDOM_ICON_INDEX);
    icon.SetUseNum(count);
    icon.SetNumberSize(30);
    // The handler keeps a reference to the icon and is bound to that same icon. During the
    // tutorial a long press does nothing.
    icon.Button()->onLongPress = {Bind(&icon, [&icon] {
        if (!TutorialState::IsStartTutorial())
            Dialogs::OpenDialogPopUpNotExistItem(icon, RANDOM_ICON_INDEX);
    })};
}

void PartsClanBattleDamageRankingRewardPlate::Initialize(const ClanRankReward& reward)
{
    // The open range has to be tested first, as its negative RankTo is no rank to print. For
    // example, 501 and -1 give "from 501 on", 1 and 1 a single rank, 11 and 20 a range.
    if (reward.RankTo < 0)
        rankingRangeLabel->SetText(eTextId::RANKING_AFTER_RANK, reward.RankFrom);
    else if (reward.RankFrom == reward.RankTo)
        rankingRangeLabel->SetText(eTextId::RANKING_REWARD_RANK, reward.RankTo);
    else
        rankingRangeLabel->SetText(eTextId::RANKING_REWARD_RANK_RANGE, reward.RankFrom, reward.RankTo);
    // Counts on past the loop, so the box for drawn rewards lands right behind the fixed ones. Two
    // items take places 0 and 1, the box takes 2, and hiding starts at 3.
    int place = 0;
    for (const InventoryInfo& item : reward.Rewards) {
        ItemIcon& icon = icons.At(place++, rewardItems);
        icon.SetId(item.Id, item.Type);
        icon.SetUseNum(item.Count);
        icon.SetNumberSize(30);
        Dialogs::TellWhenHeld(icon, item.Type);
    }
    if (reward.RandomCount > 0)
        ShowRandomReward(icons.At(place++, rewardItems), reward.RandomCount);
    icons.HideFrom(place);
}
