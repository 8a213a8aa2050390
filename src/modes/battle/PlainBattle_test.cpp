#include "modes/battle/PlainBattle.h"

#include "TestPlayingGame.h"
#include "engine/scene/Assets.h"
#include "modes/battle/BattleFile.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <iostream>

struct PlainBattles : testing::Test, PlayingGame {};

TEST_F(PlainBattles, First)
{
    PlainBattle battle(ReadBattle(Assets::ReadFile("content/battles/first-quest.battle")));
    EXPECT_TRUE(battle.Play());
    std::cout << battle.course;
}
