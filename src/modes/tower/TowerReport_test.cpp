/*
 * Checks the arithmetic behind the battle report: the cost of running out of time, the enemies'
 * loss of energy, and the scaling of HP.
 */
#include "modes/tower/TowerReport.h"

#include "battle/BattleUtil.h"

#include <gtest/gtest.h>

TEST(TowerReport, TakesFromThePlayersUnitsWhenTheTimeIsUp)
{
    struct Case {
        int hpPenalty, expectedHp, expectedEnergy;
    };
    // A penalty of 200 takes 2000, a share of the maximum 10000 and not of the 3000 left; 500
    // would take 5000 and stops at 0.
    for (auto [hpPenalty, expectedHp, expectedEnergy] : {Case{50, 2500, 150}, Case{200, 1000, 150}, Case{500, 0, 150}}) {
        TowerSetting setting{.TimeupHpPenalty = hpPenalty, .TimeupEnergyPenalty = 100};
        auto left = TowerReport::AfterTimeUp({3000, 250}, 10000, setting);
        EXPECT_EQ(expectedHp, left.hp) << hpPenalty;
        EXPECT_EQ(expectedEnergy, left.energy) << hpPenalty;
    }
    EXPECT_EQ(0, TowerReport::AfterTimeUp({3000, 50}, 10000, {.TimeupEnergyPenalty = 100}).energy);
}

TEST(TowerReport, TakesEnergyFromEnemiesDownToALimit)
{
    struct Case {
        float energy;
        int reduction, limit;
        float expected;
    };
    // In turn: held at the limit, already under it and down to 0, exactly at it and so not held,
    // and far above it.
    for (auto [energy, reduction, limit, expected] :
         {Case{300, 200, 150, 150}, Case{100, 200, 150, 0}, Case{150, 100, 150, 50}, Case{700, 200, 150, 500}}) {
        TowerSetting setting{.ReduceEnemyEnergyValue = reduction, .ReduceEnemyEnergyLowerLimit = limit};
        EXPECT_EQ(expected, TowerReport::EnemyEnergyLeft(energy, setting)) << energy;
    }
}

TEST(TowerReport, MeasuresHpByTheMostWithWhichAUnitCame)
{
    // 1 of 12000 would scale to less than 1 and is kept at 1; where the maximum has shrunk, 500
    // stays, though scaling would give 625.
    EXPECT_EQ(5000, BattleUtil::ScaleToStart(6000, 12000, 10000));
    EXPECT_EQ(1, BattleUtil::ScaleToStart(1, 12000, 10000)) << "who lives goes on living";
    EXPECT_EQ(0, BattleUtil::ScaleToStart(0, 12000, 10000));
    EXPECT_EQ(500, BattleUtil::ScaleToStart(500, 800, 1000)) << "and gains nothing";
}
