/*
 * Drives the parser from both ends: RowsOf packs a script, unpacks it again and prints the rows as
 * plain text, while ErrorOf packs alone and gives back the message. The tests compare these
 * strings, then feed the reader damaged bytes, and last check that the command table and the enum
 * agree.
 */
#include "story/script/Parser.h"

#include <gtest/gtest.h>

// As rows read back from the packed form: "print Joss|A good railing."
static std::string RowsOf(std::string_view script)
{
    std::string rows;
    for (const CommandStruct& row : Parser::ConvertBinaryToCommandList(Parser::ConvertStoryDataTextToBinary(script))) {
        rows += row.Name;
        for (int i = 0; i < row.Args.Count(); i++)
            rows += (i ? "|" : " ") + row.Args[i];
        rows += "\n";
    }
    return rows;
}

static std::string ErrorOf(std::string_view script)
{
    // Only the conversion to the packed form runs here, so an empty result means that the script
    // was accepted.
    try {
        Parser::ConvertStoryDataTextToBinary(script);
    } catch (const std::exception& error) {
        return error.what();
    }
    return "";
}

TEST(StoryScripts, ComeBackFromTheirPackedForm)
{
    struct Case {
        const char *written, *rows;
    };
    // A tag cuts its text in two: "Good <wait 30>railing." gives a print row with "Good ", the
    // wait, then a second print row with the name repeated. A tag at either end of the text leaves
    // no empty print row. Escaped quotes keep their backslash, and log gets no touch row.
    for (auto [written, rows] : {
             Case{"bgm bgm_M06 1.5", "bgm bgm_M06|1.5\n"},
             Case{"title \"A Loose End\"", "title A Loose End\n"},
             Case{"print \"Joss\" \"Über die Brücke\"", "print Joss|Über die Brücke\ntouch\n"},
             Case{"print \"Joss\" \"Good <wait 30>railing.\"", "print Joss|Good \nwait 30\nprint Joss|railing.\ntouch\n"},
             Case{"print \"Joss\" \"<se se_1>Well.<shake_text>\"", "se se_1\nprint Joss|Well.\nshake_text\ntouch\n"},
             Case{"print \"Joss\" \"He said \\\"no\\\".\"", "print Joss|He said \\\"no\\\".\ntouch\n"},
             Case{"log 1001 \"Lissel\" \"So soon?\"", "log 1001|Lissel|（So soon?）\n"},
             Case{"\n// nothing\nflash // at once\n  \n", "flash\n"},
             Case{"flash\n/* se a\nse b\n*/touch\nse /*c*/d", "flash\ntouch\nse d\n"},
         })
        EXPECT_EQ(rows, RowsOf(written)) << written;
}

TEST(StoryScripts, AreRefusedWithTheLineThatIsWrong)
{
    EXPECT_EQ("StoryData Convert Error 2 : 不正なコマンドです : Flash", ErrorOf("flash\nFlash"));
    EXPECT_EQ("StoryData Convert Error 2 : 直前のコマンドflash\nエラーコマンド名 : wait,引数の数が合いません。"
              "[mim 1] [max 1] [now 2]",
              ErrorOf("flash\nwait 3 4"));
    EXPECT_NE("", ErrorOf("print \"Joss\""));
    EXPECT_NE("", ErrorOf("<wait 3>"));
    EXPECT_NE("", ErrorOf("bgm a>"));
    // Blank lines beside a command are accepted above, but a script of nothing but blanks is
    // refused.
    EXPECT_NE("", ErrorOf("   "));
}

TEST(StoryScripts, LoseOnlyTheRowsThatNobodyKnows)
{
    // The length is given because a plain literal would end at its first zero byte. The number has
    // its high byte first, so "\0\x0A" is 10.
    const std::string touch("\0\x0A\0\0\0\0", 6), unknown("\xFF\xFF\0\0\0\0", 6), later("\0\x6E\0\0\0\0", 6);
    EXPECT_EQ(2, Parser::ConvertBinaryToCommandList(touch + unknown + later + touch).Count());
    EXPECT_TRUE(Parser::ConvertBinaryToCommandList("").IsEmpty());
    EXPECT_TRUE(Parser::ConvertBinaryToCommandList("ab").IsEmpty());

    std::string damaged = Parser::ConvertStoryDataTextToBinary("title \"A Loose End\"");
    EXPECT_ANY_THROW(Parser::ConvertBinaryToCommandList(damaged.substr(0, damaged.size() - 6)));   // cut off
    damaged[7] = '!';
    EXPECT_ANY_THROW(Parser::ConvertBinaryToCommandList(damaged));
    // Byte 2 is the high byte of the first length, so 0xF0 sets its sign bit.
    damaged[2] = '\xF0';   // a negative length
    EXPECT_ANY_THROW(Parser::ConvertBinaryToCommandList(damaged));
}

TEST(StoryScripts, KnowTheirWordsByNumber)
{
    StoryDataConfig config;
    ASSERT_EQ(static_cast<int>(CommandNumber::MAX), config.GetCommandConfigListCount());
    for (int i = 0; i < config.GetCommandConfigListCount(); i++) {
        EXPECT_EQ(i, static_cast<int>(config.GetCommandNumber(i)));
        EXPECT_EQ(i, config.GetCommandIndex(config.GetCommandName(i)));
    }
    EXPECT_EQ(-1, config.GetCommandIndex("Print"));
    EXPECT_EQ("", config.GetCommandName(config.GetCommandConfigListCount()));
    EXPECT_EQ(CommandNumber::NONE, config.GetCommandNumber(-1));
}
