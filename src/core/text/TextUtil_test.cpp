/*
 * Checks how texts are cleaned, wrapped and cut, by tables that put each input beside its expected
 * result. The simple changes share one function pointer type and one loop. The rules for line ends
 * need something that wraps, so WrapAtFive plays the label: it prepares the input and is also
 * handed over to wrap again what has grown too long.
 */
#include "core/text/TextUtil.h"

#include "engine/text/TextLayout.h"
#include "engine/text/Unicode.h"

#include <gtest/gtest.h>

using Change = std::string (*)(const std::string&);

TEST(TextUtil, ChangesTexts)
{
    // These two take a string_view and so don't fit the pointer type, but a lambda without
    // captures converts to it.
    Change toFullWidth = [](const std::string& text) { return TextUtil::ConvertHanKanaToZenKana(text); };
    Change withoutCodes = [](const std::string& text) { return TextUtil::DeleteColorCode(text); };
    struct Case { Change change; const char* text; const char* expected; };
    for (auto [change, text, expected] : {
             // One form of break is handled per text: beside "/\n" a bare one stays in letters,
             // and DeleteNewLine keeps a real break when it has found one in letters.
             Case{TextUtil::ReplaceNewLine, "A/\\nB", "A\nB"},
             Case{TextUtil::ReplaceNewLine, "A\\nB", "A\nB"},
             Case{TextUtil::ReplaceNewLine, "A/\\nB\\nC", "A\nB\\nC"},
             Case{TextUtil::DeleteNewLine, "a\nb", "ab"},
             Case{TextUtil::DeleteNewLine, "a\\nb\nc", "ab\nc"},
             Case{toFullWidth, "ﾃﾞｰﾀ", "デｰタ"},
             Case{toFullWidth, "ｶﾞｷﾞﾊﾟ カﾞ ﾅﾞ ｡x😀é", "ガギパ ガ ナ゛ 。x😀é"},
             Case{toFullWidth, "", ""},
             Case{withoutCodes, "[ff0000]red[-]", "red"},
             Case{withoutCodes, "[b][i]x[", "x["},
             Case{TextUtil::DeleteVersionText, "Mira（New Year）", "Mira"},
             Case{TextUtil::DeleteVersionText, "Mira (Summer)", "Mira "},
             Case{TextUtil::DeleteVersionText, "（Mira）", "（Mira）"}})
        EXPECT_EQ(expected, change(text)) << text;
}

// Wraps as a label with room for five letters would.
static WrappedText WrapAtFive(const std::string& text)
{
    WrappedText wrapped;
    int letters = 0;
    for (size_t start = 0, end = 0; start < text.size(); start = end) {
        NextCharacter(text, end);
        if (text[start] == '[') {
            end = text.find(']', start) + 1;   // markup takes no room
        } else if (text[start] == '\n') {
            // The break itself is still copied below, but the line after it starts with no
            // letters.
            letters = 0;
        } else if (++letters == 6) {
            wrapped.text += '\n';
            letters = 1;
        }
        wrapped.text += text.substr(start, end - start);
    }
    return wrapped;
}

TEST(TextUtil, KeepsJapaneseMarksOffTheWrongEndOfALine)
{
    // The first row arrives as "あいうえお\n。かき". The mark may not begin a line, so お moves down in
    // front of it.
    struct Case { const char* text; const char* expected; };
    for (auto [text, expected] : {
             Case{"あいうえお。かき", "あいうえ\nお。かき"},             // the last letter goes along
             Case{"あいうえ（お）。", "あいうえ\n（お）。"},
             Case{"あいうえ「かきくけこ", "あいうえ\n「かきくけ\nこ"},
             Case{"あいうえお。かきくけ", "あいうえ\nお。かきく\nけ"},   // what no longer fits moves on
             Case{"あいうえお[-]。かき", "あいうえ\nお[-]。かき"},
             Case{"あいうえ\n「", "あいうえ\n「"},                       // there is no next line to move it to
             Case{"。。。。。。", "。。。。。\n。"},                      // nothing that could go along
             Case{"あいうえおかき", "あいうえお\nかき"}})
        EXPECT_EQ(expected, TextUtil::CorrectIllegalCharacters(WrapAtFive(text).text, WrapAtFive)) << text;
}

TEST(TextUtil, CutsATextToItsLines)
{
    // The sign replaces the f. Markup is no letter, so in the next check the closing code stays
    // behind the sign.
    EXPECT_EQ("abc\nde…", TextUtil::CutToLines("abc\ndef\nghi", 2));
    EXPECT_EQ("abc\nd[ff0000]e…[-]", TextUtil::CutToLines("abc\nd[ff0000]ef[-]\nghi", 2));
    EXPECT_EQ("abc\ndef", TextUtil::CutToLines("abc\ndef", 2));
}

TEST(StringUtil, FindsTheFirstNumber)
{
    // A minus sign is not part of the number, and a number too large for an int throws.
    struct Case { const char* text; int expected; };
    for (auto [text, expected] : {Case{"ab12cd", 12}, Case{"x007y3", 7}, Case{"no", 0}, Case{"end5", 5}, Case{"-4", 4}})
        EXPECT_EQ(expected, StringUtil::GetNumberInString(text));
    EXPECT_THROW(StringUtil::GetNumberInString("99999999999"), std::out_of_range);
}
