/*
 * Pins down the text helpers by examples: how CSV is split and refused, how texts are hashed,
 * counted and stripped, and which characters survive typing. Number parsing from the engine and
 * the random generator are checked here as well. The tests share nothing and can run in any order.
 */
#include "core/util/Utility.h"

#include "core/util/XorShift128Random.h"
#include "engine/base/Text.h"

#include <gtest/gtest.h>

using Lines = List<List<std::string>>;

TEST(Csv, ReadsQuotedFieldsAndSkipsEmptyLines)
{
    // The second line shows a comma, doubled quotes and a line end inside one field, and the lone
    // \r behind w ends a line, too. The comma behind "last" opens one more field, which is empty.
    EXPECT_EQ((Lines{{"a", "b"}, {"x, \"y\"\nz", "", "w"}, {"last", ""}}),
              Utility::ConvertCSV("\uFEFFa,b\r\n\n\"x, \"\"y\"\"\nz\",,w\rlast,", false));
    EXPECT_EQ((Lines{{"1"}}), Utility::ConvertCSV("title\n1\n", true));
    EXPECT_TRUE(Utility::ConvertCSV("", false).IsEmpty());
}

TEST(Csv, RefusesBrokenQuotes)
{
    struct Case { const char* text; const char* message; };
    // In the first case b follows a closing quote. In the second the open quote swallows the line
    // end and runs to the end of the text.
    for (auto [text, message] : {Case{"\"a\"b,c", "Malformed CSV: Trailing double quote"},
             Case{"a,\"b\n", "Malformed CSV: Unterminated double quote"}}) {
        try {
            Utility::ConvertCSV(text, false);
            ADD_FAILURE() << text;
        } catch (const CsvError& error) {
            EXPECT_STREQ(message, error.what());
        }
    }
}

TEST(Utility, WritesAndCountsTexts)
{
    EXPECT_EQ("900150983cd24fb0d6963f7d28e17f72", Utility::CreateHash("abc"));
    EXPECT_EQ("1時間02分", Utility::LongToTimeSpanString(3725));
    EXPECT_EQ("2分05秒", Utility::LongToTimeSpanString(125));
    EXPECT_EQ("9秒", Utility::LongToTimeSpanString(9));
    EXPECT_EQ(2, Utility::CountString("aaa", "aa"));
    // A tag needs exactly six characters between its brackets, so those with four and seven stay.
    EXPECT_EQ("x[ff00][ff00000]", Utility::StripColorTag("[ff0000]x[ff00][ff00000]"));
    EXPECT_EQ("\x82\xA0", Utility::ToShiftJisByte("あ"));
}

TEST(Utility, ReplacesWhatNotEveryDeviceCanShow)
{
    struct Case { const char* typed; const char* kept; };
    // In the last case か with U+3099 has two code points but gives one "■", and so does e with its
    // accent.
    for (auto [typed, kept] : {
             Case{"Hi 漢字 ｶﾅ ゔ Ω ё ～ 〜", "Hi 漢字 ｶﾅ ゔ Ω ё ～ 〜"},
             Case{"[ff0000]a\nb", "a■b"},
             Case{"é e\u0301 😀 한 ① 髙 か\u3099", "■ ■ ■ ■ ■ ■ ■"}})
        EXPECT_EQ(kept, Utility::ConvertInputText(typed));

    EXPECT_TRUE(Utility::IsEnableCharSet("①"));
    EXPECT_TRUE(Utility::IsEnableCharSet("a"));
    // In Shift-JIS this half-width letter has one byte, not two, and in UTF-8 it has three, so
    // neither condition holds.
    EXPECT_FALSE(Utility::IsEnableCharSet("ｱ"));
    EXPECT_FALSE(Utility::IsEnableCharSet("한"));
}

TEST(Text, ParsesOnlyWholeNumbers)
{
    struct Case { const char* text; std::optional<int> expected; };
    // 2147483648 is one more than the largest 32-bit int and must give nothing rather than wrap
    // around.
    for (auto [text, expected] : {Case{" 12\n", 12}, Case{"-3", -3}, Case{"+3", 3}, Case{"", {}}, Case{"+-3", {}},
             Case{"1.5", {}}, Case{"1 2", {}}, Case{"2147483648", {}}})
        EXPECT_EQ(expected, ParseInt(text)) << text;
}

TEST(XorShift128Random, FollowsThePublishedSequence)
{
    // Each step mixes only x and w and moves the others down, so y and z first count in the second
    // and third number.
    XorShift128Random random(123456789, 362436069, 521288629, 88675123);
    for (uint32_t expected : {3701687786u, 458299110u, 2500872618u, 3633119408u})
        EXPECT_EQ(expected, random.Next());
}
