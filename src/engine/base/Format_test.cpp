/*
 * Checks composite formatting from both sides: results that must match to the letter and malformed
 * formats that must throw.
 */
#include "engine/base/Format.h"

#include <gtest/gtest.h>

TEST(Format, FillsPlaceholdersAsTheTextsAreWritten)
{
    EXPECT_EQ("3/5", Format("{0}/{1}", 3, 5));
    EXPECT_EQ("A007 -07 {x}", Format("A{0:D3} {1:00} {{x}}", 7, -7));
    EXPECT_EQ("1,234,567 -5,000 999", Format("{0:N0} {1:N0} {2:#,0}", 1234567, -5000, 999));
    // 0.1f has to print as 0.1, without the digits that widening to double adds.
    EXPECT_EQ("1.5 0.1 2.50", Format("{0} {1} {2:0.00}", 1.5, 0.1f, 2.5));
}

TEST(Format, RefusesWhatItCannotFill)
{
    for (const char* bad : {"{0", "}", "{1}", "{name}", "{0:Q}"})
        EXPECT_THROW(Format(bad, 1), FormatError) << bad;
}
