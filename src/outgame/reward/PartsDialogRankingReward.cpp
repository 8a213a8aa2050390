/*
 * Lists in tabs what ranks and defences earn in the arena or the grand arena. The opening
 * functions gather rows from the master data into the parameter, by kind, and SetRankingRewrdList
 * puts a description at their head. InitializeParam decides which tabs there are and which kind
 * stands behind each. ShowKind turns a tab's number into rows and passes them to the list
 * controller, which measures them and fills the plates. Whether seasons have been released decides
 * both what is gathered and how it is spread over the tabs.
 */
#include "outgame/reward/PartsDialogRankingReward.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/arena/MasterArenaDailyRankReward.h"
#include "data/master/arena/MasterArenaDefenceReward.h"
#include "data/master/arena/MasterArenaMaxRankReward.h"
#include "data/master/arena/MasterArenaMaxSeasonRankReward.h"
#include "data/master/arena/MasterGrandArenaDailyRankReward.h"
#include "data/master/arena/MasterGrandArenaDefenceReward.h"
#include "data/master/arena/MasterGrandArenaMaxRankReward.h"
#include "data/master/arena/MasterGrandArenaMaxSeasonRankReward.h"
#include "outgame/popup/PopUpDialogs.h"
#include "outgame/reward/RewardDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsRankingRewardList, descLabel, LabelObj, LabelTitle, LabelText, rewardPlate, rankingLabel, itemIcons)
FIELDS(PartsDialogRankingReward, rankingRewardListController, twoTabs, threeTabs)

using namespace RewardDefine;
using eContentType = RankingRewardData::eContentType;

ParamDialogRankingReward::ParamDialogRankingReward(eRewardDialogType type)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ARENA_RANKING_REWARD), dialogType(type)
{
}

// Seasons bring a tab on which the rewards for defences stand above the daily ones: there each has its title.
void ParamDialogRankingReward::SetRankingRewrdList(List<RankingRewardData> rows, eRewardTypes kind)
{
    // The first list for a kind stays; a later one for the same kind is ignored.
    if (rankingRewardDataDic.ContainsKey(kind))
        return;
    // A kind without rewards stays empty and doesn't get a description standing alone.
    if (!rows.IsEmpty()) {
        // Asks for the arena's seasons even when the rows are the grand arena's. InitializeParam
        // goes by the same flag when it drops the defence tab, so the titles appear just where
        // both kinds share a tab.
        bool isTitled = UserData::Instance()->IsReleaseArenaShuffle() &&
                        (kind == eRewardTypes::DAILY || kind == eRewardTypes::DEFENSE);
        RankingRewardData description;
        description.contentType = isTitled ? eContentType::DESCRIPTION_WITH_TITLE : eContentType::DESCRIPTION;
        // Under the shared tab the plates are told that the kind is DAILY. This mark is how
        // ShowDescription still finds the text for defences.
        description.IsDefenseReward = isTitled && kind == eRewardTypes::DEFENSE;
        rows.Insert(0, description);
    }
    rankingRewardDataDic.Add(kind, rows);
}

void Dialogs::OpenArenaRankingReward()
{
    const MasterDataManager& master = *MasterDataManager::Instance();
    auto param = MakeShared<ParamDialogRankingReward>(eRewardDialogType::ARENA_RANKING);
    param->SetRankingRewrdList(master.masterArenaDailyRankReward->DailyRankingRewardList(), eRewardTypes::DAILY);
    param->SetRankingRewrdList(master.masterArenaMaxRankReward->MaxRankingRewardList(), eRewardTypes::MAX);
    param->SetRankingRewrdList(master.masterArenaDefenceReward->ArenaDefenseRewardList(), eRewardTypes::DEFENSE);
    // Needed only with seasons, as the tab for season ranks exists only then.
    if (UserData::Instance()->IsReleaseArenaShuffle())
        param->SetRankingRewrdList(master.masterArenaMaxSeasonRankReward->ArenaMaxSeasonRankingRewardList(),
                                   eRewardTypes::SEASON_MAX);
    param->SetTitle(eTextId::ARENA_RANKING_REWARD_LIST);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::ARENA_RANKING_REWARD, param);
}

void Dialogs::OpenGrandArenaRankingReward()
{
    const MasterDataManager& master = *MasterDataManager::Instance();
    auto param = MakeShared<ParamDialogRankingReward>(eRewardDialogType::GRAND_ARENA_RANKING);
    param->SetRankingRewrdList(master.masterGrandArenaDailyRankReward->GrandArenaDailyRankingRewardList(),
                               eRewardTypes::DAILY);
    param->SetRankingRewrdList(master.masterGrandArenaMaxRankReward->GrandArenaMaxRankingRewardList(), eRewardTypes::MAX);
    param->SetRankingRewrdList(master.masterGrandArenaDefenceReward->GrandArenaDefenseRewardList(),
                               eRewardTypes::DEFENSE);
    // The grand arena has a release flag of its own, so its seasons may still be closed while the
    // arena's are open.
    if (UserData::Instance()->IsReleaseGrandArenaShuffle())
        param->SetRankingRewrdList(
            master.masterGrandArenaMaxSeasonRankReward->GrandArenaMaxSeasonRankingRewardList(), eRewardTypes::SEASON_MAX);
    param->SetTitle(eTextId::ARENA_RANKING_REWARD_LIST);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::ARENA_RANKING_REWARD, param);
}

void PartsDialogRankingReward::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    using enum eRewardTypes;
    parameter = param.As<ParamDialogRankingReward>();
    if (!parameter)
        return;
    bool isArenaShuffle = UserData::Instance()->IsReleaseArenaShuffle();
    // True only for the grand arena, and only while the arena has seasons and the grand arena
    // doesn't. There is no season rank to show then, and defences stand under the daily tab, so
    // two tabs are enough.
    bool isWithoutSeasons = parameter->dialogType != eRewardDialogType::ARENA_RANKING && isArenaShuffle &&
                            !UserData::Instance()->IsReleaseGrandArenaShuffle();
    twoTabs->SetActive(isWithoutSeasons);
    threeTabs->SetActive(!isWithoutSeasons);
    List<eTextId> names;
    if (isWithoutSeasons) {
        kinds = {DAILY, MAX};
        names = {eTextId::RANKING_REWARD_NEW_DAILY_TAB, eTextId::RANKING_REWARD_HIGHEST_RANK_TAB};
    } else if (isArenaShuffle) {
        kinds = {DAILY, SEASON_MAX, MAX};
        names = {eTextId::RANKING_REWARD_NEW_DAILY_TAB, eTextId::RANKING_REWARD_SEASON_RANK_TAB,
                 eTextId::RANKING_REWARD_HIGHEST_RANK_TAB};
    } else {
        // Without seasons in the arena, defences keep a tab of their own and ShowKind doesn't put
        // them above the daily rewards.
        kinds = {DAILY, MAX, DEFENSE};
        names = {eTextId::RANKING_REWARD_DAILY_TAB, eTextId::RANKING_REWARD_RANK_TAB, eTextId::RANKING_REWARD_DEFENSE_TAB};
    }
    // The tabs, their names and kinds share one index, so the lists above must keep the same order
    // and fit the number of tabs.
    TabObject& tabs = isWithoutSeasons ? *twoTabs : *threeTabs;
    for (int i = 0; i < names.Count(); i++)
        tabs.SetTabLabel(i, names[i]);
    tabs.SetTabButtonCallback(Bind(this, &PartsDialogRankingReward::ShowKind));
    tabs.SetSelectedTab(0);
    // Fills the list for the first tab directly and doesn't count on SetSelectedTab to call back.
    ShowKind(0);
}

void PartsDialogRankingReward::ShowKind(int tab)
{
    // A kind that was not gathered gives an empty list.
    auto rowsOf = [this](eRewardTypes kind) { return parameter->rankingRewardDataDic.Get(kind, {}); };
    List<RankingRewardData> rows;
    // Defences go above the daily rewards only if they have no tab of their own. With 3 defence
    // rows and 11 daily ones, descriptions included, the list has 14 and the daily description
    // stands at index 3.
    if (kinds[tab] == eRewardTypes::DAILY && !kinds.Contains(eRewardTypes::DEFENSE))
        rows = rowsOf(eRewardTypes::DEFENSE);
    rows.AddRange(rowsOf(kinds[tab]));
    rankingRewardListController->Show(kinds[tab], rows);
}

static int HeightOf(const RankingRewardData& row)
{
    // These heights must fit the plate's three layouts. A titled description followed by two
    // reward plates takes 78 + 104 + 104, or 286.
    constexpr int REWARD_PLATE = 104, DESCRIPTION = 44, DESCRIPTION_WITH_TITLE = 78;
    return row.contentType == eContentType::REWARD_PLATE  ? REWARD_PLATE
           : row.contentType == eContentType::DESCRIPTION ? DESCRIPTION
                                                          : DESCRIPTION_WITH_TITLE;
}

void PartsRankingRewardListController::Show(eRewardTypes kind, List<RankingRewardData> rows)
{
    // Kind and rows are stored before the list is created, because callbackContentSetData reads
    // both when it fills plates, also later while scrolling.
    rankingType = kind;
    rankingRewardList = std::move(rows);
    List<int> heights;
    for (const RankingRewardData& row : rankingRewardList)
        heights.Add(HeightOf(row));
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_RANKING_REWARD_LIST, heights.Count(), heights, true);
    ForceItemUpdate();
}

void PartsRankingRewardListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsRankingRewardList>(
        contents, dataIndex, rankingRewardList.Count(),
        [this](auto& plate, int index) { plate.Initialize(rankingType, rankingRewardList[index]); });
}

void PartsRankingRewardList::Initialize(eRewardTypes kind, const RankingRewardData& row)
{
    // Just one of the three parts is shown for a row. All are switched, as the plate may have held
    // another kind of row before.
    descLabel->SetActive(row.contentType == eContentType::DESCRIPTION);
    LabelObj->SetActive(row.contentType == eContentType::DESCRIPTION_WITH_TITLE);
    rewardPlate->SetActive(row.contentType == eContentType::REWARD_PLATE);
    if (row.contentType != eContentType::REWARD_PLATE)
        return ShowDescription(kind, row);
    // The order matters: a title of its own wins, then a range, then a defence, then a single
    // rank. From 11 to 20 is told as a range, from 1 to 1 as rank 1. A defence gets its text only
    // if both ranks are equal.
    if (!row.Title.empty())
        rankingLabel->SetText(row.Title);
    else if (row.RankFrom != row.RankTo)
        rankingLabel->SetText(eTextId::RANKING_REWARD_RANK_RANGE, row.RankFrom, row.RankTo);
    else if (row.IsDefenseReward)
        rankingLabel->SetText(eTextId::ARENA_REWARD_DEFENSE_SUCCESS);
    else
        rankingLabel->SetText(eTextId::RANKING_REWARD_RANK, row.RankFrom);
    for (int i = 0; i < row.RewardList.Count(); i++) {
        ItemIcon& icon = icons.At(i, itemIcons);
        icon.SetId(row.RewardList[i].Id, row.RewardList[i].Type);
        icon.SetUseNum(row.RewardList[i].Count);
        icon.SetNumberSize(30);
        Dialogs::TellWhenHeld(icon, row.RewardList[i].Type);
    }
    // Icons are kept from one filling to the next. A plate that had three rewards and now gets two
    // must hide the third.
    icons.HideFrom(row.RewardList.Count());
}

static eTextId DescriptionOf(eRewardTypes kind)
{
    // There is no default, so that a compiler can warn of a kind without a case. Season ranks
    // share the text of the highest rank.
    switch (kind) {
    case eRewardTypes::DAILY: return eTextId::ARENA_REWARD_DIALOG_DISC_DAILY;
    case eRewardTypes::MAX:
    case eRewardTypes::SEASON_MAX: return eTextId::ARENA_REWARD_DIALOG_DISC_HIGHEST;
    case eRewardTypes::DEFENSE: return eTextId::ARENA_REWARD_DIALOG_DISC_DEFENSE;
    case eRewardTypes::SPEED: return eTextId::CLAN_BATTLE_REWARD_DIALOG_DISC_SPEED;
    case eRewardTypes::CONTRIBUTION: return eTextId::CLAN_BATTLE_REWARD_DIALOG_DISC_CONTRIBUTION;
    }
    return eTextId::NONE;
}

void PartsRankingRewardList::ShowDescription(eRewardTypes kind, const RankingRewardData& row)
{
    // The row's mark goes before the tab's kind, since a defence description may stand under the
    // daily tab.
    eRewardTypes told = row.IsDefenseReward ? eRewardTypes::DEFENSE : kind;
    // Both layouts get the text, and Initialize has already shown the one that fits the row.
    descLabel->SetText(DescriptionOf(told));
    LabelText->SetText(DescriptionOf(told));
    // Two titles are enough, because SetRankingRewrdList gives a titled description only to daily
    // and defence rewards.
    LabelTitle->SetText(row.IsDefenseReward ? eTextId::RANKING_REWARD_DEFENSE_TAB : eTextId::RANKING_REWARD_DAILY_TAB);
}
