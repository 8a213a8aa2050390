/*
 * Plays a short duel of one unit against one enemy and checks which of its events the recorder
 * keeps and how their lines read. Duel starts with default switches, and each test turns on what
 * it needs.
 */
#include "battle/TestBattle.h"

#include "TestPlayingGame.h"
#include "data/BattleLogType.h"

#include <gmock/gmock.h>

using testing::HasSubstr;
using testing::StartsWith;

struct BattleLogs : testing::Test, PlayingGame {
    static BattleOpening Duel()
    {
        BattleOpening opening = ReadBattle("seed 3\nunit 100101 level=12\nwave 2001001");
        opening.log = MakeShared<BattleLogType>();
        return opening;
    }
};

TEST_F(BattleLogs, TellWhatTheServerWants)
{
    BattleOpening opening = Duel();
    opening.log->SetDamage = 1;
    opening.log->WaveEndHp = 1;
    opening.log->SetState = 2;   // only 1 is a yes
    TestBattle battle(std::move(opening));
    int64_t hp = battle.Unit().Hp, enemyHp = battle.Enemy().Hp;
    ASSERT_TRUE(battle.Play());
    std::string log = battle.Battle().recorder.ToCsv();
    // SET_DAMAGE is 2, and both lines stem from frame 0 of wave 1: they carry full HP as the
    // current value and have no source.
    EXPECT_THAT(log, StartsWith("2,3,100101,100,0,0,0,0,0,1,1,0," + std::to_string(hp) + ",1\n" +
                                "2,3,2001001,200,0,0,0,0,0,1,1,0," + std::to_string(enemyHp) + ",1\n"));
    EXPECT_THAT(log, HasSubstr("\n12,0,2001001,201,2001001,201,0,"));
    // Goes from newline to newline and looks at the start of the line behind each, stopping at the
    // final one.
    for (size_t end = 0; (end = log.find('\n', end)) != log.npos && ++end < log.size();)
        EXPECT_TRUE(log.compare(end, 2, "2,") == 0 || log.compare(end, 3, "12,") == 0) << log.substr(end, 80);
}

TEST_F(BattleLogs, AreOnlyKeptWhenSomethingIsWanted)
{
    TestBattle battle(Duel());
    EXPECT_FALSE(battle.Battle().recorder.IsRecording());
}
