/*
 * Checks which actions a pattern row leads to, and where a unit goes on when its pattern is
 * exchanged. The first test sends rows through CreateAttackPattern and walks them with Advance;
 * the second builds its patterns by hand and needs no master data.
 */
#include "battle/unit/AttackPattern.h"

#include "data/master/unit/MasterUnitAttackPattern.h"
#include "data/master/unit/MasterUnitSkillData.h"

#include <gtest/gtest.h>

TEST(AttackPattern, BeginsOnceAndThenGoesRoundWithWhatTheUnitHasLearnt)
{
    constexpr int FIRST = 501, SECOND = 502, EVOLVED = 511, SPECIAL = 601;
    Master::UnitSkillData skills;
    skills.MainSkillIds = {FIRST, SECOND};
    skills.MainSkillEvolutionIds = {EVOLVED};
    skills.SpSkillIds = {SPECIAL};

    struct Case {
        List<int> entries;
        int loopStart, loopEnd;
        Dictionary<int, int> levels;
        List<int> actions;
    };
    // In the third row the evolution replaces FIRST, and SECOND, which has no level, becomes the
    // normal attack. The fourth shows that a special skill needs no level.
    for (const Case& it : {
             // The 0 in the opening is skipped, while the one in the loop ends it, so the last
             // 1001 is never reached.
             Case{{1001, 0, 1, 1002, 1, 0, 1001}, 4, 7, {{FIRST, 5}, {SECOND, 5}}, {FIRST, 1, SECOND, 1, SECOND, 1}},
             Case{{1002, 1}, 1, 2, {{SECOND, 1}}, {SECOND, 1, SECOND, 1}},
             Case{{1001, 1002}, 1, 2, {{FIRST, 3}, {EVOLVED, 3}}, {EVOLVED, ATTACK_ID, EVOLVED}},
             Case{{2001, 1}, 2, 2, {}, {SPECIAL, 1, 1}},
         }) {
        Master::UnitAttackPattern row;
        row.PatternList = it.entries;
        row.loop_start = it.loopStart;
        row.loop_end = it.loopEnd;
        AttackPatternPlace place;
        place.Start(CreateAttackPattern(row, skills, it.levels));
        List<int> actions{place.Current()};
        while (actions.Count() < it.actions.Count())
            actions.Add(place.Advance());
        EXPECT_EQ(it.actions, actions);
    }
}

TEST(AttackPattern, GoesOnInItsLoopWhenAnotherOneWasInUse)
{
    AttackPattern plain{.opening = {}, .loop = {1, 2}}, special{.opening = {3, 4}, .loop = {5}};
    AttackPatternPlace place;
    place.Start(special);
    EXPECT_EQ(3, place.Current());
    place.ReturnTo(plain);   // still in the opening, which this one doesn't have
    EXPECT_EQ(1, place.Current());
    EXPECT_EQ(2, place.Advance());
    // The unit is in the loop of plain, so 3 and 4 are passed over.
    place.ReturnTo(special);
    EXPECT_EQ(5, place.Current());
}
