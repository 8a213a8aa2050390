/*
 * Fills two arena tables from text and checks the lists made of them: order, ranks, limits, and
 * which of the five places become rewards.
 */
#include "data/master/TestMaster.h"
#include "data/master/arena/MasterArenaDefenceReward.h"
#include "data/master/arena/MasterArenaMaxRankReward.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(ArenaRewards, AreListedAsInTheTableWithoutEmptyPlaces)
{
    TestWorld world;
    // Place 2 of the first row has a number but no id, so it must vanish; place 3 has an id but no
    // number.
    auto master = TestMaster(R"(
        arena_max_rank_reward
        id | rank_from | rank_to | reward_type_1 | reward_id_1 | reward_num_1 | reward_num_2 | reward_id_3 | ...
        1  | 11        | 20      | 8             | 91002       | 50           | 9            | 94002
        2  | 1         | 1       | 0             | 0           | 0            | 0            | 0

        arena_defence_reward
        id | limit_count | reward_type_5 | reward_id_5 | reward_num_5 | ...
        1  | 10          | 8             | 91002       | 5
    )");
    List<RankingRewardData> ranks = master->masterArenaMaxRankReward->MaxRankingRewardList();
    ASSERT_EQ(2, ranks.Count());
    EXPECT_EQ(11, ranks[0].RankFrom);
    EXPECT_EQ(20, ranks[0].RankTo);
    EXPECT_FALSE(ranks[0].IsDefenseReward);
    ASSERT_EQ(2, ranks[0].RewardList.Count());
    EXPECT_EQ(eInventoryType::Jewel, ranks[0].RewardList[0].Type);
    EXPECT_EQ(50, ranks[0].RewardList[0].Count);
    // The second reward comes from place 3, as place 2 was dropped.
    EXPECT_EQ(94002, ranks[0].RewardList[1].Id);
    // The text has no reward_num_3, and the count is then 0.
    EXPECT_EQ(0, ranks[0].RewardList[1].Count);
    // A rank without rewards still keeps its entry.
    EXPECT_TRUE(ranks[1].RewardList.IsEmpty());

    List<RankingRewardData> defences = master->masterArenaDefenceReward->ArenaDefenseRewardList();
    ASSERT_EQ(1, defences.Count());
    EXPECT_EQ(10, defences[0].LimitCount);
    EXPECT_EQ(0, defences[0].RankFrom);
    EXPECT_TRUE(defences[0].IsDefenseReward);
    // The only filled place is the fifth, yet its reward is first in the list.
    EXPECT_EQ(5, defences[0].RewardList[0].Count);
}
