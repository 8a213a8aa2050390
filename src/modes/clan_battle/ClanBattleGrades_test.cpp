/*
 * Checks that a rank finds its clan grade in a small table whose last range is open.
 */
#include "core/save/TestSave.h"
#include "data/master/TestMaster.h"
#include "modes/clan_battle/ClanBattleUtil.h"

#include <gtest/gtest.h>

TEST(ClanGrades, FollowTheRank)
{
    TestSave saved;
    TestMaster(R"(
        clan_grade
        clan_grade_id | rank_from | rank_to
        1             | 1         | 1
        2             | 2         | 10
        12            | 11        | -1
    )");
    struct Case {
        int rank, grade;
    };
    // 1, 2, 10 and 11 are the edges of the ranges; 0 lies below them all, and 5000 needs the open
    // end.
    for (auto [rank, grade] : {Case{0, 0}, Case{1, 1}, Case{2, 2}, Case{10, 2}, Case{11, 12}, Case{5000, 12}})
        EXPECT_EQ(grade, ClanBattleUtil::GetClanGrade(rank)) << rank;
}
