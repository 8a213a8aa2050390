/*
 * Checks the rules of clan battles against small master tables: laps and phases, point thresholds,
 * which fallen boss is shown first, rank rewards, score rounding and what a reset of the store
 * keeps. The fixture sets up the tables and a fresh store for each of its tests; the last two
 * tests do without it, so the one that needs a store makes and deletes its own.
 */
#include "core/util/ColorUtil.h"
#include "data/master/TestMaster.h"
#include "data/master/clan_battle/MasterClanBattleMapData.h"
#include "engine/scene/TestWorld.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattlePoints.h"
#include "modes/clan_battle/ClanBattleRewards.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/battle/DialogBossResult.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

struct ClanBattleRules : testing::Test {
    TestWorld world;
    TestPlayer player{10, 500};
    // Refers to the singleton itself, so what a test writes here is what the functions under test
    // read.
    ClanBattleTempData& store = *ClanBattleTempData::Init();

    ClanBattleRules()
    {
        // Battle 1001 has three thresholds, 100, 300 and 600, while 1002 has a single row of 600
        // with count -1. In lap_num_to and rank_to, -1 leaves the last row open.
        TestMaster(R"(
            clan_battle_schedule
            clan_battle_id | cost_group_id | ...
            1001           | 1
            1002           | 2

            clan_cost_group
            id | cost_group_id | difficulty | count | cost
            1  | 1             | 1          | 1     | 100
            2  | 1             | 1          | 2     | 300
            3  | 1             | 1          | 3     | 600
            4  | 2             | 1          | -1    | 600

            clan_battle_map_data
            id | clan_battle_id | lap_num_from | lap_num_to | rsl_unlock_lap | phase | ...
            1  | 1001           | 1            | 3          | 2              | 1
            2  | 1001           | 4            | 10         | 2              | 2
            3  | 1001           | 11           | -1         | 2              | 3

            clan_battle_period_rank_reward
            id | clan_battle_id | period | rank_from | rank_to | reward_type_1 | reward_id_1 | reward_num_1 | ...
            1  | 1001           | 1      | 1         | 1       | 8             | 91002       | 1000
            2  | 1001           | 1      | 2         | 10      | 8             | 91002       | 500
            3  | 1001           | 1      | 11        | -1      | 8             | 91002       | 200
            4  | 1001           | 2      | 1         | -1      | 8             | 91002       | 7
        )");
        store.ClanBattleTopInfo.ClanBattleId = 1001;
    }
    // Without this the next Init would find the same store and carry over the fields that
    // ResetData keeps, such as ClanBattleUsedUnit.
    ~ClanBattleRules() override { ClanBattleTempData::DeleteInstance(); }
};

TEST_F(ClanBattleRules, LapsBelongToStretchesOfTheMap)
{
    struct Case { int lap, phase; };
    // Laps 3 and 4 lie on either side of a border, 500 falls into the open stretch, and lap 0
    // comes before the first one, so it has no map.
    for (auto [lap, phase] : {Case{0, 0}, Case{1, 1}, Case{3, 1}, Case{4, 2}, Case{11, 3}, Case{500, 3}}) {
        auto map = ClanBattleUtil::GetMapData(1001, lap);
        EXPECT_EQ(phase, map ? map->phase : 0) << lap;
        EXPECT_EQ(phase == 1, ClanBattleUtil::CheckIsFirstLevel(1001, lap)) << lap;
    }
    EXPECT_EQ(1, ClanBattleUtil::GetNowPhase(1009, 5)) << "of a battle that nobody knows";
    EXPECT_EQ(eColor::OUTLINE_CLAN_BATTLE_PHASE_TOTAL, ClanBattleUtil::GetClanBattleBossPhaseOutlineColor(5));
}

TEST_F(ClanBattleRules, PointsThatEqualAThresholdHaveReachedIt)
{
    struct Case { int points, next, gauge; };
    // With exactly 100 points the next threshold is already 300, with 599 it is still 600. From
    // 600 on, both the threshold and the gauge stay at 600, and points below zero leave the gauge
    // at 0.
    for (auto [points, next, gauge] : {Case{0, 100, 0}, Case{100, 300, 100}, Case{599, 600, 599}, Case{600, 600, 600},
                                       Case{5000, 600, 600}, Case{-3, 100, 0}}) {
        store.ClanBattleTopInfo.Point = points;
        EXPECT_EQ(next, ClanBattleUtil::GetCurrentCp(1001, points).NeedCost) << points;
        EXPECT_EQ(points < 600, ClanBattleUtil::CanAddChallengeCount()) << points;
        EXPECT_EQ(gauge, ClanBattleUtil::UpdateClanPointGaugeParam(1001, points).NowGaugeCp) << points;
    }
    // The only row of 1002 repeats: 1300 less two full rounds of 600 leaves 100.
    EXPECT_EQ(100, ClanBattleUtil::UpdateClanPointGaugeParam(1002, 1300).NowGaugeCp) << "it begins anew";
}

static BossReward FallenOn(int lap, int64_t time)
{
    BossReward reward;
    reward.ClanBattleId = 1001;
    reward.LapNum = lap;
    reward.KillTime = time;
    return reward;
}

TEST_F(ClanBattleRules, TheOldestRewardTellsWhetherTheMapHasChanged)
{
    EXPECT_FALSE(ClanBattleUtil::GetClanBattleRewardEffectData());
    ClanBattleTopInfo& top = store.ClanBattleTopInfo;
    top.LapNum = 5;
    top.BossReward = {FallenOn(4, 300)};
    store.BeforBossRewardList = {FallenOn(3, 300)};   // later in the list
    auto oldest = ClanBattleUtil::GetClanBattleRewardEffectData();
    // Both fell at 300, and the merge puts lap 3 behind lap 4, so the tie goes to lap 4.
    EXPECT_EQ(4, oldest->BossRewardData.LapNum);
    EXPECT_TRUE(oldest->IsMapChange);
    EXPECT_TRUE(store.IsShowLastEnemyDead);
    // Two and not three: the first call emptied BeforBossRewardList, so this one has nothing more
    // to merge.
    EXPECT_EQ(2, ClanBattleUtil::GetClanBattleRewardEffectData() ? top.BossReward.Count() : 0) << "none comes twice";

    // At 400 this boss fell later, so lap 4 is still the oldest and the map still changes; only
    // the flag for the last boss goes back to false.
    top.BossReward.Add(FallenOn(5, 400));
    EXPECT_TRUE(ClanBattleUtil::GetClanBattleRewardEffectData()->IsMapChange);
    EXPECT_FALSE(store.IsShowLastEnemyDead) << "the new lap has lost a boss already";
}

TEST_F(ClanBattleRules, RanksHaveRewardsAndNames)
{
    struct Case { int rank, jewels; const char* name; };
    // Rank 3 lies within the row from 2 to 10, and 11 begins the open one. 112 takes TH although
    // it ends in 2, while 123 takes RD.
    for (auto [rank, jewels, name] :
         {Case{1, 1000, "1CLAN_BATTLE_ST"}, Case{2, 500, "2CLAN_BATTLE_ND"}, Case{3, 500, "3CLAN_BATTLE_RD"},
          Case{11, 200, "11CLAN_BATTLE_TH"}, Case{99999, 200, "99999CLAN_BATTLE_TH"},
          Case{112, 200, "112CLAN_BATTLE_TH"}, Case{123, 200, "123CLAN_BATTLE_RD"}}) {
        EXPECT_EQ(jewels, ClanBattleUtil::GetPeriodRankRewardList(1001, 1, rank)[0].Count);
        EXPECT_EQ(name, ClanBattleUtil::CreateOrdinalNumberText(rank));
    }
    EXPECT_TRUE(ClanBattleUtil::GetPeriodRankRewardList(1001, 1, 0).IsEmpty());
}

TEST(ClanBattleScore, IsReckonedInSinglePrecision)
{
    // As a float 1.1 is slightly too large, but the product rounds back to 1100 in single
    // precision before fractions are rounded up. The last case shows the rounding up: 1.3 becomes
    // 2.
    EXPECT_EQ(1100, ClanBattleScoreOf(1000, 1.1));
    EXPECT_EQ(1250, ClanBattleScoreOf(1000, 1.25));
    EXPECT_EQ(2, ClanBattleScoreOf(1, 1.3));
}

TEST(ClanBattleTempDatas, BeginAnewButForWhatLasts)
{
    auto store = ClanBattleTempData::Init();
    store->ClanBattleUsedUnit = {100101};
    store->IsRehearsal = true;
    store->IsShowComplete = false;
    store->SupportUnitId = 100201;
    // The same object comes back, reset in place, so the pointer from the first Init shows the new
    // state.
    EXPECT_EQ(store, ClanBattleTempData::Init());
    EXPECT_EQ((List<int>{100101}), store->ClanBattleUsedUnit);
    EXPECT_TRUE(store->IsRehearsal && store->IsShowComplete);
    EXPECT_EQ(0, store->SupportUnitId);
    ClanBattleTempData::DeleteInstance();
}
