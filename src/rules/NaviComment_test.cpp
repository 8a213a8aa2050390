/*
 * The test asks for the comments of one place at two times of a day and spells out their order by
 * one letter each. TestMaster supplies the rows and the player's clock decides which are due.
 */
#include "rules/NaviComment.h"

#include "core/save/TestSave.h"
#include "data/master/TestMaster.h"
#include "data/master/unit/MasterNaviComment.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

struct NaviComments : testing::Test, TestSave {};

TEST_F(NaviComments, TakeTurnsAmongThoseThatAreDue)
{
    TestMaster(R"(
        navi_comment
        comment_id | where_type | description | start_time          | end_time            | ...
        1          | 5          | A           |                     | 2030/01/01 00:00:00
        2          | 5          | B           | 2018/01/01 00:00:00 | 2018/04/02 13:00:00
        3          | 5          | C           | 2018/01/01 00:00:00 | 2030/01/01 00:00:00
        4          | 5          | no end      | 2018/01/01 00:00:00 |
        5          | 6          | over        |                     | 2018/01/01 00:00:00
    )");
    TestPlayer player(1, 0);
    auto lines = [&](int count) {
        std::string said;
        // There must be something due here, since the answer is used without a check for null.
        for (int i = 0; i < count; i++)
            said += GetNaviComment(eNaviComment::QUEST_TOP)->description;
        return said;
    };
    int64_t time = TimeUtil::ToUnixTime("2018/04/02 12:00:00");
    player.user->TimeData.Set(time);
    // A, B and C are due, so the fourth call starts again with A. The row without an end is left
    // out.
    EXPECT_EQ("ABCAB", lines(5));
    player.user->TimeData.Set(time + 2 * TimeUtil::HOUR_SECOND);
    // B ended at 13:00 and it is 14:00 now. Five calls were made, so 5 % 2 gives C and 6 % 2 gives
    // A.
    EXPECT_EQ("CA", lines(2));   // it goes on counting
    EXPECT_FALSE(GetNaviComment(eNaviComment::DUNGEON));
}
