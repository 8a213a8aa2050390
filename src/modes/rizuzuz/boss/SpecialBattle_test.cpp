#include "modes/rizuzuz/boss/SpecialBattle.h"

#include "TestPlayingGame.h"
#include "modes/rizuzuz/RizuzuzUtility.h"

#include <gtest/gtest.h>

using namespace RizuzuzUtility;

constexpr int FAIR = 10023;

// He changes his way of fighting at 70 and 30 hundredths of his life.
TEST(SpecialBattles, ShowInEachRoundTheLifeThatItIsAbout)
{
    PlayingGame game(
        "UPDATE event_enemy_parameter SET hp = 1000000 WHERE unit_id = 301001;"
        "UPDATE rizuzuz_special_battle SET purpose_type = 1, trigger_hp = iif(mode = 1, 70, iif(mode = 2, 30, 0))");
    SelectedEvent().InitializeRizuzuzData(FAIR);
    for (auto [mode, life, shown] : {std::tuple(1, 1'000'000, 1.0f), {1, 700'000, 0.0f}, {2, 700'000, 1.0f},
                                     {2, 500'000, 0.5f}, {2, 300'000, 0.0f}, {3, 300'000, 1.0f}, {3, 150'000, 0.5f}})
        EXPECT_FLOAT_EQ(shown, GetSpecialBattleGaugeValue(life, mode)) << mode << " " << life;
    for (auto [mode, color] : {std::pair(1, 1), {2, 2}, {3, 3}})
        EXPECT_EQ(color, SelectedEvent().SpecialBattleGaugeDic[mode].ColorIndex);
}

// Rounds with other aims share the gauge of the next one that is won by his life.
TEST(SpecialBattles, ShowAllHisLifeWhereOnlyTheLastRoundTakesIt)
{
    PlayingGame game;
    SelectedEvent().InitializeRizuzuzData(FAIR);
    for (int mode : {1, 2, 3})
        EXPECT_FLOAT_EQ(0.5f, GetSpecialBattleGaugeValue(15000, mode)) << mode;
}
