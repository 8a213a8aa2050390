/*
 * Checks that ReadBirthDay accepts 29 February and 31 December, and refuses values out of range,
 * empty text and letters.
 */
#include "outgame/birthday/PartsDialogBirthDayInput.h"

#include <gtest/gtest.h>

TEST(Birthday, IsAnyDayOfALeapYear)
{
    EXPECT_EQ((BirthDay{2, 29}), ReadBirthDay("2", "29"));
    EXPECT_EQ((BirthDay{12, 31}), ReadBirthDay("12", "31"));
    for (auto [month, day] : {std::pair{"2", "30"}, {"4", "31"}, {"0", "1"}, {"13", "1"}, {"5", "0"}, {"", ""}, {"a", "1"}})
        EXPECT_FALSE(ReadBirthDay(month, day)) << month << '/' << day;
}
