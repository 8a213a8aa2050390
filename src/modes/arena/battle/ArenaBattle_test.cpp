/*
 * Checks two things: when a grand arena fight counts as decided, and that a judged battle depends
 * on its seed and parties alone. The first feeds results into TempData until IsFightOver stops it;
 * the second turns verdicts into text and compares them over many battles, watching the memory
 * held as well.
 */
#include "modes/arena/battle/ArenaBattle.h"

#include "TestPlayingGame.h"
#include "battle/BattleDefine.h"
#include "data/UnitParameter.h"
#include "modes/arena/battle/ArenaJudge.h"
#include "rules/UnitDamageInfo.h"

#include <gtest/gtest.h>

struct ArenaBattles : testing::Test, PlayingGame {
    // The player's first five against the others; who is told first stands where he likes
    static ArenaCase Case(int seed, bool isTurned = false)
    {
        constexpr int PARTY = 5;
        ArenaCase battle{seed, 1, 2, {}, {}};
        // The first five in the dictionary's order become the party and the rest the opponents,
        // cut to five, so at least ten units are needed.
        for (const auto& [id, unit] : UserData::Instance()->UnitParameterDictionary)
            (battle.Party.Count() < PARTY ? battle.Party : battle.Opponents).Add(unit->UniqueData);
        battle.Opponents.Resize(PARTY);
        if (isTurned)
            battle.Party.Sort([](const auto& one, const auto& other) { return one->Id > other->Id; });
        return battle;
    }
    static std::string Tell(const ArenaVerdict& verdict)
    {
        // Time left and everyone's hit points; the damages aren't compared.
        std::string text = std::to_string(verdict.RemainTime);
        for (const UnitHpInfo& unit : verdict.Units)
            text += " " + std::to_string(unit.unitId) + ":" + std::to_string(unit.hp);
        return text;
    }
};

TEST_F(ArenaBattles, TwoVictoriesOrTwoDefeatsEndAFight)
{
    using enum eBattleResult;
    struct Series {
        List<eBattleResult> results;
        int fought;
        bool isWon;
    };
    auto temp = TempData::Instance();
    // Each series lists three results, though the loop may stop earlier: of WIN, WIN, WIN the
    // third is never added.
    for (const Series& series : {Series{{WIN, WIN, WIN}, 2, true}, Series{{LOSE, TIME_OVER, WIN}, 2, false},
                                 Series{{WIN, TIME_OVER, WIN}, 3, true}, Series{{LOSE, WIN, LOSE}, 3, false}}) {
        temp->GrandArenaResult.Clear();
        for (int i = 0; i < 3 && !ArenaBattle::IsFightOver(); i++)
            temp->GrandArenaResult.Add(series.results[i]);
        EXPECT_EQ(series.fought, temp->GrandArenaResult.Count());
        EXPECT_EQ(series.isWon, temp->GrandArenaWinCount() == 2);
    }
}

TEST_F(ArenaBattles, EndAsSeedAndPartiesWantThirtyTimesInARow)
{
    std::string first = Tell(JudgeArenaBattle(Case(7)));
    EXPECT_EQ(first, Tell(JudgeArenaBattle(Case(7, true))));   // whoever was chosen first
    // Another seed must end otherwise, or the equal verdicts would prove nothing about the seed.
    EXPECT_NE(first, Tell(JudgeArenaBattle(Case(8))));
    // Measured after three battles, so that what the first ones load and keep isn't taken for a
    // leak.
    size_t memory = HeldMemory();
    for (int i = 0; i < 30; i++)
        EXPECT_EQ(first, Tell(JudgeArenaBattle(Case(7))));
    EXPECT_LE(HeldMemory(), memory + 50'000);
}
