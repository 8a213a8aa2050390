/*
 * Turns rows of either kind into the dialog's entries, one per row and in the rows' order, even
 * when a row gives nothing.
 */
#include "data/master/arena/ArenaReward.h"

List<RankingRewardData> RankingRewards(MasterRows<Master::ArenaRankReward> rows)
{
    List<RankingRewardData> rewards;
    for (auto row : rows)
        rewards.Add({.RankFrom = row->rank_from, .RankTo = row->rank_to, .RewardList = row->Rewards()});
    return rewards;
}

List<RankingRewardData> RankingRewards(MasterRows<Master::ArenaDefenceReward> rows)
{
    List<RankingRewardData> rewards;
    // The ranks stay at their default 0.
    for (auto row : rows)
        rewards.Add({.RewardList = row->Rewards(), .LimitCount = row->limit_count, .IsDefenseReward = true});
    return rewards;
}
